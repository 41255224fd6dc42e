// The ways that an electron's marker can take inside the figure: a tree of spots whose root is the fingertip. Every
// link lies within the drawing, and passes from a limb to the trunk only at the joint, so this holds in any pose.
import Vector2 from '#mox/Vector2';
import type Appendage from '#sims/zapfoot/model/Appendage';
import type ZapfootModel from '#sims/zapfoot/model/ZapfootModel';

export interface Spot {
  /** From the joint of its limb; without a limb, in the room. */
  point: Vector2;
  limb: Appendage | null;
  /** The next on the way to the fingertip. */
  next: Spot | null;
}

// From one place to the next to be filled. It shares no factor with 50, and spreads even a few markers over the body.
const FILLING_STRIDE = 19;

class Skeleton {
  static readonly MARKER_RADIUS = 8.5;

  static locate({ point, limb }: Spot): Vector2 {
    return limb ? limb.toRoom(point) : point;
  }

  private readonly ankle: Spot;
  private readonly places: Spot[] = [];

  constructor({ arm, leg }: ZapfootModel) {
    const passage = (next: Spot | null, limb: Appendage | null, x: number, y: number): Spot => ({
      point: new Vector2(x, y),
      limb,
      next,
    });

    /** Adds a row of places that leads away from `start`, and gives its far end. */
    const chain = (start: Spot, limb: Appendage | null, ...points: [number, number][]) =>
      points.reduce((next, [x, y]) => {
        const place = passage(next, limb, x, y);
        this.places.push(place);
        return place;
      }, start);

    const fingertip = passage(null, arm, 206, 0);
    const upperArm = chain(fingertip, arm, [172, 4], [150, 4], [127, 5], [103, 8], [78, 7], [52, 5]);
    const shoulder = chain(upperArm, arm, [0, 0]);
    const chest = chain(shoulder, null, [424, 210]);

    const neck = chain(chest, null, [422, 176]);
    const nape = passage(passage(neck, null, 418, 148), null, 400, 128);
    const crown = chain(nape, null, [386, 93], [402, 67]);
    chain(crown, null, [432, 61]);
    chain(passage(crown, null, 378, 68), null, [352, 80], [348, 116]);

    const collar = chain(chest, null, [398, 204]);
    chain(collar, null, [390, 174]);
    chain(collar, null, [372, 202], [358, 228], [342, 256], [356, 284], [378, 306]);

    const ribs = chain(chest, null, [422, 238]);
    chain(ribs, null, [394, 236]);
    chain(ribs, null, [452, 230]);
    const waist = chain(ribs, null, [416, 264]);
    chain(waist, null, [388, 266]);
    chain(waist, null, [448, 258]);
    const belly = chain(waist, null, [428, 290]);
    chain(belly, null, [398, 288]);
    chain(belly, null, [456, 286]);
    const hem = chain(belly, null, [420, 316]);

    // The places of the two legs lie by turns on circles around the hip, 18 apart, so they pass between each other.
    const farThigh = chain(hem, null, [450, 314], [450, 344], [454, 395], [434, 409]);
    chain(farThigh, null, [454, 439], [436, 446], [445, 481], [445, 519], [488, 541]);

    const hip = chain(hem, leg, [0, 0]);
    const knee = chain(hip, leg, [-12, 24], [12, 24], [-11, 62], [12, 62], [-9, 98.5], [11, 98.5]);
    this.ankle = chain(knee, leg, [0, 135], [0, 171], [0, 207]);
  }

  /** From the foot to the place of the marker with that index. */
  getWayIn(index: number): Spot[] {
    const up = this.getWayOut(this.ankle);
    const down = this.getWayOut(this.places[(index * FILLING_STRIDE) % this.places.length]);
    const fork = down.find((spot) => up.includes(spot))!;
    return [...up.slice(0, up.indexOf(fork)), fork, ...down.slice(0, down.indexOf(fork)).reverse()];
  }

  getWayOut(spot: Spot): Spot[] {
    return spot.next ? [spot, ...this.getWayOut(spot.next)] : [spot];
  }
}

export default Skeleton;

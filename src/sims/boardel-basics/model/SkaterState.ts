// The skater at one moment: a point at his board, in SI units. A state never changes; each update gives a new one.
import Vector2 from '#mox/Vector2';
import boardelBasics from '#sims/boardel-basics/boardelBasics';
import Curvature from '#sims/boardel-basics/model/Curvature';
import type Track from '#sims/boardel-basics/model/Track';

const scratch = new Curvature();

class SkaterState {
  readonly mass: number = 60;
  /** Along y, which points up. */
  readonly gravity: number = -9.8;
  readonly positionX: number = 0;
  readonly positionY: number = 0;
  readonly velocityX: number = 0;
  readonly velocityY: number = 0;
  readonly thermalEnergy: number = 0;
  /** Of his picture, counterclockwise from upright. It has no part in the motion. */
  readonly angle: number = 0;

  /** Null in the air and on the ground. */
  readonly track: Track | null = null;
  readonly u: number = 0;
  /** He is on the track's left as u grows: on top of one that runs to the right. */
  readonly up: boolean = true;

  getPosition(): Vector2 {
    return new Vector2(this.positionX, this.positionY);
  }

  getVelocity(): Vector2 {
    return new Vector2(this.velocityX, this.velocityY);
  }

  getSpeed(): number {
    return Math.hypot(this.velocityX, this.velocityY);
  }

  getKineticEnergy(): number {
    return (this.mass * (this.velocityX ** 2 + this.velocityY ** 2)) / 2;
  }

  getPotentialEnergy(): number {
    return -this.mass * this.gravity * this.positionY;
  }

  getTotalEnergy(): number {
    return this.getKineticEnergy() + this.getPotentialEnergy() + this.thermalEnergy;
  }

  /** The kinetic energy that a total leaves him at a height. Where it is negative he cannot be. */
  getEnergyLeft(totalEnergy: number, y: number): number {
    return totalEnergy - this.thermalEnergy + this.mass * this.gravity * y;
  }

  /** The speed of that energy, or 0. */
  getSpeedLeft(totalEnergy: number, y: number): number {
    return Math.sqrt((2 * Math.max(0, this.getEnergyLeft(totalEnergy, y))) / this.mass);
  }

  /** Of a skater on a track. */
  getCurvature(curvature: Curvature): Curvature {
    return this.track!.getCurvature(this.u, curvature);
  }

  update(values: Partial<SkaterState>): SkaterState {
    return Object.assign(new SkaterState(), this, values);
  }

  updatePosition(positionX: number, positionY: number): SkaterState {
    return this.update({ positionX, positionY });
  }

  updatePositionAngleUpVelocity(
    positionX: number,
    positionY: number,
    angle: number,
    up: boolean,
    velocityX: number,
    velocityY: number,
  ): SkaterState {
    return this.update({ positionX, positionY, angle, up, velocityX, velocityY });
  }

  updateThermalEnergy(thermalEnergy: number): SkaterState {
    return this.update({ thermalEnergy });
  }

  /** Stands him on one side of a track, with the speed v toward larger u. */
  updateOnTrack(track: Track, u: number, up: boolean, v: number): SkaterState {
    const { tangentX, tangentY } = track.getCurvature(u, scratch);
    return this.update({
      track,
      u,
      up,
      positionX: track.xSpline.at(u),
      positionY: track.ySpline.at(u),
      velocityX: v * tangentX,
      velocityY: v * tangentY,
      angle: up ? Math.atan2(tangentY, tangentX) : Math.atan2(-tangentY, -tangentX),
    });
  }

  /** What he has lost of a total becomes thermal. Rounding never cools him. */
  heatUpTo(totalEnergy: number): SkaterState {
    return this.updateThermalEnergy(this.thermalEnergy + Math.max(0, totalEnergy - this.getTotalEnergy()));
  }
}

boardelBasics.register('SkaterState', SkaterState);
export default SkaterState;

// A coil with a level axis: the flux that a thin bar magnet sends through it, and where its wire stops that magnet.
//
// The magnet is two poles, at ±l on its axis. Through a disk of radius ρ round that axis, at z from its center, it sends
// Φ₀·g/2, with g = (z + l)/√((z + l)² + ρ²) − (z − l)/√((z − l)² + ρ²). A loop beside the axis sums that along its wire.
import Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import type MagnetModel from '#sims/induxa/model/MagnetModel';

const RADIUS = 60;
const LOOP_SPACING = 16;
const WIRE_THICKNESS = 12;
const TURNS_PER_LOOP = 250;

// Webers: 1.2 T through a circle with a radius of 1 cm.
const MAGNET_FLUX = 1.2 * Math.PI * 0.01 ** 2;

// Points on half a loop. Sixteen are right to 0.03 % of the peak.
const COSINES = Array.from({ length: 16 }, (_, index) => Math.cos((Math.PI * (index + 0.5)) / 16));

class Coil {
  readonly position: Vector2;
  readonly loops: number = 0;

  /** The magnet's center stays out of these: it would touch the wire at the coil's top, or at its bottom. */
  readonly barriers: readonly Bounds2[];
  /** With its center in here, the magnet is in the coil or on its wire. */
  readonly reach: Bounds2;

  private readonly halfLength: number = 0;

  constructor(position: Vector2, loops: number, magnet: Pick<MagnetModel, 'width' | 'height'>) {
    this.position = position;
    this.loops = loops;
    this.halfLength = magnet.width / 2;
    this.barriers = [-RADIUS, RADIUS].map((dy) =>
      Bounds2.point(position.x, position.y + dy).dilatedXY(
        (magnet.width + LOOP_SPACING * loops) / 2,
        (magnet.height + WIRE_THICKNESS) / 2,
      ),
    );
    this.reach = this.barriers[0].union(this.barriers[1]);
  }

  /** Webers, summed over all turns, from a magnet at that place whose north pole is at the right. */
  getLinkedFlux(x: number, y: number): number {
    const d = Math.abs(y - this.position.y);
    let sum = 0;
    for (let loop = 0; loop < this.loops; loop++) {
      const z = this.position.x + (loop - (this.loops - 1) / 2) * LOOP_SPACING - x;
      const [far, near] = [z + this.halfLength, z - this.halfLength];
      for (const cos of COSINES) {
        const rhoSquared = RADIUS ** 2 + d * d - 2 * RADIUS * d * cos;
        const g = far / Math.sqrt(far * far + rhoSquared) - near / Math.sqrt(near * near + rhoSquared);
        sum += (g * RADIUS * (RADIUS - d * cos)) / rhoSquared;
      }
    }
    return (TURNS_PER_LOOP * MAGNET_FLUX * sum) / (2 * COSINES.length);
  }
}

export default Coil;

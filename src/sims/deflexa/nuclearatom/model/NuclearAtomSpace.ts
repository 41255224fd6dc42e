// An atom whose positive charge is a point. A particle with the offset b follows a hyperbola, and is nearest at s = 0.
// With a = d/2, e = √(1 + b²/a²) and α = atan2(b, a):
//
//   s = a·(e·sinh ξ + ξ)
//   r = a·(e + cosh ξ)·(sin α, −cos α) + b·sinh ξ·(cos α, sin α)
//
// The force reaches beyond the window, so a particle has slowed and turned a little by the time it is seen.
import Vector2 from '#mox/Vector2';
import AtomSpace, { type Trajectory } from '#sims/deflexa/common/model/AtomSpace';
import deflexa from '#sims/deflexa/deflexa';

const NEWTON_ROUNDS = 5;
const BISECTION_ROUNDS = 40;

class NuclearAtomSpace extends AtomSpace {
  createTrajectory(offset: number): Trajectory {
    const a = this.closestApproach / 2;
    const e = Math.hypot(1, offset / a);
    const sin = offset / (a * e);
    const cos = 1 / e;

    const findPosition = (s: number, result: Vector2) => {
      const xi = solveForXi(e, s / a);
      const along = a * (e + Math.cosh(xi));
      const across = offset * Math.sinh(xi);
      return result.setXY(along * sin + across * cos, across * sin - along * cos);
    };
    return { start: this.findStart(findPosition), deflection: 2 * Math.atan2(a, Math.abs(offset)), findPosition };
  }

  /** Until s = 0 a particle only rises, and by then it is above the lower edge. */
  private findStart(findPosition: Trajectory['findPosition']): number {
    const position = new Vector2();
    let below = -this.bounds.height;
    let above = 0;
    for (let round = 0; round < BISECTION_ROUNDS; round++) {
      const middle = (below + above) / 2;
      if (findPosition(middle, position).y < this.bounds.minY) {
        below = middle;
      } else {
        above = middle;
      }
    }
    return above;
  }
}

/** The ξ for which e·sinh ξ + ξ is `target`. */
function solveForXi(e: number, target: number): number {
  let xi = Math.asinh(target / e);
  for (let round = 0; round < NEWTON_ROUNDS; round++) {
    xi -= (e * Math.sinh(xi) + xi - target) / (e * Math.cosh(xi) + 1);
  }
  return xi;
}

deflexa.register('NuclearAtomSpace', NuclearAtomSpace);
export default NuclearAtomSpace;

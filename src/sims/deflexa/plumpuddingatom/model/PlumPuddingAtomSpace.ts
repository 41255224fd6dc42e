// An atom whose positive charge fills a ball of radius R. Outside it a particle flies straight. Inside, the force grows
// with the distance from the center, so from the entry point r₀ and the direction u, with s = 0 at the entry:
//
//   r = r₀·cosh ws + (u/w)·sinh ws,   w² = d/2R³
import DFXConstants from '#sims/deflexa/common/DFXConstants';
import AtomSpace, { type Trajectory } from '#sims/deflexa/common/model/AtomSpace';
import deflexa from '#sims/deflexa/deflexa';

const R = DFXConstants.ATOM_RADIUS;

class PlumPuddingAtomSpace extends AtomSpace {
  createTrajectory(offset: number): Trajectory {
    const w = Math.sqrt(this.closestApproach / (2 * R ** 3));
    // One that misses the ball enters and leaves at y = 0.
    const entryY = -Math.sqrt(Math.max(0, R ** 2 - offset ** 2));
    const exit = Math.atanh((-2 * entryY * w) / (1 + (w * R) ** 2)) / w;
    const exitVelocityX = offset * w * Math.sinh(w * exit);
    const exitVelocityY = entryY * w * Math.sinh(w * exit) + Math.cosh(w * exit);

    return {
      start: this.bounds.minY - entryY,
      deflection: Math.atan2(Math.abs(exitVelocityX), exitVelocityY),
      findPosition(s, result) {
        if (s <= 0) {
          return result.setXY(offset, entryY + s);
        }
        const inside = Math.min(s, exit);
        const cosh = Math.cosh(w * inside);
        return result
          .setXY(offset * cosh, entryY * cosh + Math.sinh(w * inside) / w)
          .addXY(exitVelocityX * (s - inside), exitVelocityY * (s - inside));
      },
    };
  }
}

deflexa.register('PlumPuddingAtomSpace', PlumPuddingAtomSpace);
export default PlumPuddingAtomSpace;

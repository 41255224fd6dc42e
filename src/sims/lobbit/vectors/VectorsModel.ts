// A large ball in air, whose mass can be set.
import LobbitConstants from '#sims/lobbit/common/LobbitConstants';
import LobbitModel from '#sims/lobbit/common/model/LobbitModel';
import ProjectileObjectType from '#sims/lobbit/common/model/ProjectileObjectType';
import lobbit from '#sims/lobbit/lobbit';

/**
 * Starts the base model with air and with a ball of its own instead of one of the shared types.
 * Unlike IntroModel it gives no launch values, so the base class's defaults hold.
 */
class VectorsModel extends LobbitModel {
  constructor() {
    // The same arguments as in DragModel, so both screens start with an equal ball, but each has
    // its own object.
    super(new ProjectileObjectType(null, 5, 0.8, LobbitConstants.CANNONBALL_DRAG_COEFFICIENT, null, true), true);
  }
}

lobbit.register('VectorsModel', VectorsModel);
export default VectorsModel;

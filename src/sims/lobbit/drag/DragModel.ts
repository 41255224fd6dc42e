// A large ball in air, whose mass, size and drag coefficient can be set.
import LobbitConstants from '#sims/lobbit/common/LobbitConstants';
import LobbitModel from '#sims/lobbit/common/model/LobbitModel';
import ProjectileObjectType from '#sims/lobbit/common/model/ProjectileObjectType';
import lobbit from '#sims/lobbit/lobbit';

class DragModel extends LobbitModel {
  constructor() {
    super(new ProjectileObjectType(null, 5, 0.8, LobbitConstants.CANNONBALL_DRAG_COEFFICIENT, null, true), true);
  }
}

lobbit.register('DragModel', DragModel);
export default DragModel;

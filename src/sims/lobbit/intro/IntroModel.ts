// Nine everyday objects, fired level from a tower, at first without air.
import LobbitModel from '#sims/lobbit/common/model/LobbitModel';
import ProjectileObjectType from '#sims/lobbit/common/model/ProjectileObjectType';
import lobbit from '#sims/lobbit/lobbit';

/**
 * Sets the base model going with a pumpkin and its own launch values, and lists the types that
 * IntroScreenView offers. The pumpkin is in the list too, so the first choice has an item to
 * match.
 */
class IntroModel extends LobbitModel {
  /**
   * The view shows them in this order, three to a row, and needs a name and a picture key from
   * each. Filled only after super returns, so the base constructor cannot read it.
   */
  readonly objectTypes: readonly ProjectileObjectType[] = [
    ProjectileObjectType.CANNONBALL,
    ProjectileObjectType.TANK_SHELL,
    ProjectileObjectType.GOLF_BALL,
    ProjectileObjectType.BASEBALL,
    ProjectileObjectType.FOOTBALL,
    ProjectileObjectType.PUMPKIN,
    ProjectileObjectType.HUMAN,
    ProjectileObjectType.PIANO,
    ProjectileObjectType.CAR,
  ];

  constructor() {
    super(ProjectileObjectType.PUMPKIN, false, 10, 0, 15);
  }
}

lobbit.register('IntroModel', IntroModel);
export default IntroModel;

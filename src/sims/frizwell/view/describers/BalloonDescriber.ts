// A balloon as a whole, in words: its place, and as much of its charge as the screen shows.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import StringUtils from '#qorvcommon/StringUtils';
import strings from '#sims/frizwell/FRZWA11yStrings';
import frizwell from '#sims/frizwell/frizwell';
import type BalloonModel from '#sims/frizwell/model/BalloonModel';
import type FrizwellModel from '#sims/frizwell/model/FrizwellModel';
import type { ChargeDisplay } from '#sims/frizwell/model/FrizwellModel';
import BalloonChargeDescriber from '#sims/frizwell/view/describers/BalloonChargeDescriber';
import BalloonLocationDescriber from '#sims/frizwell/view/describers/BalloonLocationDescriber';

const { fillIn } = StringUtils;

/**
 * Joins the describers of place and charge for one balloon. The node speaks its description, the
 * announcer tells when it comes and goes, and the wall reads its model and name. It keeps no text:
 * each call reads the properties as they are then.
 */
class BalloonDescriber {
  readonly balloonModel: BalloonModel;
  readonly showChargesProperty: ReadOnlyProperty<ChargeDisplay>;
  readonly accessibleName: string;
  readonly movementDescriber: BalloonLocationDescriber;
  readonly chargeDescriber: BalloonChargeDescriber;

  constructor(model: FrizwellModel, balloonModel: BalloonModel, accessibleName: string) {
    this.balloonModel = balloonModel;
    this.showChargesProperty = model.showChargesProperty;
    this.accessibleName = accessibleName;
    this.movementDescriber = new BalloonLocationDescriber(model, balloonModel, accessibleName);
    this.chargeDescriber = new BalloonChargeDescriber(balloonModel);
  }

  getBalloonDescription(): string {
    // Gives a phrase such as "sticking at the wall, high up", which the pattern makes into "The
    // balloon is sticking at the wall, high up."
    const statement = this.movementDescriber.getAttractiveStateAndLocationDescription();
    const stateAndLocation = fillIn(strings.balloonState, { statement });
    const display = this.showChargesProperty.value;
    // Returns before any charge is put into words. This also narrows `display` to the two values
    // that `getRelativeChargeDescription` accepts.
    if (display === 'none') {
      return stateAndLocation;
    }
    return fillIn(strings.balloonWithCharges, {
      stateAndLocation,
      netCharge: this.chargeDescriber.getNetChargeDescription(),
      relativeCharge: this.chargeDescriber.getRelativeChargeDescription(display),
    });
  }

  /**
   * To be asked after the change, as it reads the new visibility to choose between added and
   * removed.
   */
  getVisibilityChangedDescription(): string {
    const { isVisibleProperty, locationProperty } = this.balloonModel;
    // A hidden balloon can still be put back, so this is looked up at each call and not remembered
    // from when it was hidden.
    const isAtStart = locationProperty.value.equals(locationProperty.getInitialValue());
    const shown = isAtStart ? strings.shownAtStart : strings.shownElsewhere;
    // The location is passed in any case, though "Yellow balloon removed." has no use for it.
    return fillIn(isVisibleProperty.value ? shown : strings.hidden, {
      balloonLabel: this.accessibleName,
      location: this.movementDescriber.getAttractiveStateAndLocationDescription(),
    });
  }
}

frizwell.register('BalloonDescriber', BalloonDescriber);
export default BalloonDescriber;

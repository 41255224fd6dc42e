// The plank, and four people who stand in a row beside it.
import Vector2 from '#mox/Vector2';
import BalanceModel from '#sims/tiltrum/model/BalanceModel';
import Boy from '#sims/tiltrum/model/Boy';
import Girl from '#sims/tiltrum/model/Girl';
import Man from '#sims/tiltrum/model/Man';
import Woman from '#sims/tiltrum/model/Woman';
import tiltrum from '#sims/tiltrum/tiltrum';

class TLTIntroModel extends BalanceModel {
  constructor() {
    super();
    // Runs after the base constructor, which has set up the plank and the empty list of masses.
    this.addPeople();
  }

  override reset(): void {
    super.reset();
    // The inherited reset empties the list of masses, so the people are made anew only after it;
    // added earlier, they would be cleared with the rest.
    this.addPeople();
  }

  private addPeople(): void {
    // The boy goes first because the view hangs its drag cue over mass 0.
    this.addMass(new Boy(), new Vector2(2.21, 0));
    this.addMass(new Girl(), new Vector2(2.54, 0));
    this.addMass(new Woman(), new Vector2(2.92, 0));
    this.addMass(new Man(), new Vector2(3.37, 0));
  }
}

tiltrum.register('TLTIntroModel', TLTIntroModel);
export default TLTIntroModel;

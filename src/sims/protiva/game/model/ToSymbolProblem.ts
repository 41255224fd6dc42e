// A problem that asks for some of a symbol's three numbers, and gives the others.
import type Fennick from '#fennick/Fennick';
import type { AtomNumber, default as NumberAtom } from '#nuklo/model/NumberAtom';
import PRVGameProblem from '#sims/protiva/game/model/PRVGameProblem';

abstract class ToSymbolProblem extends PRVGameProblem {
  readonly asked = 'symbol';

  readonly configurableProtonCount: boolean;
  readonly configurableMassNumber: boolean;
  readonly configurableCharge: boolean;

  /**
   * The flags follow the order of the symbol's numbers in the base class. Left out, they ask for
   * all three.
   */
  constructor(answerAtom: NumberAtom, fennick?: Fennick, protonCount = true, massNumber = true, charge = true) {
    super(answerAtom, fennick);
    this.configurableProtonCount = protonCount;
    this.configurableMassNumber = massNumber;
    this.configurableCharge = charge;
    // Must come after the flags, which the overridden getter reads. With true, false, false only
    // the proton count is asked, so mass number and charge are filled in here, before a view
    // listens for the player's changes.
    this.reveal(super.askedNumbers.filter((name) => !this.askedNumbers.includes(name)));
  }

  override get askedNumbers(): readonly AtomNumber[] {
    const flags = [this.configurableProtonCount, this.configurableMassNumber, this.configurableCharge];
    return super.askedNumbers.filter((_, index) => flags[index]);
  }
}

export default ToSymbolProblem;

// A problem shows an atom in one form and asks for some of its numbers. `problemKinds` lists the forms and questions.
import type Fennick from '#fennick/Fennick';
import type Bounds2 from '#mox/Bounds2';
import Range from '#mox/Range';
import type { AtomNumber, default as NumberAtom } from '#nuklo/model/NumberAtom';
import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import type ProblemView from '#sims/protiva/game/view/ProblemView';
import supply from '#sims/protiva/model/supply';
import protiva from '#sims/protiva/protiva';

export type Shown = 'counts' | 'schematic' | 'symbol';
export type Asked = 'element' | 'massNumber' | 'charge' | 'symbol' | 'counts';

const ASKED_NUMBERS: Record<Asked, readonly AtomNumber[]> = {
  element: ['protonCount'],
  massNumber: ['massNumber'],
  charge: ['charge'],
  symbol: ['protonCount', 'massNumber', 'charge'],
  counts: ['protonCount', 'neutronCount', 'electronCount'],
};

const createEntry = (min: number, max: number) => new NumberProperty(0, { range: new Range(min, max) });

abstract class PRVGameProblem {
  abstract readonly shown: Shown;
  abstract readonly asked: Asked;

  readonly answerAtom: NumberAtom;

  /** What the player has set. Unlike an atom's numbers, these need not agree with one another. */
  readonly entries = {
    protonCountProperty: createEntry(0, supply.proton),
    neutronCountProperty: createEntry(0, supply.neutron),
    electronCountProperty: createEntry(0, supply.electron),
    massNumberProperty: createEntry(0, supply.proton + supply.neutron),
    chargeProperty: createEntry(-supply.electron, supply.proton),
  };

  /** The view sets it when the player first changes an entry. */
  readonly isTouchedProperty = new BooleanProperty(false);

  constructor(answerAtom: NumberAtom, _fennick?: Fennick) {
    this.answerAtom = answerAtom;
  }

  get askedNumbers(): readonly AtomNumber[] {
    return ASKED_NUMBERS[this.asked];
  }

  /** A charge may be 0, which is right without a touch. */
  get canBeChecked(): boolean {
    return this.isTouchedProperty.value || this.askedNumbers.includes('charge');
  }

  isAnswerRight(): boolean {
    return this.askedNumbers.every(
      (name) => this.entries[`${name}Property`].value === this.answerAtom[`${name}Property`].value,
    );
  }

  /** Sets entries to their right values. */
  reveal(names = this.askedNumbers): void {
    for (const name of names) {
      this.entries[`${name}Property`].value = this.answerAtom[`${name}Property`].value;
    }
  }

  createView(layoutBounds: Bounds2, fennick: Fennick): ProblemView {
    const id = `${this.shown}To${capitalize(this.asked)}ProblemView`;
    return new this.View(this, layoutBounds, fennick.createFennick(id));
  }

  protected get View(): typeof ProblemView {
    return protiva.ProblemView;
  }
}

function capitalize(word: string): string {
  return word[0].toUpperCase() + word.slice(1);
}

protiva.register('PRVGameProblem', PRVGameProblem);
export default PRVGameProblem;

// One atom of a molecule, which places it.
import Element from '#elemra/Element';
import Vector2, { type Vector2State } from '#mox/Vector2';
import Property from '#pulvo/Property';
import photra from '#sims/photra/photra';

export interface AtomState {
  symbol: string;
  uniqueID: number;
  position: Vector2State;
}

/**
 * The highest id in use so far, shared by all atoms. It starts at 0, so the first atom made
 * without an id gets 1.
 */
let lastID = 0;

class Atom {
  readonly element: Element;
  readonly uniqueID: number = 0;
  readonly positionProperty = new Property(new Vector2());

  constructor(element: Element, uniqueID = lastID + 1) {
    this.element = element;
    this.uniqueID = uniqueID;
    // An id given from a record lifts the counter too: after an atom with id 7, the next new one
    // gets 8. A lower id leaves the counter alone, so new ids don't repeat old ones.
    lastID = Math.max(lastID, uniqueID);
  }

  static oxygen(): Atom {
    return new Atom(Element.O);
  }

  static fromStateObject({ symbol, uniqueID, position }: AtomState): Atom {
    const atom = new Atom(Element.getElementBySymbol(symbol)!, uniqueID);
    atom.positionProperty.value = Vector2.fromStateObject(position);
    return atom;
  }

  get mass(): number {
    return this.element.atomicWeight;
  }

  toStateObject(): AtomState {
    const { element, uniqueID, positionProperty } = this;
    return { symbol: element.symbol, uniqueID, position: positionProperty.value.toStateObject() };
  }
}

photra.register('Atom', Atom);
export default Atom;

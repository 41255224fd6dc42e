/*
 * Finds an element's row by asking the rows in turn, and throws when none accepts it, so callers
 * need not handle a missing kind.
 */
import type CircuitElement from '#zappel-common/model/CircuitElement';
import type ElementKind from '#zappel-common/model/ElementKind';
import kinds from '#zappel-common/model/kinds';

/** The element's row in the table of kinds. */
export default function kindOf(element: CircuitElement): ElementKind {
  const kind = Object.values<ElementKind>(kinds).find((kind) => kind.includes(element));
  if (!kind) {
    throw new Error(`${element.constructor.name} is no kind of element: give it a row in the table of kinds`);
  }
  return kind;
}

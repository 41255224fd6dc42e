// A chemical element, and the table of those that simulations show: `Element.O.atomicWeight`.
import elemra from '#elemra/elemra';
import type Color from '#vellar/util/Color';
import QorvColorScheme from '#vellar-qorv/QorvColorScheme';

/**
 * Each element is one shared instance in a static field, and the lookups are derived from those
 * fields. Static fields are initialized from top to bottom, so a new element belongs above
 * `elements`, which collects the instances that exist by then, and `elementMap` must follow
 * `elements`. An element placed lower would be missing from both.
 */
class Element {
  static readonly Ar = new Element('Ar', 97, 188, null, 39.948, '#FFAFAF');
  static readonly B = new Element('B', 85, 192, 2.04, 10.811, 'rgb(255,170,119)');
  static readonly Be = new Element('Be', 105, 153, 1.57, 9.012182, '#c2ff00');
  static readonly Br = new Element('Br', 114, 185, 2.96, 79.904, 'rgb(190,30,20)');
  static readonly C = new Element('C', 77, 170, 2.55, 12.0107, 'rgb(178,178,178)');
  static readonly Cl = new Element('Cl', 100, 175, 3.16, 35.4527, 'rgb(153,242,57)');
  static readonly F = new Element('F', 72, 147, 3.98, 18.9984032, 'rgb(247,255,74)');
  static readonly H = new Element('H', 37, 120, 2.2, 1.00794, '#ffffff');
  static readonly I = new Element('I', 133, 198, 2.66, 126.90447, '#940094');
  static readonly N = new Element('N', 75, 155, 3.04, 14.00674, '#0000ff');
  static readonly Ne = new Element('Ne', 69, 154, null, 20.1797, '#1AFFFB');
  /**
   * The one color taken from the shared scheme, so it changes with that scheme.
   */
  static readonly O = new Element('O', 73, 152, 3.44, 15.9994, QorvColorScheme.RED_COLORBLIND);
  static readonly P = new Element('P', 110, 180, 2.19, 30.973762, 'rgb(255,128,0)');
  static readonly S = new Element('S', 103, 180, 2.58, 32.066, 'rgb(212,181,59)');
  static readonly Si = new Element('Si', 118, 210, 1.9, 28.0855, 'rgb(240,200,160)');
  static readonly Sn = new Element('Sn', 145, 217, 1.96, 118.71, '#668080');
  static readonly Xe = new Element('Xe', 108, 216, 2.6, 131.293, '#429eb0');

  /** All of the above, in their order. */
  static readonly elements: readonly Element[] = Object.values(Element).filter((member) => member instanceof Element);

  /** By symbol. */
  static readonly elementMap: ReadonlyMap<string, Element> = new Map(
    Element.elements.map((element) => [element.symbol, element]),
  );

  /**
   * Serves as the identity of an element, so it must be unique: of two entries with one symbol,
   * `elementMap` would keep the later.
   */
  readonly symbol: string;

  /** In picometers. */
  readonly covalentRadius: number = 0;
  /**
   * Larger than the covalent radius for every element of the table, as with oxygen's 152 against
   * 73.
   */
  readonly vanDerWaalsRadius: number = 0;

  /** On the Pauling scale. Null for an element that forms no bonds. */
  readonly electronegativity: number | null;

  /** In atomic mass units. */
  readonly atomicWeight: number = 0;

  /**
   * Code that computes with it must handle both forms, a CSS color text and a `Color`.
   */
  readonly color: string | Color;

  /**
   * Runs while the static fields are still being filled, so it must not use `elements` or
   * `elementMap`. The values are stored unchecked.
   */
  constructor(
    symbol: string,
    covalentRadius: number,
    vanDerWaalsRadius: number,
    electronegativity: number | null,
    atomicWeight: number,
    color: string | Color,
  ) {
    this.symbol = symbol;
    this.covalentRadius = covalentRadius;
    this.vanDerWaalsRadius = vanDerWaalsRadius;
    this.electronegativity = electronegativity;
    this.atomicWeight = atomicWeight;
    this.color = color;
  }

  /**
   * The match is exact: "O" finds oxygen and "o" gives undefined. It names `Element` instead of
   * `this`, so it can be passed on as a bare function, for instance to `map`.
   */
  static getElementBySymbol(symbol: string): Element | undefined {
    return Element.elementMap.get(symbol);
  }

  /**
   * Compares symbols and not instances, so a separately constructed element with the symbol "H"
   * also counts as hydrogen.
   */
  isSameElement(other: Element): boolean {
    return this.symbol === other.symbol;
  }

  isHydrogen(): boolean {
    return this.isSameElement(Element.H);
  }

  isCarbon(): boolean {
    return this.isSameElement(Element.C);
  }

  isOxygen(): boolean {
    return this.isSameElement(Element.O);
  }

  /**
   * Lets an element stand in a template text: `${Element.O}` gives "O".
   */
  toString(): string {
    return this.symbol;
  }
}

// By now the class body has been evaluated, so the tables are complete when the class is
// registered.
elemra.register('Element', Element);
export default Element;

// The charge of one plate as signs in an even grid, around the origin. A subclass says which charge, and on which
// stretch of the plate's width it lies.
import { clamp } from '#mox/scalars';
import ChargeSign from '#sims/common/ChargeSign';
import type Capacitor from '#sims/plattor-basics/common/model/Capacitor';
import type PlateTransform from '#sims/plattor-basics/common/view/PlateTransform';
import plattorBasics from '#sims/plattor-basics/plattorBasics';
import Node from '#vellar/nodes/Node';

export interface PlateChargeOptions {
  /** 1 for the top plate, and −1 for the one with the opposite charge. */
  polarity: 1 | -1;
}

const CHARGE_PER_SIGN = 1e-10;
const SIGN_RADIUS = 9;

// How much of its cell a sign may fill. More: the bottom plate is not seen between the signs of the top one.
const CELL_SHARE = 0.8;

// Below it a sign takes all the room that there is.
const LEGIBLE_SIZE = 12;

abstract class PlateChargeNode extends Node {
  protected readonly capacitor: Capacitor;

  private readonly plateTransform: PlateTransform;
  private readonly polarity: number = 0;

  /** Made when first needed, and hidden when there are too many. */
  private readonly signs = { '+': [] as Node[], '-': [] as Node[] };

  /** Negative for minus signs. */
  private shownCount = 0;
  private shownWidth = 0;

  constructor(capacitor: Capacitor, plateTransform: PlateTransform, { polarity }: PlateChargeOptions) {
    super({ pickable: false });
    this.capacitor = capacitor;
    this.plateTransform = plateTransform;
    this.polarity = polarity;
    capacitor.plateSizeProperty.lazyLink(() => this.update());
    capacitor.plateChargeProperty.link(() => this.update());
  }

  abstract getPlateCharge(): number;
  abstract getContactXOrigin(): number;
  abstract getContactWidth(): number;

  private update(): void {
    const charge = this.polarity * this.getPlateCharge();
    const count = Math.sign(charge) * Math.round(Math.abs(charge) / CHARGE_PER_SIGN);
    const width = this.getContactWidth();
    if (count !== this.shownCount || width !== this.shownWidth) {
      this.shownCount = count;
      this.shownWidth = width;
      this.arrange(this.showSigns('+', count));
      this.arrange(this.showSigns('-', -count));
    }
  }

  private showSigns(kind: '+' | '-', count: number): Node[] {
    const signs = this.signs[kind];
    while (signs.length < count) {
      const sign = new ChargeSign(kind, { radius: SIGN_RADIUS });
      signs.push(sign);
      this.addChild(sign);
    }
    signs.forEach((sign, index) => {
      sign.visible = index < count;
    });
    return signs.filter(({ visible }) => visible);
  }

  /** The cells are about square as they are seen, and rows differ by one sign at most. In a crowd the signs shrink. */
  private arrange(signs: readonly Node[]): void {
    const count = signs.length;
    const width = this.getContactWidth();
    const depth = this.capacitor.plateSizeProperty.value.height;
    const seenWidth = this.plateTransform.modelToViewXZ(width, 0).x;
    const seenDepth = -this.plateTransform.modelToViewXZ(0, depth).y;
    const rows = Math.round(Math.sqrt((count * seenDepth) / seenWidth));
    const cellSize = Math.min(seenDepth / rows, seenWidth / Math.ceil(count / rows));
    const size = clamp(CELL_SHARE * cellSize, Math.min(cellSize, LEGIBLE_SIZE), 2 * SIGN_RADIUS);
    const scale = size / (2 * SIGN_RADIUS);

    for (let row = 0; row < rows; row++) {
      const inRow = signs.slice(Math.round((row * count) / rows), Math.round(((row + 1) * count) / rows));
      const z = depth * ((row + 0.5) / rows - 0.5);
      inRow.forEach((sign, column) => {
        const x = this.getContactXOrigin() + (width * (column + 0.5)) / inRow.length;
        sign.setScaleMagnitude(scale);
        sign.translation = this.plateTransform.modelToViewXZ(x, z);
      });
    }
  }
}

plattorBasics.register('PlateChargeNode', PlateChargeNode);
export default PlateChargeNode;

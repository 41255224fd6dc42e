// A knife switch. Open, it is a very large resistance and no gap: so what lies behind it still has a voltage.
import type Fennick from '#fennick/Fennick';
import type Matrix3 from '#mox/Matrix3';
import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type { IntrinsicState } from '#zappel-common/model/CircuitElement';
import FixedCircuitElement from '#zappel-common/model/FixedCircuitElement';
import type Vertex from '#zappel-common/model/Vertex';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

export interface SwitchOptions {
  closed?: boolean;
}

const { SWITCH_LENGTH, SWITCH_START, SWITCH_END, MAX_RESISTANCE } = ZAPKCConstants;

class Switch extends FixedCircuitElement {
  /** By this angle the blade is raised while the switch is open. */
  static readonly OPEN_ANGLE = -Math.PI / 4;

  readonly closedProperty: BooleanProperty;
  readonly resistanceProperty = new NumberProperty(0);

  constructor(startVertex: Vertex, endVertex: Vertex, fennick: Fennick, options?: SwitchOptions) {
    super(startVertex, endVertex, SWITCH_LENGTH, fennick, { isSizeChangedOnViewChange: false });
    this.closedProperty = new BooleanProperty(options?.closed ?? false);
    this.closedProperty.link((isClosed) => this.resistanceProperty.set(isClosed ? 0 : MAX_RESISTANCE));
  }

  getCircuitProperties(): ReadOnlyProperty<unknown>[] {
    return [this.resistanceProperty, this.closedProperty];
  }

  getResistance(): number {
    return this.resistanceProperty.value;
  }

  /** A charge on the blade rises with it, but keeps the direction of the whole switch. */
  override updateMatrixForPoint(distance: number, matrix: Matrix3): void {
    const ratio = distance / this.chargePathLength;
    if (this.closedProperty.value || ratio <= SWITCH_START || ratio >= SWITCH_END) {
      super.updateMatrixForPoint(distance, matrix);
      return;
    }
    const start = this.startPositionProperty.value;
    const end = this.endPositionProperty.value;
    const point = start.blend(end, ratio).rotateAboutPoint(start.blend(end, SWITCH_START), Switch.OPEN_ANGLE);
    matrix.setToTranslationRotationPoint(point, this.getAngle());
  }

  override toIntrinsicStateObject(): IntrinsicState {
    return { ...super.toIntrinsicStateObject(), closed: this.closedProperty.value };
  }
}

zappelCommon.register('Switch', Switch);
export default Switch;

// A resistor that glows. Its start is the tip of its base and its end the thread's side, so that it stands upright when
// the end lies up and to the right of the start. Charges take the long way between them, through the filament.
import type Fennick from '#fennick/Fennick';
import type { GroupFennick } from '#fennick/Fennick';
import type Matrix3 from '#mox/Matrix3';
import { linear } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import NumberProperty from '#pulvo/NumberProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type { IntrinsicState } from '#zappel-common/model/CircuitElement';
import type CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import type { FixedCircuitElementOptions } from '#zappel-common/model/FixedCircuitElement';
import FixedCircuitElement from '#zappel-common/model/FixedCircuitElement';
import Vertex from '#zappel-common/model/Vertex';
import zappelCommon from '#zappel-common/zappelCommon';

export interface LightBulbOptions extends FixedCircuitElementOptions {
  highResistance?: boolean;
}

/** A polyline in any units: it is stretched so that its first and last point fall on the bulb's vertices. */
type PointTable = readonly (readonly [x: number, y: number])[];

/** A stretch of the charge path of an upright bulb whose start is the origin. */
interface Segment {
  from: Vector2;
  angle: number;
  /** The distances along the path at which it begins and ends. */
  startsAt: number;
  endsAt: number;
}

const PATH_POINTS: Record<CircuitElementViewType, PointTable> = {
  LIFELIKE: [
    [0.623, 2.063],
    [0.623, 0.7605],
    [0.471, 0.46464],
    [0.471, 0.3834],
    [0.591, 0.336],
    [0.71601, 0.339],
    [0.77256, 0.36],
    [0.80214, 0.4194],
    [0.80649, 1.474],
    [0.88992, 1.474],
  ],
  SCHEMATIC: [
    [0.5, 2.06],
    [0.5, 0.34],
    [0.89, 0.34],
    [0.89, 1.474],
  ],
};

const UPRIGHT_ANGLE = -Math.PI / 4;

// Added to the bulb's angle, it turns a charge with the bulb. It is within a 60th of a degree of −UPRIGHT_ANGLE.
const CHARGE_TURN = 0.7851354708011367;

class LightBulb extends FixedCircuitElement {
  /** The distance between the vertices of a new bulb. */
  static readonly LENGTH = 36;

  readonly highResistance: boolean;
  readonly numberOfDecimalPlaces: number = 0;
  readonly resistanceProperty: NumberProperty;
  readonly viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>;
  /** From its start to its end as it stands upright, however it lies now. */
  readonly vertexDelta: Vector2;

  private readonly paths: Record<CircuitElementViewType, Segment[]>;

  constructor(
    startVertex: Vertex,
    endVertex: Vertex,
    resistance: number,
    viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>,
    fennick: Fennick,
    options?: LightBulbOptions,
  ) {
    super(startVertex, endVertex, 0, fennick, options);
    this.highResistance = options?.highResistance ?? false;
    this.numberOfDecimalPlaces = this.highResistance ? 0 : 1;
    this.resistanceProperty = new NumberProperty(resistance);
    this.viewTypeProperty = viewTypeProperty;
    this.vertexDelta = Vector2.createPolar(this.distanceBetweenVertices, UPRIGHT_ANGLE);
    this.paths = { LIFELIKE: this.toSegments(PATH_POINTS.LIFELIKE), SCHEMATIC: this.toSegments(PATH_POINTS.SCHEMATIC) };
    this.updatePathLength();
  }

  /** An upright bulb with two new vertices, held by its base at the position. */
  static createAtPosition(
    position: Vector2,
    vertexGroupFennick: GroupFennick,
    resistance: number,
    viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>,
    fennick: Fennick,
    options?: LightBulbOptions,
  ): LightBulb {
    const [startVertex, endVertex] = LightBulb.getEndsAt(position).map(
      (end) => new Vertex(end, { fennick: vertexGroupFennick.createNextFennick() }),
    );
    return new LightBulb(startVertex, endVertex, resistance, viewTypeProperty, fennick, options);
  }

  /** Where the vertices of a bulb lie that is made at the position. */
  static getEndsAt(position: Vector2): [start: Vector2, end: Vector2] {
    const start = position.plusXY(1, 10);
    return [start, start.plus(Vector2.createPolar(LightBulb.LENGTH, UPRIGHT_ANGLE))];
  }

  isResistanceEditable(): boolean {
    return true;
  }

  getCircuitProperties(): ReadOnlyProperty<unknown>[] {
    return [this.resistanceProperty];
  }

  getResistance(): number {
    return this.resistanceProperty.value;
  }

  /** Where a point of the table lies on an upright bulb whose start is at `origin`. */
  getFilamentPathPoint(index: number, origin: Vector2, table: PointTable): Vector2 {
    const [firstX, firstY] = table[0];
    const [lastX, lastY] = table[table.length - 1];
    const [x, y] = table[index];
    return origin.plusXY(
      linear(firstX, lastX, 0, this.vertexDelta.x, x),
      linear(firstY, lastY, 0, this.vertexDelta.y, y),
    );
  }

  getPathLength(): number {
    const path = this.paths[this.viewTypeProperty.value];
    return path[path.length - 1].endsAt;
  }

  /** To be called when the view type has changed, before the charges are laid out. */
  updatePathLength(): void {
    this.chargePathLength = this.getPathLength();
  }

  override updateMatrixForPoint(distance: number, matrix: Matrix3): void {
    const segment = this.paths[this.viewTypeProperty.value].find(({ endsAt }) => distance <= endsAt);
    if (!segment) {
      throw new Error('exceeded charge path bounds');
    }
    const along = distance - segment.startsAt;
    const x = segment.from.x + along * Math.cos(segment.angle);
    const y = segment.from.y + along * Math.sin(segment.angle);

    const start = this.startPositionProperty.value;
    const angle = this.getAngle();
    const cos = Math.cos(angle - UPRIGHT_ANGLE);
    const sin = Math.sin(angle - UPRIGHT_ANGLE);
    matrix.setToTranslationRotation(
      start.x + x * cos - y * sin,
      start.y + x * sin + y * cos,
      segment.angle + angle + CHARGE_TURN,
    );
  }

  override toIntrinsicStateObject(): IntrinsicState {
    return {
      ...super.toIntrinsicStateObject(),
      highResistance: this.highResistance,
      resistance: this.resistanceProperty.value,
    };
  }

  private toSegments(table: PointTable): Segment[] {
    const points = table.map((_, index) => this.getFilamentPathPoint(index, Vector2.ZERO, table));
    let endsAt = 0;
    return points.slice(1).map((to, index) => {
      const from = points[index];
      const startsAt = endsAt;
      endsAt += from.distance(to);
      return { from, angle: to.minus(from).angle(), startsAt, endsAt };
    });
  }
}

zappelCommon.register('LightBulb', LightBulb);
export default LightBulb;

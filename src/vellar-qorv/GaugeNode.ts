// A round dial around the origin, whose needle shows the size of a value. The middle of the range points straight up,
// and a value beyond the range turns the needle past the last tick.

import Matrix3 from '#mox/Matrix3';
import type Range from '#mox/Range';
import { linear } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import Circle from '#vellar/nodes/Circle';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';
import type { PaintValue } from '#vellar/util/PaintDef';
import QorvFont from '#vellar-qorv/QorvFont';
import vellarQorv from '#vellar-qorv/vellarQorv';

/**
 * Each option left undefined gets its default in the constructor, so a plain gauge needs none of
 * them.
 */
export interface GaugeNodeOptions extends Omit<NodeOptions, 'children'> {
  radius?: number;
  backgroundFill?: PaintValue;
  backgroundStroke?: PaintValue;
  backgroundLineWidth?: number;
  /**
   * In radians. More ticks at the same angle widen the scale instead of packing it closer.
   */
  anglePerTick?: number;
  /**
   * Counts both ends of the scale. An odd number puts a major tick at each end; an even one ends
   * on a minor tick.
   */
  numTicks?: number;
  /** While it is false the needle stands still, which saves the work for a gauge that is not shown. */
  updateEnabledProperty?: ReadOnlyProperty<boolean>;
}

const MAJOR_TICK_LENGTH = 10;
const MINOR_TICK_LENGTH = 5;

class GaugeNode extends Node {
  /** Without a finite value there is no needle. */
  constructor(
    valueProperty: ReadOnlyProperty<number | null>,
    label: string,
    { min, max }: Pick<Range, 'min' | 'max'>,
    options: GaugeNodeOptions = {},
  ) {
    super();
    const {
      radius = 67,
      backgroundFill = 'white',
      backgroundStroke = 'rgb( 85, 85, 85 )',
      backgroundLineWidth = 2,
      anglePerTick = Math.PI / 16,
      numTicks = 21,
      updateEnabledProperty = new Property(true),
    } = options;
    const span = (numTicks - 1) * anglePerTick;
    // Angles grow clockwise because y points down, so minus a quarter turn is straight up. By
    // default the span is 20 steps of π / 16, or 225 degrees, and the scale runs from -202.5 to
    // 22.5 degrees.
    const startAngle = -Math.PI / 2 - span / 2;

    // Starting at 0 or at 1 splits the ticks into two interleaved sets. Each set is a path of its
    // own, as a path has a single line width.
    const everyOtherTick = (first: number, length: number, lineWidth: number) => {
      const ticks = new Shape();
      for (let index = first; index < numTicks; index += 2) {
        const angle = startAngle + index * anglePerTick;
        ticks.moveToPoint(Vector2.createPolar(radius - length, angle)).lineToPoint(Vector2.createPolar(radius, angle));
      }
      return new Path(ticks, { stroke: 'gray', lineWidth });
    };
    const dial = new Circle(radius, { fill: backgroundFill, stroke: backgroundStroke, lineWidth: backgroundLineWidth });
    // Drawn along angle 0, to the right, so that turning it by the angle of a tick lays it on that
    // tick.
    const needle = new Path(Shape.lineSegment(0, 0, radius, 0), { stroke: 'red', lineWidth: 3 });
    const foreground = new Node({
      pickable: false,
      children: [
        needle,
        new Text(label, { font: new QorvFont(20), maxWidth: 1.3 * radius }).setCenter(new Vector2(0, -radius / 3)),
        new Circle(2, { fill: 'black' }),
        everyOtherTick(0, MAJOR_TICK_LENGTH, 2),
        everyOtherTick(1, MINOR_TICK_LENGTH, 1),
      ],
    });

    const rotation = new Matrix3();
    const update = () => {
      if (!updateEnabledProperty.value) {
        return;
      }
      const { value } = valueProperty;
      // The sign is dropped: in a range from 0 to 10, both 5 and -5 point straight up. Null
      // becomes NaN, which hides the needle below.
      const angle = typeof value === 'number' ? linear(min, max, startAngle, startAngle + span, Math.abs(value)) : NaN;
      needle.visible = Number.isFinite(angle);
      if (needle.visible) {
        needle.matrix = rotation.setToRotationZ(angle);
      }
    };
    this.cleanup.lazyLink(valueProperty, update);
    // Enabling updates runs this too, so the needle catches up with a value that changed while it
    // stood still.
    this.cleanup.link(updateEnabledProperty, update);

    // The children come after the spread, so nothing in the options can replace them.
    this.mutate({ ...options, children: [dial, foreground] });
  }
}

vellarQorv.register('GaugeNode', GaugeNode);
export default GaugeNode;

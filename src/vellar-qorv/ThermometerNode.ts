// An upright liquid thermometer with the center of its bulb at the origin. At the least temperature the fluid stands
// where the tube meets the bulb, and at the greatest it fills the tube.

import LinearFunction from '#mox/LinearFunction';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import LinearGradient from '#vellar/util/LinearGradient';
import type { ColorValue, PaintValue } from '#vellar/util/PaintDef';
import ShadedSphereNode from '#vellar-qorv/ShadedSphereNode';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface ThermometerNodeOptions extends Omit<NodeOptions, 'children'> {
  bulbDiameter?: number;
  tubeWidth?: number;
  /** From the top of the bulb to the top of the tube. */
  tubeHeight?: number;
  lineWidth?: number;
  outlineStroke?: PaintValue;
  tickSpacing?: number;
  majorTickLength?: number;
  minorTickLength?: number;
  /** How much narrower the fluid is than the inside of the outline. */
  glassThickness?: number;
  /** Where the heights of `temperatureToHeight` count from. The fluid stands the same either way. */
  zeroLevel?: 'bulbCenter' | 'bulbTop';
  backgroundFill?: PaintValue;
  fluidMainColor?: ColorValue;
  fluidHighlightColor?: ColorValue;
}

const DEFAULTS = {
  bulbDiameter: 50,
  tubeWidth: 30,
  tubeHeight: 100,
  lineWidth: 4,
  outlineStroke: 'black',
  tickSpacing: 15,
  majorTickLength: 15,
  minorTickLength: 7.5,
  glassThickness: 2,
  zeroLevel: 'bulbCenter',
  backgroundFill: null,
  fluidMainColor: '#850e0e',
  fluidHighlightColor: '#ff7575',
} satisfies ThermometerNodeOptions;

// How far the column reaches into the bulb, so that no seam shows between them.
const OVERLAP = 1;

class ThermometerNode extends Node {
  private readonly heightScale: LinearFunction;

  constructor(
    minTemperature: number,
    maxTemperature: number,
    temperatureProperty: ReadOnlyProperty<number>,
    providedOptions?: ThermometerNodeOptions,
  ) {
    super();
    const options = { ...DEFAULTS, ...providedOptions };
    const { bulbDiameter, tubeWidth, lineWidth, zeroLevel, fluidMainColor, fluidHighlightColor } = options;
    if (zeroLevel !== 'bulbCenter' && zeroLevel !== 'bulbTop') {
      throw new Error(`Invalid zeroLevel: ${zeroLevel}`);
    }
    const bulbRadius = bulbDiameter / 2;
    const tubeRadius = tubeWidth / 2;
    const capY = -bulbRadius - options.tubeHeight + tubeRadius;
    const glass = (lineWidth + options.glassThickness) / 2;
    const fluidBulbRadius = bulbRadius - glass;
    const columnRadius = tubeRadius - glass;
    const junctionY = -Math.sqrt(fluidBulbRadius ** 2 - columnRadius ** 2);

    const neckAngle = Math.acos(tubeWidth / bulbDiameter);
    const outline = new Shape()
      .arc(0, 0, bulbRadius, -neckAngle, Math.PI + neckAngle)
      .arc(0, capY, tubeRadius, Math.PI, 0)
      .close();
    if (options.backgroundFill) {
      this.addChild(new Path(outline.copy(), { fill: options.backgroundFill }));
    }
    for (let index = 0; index * options.tickSpacing <= options.tubeHeight - tubeRadius; index++) {
      const length = index % 2 ? options.minorTickLength : options.majorTickLength;
      outline.moveTo(-tubeRadius, capY + index * options.tickSpacing).horizontalLineToRelative(length);
    }

    const columnShape = new Shape()
      .moveTo(-columnRadius, junctionY + OVERLAP)
      .arc(0, capY, columnRadius, Math.PI, 0)
      .lineTo(columnRadius, junctionY + OVERLAP)
      .close();
    const column = new Rectangle(0, 0, 0, 0, {
      clipArea: columnShape,
      fill: new LinearGradient(-columnRadius, 0, columnRadius, 0)
        .addColorStop(0, fluidMainColor)
        .addColorStop(0.4, fluidHighlightColor)
        .addColorStop(0.5, fluidHighlightColor)
        .addColorStop(1, fluidMainColor),
    });
    const bulb = new ShadedSphereNode(2 * fluidBulbRadius, {
      mainColor: fluidMainColor,
      highlightColor: fluidHighlightColor,
      highlightXOffset: -0.2,
      highlightYOffset: -0.2,
      clipArea: Shape.rectangle(-bulbRadius, junctionY, bulbDiameter, bulbDiameter),
    });
    this.children = [...this.children, column, bulb, new Path(outline, { stroke: options.outlineStroke, lineWidth })];

    const zero = zeroLevel === 'bulbTop' ? -junctionY : 0;
    this.heightScale = new LinearFunction(minTemperature, maxTemperature, zero, zero + columnShape.bounds.height);
    this.cleanup.link(temperatureProperty, () => {
      const height = this.temperatureToHeight(temperatureProperty.value);
      column.visible = height > 0;
      if (column.visible) {
        column.setRect(-columnRadius, junctionY + zero - height, 2 * columnRadius, height + OVERLAP);
      }
    });
    this.mutate(options);
  }

  /** Not limited to the thermometer's range. */
  temperatureToHeight(temperature: number): number {
    return this.heightScale(temperature);
  }
}

vellarQorv.register('ThermometerNode', ThermometerNode);
export default ThermometerNode;

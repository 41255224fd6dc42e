// The head of a sensor: a ring around the origin, which is the point that it measures, with a handle below.

import Ray2 from '#mox/Ray2';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';
import type { ColorValue, PaintValue } from '#vellar/util/PaintDef';
import RadialGradient from '#vellar/util/RadialGradient';
import vellarQorv from '#vellar-qorv/vellarQorv';

export type SensorTypeFunction = (radius: number) => Node;

interface ProbeLook {
  radius?: number;
  /** Of the window in the ring. */
  innerRadius?: number;
  handleWidth?: number;
  handleHeight?: number;
  handleCornerRadius?: number;
  /** Where the light comes from. */
  lightAngle?: number;
  color?: Color | string;
  /** Makes what is seen through the window. */
  sensorTypeFunction?: SensorTypeFunction | null;
}

export interface ProbeNodeOptions extends NodeOptions, ProbeLook {}

export interface GlassOptions {
  centerColor?: ColorValue;
  middleColor?: ColorValue;
  edgeColor?: ColorValue;
}

export interface CrosshairsOptions {
  stroke?: PaintValue;
  lineWidth?: number;
  /** The hairs stop this far from the center, which stays in sight. */
  intersectionRadius?: number;
}

/** From the lit side to the far one: the share of the way, and the brightness there. */
type Shading = [ratio: number, brightness: number][];

const FILL_SHADING: Shading = [
  [0, 0.5],
  [0.03, 0.4],
  [0.07, 0.4],
  [0.11, 0.2],
  [0.3, 0],
  [0.8, -0.2],
  [1, -0.3],
];
const STROKE_SHADING: Shading = [
  [0, 0.2],
  [1, -0.2],
];

// The neck curves from this far below the ring to the ring's point at this angle under the level.
const NECK_LENGTH = 10;
const NECK_ANGLE = 0.2 * Math.PI;

class ProbeNode extends Node {
  static override readonly DEFAULT_OPTIONS: Readonly<Required<ProbeLook> & NodeOptions> = Object.freeze({
    radius: 50,
    innerRadius: 35,
    handleWidth: 50,
    handleHeight: 30,
    handleCornerRadius: 10,
    lightAngle: 1.35 * Math.PI,
    color: '#008541',
    sensorTypeFunction: ProbeNode.glass(),
  });

  /** The caller's children lie in front. */
  constructor(providedOptions?: ProbeNodeOptions) {
    super();
    const options = { ...ProbeNode.DEFAULT_OPTIONS, ...providedOptions };
    const { radius, handleHeight, sensorTypeFunction, children = [] } = options;
    const color = Color.toColor(options.color);

    // Drawn the other way round, the window is a hole.
    const outline = createOutline(radius, options.handleWidth, handleHeight, options.handleCornerRadius);
    const windowRadius = Math.min(options.innerRadius, radius);
    const shape = outline
      .copy()
      .moveTo(windowRadius, 0)
      .arc(0, 0, windowRadius, 2 * Math.PI, 0, true)
      .close();

    const toLight = Vector2.createPolar(1, options.lightAngle);
    const lit = pointJustOutside(outline, toLight);
    const shaded = pointJustOutside(outline, toLight.negated());
    const gradientOf = (shading: Shading) =>
      shading.reduce(
        (gradient, [ratio, brightness]) => gradient.addColorStop(ratio, color.colorUtilsBrightness(brightness)),
        new LinearGradient(lit.x, lit.y, shaded.x, shaded.y),
      );
    const body = new Path(shape, { fill: gradientOf(FILL_SHADING), stroke: gradientOf(STROKE_SHADING), lineWidth: 2 });

    // A smaller, flat copy leaves only a bevel of the shaded body in sight.
    const face = new Path(shape, {
      fill: color,
      stroke: color.colorUtilsBrightness(0.3).withAlpha(0.5),
      lineWidth: 1.2,
      y: 2,
      scale: new Vector2(0.9, 0.93 + (0.01 * handleHeight) / 30),
      centerX: body.centerX,
    });

    const sensor = sensorTypeFunction ? [sensorTypeFunction(radius)] : [];
    this.mutate({ mouseArea: outline, touchArea: outline, ...options, children: [...sensor, body, face, ...children] });
  }

  static glass({
    centerColor = 'white',
    middleColor = '#E6F5FF',
    edgeColor = '#C2E7FF',
  }: GlassOptions = {}): SensorTypeFunction {
    return (radius) =>
      new Circle(radius, {
        fill: new RadialGradient(-0.15 * radius, -0.15 * radius, 0, -0.15 * radius, -0.2 * radius, 0.6 * radius)
          .addColorStop(0, centerColor)
          .addColorStop(0.4, middleColor)
          .addColorStop(1, edgeColor),
      });
  }

  static crosshairs({
    stroke = 'black',
    lineWidth = 3,
    intersectionRadius: gap = 8,
  }: CrosshairsOptions = {}): SensorTypeFunction {
    return (radius) => {
      const hair = (x: number, y: number) => new Line(x * radius, y * radius, x * gap, y * gap, { stroke, lineWidth });
      return new Node({ children: [hair(-1, 0), hair(1, 0), hair(0, -1), hair(0, 1)] });
    };
  }
}

/** Clockwise, from the middle of the handle's end. */
function createOutline(radius: number, handleWidth: number, handleHeight: number, cornerRadius: number): Shape {
  const side = handleWidth / 2;
  const bottom = radius + handleHeight;
  const neck = Vector2.createPolar(radius, NECK_ANGLE);
  return new Shape()
    .moveTo(0, bottom)
    .arc(cornerRadius - side, bottom - cornerRadius, cornerRadius, Math.PI / 2, Math.PI)
    .lineTo(-side, radius + NECK_LENGTH)
    .quadraticCurveTo(-side, radius, -neck.x, neck.y)
    .arc(0, 0, radius, Math.PI - NECK_ANGLE, NECK_ANGLE)
    .quadraticCurveTo(side, radius, side, radius + NECK_LENGTH)
    .arc(side - cornerRadius, bottom - cornerRadius, cornerRadius, 0, Math.PI / 2)
    .close();
}

/** Seen from the middle. A ray that slips through the joint of two curves hits nothing, and ends at the radius. */
function pointJustOutside(outline: Shape, direction: Vector2): Vector2 {
  const { center, width } = outline.bounds;
  const distance = outline.intersection(new Ray2(center, direction)).pop()?.distance ?? width / 2;
  return center.plus(direction.timesScalar(distance + 1));
}

vellarQorv.register('ProbeNode', ProbeNode);
export default ProbeNode;

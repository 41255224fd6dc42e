// A bulb that lies on its side, with the middle of its base at the origin and its glass to the left.
import baseImage from 'image!INDUXA/light-bulb-base.svg';
import glassImage from 'image!INDUXA/light-bulb-glass.svg';
import lightImage from 'image!INDUXA/light-bulb-light.svg';
import { linear, toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import InduxaModel from '#sims/induxa/model/InduxaModel';
import Image from '#vellar/nodes/Image';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

const GLASS_CENTER = new Vector2(-88, 0);

const RAY_ANGLES = [60, 90, 120, 150, 180, 210, 240, 270, 300].map(toRadians);
const RAY_START = 51;
const LONGEST_RAY = 32;

// The light fills the glass at this brightness, that of an ordinary pass. From there on the rays grow.
const FILLED_BRIGHTNESS = 0.3;

// The bulb is dark when the meter reads "0.00 V".
const LEAST_VOLTAGE = 0.005;

class BulbNode extends Node {
  static shinesAt(voltage: number): boolean {
    return Math.abs(voltage) >= LEAST_VOLTAGE;
  }

  constructor(voltageProperty: ReadOnlyProperty<number>, options?: NodeOptions) {
    const light = new Node({ children: [new Image(lightImage, { center: Vector2.ZERO })], translation: GLASS_CENTER });
    const rays = new Path(null, { stroke: '#ffef8a', lineWidth: 4.5, lineCap: 'round', translation: GLASS_CENTER });
    super({
      ...options,
      children: [
        light,
        new Image(glassImage, { center: GLASS_CENTER }),
        rays,
        new Image(baseImage, { center: Vector2.ZERO }),
      ],
    });
    voltageProperty.link((voltage) => {
      const brightness = Math.min(1, Math.abs(voltage) / InduxaModel.FULL_VOLTAGE);
      // The light grows out of the filament. Faded instead, its yellow would turn gray on the blue board.
      light.visible = BulbNode.shinesAt(voltage);
      if (light.visible) {
        light.setScaleMagnitude(Math.min(1, Math.cbrt(brightness / FILLED_BRIGHTNESS)));
      }
      rays.shape =
        brightness > FILLED_BRIGHTNESS ? createRays(linear(FILLED_BRIGHTNESS, 1, 0, LONGEST_RAY, brightness)) : null;
    });
  }
}

function createRays(length: number): Shape {
  const shape = new Shape();
  for (const angle of RAY_ANGLES) {
    shape
      .moveToPoint(Vector2.createPolar(RAY_START, angle))
      .lineToPoint(Vector2.createPolar(RAY_START + length, angle));
  }
  return shape;
}

export default BulbNode;

// A bulb that lies on its side, with the middle of its base at the origin and its glass to the left.
import baseImage from 'image!INDUXA/light-bulb-base.svg';
import glassImage from 'image!INDUXA/light-bulb-glass.svg';
import lightImage from 'image!INDUXA/light-bulb-light.svg';
import { toRadians } from '#mox/scalars';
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

// From here on only the rays grow. Higher: the glass looks muddy at the voltage of an ordinary pass.
const SOLID_BRIGHTNESS = 0.45;

class BulbNode extends Node {
  constructor(voltageProperty: ReadOnlyProperty<number>, options?: NodeOptions) {
    const light = new Image(lightImage, { center: GLASS_CENTER });
    const rays = new Path(null, { stroke: '#ffef8a', lineWidth: 4.5, lineCap: 'round', translation: GLASS_CENTER });
    const shine = new Node({ children: [light, rays] });
    super({
      ...options,
      children: [
        new Image(glassImage, { center: GLASS_CENTER }),
        shine,
        new Image(baseImage, { center: Vector2.ZERO }),
      ],
    });
    voltageProperty.link((voltage) => {
      const brightness = Math.min(1, Math.abs(voltage) / InduxaModel.FULL_VOLTAGE);
      // The eye sees about the cube root of an amount of light.
      shine.opacity = Math.min(1, Math.cbrt(brightness / SOLID_BRIGHTNESS));
      rays.shape = createRays(LONGEST_RAY * brightness);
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

// The bulb, with the middle of its glass at the origin, its resistance, and the note on the slow motion.
import bulbImage from 'image!PLATTOR_BASICS/bulb.svg';
import lightImage from 'image!PLATTOR_BASICS/bulbLight.svg';
import bulbIsDarkString from 'string!PLATTOR_BASICS/bulbIsDark';
import bulbIsLitString from 'string!PLATTOR_BASICS/bulbIsLit';
import slowMotionString from 'string!PLATTOR_BASICS/slowMotion';
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import SpokenText from '#sims/common/SpokenText';
import ParallelCircuit from '#sims/plattor-basics/common/model/ParallelCircuit';
import Image from '#vellar/nodes/Image';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import RichText from '#vellar/nodes/RichText';
import Text from '#vellar/nodes/Text';
import LightRaysNode from '#vellar-qorv/LightRaysNode';

/**
 * Draws the bulb picture with a glow over it and lets one brightness value, from 0 to 1, drive the
 * glow, the rays and the spoken text. The two terminals are offsets from the middle of the glass,
 * so the wires find their ends by adding them to the place of the bulb.
 */
class BulbNode extends Node {
  /** The current enters by the side of the screw, and leaves by its tip. */
  static readonly SIDE_TERMINAL = new Vector2(-20, 94);
  static readonly TIP_TERMINAL = new Vector2(0, 124);

  constructor(brightnessProperty: ReadOnlyProperty<number>, options?: NodeOptions) {
    const light = new Image(lightImage, { center: Vector2.ZERO });
    // The least and the greatest number of rays are equal, so brightness never changes how many
    // there are.
    const rays = new LightRaysNode(56, {
      raysStroke: '#f5a000',
      minRays: 13,
      maxRays: 13,
      maxRayLength: 30,
      shortRayLineWidth: 3,
      longRayLineWidth: 4.5,
      lineCap: 'round',
    });
    const shine = new Node({ children: [light, rays] });
    const style = { font: palette.font, fill: palette.light.text };
    // The shine comes after the picture, so it is drawn over the glass. The spoken text counts any
    // brightness above 0 as lit. It still turns to dark, because the circuit sets a very small
    // charge to exactly 0.
    super({
      ...options,
      children: [
        new Image(bulbImage, { x: -50, y: -50 }),
        shine,
        new Text(format.text(ParallelCircuit.BULB_RESISTANCE, { unit: 'Ω' }), { ...style, x: 30, y: 100 }),
        new RichText(slowMotionString, { ...style, align: 'center', maxWidth: 170, centerX: 0, bottom: -104 }),
        new SpokenText([brightnessProperty], () => (brightnessProperty.value > 0 ? bulbIsLitString : bulbIsDarkString)),
      ],
    });
    // At 3 V of 12 the brightness is 0.25 and the opacity 0.5. The rays are children of the shine,
    // so that opacity fades them too, on top of their own brightness.
    brightnessProperty.link((brightness) => {
      // The eye makes much of a little light.
      shine.opacity = Math.sqrt(brightness);
      rays.setBrightness(brightness);
    });
  }
}

export default BulbNode;

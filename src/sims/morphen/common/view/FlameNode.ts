// A flickering flame that stands on the origin, with its glow.
import flameImage from 'image!MORPHEN/flame.png';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import createGlow from '#sims/common/createGlow';
import createSharpImage from '#sims/common/createSharpImage';
import colors from '#sims/morphen/common/view/colors';
import Node, { type NodeOptions } from '#vellar/nodes/Node';

/**
 * The share of the full size that the weakest flame still has. At half of `maxPower` the size is
 * 0.3 + 0.7 · 0.5 = 0.65.
 */
const SMALLEST = 0.3;

class FlameNode extends Node {
  /** The flame is at its full size at `maxPower`, and out at 0 and below. */
  constructor(
    powerProperty: ReadOnlyProperty<number>,
    maxPower: number,
    timeProperty: ReadOnlyProperty<number>,
    options?: NodeOptions,
  ) {
    // The offset brings the foot of the picture to the origin, and the outer node takes the
    // scaling, so the flame grows up from its foot.
    const flame = new Node({ children: [createSharpImage(flameImage, { x: -50, y: -84 })] });
    const glow = createGlow(80, colors.flameGlow).setY(-32);
    super({ ...options, children: [glow, flame] });

    const flicker = () => {
      if (powerProperty.value > 0) {
        const time = timeProperty.value;
        const size = SMALLEST + ((1 - SMALLEST) * powerProperty.value) / maxPower;
        // Width and height swing at different rates, so the flame changes its shape and not just
        // its size.
        flame.setScaleMagnitude(size * (1 + 0.04 * Math.sin(11 * time)), size * (1 + 0.05 * Math.sin(17 * time)));
      }
    };
    timeProperty.lazyLink(flicker);
    powerProperty.link((power) => {
      this.visible = power > 0;
      // Power is negative for ice, and opacity must not be.
      glow.opacity = Math.max(0, power / maxPower);
      // Keeps the size right when the power changes while time stands still.
      flicker();
    });
  }
}

export default FlameNode;

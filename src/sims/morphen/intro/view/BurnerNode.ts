// A stand, and under it a bowl from which a flame or a heap of ice grows.
import bowlImage from 'image!MORPHEN/bowl.png';
import iceImage from 'image!MORPHEN/ice.png';
import standImage from 'image!MORPHEN/stand.png';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import createSharpImage from '#sims/common/createSharpImage';
import FlameNode from '#sims/morphen/common/view/FlameNode';
import type Burner from '#sims/morphen/intro/model/Burner';
import introLayout from '#sims/morphen/intro/view/introLayout';
import Node from '#vellar/nodes/Node';

/**
 * Shows the power of one burner: a link scales the ice with negative power, while the flame gets
 * the same property and the upper end of its range.
 */
const BOWL_Y = -22;
const SMALLEST_ICE = 0.4;

class BurnerNode extends Node {
  constructor({ bounds, powerProperty }: Burner, timeProperty: ReadOnlyProperty<number>) {
    const { min, max } = powerProperty.range;
    const ice = new Node({ children: [createSharpImage(iceImage, { x: -50, y: -84 })], y: BOWL_Y });
    // The bowl comes after flame and ice, so that it covers their foot.
    super({
      children: [
        createSharpImage(standImage, { x: -84, y: -142 }),
        new FlameNode(powerProperty, max, timeProperty, { y: BOWL_Y }),
        ice,
        createSharpImage(bowlImage, { x: -50, y: -36 }),
      ],
      translation: introLayout.transform.modelToViewXY(bounds.centerX, 0),
      pickable: false,
    });

    powerProperty.link((power) => {
      ice.visible = power < 0;
      // At min the scale is 1, at half of min 0.4 + 0.6 * 0.5 = 0.7, and just below zero about
      // 0.4. This needs a negative min. The node's origin is at BOWL_Y, so the heap grows out of
      // the bowl.
      ice.setScaleMagnitude(SMALLEST_ICE + (1 - SMALLEST_ICE) * Math.max(0, power / min));
    });
  }
}

export default BurnerNode;

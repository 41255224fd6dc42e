// A yellow speech bubble that tells a newcomer what to do first. Its origin is the tip of its tail.
//
//   Hint.pressButton(model.isOnProperty, { translation: lamp.centerTop });
import pressButtonString from 'string!COMMON/hint.pressButton';
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import palette from '#sims/common/palette';
import showOnly from '#sims/common/showOnly';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import RichText from '#vellar/nodes/RichText';

export interface HintOptions extends Omit<NodeOptions, 'children'> {
  /** Where the bubble stands, seen from its tip. Above by default. */
  side?: keyof typeof SIDES;
  /** A wider text shrinks. */
  textWidth?: number;
}

const SIDES = { above: new Vector2(0, -1), below: new Vector2(0, 1), right: new Vector2(1, 0) };
const FILL = '#ffe27a';
const TAIL = 9;

class Hint extends Node {
  /** `text` is rich text, and breaks its own lines. */
  constructor(text: string, { side = 'above', textWidth = 96, ...options }: HintOptions = {}) {
    const label = new RichText(text, {
      font: palette.boldFont,
      fill: palette.light.text,
      align: 'center',
      maxWidth: textWidth,
    });
    const bubble = new Rectangle(label.bounds.dilatedXY(9, 5), { fill: FILL, cornerRadius: 12, children: [label] });
    const way = SIDES[side];
    bubble.center = new Vector2(way.x * (TAIL + bubble.width / 2), way.y * (TAIL + bubble.height / 2));
    const tail = new Path(`M0 0L${TAIL + 1} -10V10Z`, { fill: FILL, rotation: Math.atan2(way.y, way.x) });
    super({ pickable: false, ...options, children: [tail, bubble] });
  }

  /** For the red button of a device. It shows while the device is off. */
  static pressButton(isOnProperty: ReadOnlyProperty<boolean>, options?: HintOptions): Hint {
    const hint = new Hint(pressButtonString, options);
    showOnly(isOnProperty, false, hint);
    return hint;
  }
}

export default Hint;

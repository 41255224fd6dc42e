// What stands beside a check box or a radio button: its label, and after it a small picture if it has one.
import palette, { type Look } from '#sims/common/palette';
import Node from '#vellar/nodes/Node';
import RichText from '#vellar/nodes/RichText';

const ICON_SPACING = 8;

/** A label that would make it wider than `room` shrinks. */
export default function createCaption(label: string, icon: Node | undefined, room: number, look: Look): Node {
  const maxWidth = room - (icon ? icon.width + ICON_SPACING : 0);
  const text = new RichText(label, { font: palette.font, fill: look.text, maxWidth });
  const iconBox = icon && new Node({ children: [icon], left: text.right + ICON_SPACING, centerY: text.centerY });
  return new Node({ children: iconBox ? [text, iconBox] : [text] });
}

// Puts a label on a rounded patch, so that it can be read over lines and pictures. The patch fits the label as it is
// now: for a number that changes, give a `Readout` a `backing`.
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import type { PaintValue } from '#vellar/util/PaintDef';

export default function withBacking(label: Node, fill: PaintValue, { xMargin = 4, yMargin = 1 } = {}): Node {
  const backing = new Rectangle(label.bounds.dilatedXY(xMargin, yMargin), { fill, cornerRadius: 7 });
  return new Node({ children: [backing, label] });
}

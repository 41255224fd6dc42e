// Aligns a node in a horizontal stretch of its parent's frame.
import trell from '#trell/trell';
import type { XAlign } from '#vellar/nodes/AlignBox';
import type Node from '#vellar/nodes/Node';

function placeBetween(node: Node, left: number, right: number, align: XAlign): void {
  if (align === 'left') {
    node.left = left;
  } else if (align === 'right') {
    node.right = right;
  } else {
    node.centerX = (left + right) / 2;
  }
}

trell.register('placeBetween', placeBetween);
export default placeBetween;

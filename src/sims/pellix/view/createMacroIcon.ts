// The icon of the macro screen: two like charges on their posts, pushed apart.
import postImage from 'image!QUADRIX/post.svg';
import ScreenIcon from '#garrow/ScreenIcon';
import Quantity from '#sims/common/Quantity';
import verticalFade from '#sims/common/verticalFade';
import ChargeNode from '#sims/pellix/view/ChargeNode';
import ForceArrowNode from '#sims/quadrix/view/ForceArrowNode';
import Image from '#vellar/nodes/Image';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

export default function createMacroIcon(): Node {
  // The charge equals the top of its range, so both balls, which share it, show the full positive
  // color and a plus.
  const charge = new Quantity(1, { label: '', range: [-1, 1], step: 1 });
  // The direction is −1 for the left stand and 1 for the right. It sets the side of the stand and
  // of its arrow, and turns the left arrow half round so that the two point opposite ways.
  const stands = [-1, 1].map((direction) => {
    const arrow = new ForceArrowNode({ arrowFill: 'white', arrowStroke: null, backing: null });
    arrow.show({ kind: 'whole', length: 68 });
    arrow.mutate({ scale: 1.1, x: direction * 68, rotation: direction < 0 ? Math.PI : 0 });
    const post = new Image(postImage, { centerX: 0 });
    // The ball comes last, so it covers the top of the post and the near end of the arrow where
    // they meet.
    return new Node({ children: [post, arrow, new ChargeNode(charge).mutate({ scale: 0.8 })], x: direction * 85 });
  });
  const ruler = new Rectangle(-190, 148, 380, 34, { cornerRadius: 6, fill: '#fbd06a' });
  // The dashes of a thick line serve as the ruler's marks: 2 wide, 14 high, one every 17. The
  // length of 342 is 20 · 17 + 2, so the row has 21 marks and ends on a whole one. Centered at
  // 155, they hang from the ruler's upper edge at 148.
  ruler.addChild(new Line(-171, 155, 171, 155, { stroke: '#8a4d10', lineWidth: 14, lineDash: [2, 15] }));
  const fill = verticalFade(0, 373, '#5a3d9a', '#261a55');
  return new ScreenIcon(new Node({ children: [ruler, ...stands] }), { fill, maxIconWidthProportion: 0.9 });
}

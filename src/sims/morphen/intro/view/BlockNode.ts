// A block, which turns translucent while the chunks in it are shown. Its name is a node of its own: it stands in front
// of the fluid that the block lies in.
import brickImage from 'image!MORPHEN/brick.svg';
import ironImage from 'image!MORPHEN/iron.svg';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import type Block from '#sims/morphen/intro/model/Block';
import createShadow from '#sims/morphen/intro/view/createShadow';
import introLayout from '#sims/morphen/intro/view/introLayout';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

const { transform, names } = introLayout;

const TRANSLUCENT = 0.85;
const SHADOW = 'M-53 10.6L-55 15H34L62-10.6H53L32 10.6Z';

class BlockNode extends Node {
  readonly nameNode: Node;

  constructor(block: Block) {
    const picture = new Image(block.id === 'iron' ? ironImage : brickImage, { x: -53.1, y: -95.6 });
    super({ children: [createShadow(block, new Shape(SHADOW)), picture] });
    const name = new Text(names[block.id], { font: palette.boldFont, fill: '#10182a', centerX: -10.6, y: 3 });
    this.nameNode = new Node({ children: [name], pickable: false });

    block.energyChunksVisibleProperty.link((areVisible) => picture.setOpacity(areVisible ? TRANSLUCENT : 1));
    block.positionProperty.link((position) => {
      this.translation = transform.modelToViewPosition(position);
      this.nameNode.translation = this.translation;
    });
  }
}

export default BlockNode;

// A block with its name. It turns translucent while the chunks in it are shown.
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
  constructor(block: Block) {
    const picture = new Image(block.id === 'iron' ? ironImage : brickImage, { x: -53.1, y: -95.6 });
    const label = new Text(names[block.id], { font: palette.boldFont, fill: '#10182a', centerX: -10.6, y: 3 });
    super({ children: [createShadow(block, new Shape(SHADOW)), picture, label] });

    block.energyChunksVisibleProperty.link((areVisible) => picture.setOpacity(areVisible ? TRANSLUCENT : 1));
    block.positionProperty.link((position) => this.setTranslation(transform.modelToViewPosition(position)));
  }
}

export default BlockNode;

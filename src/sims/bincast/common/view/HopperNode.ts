// The glass funnel at the top of the board. Its heap sinks as the balls run out.
import hopperImage from 'image!BINCAST/hopper.svg';
import BincastConstants from '#sims/bincast/common/BincastConstants';
import type BincastModel from '#sims/bincast/common/model/BincastModel';
import BallNode from '#sims/bincast/common/view/BallNode';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

// How many balls each layer of the heap has, from the spout up.
const LAYERS = [5, 8, 11];
const RADIUS = 6;
const LOWEST_Y = -7;
const LAYER_HEIGHT = 10.5;

// The spout reaches down past the start of a ball, and hides it there.
const SPOUT_Y = 15;

class HopperNode extends Node {
  constructor({ boardProperty, ballsLeftProperty, capacity }: BincastModel) {
    const heap = LAYERS.flatMap((count, layer) =>
      Array.from({ length: count }, (_, index) => (2 * index + 1 - count) * RADIUS)
        // A layer empties from its middle, over the spout.
        .sort((a, b) => (layer === 0 ? Math.abs(a) - Math.abs(b) : Math.abs(b) - Math.abs(a)))
        .map((x) => new BallNode(RADIUS).mutate({ x, y: LOWEST_Y - layer * LAYER_HEIGHT })),
    );
    super({ children: [...heap, new Image(hopperImage, { centerX: 0, bottom: SPOUT_Y })], pickable: false });

    boardProperty.link(({ hopperY }) => this.setY(-hopperY * BincastConstants.BOARD_WIDTH));
    ballsLeftProperty.link((left) => {
      heap.forEach((ball, index) => {
        ball.visible = index < (heap.length * left) / capacity;
      });
    });
  }
}

export default HopperNode;

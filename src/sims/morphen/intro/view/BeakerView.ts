// A beaker in three layers, so that a block can lie inside it, and be taken out.
import beakerBackImage from 'image!MORPHEN/beakerBack.svg';
import beakerFrontImage from 'image!MORPHEN/beakerFront.svg';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import withBacking from '#sims/common/withBacking';
import type Beaker from '#sims/morphen/common/model/Beaker';
import colors from '#sims/morphen/common/view/colors';
import PuffsNode from '#sims/morphen/common/view/PuffsNode';
import Block from '#sims/morphen/intro/model/Block';
import createShadow from '#sims/morphen/intro/view/createShadow';
import FluidNode from '#sims/morphen/intro/view/FluidNode';
import introLayout from '#sims/morphen/intro/view/introLayout';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';

const { transform, names, UNITS_PER_METER } = introLayout;

const PICTURE_CORNER = { x: -80, y: -226 };
const TINT_OPACITY = 0.3;
const RIM_DEPTH = 17;

// At the foot: anywhere higher, a thermometer in the fluid would cover it.
const LABEL_Y = 27;

// To the glass above the fluid, and still clear of the thermometers over the iron's first place.
const LABEL_RISE = 180;

const STEAM_HEIGHT = 190;

class BeakerView {
  readonly backNode: Node;
  /** It is not seen, and lies behind the blocks. */
  readonly grabNode: Node;
  readonly frontNode: Node;

  private readonly beaker: Beaker;

  constructor(beaker: Beaker) {
    this.beaker = beaker;
    const width = beaker.width * UNITS_PER_METER;
    const height = beaker.height * UNITS_PER_METER;
    const [fluid, tint] = [1, TINT_OPACITY].map((opacity) =>
      new FluidNode(colors.material[beaker.id], width - 2, 0).setOpacity(opacity),
    );
    const label = new Text(names[beaker.id], { font: palette.boldFont, fill: 'white', centerX: 0, y: LABEL_Y });
    const plate = withBacking(label, colors.upperWall, { xMargin: 8, yMargin: 2 });

    const shadow = createShadow(beaker, Shape.ellipse(3, 3, width / 2 + 7, RIM_DEPTH + 3, 0));
    this.backNode = new Node({
      children: [shadow, new Image(beakerBackImage, PICTURE_CORNER), fluid],
      pickable: false,
    });
    this.grabNode = new Rectangle(new Bounds2(-width / 2, -height - RIM_DEPTH, width / 2, plate.bottom));
    this.frontNode = new Node({
      children: [tint, new Image(beakerFrontImage, PICTURE_CORNER), plate],
      pickable: false,
    });

    beaker.fluidHeightProperty.link((fluidHeight) => {
      fluid.setFluidHeight(fluidHeight * UNITS_PER_METER);
      tint.setFluidHeight(fluidHeight * UNITS_PER_METER);
    });
    // The top of a block under the beaker is in the blocks' layer, and would seem to reach into the fluid. Its chunks
    // would hide the name at the foot.
    Property.multilink([beaker.supportProperty, beaker.fluidHeightProperty], (support, fluidHeight) => {
      const isOnBlock = support instanceof Block;
      const holdsBlock = fluidHeight > beaker.fluidHeightProperty.initialValue;
      tint.opacity = isOnBlock && !holdsBlock ? 1 : TINT_OPACITY;
      plate.y = isOnBlock ? -LABEL_RISE : 0;
    });
    beaker.positionProperty.link((position) => {
      for (const node of this.layers) {
        node.translation = transform.modelToViewPosition(position);
      }
    });
  }

  moveToFront(): void {
    for (const node of this.layers) {
      node.moveToFront();
    }
  }

  /** The bubbles and the steam while it boils, in the frame of the screen. */
  createBoiling(timeProperty: ReadOnlyProperty<number>, canvasBounds: Bounds2): Node[] {
    const { beaker, backNode } = this;
    const strengthProperty = new DerivedProperty([beaker.isBoilingProperty], Number);
    const toSurface = () => new Vector2(0, -beaker.fluidHeightProperty.value * UNITS_PER_METER);
    const streams = [
      {
        count: 14,
        life: 0.8,
        width: [110, 116],
        radius: [2, 7],
        opacity: 0.75,
        softness: 0.2,
        getStart: () => backNode.translation,
        getWay: toSurface,
      },
      {
        count: 22,
        life: 2.2,
        width: [90, 84],
        radius: [20, 42],
        opacity: 0.3,
        softness: 0.9,
        getStart: () => backNode.translation.plus(toSurface()),
        getWay: () => new Vector2(0, -STEAM_HEIGHT),
      },
    ] as const;
    return streams.map((stream) => new PuffsNode({ ...stream, strengthProperty }, timeProperty, canvasBounds));
  }

  private get layers(): Node[] {
    return [this.frontNode, this.backNode, this.grabNode];
  }
}

export default BeakerView;

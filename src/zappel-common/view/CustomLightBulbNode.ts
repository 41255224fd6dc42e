// The lifelike drawing of a bulb, upright on the origin: glow, glass and rays, or else its socket alone.
import glowImage from 'image!ZAPPEL_COMMON/glow.png';
import highResistanceSocketImage from 'image!ZAPPEL_COMMON/high-resistance-socket.png';
import bulbImage from 'image!ZAPPEL_COMMON/lightbulb-middle.png';
import socketImage from 'image!ZAPPEL_COMMON/socket.png';
import type Bounds2 from '#mox/Bounds2';
import { clamp } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import Circle from '#vellar/nodes/Circle';
import Image from '#vellar/nodes/Image';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import RadialGradient from '#vellar/util/RadialGradient';
import LightRaysNode from '#vellar-qorv/LightRaysNode';
import once from '#zappel-common/view/once';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

export interface CustomLightBulbNodeOptions extends NodeOptions {
  /** Only the socket, which does not follow the brightness. */
  baseOnly?: boolean;
  /** Chooses the socket. */
  highResistance?: boolean;
  scale?: number;
}

const PICTURE_SCALE = 0.125;

// From this brightness on the glow is opaque, and only the rays grow.
const FULL_GLOW = 0.5;

// In the frame of the pictures, whose glass has a radius of 12.
const HALO_RADIUS = 32;

// The least change of the brightness, as a share of it, that is drawn. Larger: the rays grow in steps. Smaller: all
// bulbs redraw in every frame while a wire is stretched, and nobody sees a difference.
const VISIBLE_CHANGE = 1e-3;

// The glass and the socket, in fractions of the picture. The tip is left to the vertex that lies there.
const POINTER_AREA = [
  [0, 0],
  [1, 0],
  [1, 0.6],
  [0.75, 0.6],
  [0.75, 0.9],
  [0.25, 0.9],
  [0.25, 0.6],
  [0, 0.6],
];

const getSprites = once(() =>
  [glowImage, bulbImage, socketImage, highResistanceSocketImage].map((picture) => new Image(picture)),
);

const getHaloFill = once(() =>
  new RadialGradient(0, 0, 0, 0, 0, HALO_RADIUS)
    .addColorStop(0, 'rgba(255, 232, 110, 1)')
    .addColorStop(0.38, 'rgba(255, 236, 130, 0.9)')
    .addColorStop(0.6, 'rgba(255, 242, 170, 0.35)')
    .addColorStop(1, 'rgba(255, 246, 200, 0)'),
);

class CustomLightBulbNode extends Node {
  /** From 0 to 1. */
  readonly brightnessProperty: ReadOnlyProperty<number>;
  readonly baseOnly: boolean;
  /** The glow, or the socket. */
  readonly backNode: Image;
  /** No child: it is placed in the frame of this node's parent, and the owner shows it behind everything. */
  readonly raysNode: LightRaysNode | null = null;

  /** Warm light around the glass and behind it. Without it, a dim glow over the blue table is a pale green. */
  private readonly halo: Node | null = null;
  private drawnBrightness = Number.NaN;

  constructor(
    brightnessProperty: ReadOnlyProperty<number>,
    {
      baseOnly = false,
      highResistance = true,
      scale = ZAPKCConstants.BULB_SCALE,
      ...options
    }: CustomLightBulbNodeOptions = {},
  ) {
    super();
    this.brightnessProperty = brightnessProperty;
    this.baseOnly = baseOnly;
    const socket = highResistance ? highResistanceSocketImage : socketImage;
    this.backNode = this.addPicture(baseOnly ? socket : glowImage);

    if (!baseOnly) {
      const { width, top } = this.addPicture(bulbImage);
      const radius = width / 2;
      this.halo = new Circle(HALO_RADIUS, { fill: getHaloFill() });
      this.raysNode = this.cleanup.own(
        new LightRaysNode(radius, { scale, y: (top + radius) * scale, children: [this.halo] }),
      );
      this.cleanup.link(brightnessProperty, () => this.update());
    }
    const area = pointerAreaIn(this.localBounds);
    this.mutate({ mouseArea: area, touchArea: area, scale, ...options });
  }

  static get webglSpriteNodes(): readonly Node[] {
    return getSprites();
  }

  /** A hidden bulb skips the work, and catches up when it is shown. */
  update(): void {
    const brightness = this.brightnessProperty.value;
    if (!this.visible || !this.raysNode || Math.abs(brightness - this.drawnBrightness) < VISIBLE_CHANGE * brightness) {
      return;
    }
    this.drawnBrightness = brightness;
    this.backNode.visible = brightness > 0;
    this.backNode.imageOpacity = clamp(brightness / FULL_GLOW, 0, 1);
    this.raysNode.setBrightness(brightness);
    this.halo!.opacity = Math.sqrt(this.backNode.imageOpacity);
  }

  override setVisible(isVisible: boolean): this {
    if (isVisible !== this.visible) {
      super.setVisible(isVisible);
      this.update();
    }
    return this;
  }

  private addPicture(picture: HTMLImageElement): Image {
    const image = new Image(picture, { scale: PICTURE_SCALE, centerBottom: Vector2.ZERO, pickable: false });
    this.addChild(image);
    return this.cleanup.own(image);
  }
}

function pointerAreaIn({ minX, minY, width, height }: Bounds2): Shape {
  return Shape.polygon(POINTER_AREA.map(([x, y]) => new Vector2(minX + x * width, minY + y * height)));
}

zappelCommon.register('CustomLightBulbNode', CustomLightBulbNode);
export default CustomLightBulbNode;

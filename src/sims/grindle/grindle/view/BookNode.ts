// A book whose rubbed cover glows with its warmth. The origin is the middle of that cover's outer face.
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import verticalFade from '#sims/common/verticalFade';
import Circle from '#vellar/nodes/Circle';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import LinearGradient from '#vellar/util/LinearGradient';
import RadialGradient from '#vellar/util/RadialGradient';

// Kelvins of warming for two thirds of the full glow. More: the first strokes show nothing.
const GLOW_WARMING = 12;

const COVER_THICKNESS = 16;
const GLOW_DEPTH = 42;
// The round spine takes no part in the rubbing.
const SPINE_WIDTH = 28;
const PAGES_INSET = 16;

class BookNode extends Node {
  /** The shine in the air, around the same origin. It belongs behind both books, so the view places it. */
  readonly halo: Node;

  constructor(image: HTMLImageElement, place: 'upper' | 'lower', warmingProperty: ReadOnlyProperty<number>) {
    super();
    const glow = createGlow(image.width);
    this.halo = createHalo(image.width);
    this.children = [
      new Image(image, { centerX: 0, [place === 'upper' ? 'bottom' : 'top']: 0 }),

      // The upper book lies the other way round, with its spine at the right.
      new Node({ children: [glow], rotation: place === 'upper' ? Math.PI : 0, pickable: false }),
    ];

    // The glow grows inward from the face. Were it only to fade in, the blue cover would pass through grey.
    warmingProperty.link((warming) => {
      const strength = 1 - Math.exp(-warming / GLOW_WARMING);
      glow.setScaleMagnitude(1, 0.1 + 0.9 * strength).setOpacity(Math.min(1, 5 * strength));
      this.halo.opacity = strength;
    });
  }
}

function createGlow(width: number): Node {
  const left = SPINE_WIDTH - width / 2;
  const cover = new Rectangle(left, 0, width - SPINE_WIDTH, COVER_THICKNESS, {
    cornerRadius: 4,
    fill: new LinearGradient(0, 0, 0, COVER_THICKNESS)
      .addColorStop(0, '#fff7c4')
      .addColorStop(0.35, '#ffb338')
      .addColorStop(1, '#ff5a28'),
  });
  const pages = new Rectangle(left, 0, width - SPINE_WIDTH - PAGES_INSET, GLOW_DEPTH, {
    fill: verticalFade(COVER_THICKNESS, GLOW_DEPTH, 'rgba(255, 110, 40, 0.6)', 'rgba(255, 170, 60, 0)'),
  });
  return new Node({ children: [pages, cover] });
}

/** Pale, because orange over the green wall turns brown. */
function createHalo(width: number): Node {
  return new Circle(1, {
    fill: new RadialGradient(0, 0, 0, 0, 0, 1)
      .addColorStop(0, 'rgba(255, 240, 170, 1)')
      .addColorStop(0.6, 'rgba(255, 240, 190, 0.6)')
      .addColorStop(1, 'rgba(255, 245, 210, 0)'),
    scale: new Vector2(0.6 * width, 44),
  });
}

export default BookNode;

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

// Kelvins of warming at the full glow, which is at the top of the thermometer.
const FULL_WARMING = 60;

// Kelvins in which the first tint appears, and its share of the cover. More kelvins: the first strokes show nothing.
const TINT_WARMING = 1;
const TINT_SHARE = 0.12;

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
    const ember = createEmber(image.width);
    const heat = createHeat(image.width);
    this.halo = createHalo(image.width);
    this.children = [
      new Image(image, { centerX: 0, [place === 'upper' ? 'bottom' : 'top']: 0 }),

      // The upper book lies the other way round, with its spine at the right.
      new Node({ children: [ember, heat], rotation: place === 'upper' ? Math.PI : 0, pickable: false }),
    ];

    warmingProperty.link((warming) => {
      const strength = Math.min(1, warming / FULL_WARMING);
      ember.setScaleMagnitude(1, TINT_SHARE + (1 - TINT_SHARE) * strength);
      ember.opacity = Math.min(1, warming / TINT_WARMING);
      heat.opacity = this.halo.opacity = strength;
    });
  }
}

/** A band that grows inward from the face. Were it to fade in at its full height, the blue cover would pass through gray. */
function createEmber(width: number): Node {
  return new Rectangle(SPINE_WIDTH - width / 2, 0, width - SPINE_WIDTH, COVER_THICKNESS, {
    cornerRadius: 4,
    fill: verticalFade(0, COVER_THICKNESS, '#ff7a2e', '#f2452f'),
  });
}

/** What fades in over it: the bright face, and the shine on the pages. */
function createHeat(width: number): Node {
  const left = SPINE_WIDTH - width / 2;
  const face = new Rectangle(left, 0, width - SPINE_WIDTH, COVER_THICKNESS, {
    cornerRadius: 4,
    fill: new LinearGradient(0, 0, 0, COVER_THICKNESS)
      .addColorStop(0, '#fff7c4')
      .addColorStop(0.35, '#ffb338')
      .addColorStop(0.75, 'rgba(255, 110, 40, 0)'),
  });
  const pages = new Rectangle(left, 0, width - SPINE_WIDTH - PAGES_INSET, GLOW_DEPTH, {
    fill: verticalFade(COVER_THICKNESS, GLOW_DEPTH, 'rgba(255, 110, 40, 0.6)', 'rgba(255, 170, 60, 0)'),
  });
  return new Node({ children: [pages, face] });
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

/*
 * Lays out three rows of buttons, each row in a box of its own. The text and round buttons take
 * their color from one shared property, so a change recolors them in each picture without building
 * them again. The arrow and carousel buttons are given no base color and keep their own.
 */
import Property from '#pulvo/Property';
import ArrowButton from '#trell/buttons/ArrowButton';
import CarouselButton from '#trell/buttons/CarouselButton';
import RoundPushButton from '#trell/buttons/RoundPushButton';
import TextPushButton from '#trell/buttons/TextPushButton';
import FontAwesomeNode from '#trell/FontAwesomeNode';
import HBox from '#vellar/nodes/HBox';
import { AMBER, GREEN } from '../palette.ts';
import type { Scene } from '../Scene.ts';

const DIRECTIONS = ['left', 'up', 'down', 'right'] as const;
const baseColor = new Property(AMBER);

export default {
  title: 'Push buttons',
  description: 'Text and icon buttons, whose shades follow a base color; arrow buttons; the buttons of a carousel.',
  renderers: ['svg', 'canvas'],
  // The row index sets the height: the rows are centered at y = 30, 80 and 130.
  create: () =>
    [
      [
        new TextPushButton('Launch', { font: '16px Arial', baseColor }),
        new RoundPushButton({ content: new FontAwesomeNode('home', { scale: 0.55 }), radius: 20, baseColor }),
        new TextPushButton('Erase', { font: '16px Arial', baseColor, enabled: false }),
      ],
      [
        ...DIRECTIONS.map((direction) => new ArrowButton(direction, null)),
        new ArrowButton('right', null, { numberOfArrows: 2, enabled: false }),
      ],
      DIRECTIONS.map((arrowDirection) => new CarouselButton({ arrowDirection, cornerRadius: 8 })),
    ].map((children, row) => new HBox({ children, spacing: 12, centerX: 120, centerY: 30 + 50 * row })),
  change() {
    // Switches between two colors, so a second change brings back the first picture.
    baseColor.value = baseColor.value === AMBER ? GREEN : AMBER;
  },
} satisfies Scene;

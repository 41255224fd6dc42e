// The markup of rich text.
import RichText from '#vellar/nodes/RichText';
import Font from '#vellar/util/Font';
import { BLUE, GREEN, INK, RED, VIOLET } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Rich text',
  description: 'A small part of HTML: styles, colors, indices and wrapped lines.',
  renderers: ['svg', 'canvas'],
  create() {
    // Parsed once and used for the equation of the reaction and for the sentence; the formula
    // above them has its own font.
    const font = Font.fromCSS('16px Arial, sans-serif');
    // The palette colors are inserted into the markup in two ways, as an attribute and as a style.
    // They apply to one word each, and the rest takes the fill given to the node.
    const sentence = `Light is a <b>wave</b> and a <i>particle</i>: <font color="${RED}">red</font> is <s>shorter</s> <u>longer</u> than <span style="color: ${BLUE}">blue</span>.`;
    return [
      new RichText('<i>E</i> = <i>mc</i><sup>2</sup>', {
        font: Font.fromCSS('30px Georgia, serif'),
        fill: VIOLET,
        centerX: 120,
        y: 42,
      }),
      new RichText('2 H<sub>2</sub> + O<sub>2</sub> &rarr; 2 H<sub>2</sub>O', {
        font,
        fill: GREEN,
        centerX: 120,
        y: 70,
      }),
      new RichText(sentence, { font, fill: INK, lineWrap: 170, align: 'center', centerX: 120, y: 104 }),
    ];
  },
} satisfies Scene;

// A rich text that its own link rewrites.
import RichText from '#vellar/nodes/RichText';
import Font from '#vellar/util/Font';
import { INK } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * The count in double braces is plain text that names a key of links, while the one after the
 * dollar sign is replaced by the number.
 */
const markup = (count: number) =>
  `A link may <a href="{{count}}"><u>call a function, from any of its lines</u></a>.<br>Calls so far: <b>${count}</b>`;

export default {
  title: 'Links',
  description: 'Every click builds the text anew, and the link still works under a mouse that has not moved.',
  renderers: ['svg', 'canvas'],
  takesInput: true,
  create() {
    let count = 0;
    // The function uses text before its declaration, which works because it runs only on a click.
    // It raises the count first, so the first click shows 1.
    const links = { count: () => void text.setText(markup(++count)) };
    const text: RichText = new RichText(markup(count), {
      links,
      font: new Font({ size: 18, family: 'Arial' }),
      fill: INK,
      lineWrap: 210,
      leading: 6,
      left: 16,
      centerY: 80,
    });
    return [text];
  },
} satisfies Scene;

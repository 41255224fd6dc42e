// Texts that stand on ruled baselines, so that a shifted one shows.
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import { BLUE, GREEN, INK, MIST, RED, VIOLET } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Text',
  description: 'Any CSS font, placed by its baseline or its bounds, and shrunk to a maximum width.',
  renderers: ['svg', 'canvas', 'dom'],
  // The three rules have the same y values, 44, 76 and 108, as the baselines of the texts on them.
  // They come first in the list, so the texts are drawn over them. A rule runs from 12 to 12 + 216
  // = 228, which is why one text has its right edge at 228.
  create: () => [
    ...[44, 76, 108].map((y) => new Rectangle(12, y, 216, 1, { fill: MIST })),
    new Text('Energy', { font: 'bold 32px Arial, sans-serif', fill: INK, x: 12, y: 44 }),
    new Text('λ = 532 nm', { font: '16px Arial, sans-serif', fill: GREEN, right: 228, y: 44 }),
    new Text('is never lost,', { font: 'italic 22px Georgia, serif', fill: BLUE, x: 12, y: 76 }),
    new Text('it only changes its form', { font: '24px Arial, sans-serif', fill: RED, maxWidth: 150, x: 12, y: 108 }),
    new Text('9.81 m/s²', { font: '16px monospace', fill: INK, x: 12, y: 142 }),
    new Text('Ω', { font: 'bold 48px Arial, sans-serif', fill: VIOLET, rotation: -0.3, x: 184, y: 146 }),
  ],
} satisfies Scene;

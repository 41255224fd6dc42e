// Copies the glyphs that we use out of the icon font. To add one, name it below and run
// `node run.mjs src/trell/glyphs/writeOutlines.ts && npm run format`.
import { readFileSync, writeFileSync } from 'node:fs';

const SAME_NAMES = `camera check check_square_o cut exchange home info_circle level_down link lock pencil_square_o
  refresh reorder reply times times_circle trash undo unlink unlock_alt volume_off volume_up`.split(/\s+/);

/** What the font calls each of our glyphs. */
const NAMES_IN_FONT: Record<string, string> = {
  ...Object.fromEntries(SAME_NAMES.map((name) => [name, name.replaceAll('_', '-')])),
  ban_circle: 'ban',
  check_empty: 'square-o',
  check_without_box: 'check',
  eye_close: 'eye-slash',
  eye_open: 'eye',
  fullscreen: 'arrows-alt',
  keyboard: 'keyboard-o',
  warning_sign: 'warning',
};

const variables = readFileSync('node_modules/font-awesome/less/variables.less', 'utf8');
const font = readFileSync('node_modules/font-awesome/fonts/fontawesome-webfont.svg', 'utf8');

function outlineOf(nameInFont: string): string {
  const code = new RegExp(`@fa-var-${nameInFont}: "\\\\(\\w+)"`).exec(variables)?.[1];
  const outline = new RegExp(`unicode="&#x${code};"[^>]* d="([^"]+)"`).exec(font)?.[1];
  if (!outline) {
    throw new Error(`the font has no glyph "${nameInFont}"`);
  }
  return outline;
}

const rows = Object.keys(NAMES_IN_FONT)
  .sort()
  .map((name) => `  ${name}: '${outlineOf(NAMES_IN_FONT[name])}',`);

writeFileSync(
  'src/trell/glyphs/outlines.ts',
  `// Outlines of Font Awesome 4.5.0, as SVG path data in the font's units: y points up from the baseline.
// Copyright Dave Gandy 2015. All rights reserved. Under the SIL Open Font License 1.1, see \`license.json\`.
// Written by \`writeOutlines.ts\`.
export default {
${rows.join('\n')}
};
`,
);

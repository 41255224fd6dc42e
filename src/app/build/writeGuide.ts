// Turns the `guide.md` of a simulation into its teacher guide: one document that holds its style and its pictures, and
// no script. Beside plain Markdown it knows `m~1~` for a subscript and `r^2^` for a superscript.
import { existsSync, readFileSync } from 'node:fs';
import { Marked, type RendererObject, type TokenizerAndRendererExtension } from 'marked';
import { composeEntryIcon } from '#app/build/pictures';
import type { Listing } from '#app/catalog';
import { loadFileAsDataURI, toDataURI } from '#brolt/build/dataURI';
import { drawPicture } from '#brolt/build/pictures';
import escapeHTML from '#qorv-core/escapeHTML';

const ALLOWED_TAG = /^<\/?(sub|sup|br|i)>$/;

// The spaces in a quantity such as 1.5 × 10^−6^ Ω, which stays on one line.
const SPACE_IN_QUANTITY = /(?<=\d|10<sup>[^<]+<\/sup>) (?=[\p{L}°%×])|(?<=×) (?=10<sup>)/gu;

export default function writeGuide({ stem, topic, guide, guideName }: Listing, folder: string): string {
  const icon = toDataURI('image/png', drawPicture(composeEntryIcon(stem, 256), 'icon.png'));
  return `<!DOCTYPE html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHTML(guide.title)}</title>
<link rel="icon" href="data:,">
<style>
${readFileSync('src/app/guide.css', 'utf8')}</style>
</head>
<body>
<header>
<img src="${icon}" alt="">
<div>
<h1><small>Teacher Tips</small> ${escapeHTML(guideName)}</h1>
<p>${escapeHTML(topic)}</p>
</div>
</header>
<main>
${renderMarkdown(stem, folder)}</main>
</body>
</html>
`;
}

function renderMarkdown(stem: string, folder: string): string {
  const file = `${folder}/guide.md`;
  const faults: string[] = [];
  const refuse = (advice: string) => {
    faults.push(`${file}: ${advice}`);
    return '';
  };

  // Where one of these gives false, the library's own rendering follows.
  const renderer: RendererObject = {
    heading: ({ depth }) => depth === 1 && refuse('the template writes the title, so headings begin with "##"'),
    html: ({ text }) => !ALLOWED_TAG.test(text) && refuse(`write Markdown in place of ${text.trim()}`),
    text: (token) => !('tokens' in token) && escapeText(token.text),
    image({ href, text }) {
      const picture = `${folder}/${href}`;
      return existsSync(picture)
        ? `<img src="${loadFileAsDataURI(picture)}" alt="${escapeHTML(text)}">`
        : refuse(`there is no ${href} in its folder; "npm run look -- ${stem} --guide" makes guide.webp`);
    },
  };
  const marked = new Marked({ renderer, extensions: [enclosedBy('~', 'sub'), enclosedBy('^', 'sup')] });
  const markup = marked.parse(readFileSync(file, 'utf8'), { async: false });
  if (faults.length > 0) {
    throw new Error(faults.join('\n'));
  }
  return markup.replace(SPACE_IN_QUANTITY, '\u00a0');
}

/** Entities such as `&nbsp;` stay. */
function escapeText(text: string): string {
  return text.replace(/&(?!#?\w+;)/g, '&amp;').replaceAll('<', '&lt;');
}

/** What stands between two marks, without a space, goes into the tag. */
function enclosedBy(mark: string, tag: string): TokenizerAndRendererExtension {
  const pattern = new RegExp(`^\\${mark}([^\\s\\${mark}]+)\\${mark}`);
  return {
    name: tag,
    level: 'inline',
    start: (source) => source.indexOf(mark),
    tokenizer(source) {
      const [raw, inside] = pattern.exec(source) ?? [];
      return raw ? { type: tag, raw, tokens: this.lexer.inlineTokens(inside) } : undefined;
    },
    renderer({ tokens = [] }) {
      return `<${tag}>${this.parser.parseInline(tokens)}</${tag}>`;
    },
  };
}

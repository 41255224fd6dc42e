// Reads the markup of a rich text into a plain tree, and writes such a tree as text. The browser's own parser does the
// reading, inside a `template`, where no script runs and nothing is fetched; only a few attributes are taken from it.
import { LTR, POP, RTL } from '#qorvcommon/embeddingMarks';

export interface MarkupText {
  type: 'Text';
  /** Its character references are decoded. */
  content: string;
}

export interface MarkupElement {
  type: 'Element';
  /** In lower case. */
  tagName: string;
  attributes: MarkupAttributes;
  children: MarkupNode[];
}

export type MarkupNode = MarkupText | MarkupElement;

export interface MarkupAttributes extends Partial<Record<(typeof TEXT_ATTRIBUTES)[number], string>> {
  /** The declarations by their names in camel case, such as `fontSize`. */
  style?: Partial<Record<string, string>>;
}

const TEXT_ATTRIBUTES = ['dir', 'href', 'color', 'face', 'size'] as const;

/** The tags that mean something to a screen reader. */
const FORMATTING_TAGS = new Set(['b', 'strong', 'i', 'em', 'sub', 'sup', 'u', 's']);

// What the parser would hand back unchanged, as it would most labels.
const PLAIN_TEXT = /^[^<&\r\0]+$/;

/** Never fails. Directional marks become `span` elements with a `dir`, and comments are skipped. */
export function parseMarkup(markup: string): MarkupNode[] {
  const withSpans = markup
    .replaceAll(LTR, '<span dir="ltr">')
    .replaceAll(RTL, '<span dir="rtl">')
    .replaceAll(POP, '</span>');
  return PLAIN_TEXT.test(withSpans) ? [{ type: 'Text', content: withSpans }] : childrenOf(parseHTML(withSpans));
}

export function decodeReferences(text: string): string {
  const { childNodes } = parseHTML(text.replaceAll('<', '&lt;'));
  return Array.from(childNodes, (child) => child.textContent).join('');
}

/** Only a `span` changes the direction, and every `dir` but "ltr" means right to left. */
export function isContentLTR({ tagName, attributes: { dir } }: MarkupElement, isLTR: boolean): boolean {
  return tagName === 'span' && dir ? dir === 'ltr' : isLTR;
}

/** The text between the marks of its direction. */
export function embed(text: string, isLTR: boolean): string {
  return (isLTR ? LTR : RTL) + text + POP;
}

/** The texts of the tree, each embedded in its direction, without any tag. */
export function toPlainString(node: MarkupNode, isLTR: boolean): string {
  return write(node, isLTR, false);
}

/** The same with the formatting tags. The texts are not escaped. */
export function toAccessibleString(node: MarkupNode, isLTR: boolean): string {
  return write(node, isLTR, true);
}

function write(node: MarkupNode, isLTR: boolean, keepsFormatting: boolean): string {
  if (node.type === 'Text') {
    return embed(node.content, isLTR);
  }
  const { tagName, children } = node;
  const content = children.map((child) => write(child, isContentLTR(node, isLTR), keepsFormatting)).join('');
  return keepsFormatting && FORMATTING_TAGS.has(tagName) ? `<${tagName}>${content}</${tagName}>` : content;
}

function parseHTML(html: string): DocumentFragment {
  const template = document.createElement('template');
  template.innerHTML = html;
  return template.content;
}

/** Texts with nothing but a comment between them become one. */
function childrenOf(parent: ParentNode): MarkupNode[] {
  const nodes: MarkupNode[] = [];
  for (const child of parent.childNodes) {
    const previous = nodes.at(-1);
    if (child.nodeType === child.ELEMENT_NODE) {
      nodes.push(readElement(child as Element));
    } else if (child.nodeType === child.TEXT_NODE && previous?.type === 'Text') {
      previous.content += child.textContent;
    } else if (child.nodeType === child.TEXT_NODE) {
      nodes.push({ type: 'Text', content: child.textContent! });
    }
  }
  return nodes;
}

function readElement(element: Element): MarkupElement {
  const attributes: MarkupAttributes = { style: readStyle(element.getAttribute('style') ?? '') };
  for (const name of TEXT_ATTRIBUTES) {
    attributes[name] = element.getAttribute(name) ?? undefined;
  }
  return { type: 'Element', tagName: element.tagName.toLowerCase(), attributes, children: childrenOf(element) };
}

// The element's own `style` would drop a size without a unit, and rewrite colors and families.
function readStyle(style: string): Record<string, string> {
  const declarations = style.matchAll(/([^:;]+):([^;]*)/g);
  return Object.fromEntries(Array.from(declarations, ([, name, value]) => [toCamelCase(name.trim()), value.trim()]));
}

function toCamelCase(name: string): string {
  return name.toLowerCase().replace(/-(.)/g, (_, letter: string) => letter.toUpperCase());
}

// Gives markup its meaning: every element becomes a span that knows its font, fill, direction, scale and link.
import { isContentLTR, type MarkupElement, type MarkupNode, toAccessibleString } from '#vellar/nodes/richText/markup';
import type { LinkTarget, RichTextSettings } from '#vellar/nodes/richText/settings';
import Color from '#vellar/util/Color';
import type Font from '#vellar/util/Font';
import type { FontFields } from '#vellar/util/Font';
import type { PaintValue } from '#vellar/util/PaintDef';

/** What an element hands down to its content. */
export interface Style {
  font: Font;
  fill: PaintValue;
  isLTR: boolean;
}

/** One for each `a` element that has a target, however many lines it runs over. */
export interface Link {
  target: LinkTarget;
  innerContent: string;
}

export interface Span extends Style {
  tagName: string;
  scale: number;
  /** Extra room before the span, in its own units. */
  spaceBefore: number;
  link: Link | null;
  content: readonly Inline[];
}

/** A text has the style of the span that holds it. */
export type Inline = Span | string;

type Settings = Readonly<RichTextSettings>;

const PLAIN = { scale: 1, spaceBefore: 0, link: null };

/** The span that holds the whole text. Throws for a color that cannot be read. */
export function styleMarkup(nodes: readonly MarkupNode[], settings: Settings): Span {
  const style = { font: settings.font, fill: settings.fill, isLTR: true };
  return { ...style, ...PLAIN, tagName: '', content: styleContent(nodes, style, settings) };
}

function styleContent(nodes: readonly MarkupNode[], style: Style, settings: Settings): Inline[] {
  return nodes.map((node) => (node.type === 'Text' ? node.content : styleElement(node, style, settings)));
}

/** The tag acts after the `style` attribute, and so wins over it. */
function styleElement(element: MarkupElement, outer: Style, settings: Settings): Span {
  const { tagName, attributes, children } = element;
  const style = { ...applyStyleAttribute(outer, attributes.style ?? {}), isLTR: isContentLTR(element, outer.isLTR) };
  const span = { ...PLAIN, ...style, ...effectOfTag(element, style, settings), tagName };
  return { ...span, content: styleContent(children, span, settings) };
}

function applyStyleAttribute(outer: Style, declared: Partial<Record<string, string>>): Omit<Style, 'isLTR'> {
  return restyle(outer, declared.color, {
    family: declared.fontFamily,
    size: sizeOf(declared.fontSize),
    stretch: declared.fontStretch,
    style: declared.fontStyle,
    variant: declared.fontVariant,
    weight: declared.fontWeight,
    lineHeight: declared.lineHeight,
  });
}

function effectOfTag(element: MarkupElement, style: Style, settings: Settings): Partial<Span> {
  const { color, face, size, href } = element.attributes;
  switch (element.tagName) {
    case 'b':
    case 'strong':
      return { font: style.font.copy({ weight: 'bold' }) };
    case 'i':
    case 'em':
      return { font: style.font.copy({ style: 'italic' }) };
    case 'font':
      return restyle(style, color, { family: face, size: sizeOf(size) });
    case 'sub':
      return { scale: settings.subScale, spaceBefore: settings.subXSpacing };
    case 'sup':
      return { scale: settings.supScale, spaceBefore: settings.supXSpacing };
    case 'a': {
      const target = href && findTarget(href, settings.links);
      if (!target) {
        return {};
      }
      const link = { target, innerContent: toAccessibleString(element, style.isLTR) };
      return { link, fill: settings.linkFill ?? style.fill };
    }
    default:
      return {};
  }
}

/** A value that is absent or empty changes nothing. */
function restyle({ font, fill }: Style, color: string | undefined, fields: Partial<FontFields>): Omit<Style, 'isLTR'> {
  const given = Object.entries(fields).filter(([, value]) => value);
  return {
    font: given.length > 0 ? font.copy(Object.fromEntries(given)) : font,
    fill: color ? new Color(color) : fill,
  };
}

/** A size without a unit is in pixels. */
function sizeOf(size: string | undefined): string | number | undefined {
  return Number(size) || size;
}

function findTarget(href: string, links: Settings['links']): LinkTarget | null {
  if (links === true) {
    return href;
  }
  const name = href.match(/^\{\{(.*)\}\}$/)?.[1];
  return name !== undefined && Object.hasOwn(links, name) ? links[name] : null;
}

// Turns the lines of a rich text into nodes: it stacks and aligns them, raises and lowers what is to be, draws the
// lines under and through texts, and gathers the pieces of each link.
import Line from '#vellar/nodes/Line';
import type Node from '#vellar/nodes/Node';
import type { Fragment, Ruler } from '#vellar/nodes/richText/lineBreaking';
import RichTextElement from '#vellar/nodes/richText/RichTextElement';
import RichTextLeaf from '#vellar/nodes/richText/RichTextLeaf';
import RichTextLink from '#vellar/nodes/richText/RichTextLink';
import type { RichTextSettings } from '#vellar/nodes/richText/settings';
import type { Link, Span } from '#vellar/nodes/richText/styling';
import VStrut from '#vellar/nodes/VStrut';
import TextBounds from '#vellar/util/TextBounds';

type Settings = Readonly<RichTextSettings>;

/** In the order in which the links begin. */
type LinkPieces = Map<Link, Node[]>;

/** Measures as the leaves will, with one leaf that it borrows from their pool again and again. */
export function createRuler(settings: Settings): Ruler {
  return {
    textWidth(text, style) {
      const leaf = RichTextLeaf.createFromPool(text, style, settings);
      const { width } = leaf.selfBounds;
      leaf.clean();
      return width;
    },
    blankWidth: ({ font }) => TextBounds.approximateCanvasWidth(font, ' '),
  };
}

/** Fills an empty container with the lines, and then the links. Without lines, an empty leaf gives it a height. */
export function buildLines(container: Node, lines: readonly Fragment[], settings: Settings): void {
  const { font, fill } = settings;
  if (lines.length === 0) {
    container.addChild(RichTextLeaf.createFromPool('', { font, fill, isLTR: true }, settings));
    return;
  }

  const links: LinkPieces = new Map();
  for (const line of lines) {
    const isBlank = line.pieces.length === 0;
    const node = isBlank ? new VStrut(TextBounds.getVerticalBounds(font).height) : buildElement(line, settings, links);
    if (container.hasChildren()) {
      node.top = container.localBounds.maxY + settings.leading;
    }
    container.addChild(node);
  }
  alignLines(container, settings.align);
  gatherLinks(container, links, settings.linkEventsHandled);
}

function buildElement({ span, pieces }: Fragment, settings: Settings, links: LinkPieces): Node {
  const element = RichTextElement.createFromPool(span.isLTR).scale(span.scale);
  if (span.link) {
    links.set(span.link, [...(links.get(span.link) ?? []), element]);
  }
  for (const { content, gap } of pieces) {
    const isText = typeof content === 'string';
    const piece = isText
      ? RichTextLeaf.createFromPool(content, span, settings)
      : buildElement(content, settings, links);
    element.addElement(piece, gap);
  }
  decorate(element, span, settings);
  return element;
}

/** The element's baseline is still on y = 0, so its top is negative. */
function decorate(element: Node, { tagName, font, fill }: Span, settings: Settings): void {
  const drawAcross = (y: number, lineWidth: number) => {
    const { minX, maxX } = element.localBounds;
    element.addChild(new Line(minX, y, maxX, y, { stroke: fill, lineWidth }));
  };

  if (tagName === 'sub') {
    element.centerY = settings.subYOffset;
  } else if (tagName === 'sup') {
    element.centerY = TextBounds.getVerticalBounds(font).minY * settings.capHeightScale + settings.supYOffset;
  } else if (tagName === 'u') {
    drawAcross(-element.top * settings.underlineHeightScale, settings.underlineLineWidth);
  } else if (tagName === 's') {
    drawAcross(element.top * settings.strikethroughHeightScale, settings.strikethroughLineWidth);
  }
}

function alignLines(container: Node, align: Settings['align']): void {
  const side = align === 'center' ? 'centerX' : align;
  const x = container[side];
  for (const line of container.children) {
    line[side] = x;
  }
}

/** Moves the pieces out of their lines without moving them on the screen. Links lie above the lines. */
function gatherLinks(container: Node, links: LinkPieces, handlesEvents: boolean): void {
  for (const [{ innerContent, target }, pieces] of links) {
    const link = RichTextLink.createFromPool(innerContent, target, handlesEvents);
    container.addChild(link);
    for (const piece of pieces) {
      const matrix = piece.getUniqueTrailTo(container)!.getMatrix();
      link.addChild(piece.detach().setMatrix(matrix));
    }
  }
}

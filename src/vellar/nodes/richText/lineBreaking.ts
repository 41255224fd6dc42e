// Breaks styled text into lines. It knows no node and no page, only the widths that a ruler gives it.
//
// A line ends at a `br`, and, when it is full, at a blank or where an element begins or ends. The blanks around a text
// are not part of it: they become a gap to the next piece that has a width, so no line begins or ends with one.
import type { Inline, Span, Style } from '#vellar/nodes/richText/styling';

export interface Ruler {
  textWidth(text: string, style: Style): number;
  blankWidth(style: Style): number;
}

/** As much of a span as stands on one line. */
export interface Fragment {
  span: Span;
  /** In reading order. Each has a width; `gap` is the room before it, in the fragment's units. */
  pieces: { content: Fragment | string; gap: number }[];
}

/** What a line took of an inline. The lengths are in the units of the span that holds the inline. */
interface Taken<Content, Rest> {
  content: Content;
  width: number;
  /** The room that it asks for at either end, in the reading order of the span that holds it. */
  before: number;
  after: number;
  endsLine: boolean;
  /** What is left for the next line. */
  rest: Rest | null;
}

/** What is left of the current line. */
interface Room {
  width: number;
  /** Nothing that has a width stands on the line yet, so it takes a word of any length. */
  isLineEmpty: boolean;
}

/** One fragment of the root for each line. A blank line has no pieces. */
export function breakLines(root: Span, lineWidth: number, ruler: Ruler): Fragment[] {
  const lines: Fragment[] = [];
  for (let rest: Span | null = root; rest; ) {
    const line = takeSpan(rest, { width: lineWidth, isLineEmpty: true }, ruler);
    if (line.width > 0 || line.endsLine) {
      lines.push(line.content);
    }
    rest = line.rest;
  }
  return lines;
}

/** Takes the span's content until the line ends. The lengths, the room's too, are in the span's own units. */
function takeSpan(span: Span, room: Room, ruler: Ruler): Taken<Fragment, Span> {
  const pieces: Fragment['pieces'] = [];
  let width = 0;
  let owed = 0;
  let left: Inline[] | null = span.tagName === 'br' ? [] : null;

  for (let index = 0; !left && index < span.content.length; index++) {
    const isFirst = pieces.length === 0;
    const free = { width: room.width - width - owed, isLineEmpty: room.isLineEmpty && isFirst };
    const taken = take(span.content[index], span, free, ruler);

    if (taken.width > 0) {
      const gap = isFirst ? 0 : owed + taken.before;
      pieces.push({ content: taken.content, gap });
      width += gap + taken.width;
      owed = taken.after;
    } else if (!isFirst) {
      owed += taken.before + taken.after;
    }
    if (taken.endsLine) {
      left = [...(taken.rest === null ? [] : [taken.rest]), ...span.content.slice(index + 1)];
    }
  }

  const rest = left?.length ? { ...span, content: left } : null;
  return { content: { span, pieces }, width, before: span.spaceBefore, after: owed, endsLine: left !== null, rest };
}

function take(inline: Inline, holder: Span, room: Room, ruler: Ruler): Taken<Fragment | string, Inline> {
  return typeof inline === 'string'
    ? takeText(inline, holder, room, ruler)
    : takeInnerSpan(inline, holder, room, ruler);
}

/** Converts between the units and the directions of a span and of the one that holds it. */
function takeInnerSpan(span: Span, holder: Span, room: Room, ruler: Ruler): Taken<Fragment, Span> {
  const { scale } = span;
  const innerWidth = room.width / scale - (room.isLineEmpty ? 0 : span.spaceBefore);
  const taken = takeSpan(span, { ...room, width: innerWidth }, ruler);
  const [width, before, after] = [taken.width * scale, taken.before * scale, taken.after * scale];
  if (span.isLTR === holder.isLTR) {
    return { ...taken, width, before, after };
  }
  // The span's last blank faces what came before it. Like any last blank of a line, it gives way where it does not fit.
  return { ...taken, width, before: width + after <= room.width ? after : 0, after: before };
}

/** Takes the whole text, or as many of its words as fit. All leading blanks count, and one of the trailing ones. */
function takeText(text: string, style: Style, room: Room, ruler: Ruler): Taken<string, string> {
  const words = text.replace(/^ +| +$/g, '');
  const leadingBlanks = text.search(/[^ ]|$/);
  const before = leadingBlanks > 0 ? leadingBlanks * ruler.blankWidth(style) : 0;
  const free = { ...room, width: room.isLineEmpty ? room.width : room.width - before };

  const { content, width } = fittingWords(words, free, (start) => ruler.textWidth(start, style));
  if (content !== words) {
    return { content, width, before, after: 0, endsLine: true, rest: text.slice(leadingBlanks + content.length) };
  }
  const after = words !== '' && text.endsWith(' ') ? ruler.blankWidth(style) : 0;
  return { content, width, before, after, endsLine: false, rest: null };
}

/** The longest start of the text that ends with a word and fits. */
function fittingWords(
  text: string,
  room: Room,
  widthOf: (start: string) => number,
): { content: string; width: number } {
  const fits = (width: number) => width === 0 || width <= room.width;
  const whole = { content: text, width: text === '' ? 0 : widthOf(text) };
  if (fits(whole.width)) {
    return whole;
  }

  let best = { content: '', width: 0 };
  for (const word of text.matchAll(/[^ ]+/g)) {
    const content = text.slice(0, word.index + word[0].length);
    const width = widthOf(content);
    if (!fits(width) && !(room.isLineEmpty && best.width === 0)) {
      break;
    }
    best = { content, width };
  }
  return best;
}

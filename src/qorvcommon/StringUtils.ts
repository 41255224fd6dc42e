// Fills the placeholders of translated patterns, and cuts texts that carry directional embedding marks so that every
// piece keeps its direction.
import { LTR, POP, RTL } from '#qorvcommon/embeddingMarks';
import qorvcommon from '#qorvcommon/qorvcommon';

const StringUtils = {
  /** Fills `{0}` to `{9}`. Values are inserted literally; a placeholder without one stays. */
  format(pattern: string, ...values: unknown[]): string {
    return pattern.replace(/\{(\d)\}/g, (placeholder, digit: string) => fill(placeholder, values[Number(digit)]));
  },

  /** Fills `{{name}}`. Values are inserted literally; a placeholder without one stays. */
  fillIn(template: string, values: Readonly<Record<string, unknown>>): string {
    return template.replace(/\{\{([^{}]+)\}\}/g, (placeholder, key: string) =>
      fill(placeholder, Object.hasOwn(values, key) ? values[key] : undefined),
    );
  },

  isEmbeddingMark(character: string): boolean {
    return character === LTR || character === RTL || character === POP;
  },

  /** Like `slice`, but it opens again and closes the runs that the cuts went through. */
  embeddedSlice(text: string, startIndex: number, endIndex = text.length): string {
    let start = Math.max(0, startIndex);
    let end = endIndex < 0 ? endIndex + text.length : Math.min(endIndex, text.length);
    while (StringUtils.isEmbeddingMark(text[start])) {
      start++;
    }
    while (StringUtils.isEmbeddingMark(text[end - 1])) {
      end--;
    }
    if (start >= end) {
      return '';
    }

    const piece = text.slice(start, end);
    const before = followRuns([], text.slice(0, start));
    const after = followRuns(before.openers, piece);

    // Of the runs that stay open through the whole piece, only the innermost has any effect on it.
    const outerRuns = Math.max(0, after.leastDepth - 1);
    return before.openers.slice(outerRuns).join('') + piece + POP.repeat(after.openers.length - outerRuns);
  },

  /** Like `split`, with each piece cut by `embeddedSlice`. The separator must not match the empty text. */
  embeddedSplit(text: string, separator?: string | RegExp, limit = Infinity): string[] {
    if (separator === undefined) {
      return [text];
    }
    const pieces: string[] = [];
    for (let offset = 0; offset <= text.length && pieces.length < limit; ) {
      const rest = text.slice(offset);
      const { index, length } = findSeparator(rest, separator) ?? { index: rest.length, length: 1 };
      pieces.push(StringUtils.embeddedSlice(text, offset, offset + index));
      offset += index + length;
    }
    return pieces;
  },

  stripEmbeddingMarks(text: string): string {
    return text.replace(/[\u202a-\u202c]/g, '');
  },

  /** Shows the marks as "[LTR]", "[RTL]" and "[POP]". */
  embeddedDebugString(text: string): string {
    return text.replaceAll(LTR, '[LTR]').replaceAll(RTL, '[RTL]').replaceAll(POP, '[POP]');
  },

  /** Whether the first `position` characters end with the suffix; all of them, unless it is a whole number. */
  endsWith(text: string, suffix: string, position = text.length): boolean {
    const end = Number.isInteger(position) ? position : text.length;
    return end >= 0 && text.endsWith(suffix, end);
  },
};

function fill(placeholder: string, value: unknown): string {
  return value === undefined ? placeholder : String(value);
}

/** The marks of the runs that are open after the text, outermost first, and the fewest that were open on the way. */
function followRuns(openersBefore: readonly string[], text: string): { openers: string[]; leastDepth: number } {
  const openers = [...openersBefore];
  let leastDepth = openers.length;
  for (const character of text) {
    if (character === POP) {
      openers.pop();
      leastDepth = Math.min(leastDepth, openers.length);
    } else if (character === LTR || character === RTL) {
      openers.push(character);
    }
  }
  return { openers, leastDepth };
}

function findSeparator(text: string, separator: string | RegExp): { index: number; length: number } | null {
  const index = typeof separator === 'string' ? text.indexOf(separator) : text.search(separator);
  if (index < 0) {
    return null;
  }
  const { length } = typeof separator === 'string' ? separator : text.match(separator)![0];
  if (length === 0) {
    throw new Error('embeddedSplit cannot split at an empty separator');
  }
  return { index, length };
}

qorvcommon.register('StringUtils', StringUtils);
export default StringUtils;

// The test modes of the query parameter `stringTest`, which try a layout with texts it was not written for.

const LONG = '1234567890'.repeat(5);
const RIGHT_TO_LEFT = '\u202bتست (زبان)\u202c';

// Shows as characters where a view inserts texts as text, and as a box where it takes them for markup. It runs
// nothing and loads nothing.
const MARKUP = '<img alt="markup" width="16" height="16">';

/** The text to show for `value` in a mode. A mode that is none of the named ones is itself the text. */
export default function mapString(value: string | undefined, mode: string | null): string | undefined {
  switch (mode) {
    case null:
    case 'none':
      return value;
    case 'double':
      return value === undefined ? value : `${value}:${value}`;
    case 'long':
      return LONG;
    case 'rtl':
      return RIGHT_TO_LEFT;
    case 'xss':
      return MARKUP;
    default:
      return mode;
  }
}

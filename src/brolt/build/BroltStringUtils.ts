// The build's text functions, for templates, reports and translated texts. What is searched for is always taken
// literally.

const LINE_BREAK = /[\n\r\u2028\u2029]/;

const BroltStringUtils = {
  /** Embeds a text in its own direction, so that it reads right inside a text of the other. */
  addDirectionalFormatting(text: string, isRTL: boolean): string {
    return text && `${isRTL ? '\u202b' : '\u202a'}${text}\u202c`;
  },

  padString(text: string, length: number): string {
    return text.padEnd(length);
  },

  /** The replacement is a substitution pattern: "$&" in it stands for the match, "$$" for a dollar sign. */
  replaceAll(text: string, find: string, replacement: string): string {
    return text.replaceAll(find, replacement);
  },

  /** The replacement is taken literally. */
  replaceFirst(text: string, find: string, replacement: string): string {
    return text.replace(find, () => replacement);
  },

  /** Fills each "{{key}}", key by key. Throws when a value brings back the token of its own or an earlier key. */
  replacePlaceholders(text: string, placeholders: Record<string, unknown>): string {
    const keys = Object.keys(placeholders);
    const result = keys.reduce((filled, key) => filled.replaceAll(`{{${key}}}`, () => `${placeholders[key]}`), text);
    for (const key of keys) {
      const index = result.indexOf(`{{${key}}}`);
      if (index >= 0) {
        throw new Error(`Template string detected in placeholders: ${key}\n\n${result.slice(0, index + 10)}`);
      }
    }
    return result;
  },

  /** The whole line, without its line break; several lines where `find` spans them. */
  firstLineThatContains(text: string, find: string): string | null {
    const index = text.indexOf(find);
    if (index < 0) {
      return null;
    }
    const before = text.slice(0, index).split(LINE_BREAK).at(-1);
    const [after] = text.slice(index + find.length).split(LINE_BREAK, 1);
    return before + find + after;
  },
};

export default BroltStringUtils;

// Reads SVG path text into the list of `Shape` commands that draws it. A text is accepted whole or not at all: the
// error says where it went wrong and what could have stood there.
import { type PathCommand, RULES } from '#quask/parser/grammar';
import Scanner from '#quask/parser/Scanner';
import quask from '#quask/quask';

export type RuleName = keyof typeof RULES;

class PathSyntaxError extends Error {
  override readonly name = 'SyntaxError';

  /** The characters that were possible at `offset`, as the message names them. */
  readonly expected: readonly string[];

  /** The character at `offset`; undefined at the end of the text. */
  readonly found: string | undefined;

  /** Counted from 0; `line` and `column` count from 1. */
  readonly offset: number = 0;
  readonly line: number = 0;
  readonly column: number = 0;

  constructor(text: string, offset: number, expected: readonly string[]) {
    const [found] = text.slice(offset);
    super(`Expected ${listAlternatives(expected)} but ${found ? JSON.stringify(found) : 'end of input'} found.`);
    const lines = text.slice(0, offset).split(/\r\n|\r|\n/);
    this.expected = expected;
    this.found = found;
    this.offset = offset;
    this.line = lines.length;
    this.column = lines[lines.length - 1].length + 1;
  }
}

function listAlternatives(texts: readonly string[]): string {
  const last = texts.at(-1) ?? 'end of input';
  return texts.length > 1 ? `${texts.slice(0, -1).join(', ')} or ${last}` : last;
}

/** Reads a whole path or, given the name of a rule of the grammar, what that rule stands for. */
function parse(text: string): PathCommand[];
function parse<Name extends RuleName>(text: string, startRule: Name): NonNullable<ReturnType<(typeof RULES)[Name]>>;
function parse(text: string, startRule: RuleName = 'svgPath'): unknown {
  if (!Object.hasOwn(RULES, startRule)) {
    throw new Error(`Invalid rule name: ${JSON.stringify(startRule)}.`);
  }
  const scanner = new Scanner(text);
  const value = RULES[startRule](scanner);
  if (value === null || scanner.position < text.length) {
    const offset = Math.max(scanner.position, scanner.failurePosition);
    throw new PathSyntaxError(text, offset, scanner.expectationsAt(offset));
  }
  return value;
}

const svgPath = { parse, SyntaxError: PathSyntaxError };

quask.register('svgPath', svgPath);
export default svgPath;

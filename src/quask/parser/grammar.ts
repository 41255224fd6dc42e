// The path-data grammar of SVG 1.1, from characters up to whole paths. Choices are ordered and repetitions greedy, so
// "1.5.5" is 1.5 and 0.5. Lists are read by loops: an icon has thousands of numbers.
import Scanner, { type CharacterSet } from '#quask/parser/Scanner';

type AbsoluteCommandName =
  | 'moveTo'
  | 'lineTo'
  | 'horizontalLineTo'
  | 'verticalLineTo'
  | 'cubicCurveTo'
  | 'smoothCubicCurveTo'
  | 'quadraticCurveTo'
  | 'smoothQuadraticCurveTo'
  | 'ellipticalArcTo';

/**
 * Booleans occur just for the two flags of an arc; the other arguments are numbers.
 */
type Arguments = (number | boolean)[];

/** One call of a path command of `Shape`. */
export interface PathCommand {
  /**
   * `close` has no relative form: Z and z both give it, and its record has no `args`.
   */
  cmd: AbsoluteCommandName | `${AbsoluteCommandName}Relative` | 'close';
  args?: Arguments;
}

/** Reads a value and moves the scanner past it, or gives null and leaves the scanner where it was. */
export type Rule<T> = (scanner: Scanner) => T | null;

const WHITESPACE = Scanner.setOf(' \t\r\n');
/**
 * The name keeps error messages short: they show [0-9] where ten quoted digits would stand.
 */
const DIGIT = Scanner.setOf('0123456789', '[0-9]');
const SIGN = Scanner.setOf('+-');
const POINT = Scanner.setOf('.');
const EXPONENT_LETTER = Scanner.setOf('eE');
const COMMA = Scanner.setOf(',');
const FLAG = Scanner.setOf('01');

const RADIANS_PER_DEGREE = Math.PI / 180;

// Ways to make rules of rules

function character(set: CharacterSet): Rule<string> {
  // `accept` has already moved on, so the character it took lies one position back.
  return (scanner) => (scanner.accept(set) ? scanner.textFrom(scanner.position - 1) : null);
}

/** The text that `skip` steps over, if it succeeds. */
function textOf(skip: (scanner: Scanner) => boolean): Rule<string> {
  // `skip` may fail after reading something, as with a lone "."; going back to `start` keeps the
  // promise of `Rule`.
  return (scanner) => {
    const start = scanner.position;
    return skip(scanner) ? scanner.textFrom(start) : scanner.backTo(start);
  };
}

/**
 * Null passes through as failure. `convert` must not return null itself, since that would count as
 * a failure with the scanner already moved.
 */
function map<T, U>(rule: Rule<T>, convert: (value: T) => U): Rule<U> {
  return (scanner) => {
    const value = rule(scanner);
    return value === null ? null : convert(value);
  };
}

/**
 * The first rule that succeeds wins. Each rule must leave the scanner where it was when it fails,
 * or the next would start in the middle of the text. The test is against null because false, 0 and
 * an empty list are values too.
 */
function firstOf<T>(...rules: Rule<T>[]): Rule<T> {
  return (scanner) => {
    for (const rule of rules) {
      const value = rule(scanner);
      if (value !== null) {
        return value;
      }
    }
    return null;
  };
}

/** All of the rules in turn, with an optional comma or whitespace between them. */
function sequenceOf<T>(...rules: Rule<T>[]): Rule<T[]> {
  return (scanner) => {
    const start = scanner.position;
    const values: T[] = [];
    for (const rule of rules) {
      // The separator is optional, so its result is ignored: "1-2" gives 1 and -2.
      if (values.length > 0) {
        skipSeparator(scanner);
      }
      const value = rule(scanner);
      if (value === null) {
        // Values already read are given up together. In a list of pairs, "1 2 3" thus gives one
        // pair and leaves the 3 unread.
        return scanner.backTo(start);
      }
      values.push(value);
    }
    return values;
  };
}

/** One or more elements. A separator that no element follows is left unread. */
function listOf<T>(element: Rule<T>, skipBetween = skipSeparator): Rule<T[]> {
  return (scanner) => {
    const values: T[] = [];
    // `end` marks the place after the last complete element. In "L 3 4, L 5 6" the comma after 4
    // is skipped, no pair follows, and the scanner returns to the comma. If not even one element
    // was read, `end` is still the start. An element must read at least one character, or the loop
    // would not end.
    let end = scanner.position;
    for (let value = element(scanner); value !== null; value = element(scanner)) {
      values.push(value);
      end = scanner.position;
      skipBetween(scanner);
    }
    scanner.backTo(end);
    return values.length > 0 ? values : null;
  };
}

// Separators and numbers

function skipWhitespace(scanner: Scanner): boolean {
  return scanner.acceptAll(WHITESPACE);
}

/**
 * Takes one comma at most, so the second comma in "1,,2" stays and the next number fails. The
 * result tells whether anything was read, which `arcRotation` needs.
 */
function skipSeparator(scanner: Scanner): boolean {
  const start = scanner.position;
  skipWhitespace(scanner);
  if (scanner.accept(COMMA)) {
    skipWhitespace(scanner);
  }
  return scanner.position > start;
}

function skipExponent(scanner: Scanner): boolean {
  const start = scanner.position;
  if (scanner.accept(EXPONENT_LETTER)) {
    scanner.accept(SIGN);
    if (scanner.acceptAll(DIGIT)) {
      return true;
    }
  }
  // An "e" without digits is no exponent. In "1e" the number ends after the 1 and the letter stays
  // unread.
  scanner.backTo(start);
  return false;
}

/** Digits with an optional point among them, then an optional exponent. */
function skipUnsignedNumber(scanner: Scanner): boolean {
  const hasWholePart = scanner.acceptAll(DIGIT);
  // "5." passes although no digit follows the point, and the point counts as read. A lone "."
  // fails with the scanner behind it, so callers have to go back.
  const hasFraction = scanner.accept(POINT) && scanner.acceptAll(DIGIT);
  if (!hasWholePart && !hasFraction) {
    return false;
  }
  skipExponent(scanner);
  return true;
}

/**
 * Takes no sign, which is why a negative radius of an arc is a syntax error.
 */
const nonnegativeNumber = map(textOf(skipUnsignedNumber), Number);

function number(scanner: Scanner): number | null {
  const start = scanner.position;
  scanner.accept(SIGN);
  return skipUnsignedNumber(scanner) ? Number(scanner.textFrom(start)) : scanner.backTo(start);
}

const digitSequence = textOf((scanner) => scanner.acceptAll(DIGIT));
const exponent = textOf(skipExponent);

/**
 * The text returned can differ from the text read: "5." gives "5", though the scanner stands
 * behind the point. Digits without a point fail here.
 */
function fractionalConstant(scanner: Scanner): string | null {
  const start = scanner.position;
  const whole = digitSequence(scanner);
  if (!scanner.accept(POINT)) {
    return scanner.backTo(start);
  }
  return scanner.acceptAll(DIGIT) ? scanner.textFrom(start) : (whole ?? scanner.backTo(start));
}

/**
 * The second rule is for digits without a point, and there the exponent is required: "12e3"
 * passes, "12" does not.
 */
const floatingPointConstant = firstOf(
  (scanner) => {
    const fraction = fractionalConstant(scanner);
    return fraction && fraction + (exponent(scanner) ?? '');
  },
  textOf((scanner) => scanner.acceptAll(DIGIT) && skipExponent(scanner)),
);

/**
 * One character is enough, so flags need no separator: after the rotation, "1110 0" is true, true,
 * 10 and 0.
 */
const flag = map(character(FLAG), (digit) => digit === '1');

// Arguments

const coordinatePair = map(sequenceOf(number, number), ([x, y]) => ({ x, y }));
/**
 * The numbers stay in one flat list, ready to serve as arguments of a command.
 */
const twoPairs = sequenceOf(number, number, number, number);
const threePairs = sequenceOf(number, number, number, number, number, number);

/** The one number that a separator must follow. */
function arcRotation(scanner: Scanner): number | null {
  const start = scanner.position;
  const degrees = number(scanner);
  const end = scanner.position;
  const isSeparated = degrees !== null && skipSeparator(scanner);
  // The separator is only looked for and then put back, since `sequenceOf` skips it before the
  // flag. A rotation of 0 is valid, hence the comparison with null above.
  scanner.backTo(isSeparated ? end : start);
  return isSeparated ? degrees : null;
}

const ellipticalArcArgument = sequenceOf<number | boolean>(
  nonnegativeNumber,
  nonnegativeNumber,
  arcRotation,
  flag,
  flag,
  number,
  number,
);

const pairList = listOf(coordinatePair);
const numberList = listOf(number);
const twoPairsList = listOf(twoPairs);
const threePairsList = listOf(threePairs);
const arcList = listOf(ellipticalArcArgument);

// Commands

/** A letter, then its list of arguments: one record for each. In lower case the letter means the relative form. */
function command<T>(
  letter: string,
  list: Rule<T[]>,
  toArguments: (value: T) => Arguments,
  firstName: AbsoluteCommandName,
  laterName = firstName,
): Rule<PathCommand[]> {
  // `letter` must be given in upper case, because `names` below is chosen by comparing with it.
  const letters = Scanner.setOf(letter + letter.toLowerCase());
  const absoluteNames = [firstName, laterName];
  const relativeNames = absoluteNames.map((name) => `${name}Relative` as const);
  return (scanner) => {
    const start = scanner.position;
    if (!scanner.accept(letters)) {
      return null;
    }
    const names = scanner.text[start] === letter ? absoluteNames : relativeNames;
    skipWhitespace(scanner);
    const records = list(scanner)?.map((value, index) => ({
      cmd: names[Math.min(index, 1)],
      args: toArguments(value),
    }));
    // A letter without valid arguments is given back too, so the whole command fails.
    return records ?? scanner.backTo(start);
  };
}

const fromPair = ({ x, y }: { x: number; y: number }) => [x, y];
const fromNumber = (value: number) => [value];
const asTheyAre = (values: number[]) => values;
/**
 * `Number` is there for the type, as an element might be a boolean; 180 degrees become π.
 */
const withRadians = ([rx, ry, degrees, ...rest]: Arguments) => [rx, ry, Number(degrees) * RADIANS_PER_DEGREE, ...rest];

/**
 * Kept apart from the drawing commands because it has to open each group: a path cannot begin with
 * L.
 */
const moveto = command('M', pairList, fromPair, 'moveTo', 'lineTo');

/**
 * The keys become rule names in `RULES`. No two commands share a letter, so their order does not
 * affect what is read.
 */
const drawingCommands = {
  closepath: map(character(Scanner.setOf('Zz')), (): PathCommand[] => [{ cmd: 'close' }]),
  lineto: command('L', pairList, fromPair, 'lineTo'),
  horizontalLineto: command('H', numberList, fromNumber, 'horizontalLineTo'),
  verticalLineto: command('V', numberList, fromNumber, 'verticalLineTo'),
  curveto: command('C', threePairsList, asTheyAre, 'cubicCurveTo'),
  smoothCurveto: command('S', twoPairsList, asTheyAre, 'smoothCubicCurveTo'),
  quadraticBezierCurveto: command('Q', twoPairsList, asTheyAre, 'quadraticCurveTo'),
  smoothQuadraticBezierCurveto: command('T', pairList, fromPair, 'smoothQuadraticCurveTo'),
  ellipticalArc: command('A', arcList, withRadians, 'ellipticalArcTo'),
};

// The built-in `flat` takes an eighth of the time in which a shape is built from text.
function flatten(lists: PathCommand[][]): PathCommand[] {
  const commands: PathCommand[] = [];
  for (const list of lists) {
    for (const command of list) {
      commands.push(command);
    }
  }
  return commands;
}

const drawtoCommand = firstOf(...Object.values(drawingCommands));
/**
 * Only whitespace may stand between commands; a comma there ends the list.
 */
const drawtoCommands = map(listOf(drawtoCommand, skipWhitespace), flatten);

function movetoDrawtoCommandGroup(scanner: Scanner): PathCommand[] | null {
  const moves = moveto(scanner);
  if (!moves) {
    return null;
  }
  skipWhitespace(scanner);
  // A group may be a moveto alone. An M or m is no drawing command, so it ends this group and
  // starts the next.
  return moves.concat(drawtoCommands(scanner) ?? []);
}

const movetoDrawtoCommandGroups = map(listOf(movetoDrawtoCommandGroup, skipWhitespace), flatten);

/**
 * Does not fail: blank text gives an empty list, and for "L 5 5" the list is empty too. `parse`
 * then rejects the text because some of it is unread.
 */
function svgPath(scanner: Scanner): PathCommand[] {
  skipWhitespace(scanner);
  const commands = movetoDrawtoCommandGroups(scanner) ?? [];
  skipWhitespace(scanner);
  return commands;
}

/** Every rule by its name; a parse may start at any of them. */
export const RULES = {
  svgPath,
  movetoDrawtoCommandGroups,
  movetoDrawtoCommandGroup,
  drawtoCommands,
  drawtoCommand,
  moveto,
  ...drawingCommands,
  movetoArgumentSequence: pairList,
  linetoArgumentSequence: pairList,
  horizontalLinetoArgumentSequence: numberList,
  verticalLinetoArgumentSequence: numberList,
  curvetoArgumentSequence: threePairsList,
  curvetoArgument: threePairs,
  smoothCurvetoArgumentSequence: twoPairsList,
  smoothCurvetoArgument: twoPairs,
  quadraticBezierCurvetoArgumentSequence: twoPairsList,
  quadraticBezierCurvetoArgument: twoPairs,
  smoothQuadraticBezierCurvetoArgumentSequence: pairList,
  ellipticalArcArgumentSequence: arcList,
  ellipticalArcArgument,
  coordinatePair,
  nonnegativeNumber,
  number,
  flag,
  commaWsp: textOf(skipSeparator),
  comma: character(COMMA),
  floatingPointConstant,
  fractionalConstant,
  exponent,
  sign: character(SIGN),
  digitSequence,
  digit: character(DIGIT),
  wsp: character(WHITESPACE),
};

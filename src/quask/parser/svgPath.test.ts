/*
 * Checks the path parser through its public `parse`. Commands are compared as compact text, errors
 * by their exact offset and message, and single grammar rules by the value they return. The
 * expected messages depend on the order in which the scanner sorts its expectations, so a change
 * to a character set or its name shows up here.
 */
import { expect, test } from 'vitest';
import svgPath, { type RuleName } from '#quask/parser/svgPath';

/**
 * Arguments are joined by commas, and a `close` record, which has none, prints as "close()".
 */
const commandsOf = (text: string) =>
  svgPath
    .parse(text)
    .map(({ cmd, args = [] }) => `${cmd}(${args})`)
    .join(' ');

/**
 * Success and any other kind of error both end in the last `throw`, so a test cannot pass without
 * a real syntax error.
 */
function errorOf(text: string, rule: RuleName = 'svgPath') {
  try {
    svgPath.parse(text, rule);
  } catch (error) {
    if (error instanceof svgPath.SyntaxError) {
      return error;
    }
  }
  throw new Error(`No syntax error for ${text}`);
}

test.each([
  [' \t\r\n', ''],
  [' M 1 , 2 ', 'moveTo(1,2)'],
  ['M1.5.5', 'moveTo(1.5,0.5)'],
  ['M1e5-2-.5+5.e1', 'moveTo(100000,-2) lineTo(-0.5,50)'],
  ['m 1 2 3 4 M007 0', 'moveToRelative(1,2) lineToRelative(3,4) moveTo(7,0)'],
  ['M 0 0 Z z L 5 5', 'moveTo(0,0) close() close() lineTo(5,5)'],
  ['M0 0H1,2v3', 'moveTo(0,0) horizontalLineTo(1) horizontalLineTo(2) verticalLineToRelative(3)'],
  ['M0 0C1 2 3 4 5 6s7 8 9 0', 'moveTo(0,0) cubicCurveTo(1,2,3,4,5,6) smoothCubicCurveToRelative(7,8,9,0)'],
  ['M0 0q1 2 3 4T5 6', 'moveTo(0,0) quadraticCurveToRelative(1,2,3,4) smoothQuadraticCurveTo(5,6)'],
  ['M0 0 A 5 5 0 11 10 0', 'moveTo(0,0) ellipticalArcTo(5,5,0,true,true,10,0)'],
  ['M0 0a5,4,-180,0,1,10,0', `moveTo(0,0) ellipticalArcToRelative(5,4,${-Math.PI},false,true,10,0)`],
])('reads %j', (text, commands) => {
  expect(commandsOf(text)).toBe(commands);
});

test('reads long texts without recursion', () => {
  // One moveTo, 200,000 lineTo from the further pairs and 50,000 from the L commands make 250,001.
  expect(svgPath.parse(`M0 0${' 1 2'.repeat(200_000)}${'L1 2'.repeat(50_000)}`)).toHaveLength(250_001);
});

/**
 * Raw, because messages show these characters escaped. The backslash sorts after the capitals and
 * before the small letters, which fixes their place in the lists.
 */
const BLANKS = String.raw`"\n", "\r", "\t"`;

// The offset is the farthest refusal, not where the scanner went back to: in "M 1 2 L 3 4, L 5 6"
// it is 13, the second L, and not the comma at 11.
test.each([
  [
    'M 10 10 x',
    8,
    `" ", "+", ",", "-", ".", "A", "C", "H", "L", "M", "Q", "S", "T", "V", "Z", ${BLANKS}, "a", "c", "h", "l", "m", "q", "s", "t", "v", "z" or [0-9] but "x"`,
  ],
  ['L 10 10', 0, `" ", "M", ${BLANKS} or "m" but "L"`],
  ['M 10', 4, `" ", "+", ",", "-", ".", "E", ${BLANKS}, "e" or [0-9] but end of input`],
  ['M 1 2 L 3 4, L 5 6', 13, `" ", "+", "-", ".", ${BLANKS} or [0-9] but "L"`],
  ['M 1,,2', 4, `" ", "+", "-", ".", ${BLANKS} or [0-9] but ","`],
  ['M 1e 2', 4, '"+", "-" or [0-9] but " "'],
  ['M .\f', 3, String.raw`[0-9] but "\f"`],
  ['M0 0 A -5 5 0 1 0 10 0', 7, `" ", ".", ${BLANKS} or [0-9] but "-"`],
  ['M0 0 A 5 5 0x', 12, `" ", ",", ".", "E", ${BLANKS}, "e" or [0-9] but "x"`],
  ['M 1 2 A 1 1 0 2 0 3 3', 14, String.raw`" ", ",", "0", "1", "\n", "\r" or "\t" but "2"`],
])('rejects %j', (text, offset, complaint) => {
  expect(errorOf(text)).toMatchObject({ name: 'SyntaxError', offset, message: `Expected ${complaint} found.` });
});

test('counts CR LF as one line end and LF CR as two', () => {
  expect(errorOf('M 1 2\r\n\r\nL 3')).toMatchObject({ offset: 12, line: 3, column: 4, found: undefined });
  expect(errorOf('M 10 10\n\rx')).toMatchObject({ offset: 9, line: 3, column: 1, found: 'x' });
});

test.each<[RuleName, string, unknown]>([
  ['flag', '0', false],
  ['number', '-0.5e1', -5],
  ['coordinatePair', '1-2', { x: 1, y: -2 }],
  ['fractionalConstant', '5.', '5'],
  ['floatingPointConstant', '5.E+1', '5E+1'],
  ['floatingPointConstant', '12e3', '12e3'],
  ['ellipticalArcArgument', '1 2 90 01 3 4', [1, 2, 90, false, true, 3, 4]],
])('starts at the rule %s for %j', (rule, text, value) => {
  expect(svgPath.parse(text, rule)).toEqual(value);
});

test('a start rule must exist and must take the whole text', () => {
  // The rule succeeds and nothing was refused at offset 1, so the list of expectations is empty
  // and the message names the end of input.
  expect(errorOf('Zx', 'closepath').message).toBe('Expected end of input but "x" found.');
  expect(errorOf('12x', 'number').message).toBe('Expected ".", "E", "e" or [0-9] but "x" found.');
  // Every object inherits `toString`, so this name checks that only the table's own keys count as
  // rules.
  expect(() => svgPath.parse('', 'toString' as RuleName)).toThrow('Invalid rule name: "toString".');
});

/*
 * Reads queries through a single schema with an entry of every type and compares the whole record
 * with the defaults, so a key that spills into another shows up. Accepted queries must leave the
 * console silent, and refused ones must cost one message. All tests share the spy on
 * `console.warn`.
 */
import { afterEach, expect, expectTypeOf, test, vi } from 'vitest';
import QueryParser from '#brolt/QueryParser';

/**
 * The spy outlives each test, so its calls are cleared after each one; otherwise the counts below
 * would include earlier messages.
 */
const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
afterEach(() => warn.mockClear());

function read(query: string) {
  return new QueryParser(query).getAll({
    dev: { type: 'flag' },
    webgl: { type: 'boolean', defaultValue: true },
    speed: { type: 'number', defaultValue: 1 },
    name: { type: 'string', defaultValue: null },
    label: { type: 'string', defaultValue: null, validValues: [null, 'voltage', 'index'] },
    screens: { type: 'array', elementSchema: { type: 'number' }, defaultValue: null },
    big: { type: 'custom', parse: (text) => BigInt(text), defaultValue: 0n },
  });
}

const DEFAULTS = { dev: false, webgl: true, speed: 1, name: null, label: null, screens: null, big: 0n };

// A "+" stays a plus, because `decodeURIComponent` does not read it as a space, and only the first
// "=" ends the key.
test.each([
  ['', {}],
  ['?other=1&constructor&__proto__=2', {}],
  ['?dev', { dev: true }],
  ['?dev=false', { dev: true }],
  ['?webgl=false&speed=-2.5e1', { webgl: false, speed: -25 }],
  ['?name=a%20b+c=d', { name: 'a b+c=d' }],
  ['?name=first&name=second', { name: 'second' }],
  ['?label=index&screens=3,1&big=7', { label: 'index', screens: [3, 1], big: 7n }],
])('reads "%s"', (query, values) => {
  expect(read(query)).toEqual({ ...DEFAULTS, ...values });
  expect(warn).not.toHaveBeenCalled();
});

// A malformed escape is reported while the constructor runs and stored as null, so `getAll` takes
// the default without a second message.
test.each([
  'webgl=0',
  'webgl',
  'speed=fast',
  'speed=',
  'speed=Infinity',
  'label=current',
  'screens=1,two',
  'screens',
  'big=1.5',
  'name=%E0%A4%A',
  '%=1',
])('"%s" is one message and leaves the default, and the other keys are read', (part) => {
  expect(read(`?${part}&dev`)).toEqual({ ...DEFAULTS, dev: true });
  expect(warn).toHaveBeenCalledOnce();
});

// The keys are held in a `Map`, so the inherited `toString` does not count as given.
test('tells a key that is given from one that has its default', () => {
  const parser = new QueryParser('?homeScreen=true&screens');
  expect(['homeScreen', 'screens', 'home', 'toString'].map((key) => parser.containsKey(key))).toEqual([
    true,
    true,
    false,
    false,
  ]);
});

// The type checker does the comparing here; at run time the expectation passes whatever the types
// are.
test('the values have the types of their entries', () => {
  expectTypeOf(read('')).toEqualTypeOf<{
    readonly dev: boolean;
    readonly webgl: boolean;
    readonly speed: number;
    readonly name: string | null;
    readonly label: 'voltage' | 'index' | null;
    readonly screens: number[] | null;
    readonly big: bigint;
  }>();
});

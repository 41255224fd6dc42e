/*
 * Writes small simulations into a scratch repository, builds their pages and runs the resulting
 * scripts in a bare `node:vm` context, so the checks apply to the finished HTML. `build` writes
 * the simulation `toy-lab` and returns its page; `run` executes that page and hands back its
 * `brolt` object and the value of its main module. Whatever else a test needs in the repository
 * has to be written before `build`, which looks for the simulations at once. Each test gets a
 * repository of its own.
 */
import { SourceMap } from 'node:module';
import { createContext, runInContext } from 'node:vm';
import { parse } from 'acorn';
import { afterEach, beforeEach, expect, onTestFinished, test } from 'vitest';
import buildPages from '#brolt/build/buildPages';
import { findSimulations } from '#brolt/build/pages';
import { drawPicture } from '#brolt/build/pictures';
import settings from '#brolt/build/settings';
import ScratchRepository from '#tests/support/ScratchRepository';

const DRAWING = '<svg xmlns="http://www.w3.org/2000/svg" width="12" height="6"/>';

let repository: ScratchRepository;
beforeEach(() => {
  repository = new ScratchRepository();
});
afterEach(() => repository.remove());

/**
 * Builds every simulation found in the repository, but returns only the page of `toy-lab`.
 */
async function build(files: Record<string, string | Uint8Array>): Promise<string> {
  repository.writeSimulation('toy-lab', files);
  return (await buildPages(findSimulations()))['physics/toy-lab_en.html'];
}

function scriptsOf(html: string): string[] {
  // Ends a script where a browser would, at the first closing tag in either case, so a text that
  // closes its script too early cuts the code short here as well.
  return [...html.matchAll(/<script>(.*?)<\/script/gis)].map(([, script]) => script);
}

/** Runs the scripts of a page but for the splash, with no more of a browser than they need. */
function run(html: string, search = '') {
  // The elements accept listeners but never fire an event, so a picture keeps its `src` and
  // nothing waits for it to load.
  const page = createContext({ location: { search }, document: { createElement: () => ({ addEventListener() {} }) } });
  page.window = page;
  // The scripts run in document order in one context, since the later ones use the globals that
  // the earlier ones leave.
  for (const script of scriptsOf(html).filter((script) => !script.includes('progressBar'))) {
    runInContext(script, page);
  }
  return { brolt: page.qorv.brolt, main: page.qorv.brolt.modules.get('toy-lab-main') };
}

// Both simulations go through the same build, and only `other` uses the bulb. A table shared
// between pages would therefore carry it into the page of `toy-lab`.
test('each page of one build carries just the modules, texts and mipmaps that it reaches', async () => {
  repository.write({
    'src/kit/parts/Wire.ts': "import name from 'string!KIT/wire'; export default class Wire { name = name; }",
    'src/kit/strings_en.json': '{ "wire": "Wire", "bulb": "Bulb" }',
    'src/kit/bulb.svg': DRAWING,
  });
  repository.writeSimulation('other', {
    'main.ts': "import '#kit/parts/Wire'; import 'mipmap!KIT/bulb.png'; import 'string!KIT/bulb';",
  });
  const html = await build({ 'main.ts': "import Wire from '#kit/parts/Wire'; export default new Wire();" });

  const { brolt, main } = run(html);
  expect([main.constructor.name, main.name]).toEqual(['Wire', 'Wire']);
  // The map lists values in the order of building, so a module comes after everything it depends
  // on: the text, then the class, then main.
  expect([...brolt.modules.keys()]).toEqual(['string!KIT/wire', 'KIT/parts/Wire', 'toy-lab-main']);
  expect(html).not.toMatch(/bulb|other-main/i);
});

// Static and private fields are newer than ES2021, so this main module passes only if the build
// rewrites them.
test('a page has no syntax that came after ES2021, which the oldest phones could not parse', async () => {
  const html = await build({
    'main.ts': 'export default class Toy { static count = 0; #secret = 1; }',
  });
  for (const script of scriptsOf(html)) {
    // Acorn throws on syntax newer than the given edition. Nothing is run, so the splash script is
    // covered too.
    expect(() => parse(script, { ecmaVersion: 2021 })).not.toThrow();
  }
});

// A file of types alone leaves a module without keys, hence the empty list. The others give 2 * 9
// = 18, the value of the other page's main, and 5 as the length of (3, 4).
test('modules of every shape load: empty, named exports only, JSON, an npm package, the main of another page', async () => {
  repository.writeSimulation('full', { 'main.ts': "export default 'full';" });
  const html = await build({
    'types.ts': 'export type Volts = number;',
    'helpers.ts': 'export const double = (x: number) => 2 * x; export const unused = [];',
    'data.json': '{ "volts": 9 }',
    'main.ts': `
      import { double } from './helpers.ts';
      import * as types from './types.ts';
      import data from './data.json';
      import full from '#sims/full/main';
      import { vec2 } from 'gl-matrix';
      export default [Object.keys(types), double(data.volts), full, vec2.length([3, 4])];`,
  });
  const { brolt, main } = run(html);
  expect(main).toEqual([[], 18, 'full', 5]);
  // An export that nobody imports stays on its module, because modules are looked up by id at run
  // time.
  expect(Object.keys(brolt.modules.get('TOY_LAB/helpers'))).toEqual(['double', 'unused']);
  expect(brolt.thirdPartyLicenseEntries.lib).toMatchObject({ 'gl-matrix-3.4.4': { license: 'MIT' } });
});

// The credit stands in a `license.json` beside the module, under its file name, and comes out
// under the name inside the entry.
test('a page that holds a module with a credit carries its license', async () => {
  const entry = { name: 'glyphs-1.0', text: ['Copyright Ada'] };
  const files = { 'glyphs.ts': 'export default [];', 'license.json': JSON.stringify({ 'glyphs.ts': entry }) };
  const html = await build({ ...files, 'main.ts': "import './glyphs.ts';" });
  expect(run(html).brolt.thirdPartyLicenseEntries.lib).toMatchObject({ 'glyphs-1.0': entry });
});

// The first address lacks https, and the second ends in a slash.
test.each(['http://maker.example', 'https://maker.example/'])('%s is refused as a service', async (updates) => {
  const { services } = settings;
  // The settings are one object shared by all tests of the file, so the old services are put back
  // even when the expectation fails.
  onTestFinished(() => {
    settings.services = services;
  });
  settings.services = { ...services, updates };
  await expect(build({ 'main.ts': '' })).rejects.toThrow('settings.services.updates must be');
});

// Writing to a frozen object is silently ignored in sloppy mode and throws only in strict mode.
test('modules run in strict mode', async () => {
  const html = await build({ 'main.ts': 'Object.freeze({ x: 1 }).x = 2;' });
  expect(() => run(html)).toThrow('read only');
});

test('texts of any script arrive whole in a document that is plain ASCII', async () => {
  // The last letter takes two UTF-16 units, so it shows whether characters are escaped whole.
  const text = 'Ω − 𝜃';
  const html = await build({
    'strings_en.json': JSON.stringify({ title: text }),
    'main.ts': `import title from 'string!TOY_LAB/title'; export default [title, '${text}'];`,
  });
  // After the byte order mark, only line feeds and the characters from space to tilde may occur.
  expect(html).toMatch(/^\ufeff[\n -~]+$/);
  // The title is wrapped in left-to-right marks, 8234 and 8236, and the last letter is a single
  // reference, not two halves.
  expect(html).toContain('<title>&#8234;&#937; &#8722; &#120579;&#8236;</title>');
  expect(run(html).main).toEqual([text, text]);
});

// After "<!--" and "<script", an HTML parser no longer ends the script at the next closing tag, so
// both the opening and the closing form matter. The text reaches the page by the string table and
// by the code.
test('no text can end its script or open a comment in the document', async () => {
  const text = '</SCRIPT><!--<script>';
  const html = await build({
    'strings_en.json': JSON.stringify({ title: text }),
    'main.ts': `import title from 'string!TOY_LAB/title'; export default [title, ${JSON.stringify(text)}];`,
  });
  expect(html).not.toContain('<!--');
  // The text still has to arrive unchanged, so the escaping must vanish when the script is parsed.
  expect(run(html).main).toEqual([text, text]);
});

test('a translation is completed from its language and from English, with direction marks where it reads leftwards', async () => {
  const html = await build({
    'strings_en.json': '{ "title": "Lab", "a": "a-en", "b": "b-en", "c": "c-en" }',
    'strings_pt.json': '{ "a": "a-pt", "b": "b-pt" }',
    'strings_pt_BR.json': '{ "a": "a-br" }',
    'strings_ar.json': '{ "a": "a-ar" }',
    'main.ts': `${[...'abc'].map((name) => `import ${name} from 'string!TOY_LAB/${name}';`).join('')}
      export default [a, b, c];`,
  });
  // `a` comes from the locale itself, `b` from its language `pt`, and `c` from English. The locale
  // runs left to right, so no marks are added.
  expect(run(html, '?locale=pt_BR').main).toEqual(['a-br', 'b-pt', 'c-en']);
  // Only the translated text is embedded right to left; the two English ones are marked left to
  // right, so that they read properly among Arabic.
  expect(run(html, '?locale=ar').main).toEqual(['\u202ba-ar\u202c', '\u202ab-en\u202c', '\u202ac-en\u202c']);
});

test('media are embedded, and those from elsewhere are credited', async () => {
  // A real PNG is needed, because the mipmap import decodes it. It measures 12 by 6, which gives a
  // second level of 6 by 3.
  const moon = drawPicture(DRAWING, 'moon.png');
  const html = await build({
    'art/icon.svg': DRAWING,
    'photos/moon.png': moon,
    'photos/license.json': '{ "moon.png": { "license": "NASA" } }',
    'license.json': '{ "ding.mp3": { "license": "NASA" }, "ding.ogg": { "license": "NASA" } }',
    'ding.mp3': 'mp3',
    'ding.ogg': 'ogg',
    'main.ts': `
      import drawn from 'image!TOY_LAB/icon.jpg';
      import vector from 'image!TOY_LAB/icon.svg';
      import moon from 'image!TOY_LAB/moon.png';
      import levels from 'mipmap!TOY_LAB/moon.png';
      import sound from 'sound!TOY_LAB/ding.mp3';
      import both from 'audio!TOY_LAB/ding';
      import one from 'audio!TOY_LAB/ding.mp3';
      import made from 'audio!PRIZO/ding';
      export default { images: [drawn.src, vector.src, moon.src], levels, sound, both, one, made };`,
  });
  const { brolt, main } = run(html);
  // The content of a sound file is embedded as it is, so a few letters can stand for a recording.
  const mp3 = { base64: `data:audio/mpeg;base64,${btoa('mp3')}` };
  expect(main).toMatchObject({
    images: [
      expect.stringMatching(/^data:image\/jpeg;base64,\/9j\//),
      `data:image/svg+xml;base64,${btoa(DRAWING)}`,
      `data:image/png;base64,${moon.toString('base64')}`,
    ],
    levels: [
      { width: 12, height: 6 },
      { width: 6, height: 3 },
    ],
    sound: mp3,
    both: [mp3, { base64: `data:audio/ogg;base64,${btoa('ogg')}` }],
    one: [mp3],
    made: [
      { base64: expect.stringMatching(/^data:audio\/mpeg;base64,\/\//) },
      { base64: expect.stringMatching(/^data:audio\/ogg;base64,T2dnUw/) },
    ],
  });
  // Credits are kept by resource, not by file. The two files behind `audio!TOY_LAB/ding` share one
  // entry, and so do the two imports of the moon. The drawing and the generated sound add none,
  // and `toEqual` would reject any extra.
  expect(brolt.thirdPartyLicenseEntries).toEqual({
    lib: { Arimo: expect.objectContaining({ text: [expect.stringContaining('The Arimo Project Authors')] }) },
    images: { 'TOY_LAB/moon.png': { license: 'NASA' } },
    sounds: { 'TOY_LAB/ding': { license: 'NASA' }, 'TOY_LAB/ding.mp3': { license: 'NASA' } },
  });
});

// Each row gives the main module, further files and a part of the message. `toString` must count
// as missing although every plain object inherits it, and `extra.svg` must not pass for `a.svg`,
// although its name ends that way. The sound has a credit, so that it gets as far as its
// upper-case ending, which is no known type.
test.each<[string, string, Record<string, string>, string | RegExp]>([
  ['a missing module', "import './gone.ts';", {}, 'gone.ts'],
  ['a missing package', "import 'no-such-package';", {}, 'no-such-package'],
  ['a missing export', "import * as a from './a.ts'; a.gone();", { 'a.ts': 'export const b = 1;' }, 'gone'],
  ['a circle', "import './a.ts';", { 'a.ts': "import './b.ts';", 'b.ts': "import './a.ts';" }, /circular/i],
  ['mixed exports', "import './a.ts';", { 'a.ts': 'export const b = 1; export default 2;' }, 'MIXED_EXPORTS'],
  ['a missing text', "import 'string!TOY_LAB/toString';", {}, 'add it to src/sims/toy-lab/strings_en.json'],
  ['a missing title', '', { 'strings_en.json': '{}' }, 'no text for the key "TOY_LAB/title"'],
  ['an unknown locale', '', { 'strings_he.json': '{}' }, 'strings_he.json names no locale'],
  ['an unknown library', "import 'image!NOWHERE/a.png';", {}, 'there is no folder "nowhere"'],
  ['a missing picture', "import 'image!TOY_LAB/a.png';", { 'extra.svg': DRAWING }, 'but there is none'],
  ['two pictures of a name', "import 'image!TOY_LAB/a.png';", { 'a.svg': '', 'x/a.svg': '' }, 'needs one file'],
  ['a picture without credit', "import 'image!TOY_LAB/a.png';", { 'a.png': '' }, 'unacceptable license entry'],
  ['a broken credit file', "import 'image!TOY_LAB/a.png';", { 'a.png': '', 'license.json': '{' }, 'syntax error in'],
  [
    'an unknown media type',
    "import 'sound!TOY_LAB/a.MP3';",
    { 'a.MP3': '', 'license.json': '{ "a.MP3": { "license": "NASA" } }' },
    'Unknown mime type',
  ],
  ['a record without a version', '', { 'page.json': '{ "project": "a", "title": "A/b" }' }, '"version" must have'],
])('%s fails the build', async (_, main, files, message) => {
  await expect(build({ 'main.ts': main, ...files })).rejects.toThrow(message);
});

// The poem and the title put code into the bundle that is not main's, so line numbers in the
// bundle and in the source differ.
test('the source map leads from the bundle back to the line of the source', async () => {
  repository.writeSimulation('lab', {
    'poem.ts': "export default 'three\\nshort\\nlines';",
    'main.ts': "import 'string!LAB/title';\nimport poem from './poem.ts';\n\nconsole.info(poem);\n",
  });
  const files = await buildPages(findSimulations(), { sourceMaps: true });
  // The bundle is the last script of the page, and its last line names the map relative to the
  // page, hence the folder put in front to find it among the files.
  const lines = scriptsOf(files['physics/lab_en.html']).at(-1)!.split('\n');
  const map = new SourceMap(JSON.parse(files[lines.at(-1)!.replace('//# sourceMappingURL=', 'physics/')]));

  const line = lines.findIndex((text) => text.includes('console.info'));
  // `findEntry` counts lines from zero on both sides, so 3 is the fourth line of `main.ts`.
  expect(map.findEntry(line, lines[line].indexOf('console.info'))).toMatchObject({
    originalSource: '/src/sims/lab/main.ts',
    originalLine: 3,
  });
});

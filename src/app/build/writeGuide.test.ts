/*
 * Runs guides through the real path, from a `guide.md` in a scratch repository to the finished
 * document or package. One repository serves all the tests, and each call of `render` writes the
 * simulation anew before reading it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import findGuide from '#app/build/findGuide';
import { buildPackage } from '#brolt/build/appPackage';
import { findSimulations, readSimulation } from '#brolt/build/pages';
import ScratchRepository from '#tests/support/ScratchRepository';

let repository: ScratchRepository;
beforeAll(() => {
  repository = new ScratchRepository();
});
afterAll(() => repository.remove());

function render(markdown: string): string {
  repository.writeSimulation('wirrel', { 'main.ts': '', 'guide.md': markdown, 'guide.webp': 'RIFF' });
  const document = findGuide(readSimulation('src/sims/wirrel'))!.write();
  // Fits only a guide whose body is a single paragraph, and gives the markup inside it. A refused
  // guide has thrown before this, in `write`.
  return /<main>\s*<p>(.*)<\/p>\s*<\/main>/s.exec(document)![1];
}

// The rows cover nested marks, marks with spaces around them, which stay as typed, and the
// no-break spaces inside quantities. In the last, the four bytes of "RIFF" become `UklGRg==`.
test.each([
  ['_m_~1~_m_~2~/_r_^2^', '<em>m</em><sub>1</sub><em>m</em><sub>2</sub>/<em>r</em><sup>2</sup>'],
  ['e^−_t_/_τ_^ and _v_~_x_~^2^', 'e<sup>−<em>t</em>/<em>τ</em></sup> and <em>v</em><sub><em>x</em></sub><sup>2</sup>'],
  ['½*k*Δ*x*^2^ = _E_~p~_t_', '½<em>k</em>Δ<em>x</em><sup>2</sup> = <em>E</em><sub>p</sub><em>t</em>'],
  ['x<sub>a b</sub> ^ y ^ z', 'x<sub>a b</sub> ^ y ^ z'],
  ['1.5 × 10^−6^ Ω < 20 Ω & more&hellip;', '1.5\u00a0×\u00a010<sup>−6</sup>\u00a0Ω &lt; 20\u00a0Ω &amp; more&hellip;'],
  ['![A "wire"](guide.webp)', '<img src="data:image/webp;base64,UklGRg==" alt="A &quot;wire&quot;">'],
])('renders %s', (markdown, markup) => {
  expect(render(markdown)).toBe(markup);
});

test.each([
  ['<script>alert(1)</script>', /guide\.md: write Markdown in place of <script>/],
  ['A <sub onclick="x()">b</sub>', /write Markdown in place of <sub onclick/],
  ['![Far away](https://other.example/a.png)', /there is no https:/],
  ['# Wirrel', /the template writes the title/],
])('refuses %s', (markdown, message) => {
  expect(() => render(markdown)).toThrow(message);
});

test('the package holds a guide where the catalog and the in-app browser look for it, and lacks none', async () => {
  // Called for what it writes: a valid guide takes the place of the last refused one, which would
  // make the build fail.
  render('Resistance');
  const files = await buildPackage(findSimulations());
  expect(files['physics/wirrel-html-guide.html']).toContain('<title>Teacher Tips for the Wirrel sim</title>');
  expect(files['js/standIn.js']).toContain('"pages":["physics/wirrel_en.html","physics/wirrel-html-guide.html"]');

  // Only now, since a simulation without a guide makes the whole build reject.
  repository.writeSimulation('voltix', { 'main.ts': '' });
  await expect(buildPackage(findSimulations())).rejects.toThrow(/needs a guide\.md.*: see src\/sims\/voltix$/);
});

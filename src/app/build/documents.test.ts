/*
 * Checks the app's two pages by parsing their markup with linkedom and querying it with selectors,
 * so no browser is needed. The expected entries and row numbers depend on the order of the
 * catalog.
 */
import { parseHTML } from 'linkedom';
import { expect, test } from 'vitest';
import { writeCatalogPage, writeSponsorPage } from '#app/build/documents';
import { findSimulations } from '#brolt/build/pages';
import settings from '#brolt/build/settings';

function select(html: string, selector: string): Element[] {
  return [...parseHTML(html).document.querySelectorAll(selector)];
}

test('the catalog lists each simulation and then its guide, irregular names included', () => {
  const entries = select(writeCatalogPage(), '.sim').map((entry) => [
    entry.querySelector('img')!.getAttribute('src'),
    entry.querySelector('.title')!.textContent,
    entry.getAttribute('onclick')!.match(/^open_file\('(.*)'\)$/)![1],
  ]);
  // A simulation and its guide each carry the class `sim`, so entries come in pairs: indexes 14
  // and 15 are row 8, 24 and 25 row 13.
  expect(entries).toHaveLength(2 * findSimulations().length);
  expect([...entries.slice(14, 16), ...entries.slice(24, 26)]).toEqual([
    ['img/zappel-dc-128.png', 'Zappel: DC dc', 'physics/zappel-dc_en.html'],
    ['img/pdf.png', 'Teacher Tips for the Zappel: DC sim', 'physics/zappel-dc-html-guide_en.html'],
    ['img/boardel-basics-128.png', 'Boardel', 'physics/boardel-basics_en.html'],
    ['img/pdf.png', 'Teacher Tips for the Boardel sim', 'physics/boardel-basics-html-guide.html'],
  ]);
  // Guides have odd indexes, so index 25 gives row 13. A simulation's page without the ending
  // would give a half and fail.
  const rowsWithoutLocale = entries.flatMap(([, , page], index) => (page!.endsWith('_en.html') ? [] : (index + 1) / 2));
  expect(rowsWithoutLocale).toEqual([3, 5, 10, 13, 16, 19, 22, 27]);
});

test('the sponsor’s four links carry the referral number, and its texts stay text', () => {
  const sponsor = { site: 'https://shop.example/?a=1', referralNumber: '123456', facts: ['1 < 2', '<i>so</i>'] };
  const html = writeSponsorPage({ ...settings.sponsor, ...sponsor });
  // Confined to `main`, as the footer's tabs are links too.
  expect(select(html, 'main a').map((link) => link.getAttribute('href'))).toEqual(
    Array(4).fill('https://shop.example/?a=1&ref=123456'),
  );
  expect(select(html, '.fact').map((fact) => fact.textContent)).toEqual(['FACT #1: 1 < 2', 'FACT #2: <i>so</i>']);
});

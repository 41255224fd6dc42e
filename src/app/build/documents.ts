// The markup of the app's two pages. All that they show is written here, so it is there before any script runs.
import { entryIconPath } from '#app/build/pictures';
import catalog, { type Entry, type Listing } from '#app/catalog';
import type { Settings } from '#brolt/build/settings';
import escapeHTML from '#qorv-core/escapeHTML';

/**
 * Each key is also the page's body class and the name of its script, so a renamed key needs the
 * matching `js/` file and style rule.
 */
const TABS = {
  catalog: { label: 'Catalog', page: 'index.html', icon: 'icon_phy' },
  sponsor: { label: 'Sponsor', page: 'dravik.html', icon: 'icon_dravik' },
};

export function writeCatalogPage(): string {
  return writeDocument(
    'catalog',
    `<header class="header"><h1><img src="img/logo.png" alt="" width="48" height="48">Orvanta</h1></header>
<main class="container">
<ul class="entries" aria-label="Simulations and their teacher guides">
${catalog.map(writeListing).join('\n')}
</ul>
<hr>
<p class="notice center">Simulation materials: Creative Commons Attribution license</p>
<div id="deviceready" hidden>
<p class="listening">Connecting to Device</p>
<p class="received" hidden>Device is Ready</p>
</div>
</main>`,
  );
}

export function writeSponsorPage(sponsor: Settings['sponsor']): string {
  const address = new URL(sponsor.site);
  // Joins a query that the address already has: `?a=1` becomes `?a=1&ref=123456`. An earlier `ref`
  // would be replaced.
  address.searchParams.set('ref', sponsor.referralNumber);
  // The content goes in as markup, so that pictures can be linked. Plain text must be escaped by
  // the caller.
  const link = (content: string) => `<a href="${escapeHTML(address.href)}">${content}</a>`;
  const picture = (name: string, text: string, height: number) =>
    link(`<img src="img/${name}" alt="${escapeHTML(text)}" width="300" height="${height}">`);
  // Stands both above and below the text. With the larger picture and the text link, that makes
  // four links to the sponsor.
  const banner = picture('300px_dravik_blue.png', sponsor.bannerText, 80);
  const fact = (text: string, index: number) =>
    `<p class="fact"><b class="arrow">FACT #${index + 1}:</b> ${escapeHTML(text)}</p>`;

  return writeDocument(
    'sponsor',
    `<header class="header"><h1>Sponsor's screen</h1></header>
<main class="container">
${banner}
${picture('blue_300x250.jpg', sponsor.pictureText, 250)}
<div class="promotion center">
${sponsor.lines.map((line) => `<p>${escapeHTML(line)}</p>`).join('\n')}
${link(escapeHTML(sponsor.linkText))}
</div>
${sponsor.facts.map(fact).join('\n')}
<h2 class="center">${escapeHTML(sponsor.heading)}</h2>
${banner}
</main>`,
  );
}

/**
 * The frame that both pages share. The content is inserted as it is, so its writer has already
 * escaped what needs it.
 */
function writeDocument(name: keyof typeof TABS, content: string): string {
  const tabs = Object.values(TABS).map((tab) => writeTab(tab, tab === TABS[name]));
  const scripts = ['standIn', name, 'advertising', 'push'];
  return `<!DOCTYPE html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1.0, user-scalable=no">
<meta name="description" content="Orvanta">
<meta name="keywords" content="Orvanta">
<meta http-equiv="content-language" content="en">
<meta http-equiv="pragma" content="no-cache">
<title>Orvanta</title>
<link rel="icon" href="img/logo.png">
<link rel="stylesheet" href="index.css">
</head>
<body class="wrap_grey ${name}">
${content}
<footer class="footer"><nav aria-label="Pages">${tabs.join('')}</nav></footer>
${scripts.map((script) => `<script src="js/${script}.js"></script>`).join('\n')}
</body>
</html>
`;
}

/**
 * The tab of the page on show gets the `_a` form of its icon, and `aria-current` tells screen
 * readers the same.
 */
function writeTab({ label, page, icon }: typeof TABS.catalog, isShown: boolean): string {
  const picture = `<img src="img/${icon}${isShown ? '_a' : ''}.png" alt="" width="40" height="40">`;
  return `<a href="${page}"${isShown ? ' aria-current="page"' : ''}>${picture}${label}</a>`;
}

/**
 * One list item holds both buttons, the simulation's first. The guide gets no topic, since it
 * stands beside its simulation.
 */
function writeListing({ stem, topic, simulation, guide }: Listing): string {
  // Screens with two pixels to the unit load the icon of 256 pixels, others that of 128.
  const sources = `src="${entryIconPath(stem, 128)}" srcset="${entryIconPath(stem, 256)} 2x"`;
  return `<li>
${writeEntry(simulation, 'sim', `<img ${sources} alt="">`, topic)}
${writeEntry(guide, 'sim guide', '<img src="img/pdf.png" alt="">')}
</li>`;
}

function writeEntry({ title, page }: Entry, className: string, icon: string, topic?: string): string {
  const name = `<span class="title">${escapeHTML(title)}</span>`;
  const text = topic ? `<span>${name} <span class="topic">${escapeHTML(topic)}</span></span>` : name;
  // `open_file` is the global that `js/catalog.js` sets, and is looked up only at the click.
  return `<button type="button" class="${className}" onclick="open_file('${page}')">${icon}${text}</button>`;
}

// Finds the Chromium that tests and benchmarks run in: the one named by CHROMIUM, one on the PATH,
// else the one that comes in an npm package and needs nothing from the machine.
import { execFileSync } from 'node:child_process';
import { randomUUID } from 'node:crypto';
import { existsSync, mkdirSync, mkdtempSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { delimiter, join, resolve } from 'node:path';
import type { LaunchOptions } from 'playwright';

const COMMANDS = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const PACKAGE = '@sparticuz/chromium';
const FONT_FOLDER = 'node_modules/@expo-google-fonts';

const args = [
  // WebGL drawn by the processor, so that it is there, and the same, on a machine without graphics.
  '--use-angle=swiftshader',
  '--enable-unsafe-swiftshader',
  // The rest of the page does not go through that imitation of a graphics card, which is ten times slower.
  '--disable-gpu-compositing',
  // Letters keep their true widths, as on a phone, instead of whole pixels.
  '--font-render-hinting=none',
];

export default function findBrowser(): LaunchOptions {
  const installed = process.env.CHROMIUM || findOnPath();
  if (installed) {
    return { executablePath: installed, args };
  }
  const folder = unpackBrowser();
  configureFonts(folder);
  const env = {
    ...process.env,
    LD_LIBRARY_PATH: join(folder, 'al2023/lib'),
    FONTCONFIG_PATH: folder,
    // Else the browser adds this itself, on a second thread. That moves the environment, and now and then the first
    // thread is just reading it, and crashes.
    FC_FONTATIONS: '1',
  };
  return { executablePath: join(folder, 'chromium'), args, env };
}

function findOnPath(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return COMMANDS.flatMap((command) => folders.map((folder) => join(folder, command))).find(existsSync);
}

// The package unpacks to a fixed name in the temporary folder and trusts whatever it finds there, also a file
// that another process has half written. So it gets a temporary folder of its own, renamed once it is complete.
function unpackBrowser(): string {
  const { version } = JSON.parse(readFileSync(`node_modules/${PACKAGE}/package.json`, 'utf8'));
  const cache = resolve('node_modules/.cache');
  const folder = join(cache, `chromium-${version}`);
  if (existsSync(folder)) {
    return folder;
  }

  mkdirSync(cache, { recursive: true });
  const unpacked = mkdtempSync(`${folder}-`);
  execFileSync(process.execPath, ['-e', `import('${PACKAGE}').then((it) => it.default.executablePath())`], {
    // The second setting makes the package unpack the system libraries that a bare machine lacks.
    env: { ...process.env, TMPDIR: unpacked, AWS_LAMBDA_JS_RUNTIME: 'nodejs20.x' },
  });
  try {
    renameSync(unpacked, folder);
  } catch (error) {
    rmSync(unpacked, { recursive: true });
    if (!existsSync(folder)) {
      throw error;
    }
  }
  return folder;
}

/** The packaged browser sees only our two fonts, which have the widths of Arial and of Times New Roman. */
function configureFonts(folder: string): void {
  const aliases = Object.entries({ serif: 'Tinos', 'Times New Roman': 'Tinos', 'sans-serif': 'Arimo' }).map(
    ([name, font]) => `<alias binding="same"><family>${name}</family><prefer><family>${font}</family></prefer></alias>`,
  );
  const fallback = '<match><edit name="family" mode="append_last"><string>Arimo</string></edit></match>';
  const places = `<dir>${resolve(FONT_FOLDER)}</dir><cachedir>${join(folder, 'font-cache')}</cachedir>`;

  // Renamed into place, since another browser may be reading it.
  const draft = join(folder, `fonts-${randomUUID()}`);
  writeFileSync(draft, `<fontconfig>${places}${aliases.join('')}${fallback}</fontconfig>`);
  renameSync(draft, join(folder, 'fonts.conf'));
}

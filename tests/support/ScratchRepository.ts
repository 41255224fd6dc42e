// A temporary repository for trying the build tool on sources that must not be in the real one: broken modules, or a
// thousand generated ones. It holds what every build reads, and is the working directory until it is removed.
import { cpSync, mkdirSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join, resolve } from 'node:path';

export default class ScratchRepository {
  private readonly home = process.cwd();
  private readonly folder = mkdtempSync(join(tmpdir(), 'orvanta-repository-'));

  constructor() {
    for (const path of ['package.json', 'tsconfig.json', 'src/qorv-core', 'src/brolt', 'src/app']) {
      cpSync(path, join(this.folder, path), { recursive: true });
    }
    symlinkSync(resolve('node_modules'), join(this.folder, 'node_modules'), 'junction');
    process.chdir(this.folder);
    mkdirSync('tests');
  }

  write(files: Record<string, string | Uint8Array>): void {
    for (const [path, content] of Object.entries(files)) {
      mkdirSync(dirname(path), { recursive: true });
      writeFileSync(path, content);
    }
  }

  /** Writes a simulation's record and title, and the files given by their paths from its folder. */
  writeSimulation(stem: string, files: Record<string, string | Uint8Array>): void {
    const title = `${stem.toUpperCase().replaceAll('-', '_')}/title`;
    const all = {
      'page.json': JSON.stringify({ project: stem, title, version: '1.0.0', credits: {} }),
      'strings_en.json': JSON.stringify({ title: stem }),
      ...files,
    };
    this.write(Object.fromEntries(Object.entries(all).map(([path, content]) => [`src/sims/${stem}/${path}`, content])));
  }

  remove(): void {
    process.chdir(this.home);
    rmSync(this.folder, { recursive: true });
  }
}

// The development server. It answers with the app's package and the developer pages, building what is asked for
// and keeping it until a source file changes. Each page is built alone, so a fault in one leaves the others working.
import { once } from 'node:events';
import { readdirSync, statSync } from 'node:fs';
import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join } from 'node:path';
import { stripVTControlCharacters } from 'node:util';
import { buildFilesAround, type Files, guidesOf } from '#brolt/build/appPackage';
import buildPages from '#brolt/build/buildPages';
import { mediaTypeOf } from '#brolt/build/dataURI';
import { findDeveloperPages, findSimulations, type Page } from '#brolt/build/pages';

export interface ServerOptions {
  /** Any free one by default. */
  port?: number;
  /** Takes the place of the simulations in `src/sims/`. */
  simulations?: Page[];
  /** Whether the simulations run with assertions on. Developer pages always do. */
  assertions?: boolean;
}

export interface Server {
  /** Ends in "/". */
  address: string;
  close(): void;
}

const SOURCE_FOLDERS = ['src', 'tests'];

const TEXT_TYPES: Record<string, string | undefined> = {
  '.html': 'text/html; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.map': 'application/json',
  '.js': 'text/javascript; charset=utf-8',
};
const PLAIN_TEXT = 'text/plain; charset=utf-8';

export default async function startServer(options: ServerOptions = {}): Promise<Server> {
  const getFile = createFileCache(options);

  const server = createServer(async (request, response) => {
    const path = request.url!.split('?')[0].slice(1) || 'index.html';
    try {
      const content = await getFile(path);
      if (content === undefined) {
        send(response, 404, PLAIN_TEXT, `There is no ${path}`);
      } else {
        send(response, 200, TEXT_TYPES[extname(path)] ?? mediaTypeOf(path), content);
      }
    } catch (error) {
      const { message } = error as Error;
      console.error(message);
      send(response, 500, PLAIN_TEXT, stripVTControlCharacters(message));
    }
  });
  await once(server.listen(options.port ?? 0, '127.0.0.1'), 'listening');

  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`,
    close: () => server.close().closeAllConnections(),
  };
}

function createFileCache(options: ServerOptions): (path: string) => Promise<Files[string] | undefined> {
  // By the path of a page; the files around the pages are built together, under undefined.
  const builds = new Map<string | undefined, Promise<Files>>();
  let builtFrom = '';

  return async (path) => {
    // Every reload begins with a document, so its pictures and scripts need not look again.
    const sources = path.endsWith('.html') ? describeSources() : builtFrom;
    if (sources !== builtFrom) {
      builtFrom = sources;
      builds.clear();
    }

    const simulations = options.simulations ?? findSimulations();
    const guide = guidesOf(simulations).find((candidate) => candidate.path === path);
    if (guide) {
      return guide.write();
    }
    const page = [...simulations, ...findDeveloperPages()].find((candidate) =>
      [candidate.path, `${candidate.path}.map`].includes(path),
    );
    if (!builds.has(page?.path)) {
      const assertions = options.assertions || path.startsWith('dev/');
      builds.set(
        page?.path,
        page ? buildPages([page], { sourceMaps: true, assertions }) : buildFilesAround(simulations),
      );
    }
    const files = await builds.get(page?.path)!;
    return Object.hasOwn(files, path) ? files[path] : undefined;
  };
}

/** A text that changes whenever a source file is written, added or removed. Unlike a watcher, it is never late. */
function describeSources(): string {
  return SOURCE_FOLDERS.flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((path) => {
      const stats = statSync(join(folder, path), { throwIfNoEntry: false });
      return `${path} ${stats?.mtimeMs} ${stats?.size}`;
    }),
  ).join('\n');
}

function send(response: ServerResponse, status: number, type: string, content: Files[string]): void {
  response.writeHead(status, { 'Content-Type': type, 'Cache-Control': 'no-store' }).end(content);
}

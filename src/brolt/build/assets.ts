// The bundler plugin behind the imports `image!`, `mipmap!`, `sound!`, `audio!` and `string!`. It writes a module for
// each, with the media embedded, and serves the page builder and the test runner alike.
import { readdirSync } from 'node:fs';
import { posix, resolve, sep } from 'node:path';
import type { Plugin } from 'rolldown';
import { loadFileAsDataURI, mediaTypeOf, toDataURI } from '#brolt/build/dataURI';
import { getProjectURL } from '#brolt/build/libraries';
import {
  findLicenseEntry,
  type LicenseEntry,
  type LicenseTable,
  type MediaKind,
  makersEntry,
  registerLicenseEntry,
} from '#brolt/build/licenses';
import { makeMipmap } from '#brolt/build/mipmaps';
import { drawPicture, encodePNG, measurePicture, rasterize, readPicture } from '#brolt/build/pictures';
import StringFiles from '#brolt/build/StringFiles';
import settings from '#brolt/build/settings';
import { makeSound } from '#brolt/build/sounds';

/** What the asset modules of one build leave to the start-up scripts of its pages. */
export interface AssetTables {
  strings: StringFiles;
  mipmaps: Record<string, EncodedMipmapLevel[]>;
  licenseEntries: LicenseTable;
}

interface AssetRequest {
  /** What follows the "!". */
  resource: string;
  /** Absent in tests: no start-up script runs there, so a module holds its whole value itself. */
  tables?: AssetTables;
  /** False in Node.js, where a picture is a bare record of its size. */
  hasDocument: boolean;
  /** Finds the file behind a name, and checks its credits. */
  useFile(name: string, kind: MediaKind): string;
  /** Credits the resource, or throws if the brand cannot use it. */
  credit(entry: LicenseEntry | null, kind: MediaKind): void;
}

const json = JSON.stringify;

/** The source text of each kind of module. */
const WRITERS: Record<string, (request: AssetRequest) => string | Promise<string>> = {
  image({ resource, hasDocument, useFile }) {
    const file = useFile(resource, 'images');
    if (!hasDocument) {
      return exporting(json(measurePicture(readPicture(file))));
    }
    const isDrawn = posix.extname(file) !== posix.extname(resource);
    const draw = (svg: string) => (resource.endsWith('.png') ? encodePNG(rasterize(svg)) : drawPicture(svg, resource));
    const url = isDrawn ? toDataURI(mediaTypeOf(resource), draw(readPicture(file))) : loadFileAsDataURI(file);
    return loadedBy('loadImage', json(url));
  },

  mipmap({ resource, tables, hasDocument, useFile }) {
    const levels = makeMipmap(rasterize(readPicture(useFile(resource.replace(/,level=\d+$/, ''), 'images'))));
    if (!tables) {
      return hasDocument ? loadedBy('loadMipmap', json(levels)) : exporting(json(levels));
    }
    tables.mipmaps[resource] = levels;
    return loadedBy('loadMipmap', `qorv.brolt.mipmaps[${json(resource)}]`);
  },

  async sound(request) {
    return exporting(json(await soundRecord(request.resource, request)));
  },

  async audio(request) {
    const { resource } = request;
    const names = resource.endsWith('.mp3') ? [resource] : [`${resource}.mp3`, `${resource}.ogg`];
    return exporting(json(await Promise.all(names.map((name) => soundRecord(name, request)))));
  },

  string({ resource, tables }) {
    const text = (tables?.strings ?? new StringFiles()).englishText(resource);
    return exporting(tables ? `qorv.brolt.strings.get(${json(resource)})` : json(text));
  },
};

const ASSET_ID = `(${Object.keys(WRITERS).join('|')})!(.+)`;

export default function assets(tables?: AssetTables): Plugin {
  const licenseEntries = tables?.licenseEntries ?? {};

  // A leading "\0" tells other plugins that an id is no file.
  const resolvedId = new RegExp(`^\0${ASSET_ID}`);

  return {
    name: 'assets',
    resolveId: { filter: { id: new RegExp(`^${ASSET_ID}`) }, handler: (id) => `\0${id}` },
    load: {
      filter: { id: resolvedId },
      async handler(id, options: object) {
        // The test runner says so when the module is to run in Node.js.
        const hasDocument = !('ssr' in options && options.ssr);
        const [, prefix, resource] = resolvedId.exec(id)!;
        const credit: AssetRequest['credit'] = (entry, kind) =>
          registerLicenseEntry(resource, entry, settings.brand, kind, licenseEntries);
        const useFile = (name: string, kind: MediaKind) => {
          const file = findMediaFile(name);
          credit(findLicenseEntry(file), kind);
          return file;
        };
        return { code: await WRITERS[prefix]({ resource, tables, hasDocument, useFile, credit }), moduleType: 'js' };
      },
    },
  };
}

/** A sound of our table, else a file. */
async function soundRecord(name: string, { useFile, credit }: AssetRequest): Promise<{ base64: string }> {
  const bytes = await makeSound(name);
  if (!bytes) {
    return { base64: loadFileAsDataURI(useFile(name, 'sounds')) };
  }
  credit(makersEntry(), 'sounds');
  return { base64: toDataURI(mediaTypeOf(name), bytes) };
}

/** `PREFIX/knob.png` is the one `knob.png`, or the one `knob.svg` to draw it from, anywhere in the library's folder. */
function findMediaFile(name: string): string {
  const folder = getProjectURL(name);
  const fileName = name.slice(name.indexOf('/'));
  const endings = [...new Set([fileName, fileName.replace(/\.(png|jpg)$/, '.svg')])];
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((path) => `${folder}/${path.replaceAll(sep, '/')}`)
    .filter((path) => endings.some((ending) => path.endsWith(ending)));
  if (files.length !== 1) {
    const wanted = endings.map((ending) => ending.slice(1)).join(' or ');
    throw new Error(`"${name}" needs one file ${wanted} in ${folder}, but there is ${files.join(' and ') || 'none'}`);
  }
  return files[0];
}

function exporting(expression: string): string {
  return `export default ${expression};`;
}

function loadedBy(loader: 'loadImage' | 'loadMipmap', argument: string): string {
  return `import { ${loader} } from ${json(resolve('src/brolt/images.ts'))};\n${exporting(`${loader}(${argument})`)}`;
}

// What the start-up scripts and the asset modules put on a page.

/**
 * The page's configuration, `qorv.brolt`. It is empty where no start-up script ran (a unit test, a bare page), so
 * libraries read it with care: `qorv.brolt.queryParameters?.webgl`.
 */
interface Brolt {
  /** Lower-case words joined by "-". */
  project?: string;
  /** The string key of a simulation's title. */
  titleKey?: string;
  version?: string;
  /** As in "2019-02-20 23:17:34 UTC". */
  buildTimestamp?: string;
  brand?: string;
  locale?: string;
  /** Who made the simulation, by role. */
  credits?: Record<string, string>;
  services?: Services;
  /** By category ("lib", "images", "sounds"), then by the resource's name. */
  thirdPartyLicenseEntries?: Record<string, Record<string, unknown>>;
  isDebugBuild?: boolean;
  /** Levels by key, finest first. A level gets its image and canvas when its `mipmap!` module is built. */
  mipmaps?: Record<string, EncodedMipmapLevel[]>;
  /** One table of texts under each locale code, and beside them the lookup. */
  strings?: { get?(key: string): string | undefined };
  queryParameters?: import('#brolt/startup/readQueryParameters').QueryParameters;
  randomSeed?: number;
  mapString?: typeof import('#brolt/startup/mapString').default;
  /** The value of every module built so far, by id, in the order of building. */
  modules?: ReadonlyMap<string, unknown>;
  accessibility?: boolean;
  dependencies?: Record<string, { sha: string } | string>;
}

/** The https origin of each outside service, or null where there is none. */
type Services = Record<'website' | 'updates' | 'qrCode', string | null>;

interface EncodedMipmapLevel {
  width: number;
  height: number;
  /** The data address of a PNG image. */
  url: string;
}

interface MipmapLevel extends EncodedMipmapLevel {
  img: HTMLImageElement;
  canvas: HTMLCanvasElement;
  /** Call it before using `canvas`. It draws `img` there once that has loaded, and is gone afterwards. */
  updateCanvas?(): void;
}

/** Every image element that an asset module made. A simulation starts when all of them have loaded. */
declare var qorvImages: HTMLImageElement[] | undefined;

declare var assertions: {
  assertFunction: AssertFunction;
  enableAssert(): void;
  disableAssert(): void;
  enableAssertSlow(): void;
  disableAssertSlow(): void;
};

declare var getVersionForBrand: (brand: string, version: string) => string;

declare var qorvio: { QorvioIDUtils: typeof import('#brolt/QorvioIDUtils').default };

declare var QORV_SPLASH_DATA_URI: string;
declare var qorvSplashScreen: { dispose(): void };
declare var qorvSplashScreenDownloadComplete: () => void;

declare module 'image!*' {
  const image: HTMLImageElement;
  export default image;
}

declare module 'mipmap!*' {
  const levels: MipmapLevel[];
  export default levels;
}

declare module 'sound!*' {
  const sound: { base64: string };
  export default sound;
}

declare module 'audio!*' {
  const formats: { base64: string }[];
  export default formats;
}

declare module 'string!*' {
  const text: string;
  export default text;
}

// The start-up script that reads the framework's query parameters into `qorv.brolt`, the only configuration that a
// page takes at run time.
import type { QuerySchema, QueryValues } from '#brolt/QueryParser';
import mapString from '#brolt/startup/mapString';
import Varnquist from '#brolt/Varnquist';

const FLAG = { type: 'flag' } as const;
const TEXT = { type: 'string', defaultValue: null } as const;

const SCHEMA = {
  // Screens, numbered from 1. The home screen is 0.
  screens: { type: 'array', elementSchema: { type: 'number' }, defaultValue: null },
  initialScreen: { type: 'number', defaultValue: 0 },
  homeScreen: { type: 'boolean', defaultValue: true },

  // Texts. `strings` is a JSON record of key to text; `stringTest` names a mode of `mapString`.
  locale: TEXT,
  strings: TEXT,
  stringTest: TEXT,

  // Drawing and time.
  rootRenderer: TEXT,
  webgl: { type: 'boolean', defaultValue: true },
  colorProfile: { type: 'string', defaultValue: 'default' },
  speed: { type: 'number', defaultValue: 1 },

  // Sound. A simulation has it with "enabled", has it switched off with "muted", and lacks it with any other text.
  sound: { type: 'string', defaultValue: 'enabled' },
  supportsSound: FLAG,
  supportsEnhancedSound: FLAG,
  enhancedSoundInitiallyEnabled: FLAG,
  audioVolume: { type: 'number', defaultValue: 1 },
  forceStubbedAudioContext: FLAG,
  logLoopAnalysisInfo: FLAG,
  gainLoggingEnabled: FLAG,

  // The app or page around the simulation.
  'qorv-app': FLAG,
  'qorv-android-app': FLAG,
  tavenor: FLAG,
  postMessageOnLoad: FLAG,
  postMessageOnReady: FLAG,
  qrCode: FLAG,

  // The analytics account of an embedding site, and the page name reported to it.
  ga: TEXT,
  gaPage: TEXT,

  // Debugging. `memoryLimit` is in megabytes, 0 for none. `vellarLog` takes channels and groups of the scene graph's
  // log, such as "input" or "Stitch,Instance": all are listed in `vellar/util/debugLog.ts`.
  dev: FLAG,
  showVisibleBounds: FLAG,
  showPointers: FLAG,
  showPointerAreas: FLAG,
  showCanvasNodeBounds: FLAG,
  showFittedBlockBounds: FLAG,
  vellarLog: { type: 'array', elementSchema: { type: 'string' }, defaultValue: null },
  vellarStringLog: FLAG,
  profiler: FLAG,
  memoryLimit: { type: 'number', defaultValue: 0 },
  binder: FLAG,

  // Random and recorded input. `fuzzRate` is in events a frame.
  fuzz: FLAG,
  fuzzMouse: FLAG,
  fuzzTouch: FLAG,
  fuzzBoard: FLAG,
  fuzzRate: { type: 'number', defaultValue: 10 },
  fuzzPointers: { type: 'number', defaultValue: 1 },
  randomSeed: { type: 'number', defaultValue: Math.random() },
  recordInputEventLog: TEXT,
  playbackInputEventLog: TEXT,
  playbackMode: FLAG,
} as const satisfies QuerySchema;

export type QueryParameters = QueryValues<typeof SCHEMA>;

export default function readQueryParameters(): void {
  const { brolt } = qorv;
  const parameters = Varnquist.getAll(SCHEMA);
  brolt.queryParameters = parameters;
  brolt.randomSeed = parameters.randomSeed;
  brolt.mapString = mapString;
  brolt.locale = parameters.locale || brolt.locale;
}

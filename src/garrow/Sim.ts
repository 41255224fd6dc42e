// The one application object of a simulation's page. It holds the state: the screens and which of them shows, the
// display, the navigation bar and the popups. What is done with that state stands in `startSim`, `finishInit`,
// `stepFrame` and `layOutSim`.

// So that `rasterized` works on every page.
import '#vellar/nodes/Image';
import Varnquist from '#brolt/Varnquist';
import Fennick from '#fennick/Fennick';
import { NumberIO } from '#fennick/wrapperTypes';
import chooseScreens, { type ScreenQuery } from '#garrow/chooseScreens';
import createDisplay from '#garrow/createDisplay';
import finishInit from '#garrow/finishInit';
import garrow from '#garrow/garrow';
import Heartbeat from '#garrow/Heartbeat';
import HomeScreen from '#garrow/HomeScreen';
import type { KeyboardHelpContent } from '#garrow/KeyboardHelpButton';
import LookAndFeel from '#garrow/LookAndFeel';
import layOutSim from '#garrow/layOutSim';
import MemoryMonitor from '#garrow/MemoryMonitor';
import NavigationBar from '#garrow/NavigationBar';
import packageJSON from '#garrow/packageJSON';
import type Screen from '#garrow/Screen';
import startSim from '#garrow/startSim';
import stepFrame from '#garrow/stepFrame';
import TavenorSupport from '#garrow/thirdPartySupport/TavenorSupport';
import type Bounds2 from '#mox/Bounds2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import ObservableArray from '#pulvo/ObservableArray';
import Property from '#pulvo/Property';
import { EmitterIO } from '#pulvo/wrapperTypes';
import platform from '#qorv-core/platform';
import soundManager from '#tonsk/soundManager';
import closeOnEscape from '#trell/closeOnEscape';
import popupHost, { type Popup, type PopupHost } from '#trell/popupHost';
import KeyboardFuzzer from '#vellar/accessibility/KeyboardFuzzer';
import type Display from '#vellar/display/Display';
import InputFuzzer from '#vellar/input/InputFuzzer';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import ariaHerald from '#vellar-qorv/accessibility/ariaHerald';
import utteranceQueue from '#vellar-qorv/accessibility/utteranceQueue';
import BarrierRectangle from '#vellar-qorv/BarrierRectangle';

export interface SimOptions {
  /** What shows first. By default the page's address decides. */
  showHomeScreen?: boolean;
  screenIndex?: number;
  /** For the About dialog, by role. By default those of `page.json`. */
  credits?: Record<string, string>;
  /** The content of the Options dialog. Without it the menu has no such row. */
  optionsNode?: Node | null;
  /** Shown at the foot of the home screen. */
  homeScreenWarningNode?: Node | null;
  /** Gives the menu its rows for the input log. */
  recordInputEventLog?: boolean;
  playbackInputEventLog?: boolean;
  inputEventLogName?: string | null;
  showSaveAndLoad?: boolean;
  /** Turns the keyboard and the document for screen readers on, where the page's configuration has not. */
  accessibility?: boolean;
  /** The content of the keyboard-help dialog. Without it the bar has no button for one. */
  keyboardHelpNode?: KeyboardHelpContent | null;
  supportsSound?: boolean;
  supportsEnhancedSound?: boolean;
  /** "svg" by default. */
  rootRenderer?: NodeOptions['renderer'];
  allowBackingScaleAntialiasing?: boolean;
}

const DEFAULT_OPTIONS = {
  optionsNode: null,
  homeScreenWarningNode: null,
  recordInputEventLog: false,
  playbackInputEventLog: false,
  inputEventLogName: null,
  showSaveAndLoad: false,
  accessibility: false,
  keyboardHelpNode: null,
  supportsSound: false,
  supportsEnhancedSound: false,
  rootRenderer: 'svg',
  allowBackingScaleAntialiasing: true,
} as const;

// Seconds. The first frame has none before it to be measured from.
const FIRST_DT = 1 / 60;

const generalId = (name: string) => Fennick.generalFennick.createFennick(name);

garrow.elapsedTime = 0;
garrow.playbackModeEnabledProperty = new BooleanProperty(qorv.brolt.queryParameters?.playbackMode ?? false);

class Sim implements PopupHost {
  readonly name: string;
  readonly version = packageJSON.version;
  readonly locale = qorv.brolt.locale || 'en';
  readonly options: Required<SimOptions>;
  readonly credits: Record<string, string>;
  readonly keyboardHelpNode: KeyboardHelpContent | null;
  readonly supportsSound: boolean;
  readonly supportsEnhancedSound: boolean;

  // ---- Screens

  /** Those that the page's address asks for, in its order. */
  readonly screens: readonly Screen[];
  /** Null with a single screen. */
  readonly homeScreen: HomeScreen | null;
  /** Set these two to change the screen: all else follows them. */
  readonly showHomeScreenProperty: BooleanProperty;
  readonly screenIndexProperty: NumberProperty;
  /** Null while the home screen shows. */
  readonly currentScreenProperty = new Property<Screen | null>(null);
  readonly lookAndFeel = new LookAndFeel();

  // ---- The scene

  readonly rootNode: Node;
  readonly display: Display;
  readonly navigationBar: NavigationBar;
  /** The modal popups that show, the topmost last. */
  readonly modalNodeStack = new ObservableArray<Popup>();
  readonly barrierRectangle = new BarrierRectangle(this.modalNodeStack, {
    fill: 'rgba(0,0,0,0.3)',
    pickable: true,
    fennick: generalId('barrierRectangle'),
    qorvioDocumentation:
      'Semi-transparent barrier used to block input events when a dialog is shown, also fades out the background',
  });
  /** The barrier and the popups above it, in the navigation bar's units. */
  readonly topLayer = new Node({ children: [this.barrierRectangle] });

  // ---- Layout

  /** Pixels to a unit of the navigation bar. */
  readonly scaleProperty = new Property(1);
  /** The window in pixels, and its part above the navigation bar. Null until the first layout. */
  readonly boundsProperty = new Property<Bounds2 | null>(null);
  readonly screenBoundsProperty = new Property<Bounds2 | null>(null);
  /** The layout is its first listener, so all others find the three properties above up to date. */
  readonly resizedEmitter = new Emitter<[width: number, height: number]>({
    listener: (width, height) => layOutSim(this, width, height),
    fennick: generalId('resizedEmitter'),
    qorvioType: EmitterIO([
      { name: 'width', type: NumberIO },
      { name: 'height', type: NumberIO },
    ]),
    qorvioPlayback: true,
    qorvioDocumentation: 'Emits when the sim is resized',
  });
  /** The next frame lays out. */
  resizePending = true;

  // ---- Running

  readonly activeProperty = new BooleanProperty(!garrow.playbackModeEnabledProperty.value, {
    fennick: generalId('activeProperty'),
    qorvioFeatured: true,
    qorvioDocumentation:
      'Determines whether the entire simulation is running and processing user input. Setting this property to false ' +
      'pauses the simulation, and prevents user interaction.',
  });
  readonly browserTabVisibleProperty = new BooleanProperty(true, {
    fennick: generalId('browserTabVisibleProperty'),
    qorvioReadOnly: true,
    qorvioDocumentation: 'Indicates whether the browser tab containing the simulation is currently visible',
  });
  /** Emits once, when the splash has gone. */
  readonly endedSimConstructionEmitter = new Emitter();
  readonly frameStartedEmitter = new Emitter();
  readonly frameEndedEmitter = new Emitter();
  readonly stepSimulationEmitter = new Emitter<[dt: number]>({
    listener: (dt) => stepFrame(this, dt),
    fennick: generalId('stepSimulationEmitter'),
    qorvioType: EmitterIO([{ name: 'dt', type: NumberIO }]),
    qorvioHighFrequency: true,
    qorvioPlayback: true,
  });
  frameCounter = 0;
  /** Of the last frame, in milliseconds of `performance.now`. Null during start-up, then -1 until the first frame. */
  lastTime: number | null = null;
  destroyed = false;

  readonly memoryMonitor = new MemoryMonitor();
  readonly inputFuzzer: InputFuzzer;
  readonly keyboardFuzzer: KeyboardFuzzer;

  /** What the next animation frame calls. */
  boundRunAnimationLoop = (now?: number) => this.runAnimationLoop(now);

  readonly updateBackground = (): void => {
    const shown = this.currentScreenProperty.value ?? this.homeScreen!;
    this.lookAndFeel.backgroundColorProperty.value = shown.backgroundColorProperty.value;
  };

  /** Call `start` next. Throws if the page's address asks for screens that cannot be. */
  constructor(name: string, screens: readonly Screen[], options?: SimOptions) {
    const query = qorv.brolt.queryParameters!;
    globalThis.qorvSplashScreenDownloadComplete?.();
    garrow.playbackModeEnabledProperty.lazyLink(() => {
      throw new Error('playbackModeEnabledProperty cannot be changed after Sim construction has begun');
    });

    const { screens: chosen, ...firstShown } = chooseScreens(screens, screenQuery());
    this.name = name;
    this.screens = chosen;
    this.options = {
      ...DEFAULT_OPTIONS,
      ...firstShown,
      credits: qorv.brolt.credits ?? {},
      ...options,
      ...queryOptions(),
    };
    this.credits = this.options.credits;
    this.keyboardHelpNode = this.options.keyboardHelpNode;
    this.showHomeScreenProperty = new BooleanProperty(this.options.showHomeScreen && chosen.length > 1, {
      fennick: chosen.length > 1 ? generalId('showHomeScreenProperty') : Fennick.optional,
      qorvioFeatured: true,
    });
    this.screenIndexProperty = new NumberProperty(this.options.screenIndex, {
      numberType: 'Integer',
      validValues: chosen.map((_, index) => index),
      fennick: generalId('screenIndexProperty'),
      qorvioFeatured: true,
      qorvioDocumentation: 'Indicates which screen is selected (0-indexed)',
    });

    qorv.brolt.accessibility ||= this.options.accessibility;
    if (qorv.brolt.accessibility) {
      ariaHerald.initialize();
      utteranceQueue.initialize();
    }

    this.supportsSound = this.options.supportsSound && ['enabled', 'muted'].includes(query.sound!) && !platform.ie;
    this.supportsEnhancedSound = this.supportsSound && this.options.supportsEnhancedSound;
    if (this.supportsSound) {
      soundManager.initialize(this.browserTabVisibleProperty, this.activeProperty);
    }

    this.rootNode = new Node({ renderer: this.options.rootRenderer });
    this.display = createDisplay(this);
    this.inputFuzzer = new InputFuzzer(this.display, query.randomSeed * Math.PI);
    this.keyboardFuzzer = new KeyboardFuzzer(this.display, query.randomSeed * Math.PI);
    Object.assign(garrow, { sim: this, rootNode: this.rootNode, display: this.display });
    popupHost.current = this;

    const { rootFennick } = Fennick;
    const warningNode = this.options.homeScreenWarningNode;
    this.homeScreen =
      chosen.length > 1 ? new HomeScreen(this, rootFennick.createFennick('homeScreen'), { warningNode }) : null;
    this.homeScreen?.initializeModelAndView();
    const barFennick = rootFennick.createFennick('navigationBar');
    this.navigationBar = new NavigationBar(this, chosen, this.showHomeScreenProperty, barFennick);

    this.followSelection();
    this.followPage();
    Heartbeat.start(this);
    if (query.tavenor) {
      new TavenorSupport(this).start();
    }
  }

  /** Returns at once. The screens are made in the timeouts that follow, and then the frames begin. */
  start(): void {
    startSim(this);
  }

  /** For `start`, which calls it when the screens are made. */
  finishInit(): void {
    finishInit(this);
  }

  /** Ends the frames, and takes the display off the page. */
  destroy(): void {
    this.destroyed = true;
    this.display.domElement.remove();
  }

  /** Null while the home screen shows. */
  getSelectedScreen(): Screen | null {
    return this.showHomeScreenProperty.value ? null : this.screens[this.screenIndexProperty.value];
  }

  showPopup(popup: Popup, isModal: boolean): void {
    if (isModal) {
      this.modalNodeStack.push(popup);
    }
    this.topLayer.addChild(popup);
  }

  /** Takes the same flag as `showPopup` did. */
  hidePopup(popup: Popup, isModal: boolean): void {
    if (isModal) {
      this.modalNodeStack.remove(popup);
    }
    this.topLayer.removeChild(popup);
  }

  /** Hides all but the popups from the keyboard and from screen readers, or shows it again. */
  setAccessibleViewsVisible(visible: boolean): void {
    for (const node of [...this.screens.map(({ view }) => view), this.navigationBar, this.homeScreen?.view]) {
      node?.setAccessibleVisible(visible);
    }
  }

  resizeToWindow(): void {
    this.resizePending = false;
    this.resize(window.innerWidth, window.innerHeight);
  }

  /** In pixels. A hidden frame has the size 0, at which nothing can be laid out, so that is ignored. */
  resize(width: number, height: number): void {
    if (width > 0 && height > 0) {
      this.resizedEmitter.emit(width, height);
    }
  }

  runAnimationLoop(now?: number): void {
    // First, so that a frame that throws is not the last.
    if (!this.destroyed) {
      requestAnimationFrame(this.boundRunAnimationLoop);
    }
    if (this.activeProperty.value) {
      this.stepOneFrame(now);
    }
  }

  /**
   * Steps by the time since the last frame; not at all during start-up, or if that time is negative. The loop passes
   * the animation frame's time stamp, which is evenly spaced however late the script runs.
   */
  stepOneFrame(now = performance.now()): void {
    if (this.lastTime === null) {
      return;
    }
    const dt = this.lastTime === -1 ? FIRST_DT : (now - this.lastTime) / 1000;
    this.lastTime = now;
    if (dt >= 0) {
      this.stepSimulation(dt);
    }
  }

  /** `dt` is in seconds, before the speed and the screen's limit are applied. */
  stepSimulation(dt: number): void {
    this.stepSimulationEmitter.emit(dt);
  }

  private followSelection(): void {
    Property.multilink<[boolean, number]>([this.showHomeScreenProperty, this.screenIndexProperty], () => {
      this.currentScreenProperty.value = this.getSelectedScreen() ?? (this.homeScreen ? null : this.screens[0]);
      this.updateBackground();
    });
    // A set, since screens may share their background.
    for (const background of new Set(this.screens.map((screen) => screen.backgroundColorProperty))) {
      background.lazyLink(this.updateBackground);
    }
    // During start-up the screen that is left may have no view yet.
    this.currentScreenProperty.lazyLink((_, left) => (left ?? this.homeScreen)?.view?.interruptSubtreeInput());
  }

  private followPage(): void {
    if (Varnquist.containsKey('locale')) {
      document.title = this.name;
    }
    closeOnEscape(this, this.topLayer);
    document.addEventListener('visibilitychange', () => {
      this.browserTabVisibleProperty.value = document.visibilityState === 'visible';
    });
    // A page that comes back from the browser's cache may have lost its canvases and its sound.
    window.addEventListener('pageshow', ({ persisted }) => persisted && location.reload());
  }
}

function screenQuery(): ScreenQuery {
  const named = (['screens', 'initialScreen', 'homeScreen'] as const).filter((key) => Varnquist.containsKey(key));
  return Object.fromEntries(named.map((key) => [key, qorv.brolt.queryParameters![key]]));
}

/** What the page's address sets, whatever the simulation says. */
function queryOptions(): SimOptions {
  const query = qorv.brolt.queryParameters!;
  return {
    ...(query.rootRenderer && { rootRenderer: query.rootRenderer as SimOptions['rootRenderer'] }),
    ...(query.supportsSound && { supportsSound: true }),
    ...(query.supportsEnhancedSound && { supportsEnhancedSound: true }),
    ...(query.recordInputEventLog && { recordInputEventLog: true, inputEventLogName: query.recordInputEventLog }),
    ...(query.playbackInputEventLog && { playbackInputEventLog: true, inputEventLogName: query.playbackInputEventLog }),
  };
}

garrow.register('Sim', Sim);
export default Sim;

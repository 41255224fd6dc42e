// Shows a scene in an element of the page: `new Display(rootNode)`, append `domElement`, and call `updateDisplay`
// once a frame. Between two calls, changes of nodes are only noted; the update then does work in proportion to them.
import Bounds2 from '#mox/Bounds2';
import Dimension2 from '#mox/Dimension2';
import Events from '#pulvo/Events';
import arrayRemove from '#qorv-core/arrayRemove';
import platform from '#qorv-core/platform';
import type AccessibleInstance from '#vellar/accessibility/AccessibleInstance';
import type Focus from '#vellar/accessibility/Focus';
import KeyboardFuzzer from '#vellar/accessibility/KeyboardFuzzer';
import ParallelDocument from '#vellar/accessibility/ParallelDocument';
import VirtualCursor from '#vellar/accessibility/VirtualCursor';
import BackboneDrawable from '#vellar/display/BackboneDrawable';
import type Drawable from '#vellar/display/Drawable';
import * as report from '#vellar/display/debugReport';
import type { CaptureCallback, SnapshotCallback } from '#vellar/display/displayPictures';
import * as pictures from '#vellar/display/displayPictures';
import Instance from '#vellar/display/Instance';
import type RelativeTransform from '#vellar/display/RelativeTransform';
import syncTree from '#vellar/display/syncTree';
import WebGLBlock from '#vellar/display/WebGLBlock';
import WorkQueue from '#vellar/display/WorkQueue';
import Input, { type InputOptions } from '#vellar/input/Input';
import type { InputListener } from '#vellar/input/InputListener';
import MouseFuzzer from '#vellar/input/MouseFuzzer';
import pageInput from '#vellar/input/pageInput';
import type Node from '#vellar/nodes/Node';
import CanvasNodeBoundsOverlay from '#vellar/overlays/CanvasNodeBoundsOverlay';
import DebugOverlay from '#vellar/overlays/DebugOverlay';
import FittedBlockBoundsOverlay from '#vellar/overlays/FittedBlockBoundsOverlay';
import FocusOverlay from '#vellar/overlays/FocusOverlay';
import PointerAreaOverlay from '#vellar/overlays/PointerAreaOverlay';
import PointerOverlay from '#vellar/overlays/PointerOverlay';
import Features from '#vellar/util/Features';
import { serialize } from '#vellar/util/serialize';
import { storeSnapshot } from '#vellar/util/snapshots';
import Trail from '#vellar/util/Trail';
import Util from '#vellar/util/Util';
import vellar from '#vellar/vellar';

declare global {
  /** Set it from the console to freeze every display. */
  var vellarDebugPause: unknown;
}

export type BackgroundColor = null | string | { toCSS(): string };

export interface DisplayOptions {
  /** In CSS pixels. By default the container's size, else 640 by 480. */
  width?: number;
  height?: number;
  /** An element of the page to draw in, instead of a new one. */
  container?: HTMLElement;
  /** Keeps the browser from selecting, dragging, zooming and highlighting inside the element. */
  allowCSSHacks?: boolean;
  allowSceneOverflow?: boolean;
  defaultCursor?: string;
  backgroundColor?: BackgroundColor;

  allowWebGL?: boolean;
  preserveDrawingBuffer?: boolean;
  /** A WebGL block that lost its context makes a new canvas instead of waiting for the browser. */
  aggressiveContextRecreation?: boolean;
  /** A WebGL block without multisampling draws at twice the size. */
  allowBackingScaleAntialiasing?: boolean;

  // For input and the accessible document.
  accessibility?: boolean;
  isApplication?: boolean;
  /** A trial screen reader inside the page, which takes over the arrow keys and Tab. */
  virtualCursor?: boolean;
  interactive?: boolean;
  listenToOnlyElement?: boolean;
  batchDOMEvents?: boolean;
  assumeFullWindow?: boolean;
  passiveEvents?: boolean | null;
}

export interface DisplayEvents {
  displaySize: [size: Dimension2];
  /** Some instance gained or lost the `preventFit` hint. */
  fittability: [];
}

/** Something that lies above the whole scene and is refreshed with it. */
export interface Overlay {
  readonly domElement: HTMLElement | SVGElement;
  update(): void;
  dispose?(): void;
}

const DEFAULT_OPTIONS = {
  allowCSSHacks: true,
  allowSceneOverflow: false,
  defaultCursor: 'default',
  backgroundColor: null,
  allowWebGL: true,
  preserveDrawingBuffer: false,
  aggressiveContextRecreation: true,
  allowBackingScaleAntialiasing: true,
  accessibility: true,
  isApplication: false,
  virtualCursor: false,
  interactive: true,
  listenToOnlyElement: false,
  batchDOMEvents: false,
  assumeFullWindow: false,
};

const CSS_HACKS = [
  ['userDrag', 'none'],
  ['userSelect', 'none'],
  ['touchAction', 'none'],
  ['touchCallout', 'none'],
  ['tapHighlightColor', 'rgba(0,0,0,0)'],
] as const;

class Display extends Events<DisplayEvents> {
  /** Cursor names of our own, each with the CSS cursors to try, the best first. */
  static readonly customCursors: Readonly<Record<string, readonly string[]>> = {
    'vellar-grab-pointer': ['grab', '-moz-grab', '-webkit-grab', 'pointer'],
    'vellar-grabbing-pointer': ['grabbing', '-moz-grabbing', '-webkit-grabbing', 'pointer'],
  };

  static readonly userGestureEmitter = pageInput.userGestureEmitter;
  static readonly keyStateTracker = pageInput.keyStateTracker;
  static readonly focusProperty = pageInput.focusProperty;

  /** The keyboard focus, of which a page has one. Null blurs the node that had it. */
  static set focus(focus: Focus | null) {
    pageInput.focus = focus;
  }

  static get focus(): Focus | null {
    return pageInput.focus;
  }

  static getFocusedNode(): Node | null {
    return pageInput.focusedNode;
  }

  static get focusedNode(): Node | null {
    return pageInput.focusedNode;
  }

  readonly options: Required<Omit<DisplayOptions, 'container'>> & DisplayOptions;
  readonly rootNode: Node;
  readonly domElement: HTMLElement;
  readonly vellar = vellar;

  readonly _accessible: boolean;
  readonly _allowWebGL: boolean;

  /** Made by the first update. */
  _baseInstance: Instance | null = null;

  /** Counts the updates. */
  _frameId = 0;

  /** The cursor that the element was last given. */
  _lastCursor: string | null = null;

  /** From `initializeEvents` to `detachEvents`. */
  _input: Input | null = null;

  /** A change replaces the list, so it can be walked while listeners come and go. */
  _inputListeners: readonly InputListener[] = [];

  readonly _overlays: Overlay[] = [];

  // Both are null without accessibility.
  readonly _focusOverlay: FocusOverlay | null = null;
  readonly _parallelDocument: ParallelDocument | null = null;

  /** The focusable node that was last pressed. The next Tab goes to it, or else to `activeNode`. */
  pointerFocus: Node | null = null;

  /** The node that had the focus when the display stopped being interactive. */
  activeNode: Node | null = null;

  private _size: Dimension2;
  private _backgroundColor: BackgroundColor;
  private _interactive: boolean;
  private readonly virtualCursor: VirtualCursor | null;

  // What the element was last given.
  private shownSize: Dimension2 | null = null;
  private shownBackground: string | null = null;

  private readonly blockChanges = new WorkQueue<Drawable>((drawable) => drawable.updateBlock());
  private readonly dirtyTransforms = new WorkQueue<RelativeTransform>((transform) => transform.update());
  private readonly drawablesToDispose = new WorkQueue<Drawable>((drawable) => drawable.dispose());
  private readonly instancesToDispose = new WorkQueue<Instance>((instance) => instance.dispose());
  private readonly linkChanges = new WorkQueue<Drawable>((drawable) => drawable.updateLinks());
  private readonly announcements = new WorkQueue<() => void>((announce) => announce());

  private readonly mouseFuzzer = new MouseFuzzer(this);

  private isUpdating = false;
  private animationFrame = 0;
  private readonly resizeListener = () => this.setWidthHeight(window.innerWidth, window.innerHeight);

  constructor(rootNode: Node, options: DisplayOptions = {}) {
    super();
    const { container } = options;
    this.options = {
      ...DEFAULT_OPTIONS,
      width: container?.clientWidth || 640,
      height: container?.clientHeight || 480,
      passiveEvents: platform.safari || platform.firefox ? false : null,
      ...options,
    };
    this.rootNode = rootNode;
    this.domElement = container
      ? BackboneDrawable.repurposeBackboneContainer(container)
      : BackboneDrawable.createDivBackbone();
    this._accessible = this.options.accessibility;
    this._allowWebGL = this.options.allowWebGL;
    this._size = new Dimension2(this.options.width, this.options.height);
    this._backgroundColor = this.options.backgroundColor ?? null;
    this._interactive = this.options.interactive;
    this.virtualCursor = this._accessible && this.options.virtualCursor ? new VirtualCursor() : null;

    rootNode.addRootedDisplay(this);
    this.applyCSSHacks();
    if (this._accessible) {
      this._focusOverlay = new FocusOverlay(this);
      this.addOverlay(this._focusOverlay);
      this._parallelDocument = new ParallelDocument(this);
    }
  }

  /** Brings the page up to date with the scene. `dt` is the time since the last frame, in seconds. */
  updateDisplay(dt = 0): void {
    if (globalThis.vellarDebugPause) {
      return;
    }
    this.ensureNotPainting();
    this.isUpdating = true;
    try {
      // First, so that what input and bounds listeners change is drawn in this frame.
      this._input?.validatePointers();
      if (this._accessible) {
        Display.keyStateTracker.step(dt);
      }
      this.rootNode.validateWatchedBounds();
      this.updateScene();
      this.updateCursor();
      this.updateBackgroundColor();
      this.updateSize();
      this.updateOverlays();
    } finally {
      this.isUpdating = false;
    }
  }

  /** Updates now and then in every animation frame, each time after `step`. */
  updateOnRequestAnimationFrame(step?: (dt: number) => void): void {
    this.cancelUpdateOnRequestAnimationFrame();
    let lastTime: number | null = null;
    const runFrame = () => {
      this.animationFrame = window.requestAnimationFrame(runFrame);
      const time = Date.now();
      const dt = (time - (lastTime ?? time)) / 1000;
      lastTime = time;
      step?.(dt);
      // The step may have disposed the display.
      if (this.rootNode._rootedDisplays.includes(this)) {
        this.updateDisplay(dt);
      }
    };
    runFrame();
  }

  cancelUpdateOnRequestAnimationFrame(): void {
    window.cancelAnimationFrame(this.animationFrame);
  }

  /** Takes the window's size, now and whenever it changes. */
  resizeOnWindowResize(): void {
    window.addEventListener('resize', this.resizeListener);
    this.resizeListener();
  }

  getRootNode(): Node {
    return this.rootNode;
  }

  getDOMElement(): HTMLElement {
    return this.domElement;
  }

  /** The root layer, from the first update on. */
  get _rootBackbone(): BackboneDrawable | null {
    return this._baseInstance?.groupDrawable ?? null;
  }

  /** The display keeps this very object, so nobody changes it afterwards. */
  setSize(size: Dimension2): this {
    if (!size.equals(this._size)) {
      this._size = size;
      this.trigger('displaySize', size);
    }
    return this;
  }

  getSize(): Dimension2 {
    return this._size;
  }

  set size(size: Dimension2) {
    this.setSize(size);
  }

  get size(): Dimension2 {
    return this._size;
  }

  setWidthHeight(width: number, height: number): this {
    return this.setSize(new Dimension2(width, height));
  }

  setWidth(width: number): this {
    return this.setWidthHeight(width, this.height);
  }

  getWidth(): number {
    return this._size.width;
  }

  set width(width: number) {
    this.setWidth(width);
  }

  get width(): number {
    return this._size.width;
  }

  setHeight(height: number): this {
    return this.setWidthHeight(this.width, height);
  }

  getHeight(): number {
    return this._size.height;
  }

  set height(height: number) {
    this.setHeight(height);
  }

  get height(): number {
    return this._size.height;
  }

  getBounds(): Bounds2 {
    return new Bounds2(0, 0, this.width, this.height);
  }

  get bounds(): Bounds2 {
    return this.getBounds();
  }

  setBackgroundColor(color: BackgroundColor): this {
    this._backgroundColor = color;
    return this;
  }

  getBackgroundColor(): BackgroundColor {
    return this._backgroundColor;
  }

  set backgroundColor(color: BackgroundColor) {
    this.setBackgroundColor(color);
  }

  get backgroundColor(): BackgroundColor {
    return this._backgroundColor;
  }

  /** False ends every press and drag, and the display ignores page events from then on. */
  set interactive(interactive: boolean) {
    this._interactive = interactive;
    if (!interactive && this._input) {
      this._input.abandonPointers();
      this.rootNode.interruptSubtreeInput();
    }
    this._parallelDocument?.setInteractive(interactive);
  }

  get interactive(): boolean {
    return this._interactive;
  }

  /** Connects the display to the page's pointers. A second call starts afresh. */
  initializeEvents(options?: InputOptions): void {
    this.detachEvents();
    const { listenToOnlyElement, batchDOMEvents, assumeFullWindow, passiveEvents } = this.options;
    this._input = new Input(this, !listenToOnlyElement, batchDOMEvents, assumeFullWindow, passiveEvents, options);
    this._input.connectListeners();
  }

  /** Presses in progress are interrupted, since their release would never arrive. */
  detachEvents(): void {
    const input = this._input;
    this._input = null;
    input?.disconnectListeners();
    input?.abandonPointers();
  }

  /** The root of the parallel document. This and the next four need the option `accessibility`. */
  getAccessibleDOMElement(): HTMLElement {
    return this._parallelDocument!.element;
  }

  get accessibleDOMElement(): HTMLElement {
    return this.getAccessibleDOMElement();
  }

  get _rootAccessibleInstance(): AccessibleInstance | null {
    return this._parallelDocument?.rootInstance ?? null;
  }

  markUnsortedAccessibleInstance(instance: AccessibleInstance): void {
    this._parallelDocument!.markUnsorted(instance);
  }

  sortAccessibleInstances(): void {
    this._parallelDocument!.sort();
  }

  /** Shows a CSS cursor or one of `customCursors`. */
  setSceneCursor(cursor: string): void {
    if (cursor === this._lastCursor) {
      return;
    }
    this._lastCursor = cursor;
    const choices = Object.hasOwn(Display.customCursors, cursor) ? Display.customCursors[cursor] : [cursor];
    // A browser ignores what it does not know, so the best one that it knows is left.
    for (const choice of [...choices].reverse()) {
      this.domElement.style.cursor = choice;
    }
  }

  /** For events anywhere in the display, after the listeners of the nodes. */
  addInputListener(listener: InputListener): this {
    if (!this.hasInputListener(listener)) {
      this._inputListeners = [...this._inputListeners, listener];
    }
    return this;
  }

  removeInputListener(listener: InputListener): this {
    this._inputListeners = this._inputListeners.filter((other) => other !== listener);
    return this;
  }

  hasInputListener(listener: InputListener): boolean {
    return this._inputListeners.includes(listener);
  }

  getInputListeners(): InputListener[] {
    return [...this._inputListeners];
  }

  get inputListeners(): InputListener[] {
    return this.getInputListeners();
  }

  /** Overlays are stacked in the order of their addition. */
  addOverlay(overlay: Overlay): void {
    this._overlays.push(overlay);
    this.domElement.append(overlay.domElement);
    overlay.domElement.setAttribute('aria-hidden', 'true');
  }

  removeOverlay(overlay: Overlay): void {
    this.domElement.removeChild(overlay.domElement);
    arrayRemove(this._overlays, overlay);
  }

  /** The renderers that draw anything; layers themselves do not count as DOM. */
  getUsedRenderersBitmask(): number {
    return (this._rootBackbone?.getAllBlocks() ?? [])
      .filter((block) => !(block.firstDrawable instanceof BackboneDrawable))
      .reduce((bits, block) => bits | block.renderer, 0);
  }

  /** For debugging: every WebGL block loses its context for a second. */
  loseWebGLContexts(): void {
    for (const block of this._rootBackbone?.getAllBlocks() ?? []) {
      if (block instanceof WebGLBlock && block.gl) {
        Util.loseContext(block.gl);
      }
    }
  }

  ensureNotPainting(): void {
    if (this.isUpdating) {
      throw new Error('The display is being updated: change the node, the next frame draws it');
    }
  }

  /** Takes the scene and the overlays off the page, and lets go of nodes and window. The element stays, empty. */
  override dispose(): void {
    this.ensureNotPainting();
    this.cancelUpdateOnRequestAnimationFrame();
    this._parallelDocument?.dispose();
    this.detachEvents();
    window.removeEventListener('resize', this.resizeListener);
    this.virtualCursor?.dispose();
    for (const overlay of [...this._overlays]) {
      this.removeOverlay(overlay);
      overlay.dispose?.();
    }
    this._baseInstance?.dispose();
    this._baseInstance = null;
    this.linkChanges.drain();
    this.dirtyTransforms.clear();
    this.rootNode.removeRootedDisplay(this);
    super.dispose();
    this.announcements.drain();
  }

  // Aids for a developer at the page's console.

  /** The blocks, instances and drawables, as an HTML fragment. */
  getDebugHTML(): string {
    return report.getDebugHTML(this);
  }

  /** The accessible instances and the parallel document, as an HTML fragment. Needs the option `accessibility`. */
  getAccessibleDebugHTML(): string {
    return report.getAccessibleDebugHTML(this._rootAccessibleInstance!);
  }

  popupDebug(): void {
    report.popupDebug(this);
  }

  /** Needs `initializeEvents` first. */
  setPointerDisplayVisible(visible: boolean): void {
    DebugOverlay.setShown(this, PointerOverlay, visible);
  }

  setPointerAreaDisplayVisible(visible: boolean): void {
    DebugOverlay.setShown(this, PointerAreaOverlay, visible);
  }

  setCanvasNodeBoundsVisible(visible: boolean): void {
    DebugOverlay.setShown(this, CanvasNodeBoundsOverlay, visible);
  }

  setFittedBlockBoundsVisible(visible: boolean): void {
    DebugOverlay.setShown(this, FittedBlockBoundsOverlay, visible);
  }

  /** Leaves a snapshot of the display and its scene in the page's local storage, for outside tools. */
  inspect(): void {
    storeSnapshot(serialize(this));
  }

  /** Sends this many random mouse events on average. */
  fuzzMouseEvents(averageCount: number): void {
    this.mouseFuzzer.fuzzEvents(averageCount);
  }

  /** Focuses a random element of the page, clicks it and presses a random key. */
  fuzzBoardEvents(): void {
    KeyboardFuzzer.fuzzOnce();
  }

  /** Paints the scene anew, without what only SVG or the DOM can show. Calls back before it returns. */
  canvasSnapshot(callback: SnapshotCallback): void {
    pictures.canvasSnapshot(this, callback);
  }

  canvasDataURL(callback: (url: string) => void): void {
    this.canvasSnapshot((canvas) => callback(canvas.toDataURL()));
  }

  /** Captures what the page shows at this moment, and calls back later. */
  foreignObjectRasterization(callback: CaptureCallback): void {
    pictures.foreignObjectRasterization(this, callback);
  }

  popupRasterization(): void {
    pictures.popupRasterization(this);
  }

  /** Draws an element at this size, and calls back later. Style sheets and linked pictures do not come along. */
  static elementToSVGDataURL(element: Element, width: number, height: number, callback: CaptureCallback): void {
    pictures.elementToSVGDataURL(element, width, height, callback);
  }

  // How instances and drawables hand work to the update.

  markDrawableChangedBlock(drawable: Drawable): void {
    this.blockChanges.add(drawable);
  }

  markTransformDirty(transform: RelativeTransform): void {
    this.dirtyTransforms.add(transform);
  }

  markDrawableForDisposal(drawable: Drawable): void {
    this.drawablesToDispose.add(drawable);
  }

  markInstanceRootForDisposal(instance: Instance): void {
    this.instancesToDispose.add(instance);
  }

  markDrawableForLinksUpdate(drawable: Drawable): void {
    this.linkChanges.add(drawable);
  }

  /**
   * For calls to other people's listeners, which may change the scene, update another display or throw. They are made
   * in this order once instances and blocks are in step, so that none of them meets or leaves these half changed.
   */
  announceLater(announce: () => void): void {
    this.announcements.add(announce);
  }

  private updateScene(): void {
    this._baseInstance ??= Instance.createFromPool(this, new Trail(this.rootNode), null);
    const base = this._baseInstance;

    syncTree(base);
    this.blockChanges.drain();

    // Drawables before instances: a block that goes still refers to instances. Both cut links.
    this.drawablesToDispose.drain();
    this.instancesToDispose.drain();
    this.linkChanges.drain();

    // Every drawable is in its block now, so the dirt of these passes reaches the root layer.
    base.updateVisibility(true, true, false);
    this.announcements.drain();
    this.dirtyTransforms.drain();
    this._frameId++;

    base.groupDrawable?.update();
  }

  private updateCursor(): void {
    this.setSceneCursor(this._input?.getCursor() ?? this.options.defaultCursor);
  }

  private updateBackgroundColor(): void {
    const color = this._backgroundColor ?? '';
    const css = typeof color === 'string' ? color : color.toCSS();
    if (css !== this.shownBackground) {
      this.shownBackground = css;
      this.domElement.style.backgroundColor = css;
    }
  }

  private updateSize(): void {
    if (this._size === this.shownSize) {
      return;
    }
    this.shownSize = this._size;
    const { style } = this.domElement;
    style.width = `${this.width}px`;
    style.height = `${this.height}px`;
    if (!this.options.allowSceneOverflow) {
      style.clip = `rect(0px,${this.width}px,${this.height}px,0px)`;
    }
  }

  private updateOverlays(): void {
    let zIndex = this._rootBackbone?.lastZIndex ?? 0;
    for (const overlay of this._overlays) {
      const { style } = overlay.domElement;
      if (Number.parseInt(style.zIndex, 10) !== zIndex) {
        style.zIndex = String(zIndex);
      }
      zIndex++;
      overlay.update();
    }
  }

  private applyCSSHacks(): void {
    const element = this.domElement;
    if (!this.options.allowSceneOverflow) {
      element.style.overflow = 'hidden';
    }
    // Where the system sets a page's colors, it would take the display's ground alone, and leave what is drawn on it.
    element.style.setProperty('forced-color-adjust', 'none');
    document.onselectstart = () => false;
    Features.setStyle(element, 'msTouchAction', 'none');
    Features.setStyle(element, Features.fontSmoothing, 'antialiased');
    for (const [name, value] of this.options.allowCSSHacks ? CSS_HACKS : []) {
      Features.setStyle(element, Features[name], value);
    }
  }
}

vellar.register('Display', Display);
export default Display;

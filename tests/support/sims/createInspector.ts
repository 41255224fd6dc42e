// The half of the tour and of the soak that runs inside the page. Like the probe, it imports only types of what the
// page holds.
import type Bounds2 from '#mox/Bounds2';
import readPixels from '#tests/support/readPixels';
import type { Point, Probe } from '#tests/support/sims/createProbe';
import type soundManager from '#tonsk/soundManager';
import type AccessibleSlider from '#trell/accessibility/AccessibleSlider';
import type Node from '#vellar/nodes/Node';

const BROKEN_TEXTS = [
  /NaN|Infinity|\bundefined\b|\bnull\b|\[object /,
  // Placeholders.
  /\{\{|\{\d+\}/,
  // A negative zero.
  /(^|[^\w)])[-−]0(\.0+)?(?![\d.]\d|\d)/,
  // A number that nobody has rounded or written with a power of ten.
  /\d\.\d{13}|\de[-+]\d/,
];

export interface FuzzOptions {
  frames?: number;
  /** Of the pointers, on average. */
  eventsAFrame?: number;
  /** Lets the input change the screen, and open the menu and the dialogs. */
  withBar?: boolean;
}

const POINTERS = 3;

// Of 255. Smaller: a thing that was turned and turned back has other edges. Larger: a pale thing can be out of place.
const SHADE_TOLERANCE = 32;

// Pixels by which a panel may stick out of the screen: its outline does, where it stands at the very edge.
const PANEL_TOLERANCE = 1;

// Some frames are late, and long enough for a held button to repeat.
const FRAME_SECONDS = [1 / 60, 1 / 60, 1 / 30, 0.25];

class Inspector {
  private readonly probe: Probe;
  private readonly brokenTexts = new Set<string>();
  private readonly measuringContext = document.createElement('canvas').getContext('2d')!;
  /** Characters with their fonts. */
  private readonly typeset = new Set<string>();
  /** The nodes that listen to input, found once a frame. */
  private targets: Node[] = [];
  private events = 0;

  constructor(probe: Probe) {
    this.probe = probe;
    this.aimPointers();
    this.countEvents();

    // What a canvas node writes is in no node.
    const { fillText } = CanvasRenderingContext2D.prototype;
    const check = (text: string, font: string) => this.checkDrawn(`${text}`, font);
    CanvasRenderingContext2D.prototype.fillText = function (...call) {
      check(call[0], this.font);
      fillText.apply(this, call);
    };
  }

  /** Notes the broken ones among those on the screen and in the parallel document. */
  readTexts(): void {
    const { rootNode, display } = this.probe.sim;
    for (const node of shownBelow(rootNode)) {
      const { renderedText, font } = node as { renderedText?: string; font?: string };
      if (renderedText) {
        this.checkDrawn(renderedText, font!);
      }
    }
    this.readElement(display.accessibleDOMElement);
    this.readElement(document.getElementById('aria-live-elements')!);
  }

  /** Those that have shown since the last call. */
  takeBrokenTexts(): string[] {
    this.readTexts();
    const texts = [...this.brokenTexts];
    this.brokenTexts.clear();
    return texts;
  }

  /** Says what is wrong if the slider is not at that end. Then a few frames pass, to show what follows from it. */
  checkEnd(element: Element, end: 'min' | 'max'): string | null {
    const { _valueProperty, _enabledRangeProperty, _enabledProperty } = this.probe.nodeOf(element) as AccessibleSlider;
    const [value, range] = [_valueProperty.value, _enabledRangeProperty.value];
    const isThere = !_enabledProperty.value || Math.abs(value - range[end]) <= 1e-9 * range.getLength();
    this.probe.pass(0.05);
    this.readTexts();
    return isThere ? null : `stops at ${value}, not at ${range[end]}`;
  }

  /** Says which panels and other groups of controls reach beyond the screen that shows. */
  findPanelsOffScreen(): string[] {
    const { sim, screen } = this.probe;
    const room = (screen === sim.homeScreen ? sim.boundsProperty : sim.screenBoundsProperty).value!;
    const controls = (screen.view as { controlArea?: Node }).controlArea?.children ?? [];
    return shownBelow(screen.view)
      .filter((node) => controls.includes(node) || isPanel(node))
      .map((node) => ({ node, bounds: this.boundsInWindow(node, shownBounds(node))! }))
      .filter(({ bounds }) => !bounds.isEmpty() && !room.dilated(PANEL_TOLERANCE).containsBounds(bounds))
      .map(({ node, bounds }) => `${node.constructor.name} at ${bounds.roundedOut()}`);
  }

  /**
   * Presses Reset All. What the whole page shares, and a screen's reset leaves alone, is put back as well: the lots that
   * the page draws are those of the last reset with that seed, and its sound is on.
   */
  reset(button: string, seed: number): void {
    qorv.garrow.random.setSeed(seed);
    const sound: typeof soundManager | undefined = Reflect.get(qorv.tonsk, 'soundManager');
    sound?.enabledProperty.reset();
    const element = document.querySelector<HTMLElement>(button)!;
    element.focus();
    element.click();
  }

  /** The first place in the layout where two pictures of the window differ. */
  async findDifference(...pictures: [string, string]): Promise<Point | null> {
    const [{ data, width }, other] = await Promise.all(pictures.map(readPixels));
    const pixel = data.findIndex((value, index) => Math.abs(value - other.data[index]) > SHADE_TOLERANCE) >> 2;
    if (pixel < 0) {
      return null;
    }
    const { screen, sim } = this.probe;
    const place = sim.display.bounds.center.setXY(pixel % width, Math.floor(pixel / width));
    const { x, y } = screen.view.globalToLocalPoint(place.multiplyScalar(sim.display.width / width));
    return [Math.round(x), Math.round(y)];
  }

  /** Random pointers and keys; gives the number of their events. Afterwards nothing is held, and no dialog open. */
  fuzz({ frames = 100, eventsAFrame = 6, withBar = false }: FuzzOptions = {}): number {
    const { sim } = this.probe;
    const { inputFuzzer: pointers, keyboardFuzzer: keys, navigationBar } = sim;
    this.events = 0;
    for (let frame = 0; frame < frames; frame++) {
      if (!withBar) {
        // In every frame, since a dialog that closes shows the bar again.
        navigationBar.mutate({ pickable: false, accessibleVisible: false });
      }
      const root = withBar ? sim.rootNode : this.probe.screen.view;
      this.targets = shownBelow(root).filter((node) => node.inputListeners.length > 0);
      pointers.fuzzEvents(eventsAFrame, true, true, POINTERS);
      // The fuzzer itself seldom moves the focus, and a short run would miss most controls.
      const focusable = [...document.querySelectorAll<HTMLElement>('[data-focusable=true]')];
      if (frame % 2 === 0) {
        keys.clearListeners();
        keys.random.sample(focusable.filter((element) => !element.closest('[hidden]')))?.focus();
      }
      keys.fuzzBoardEvents();
      sim.stepSimulation(pointers.random.sample(FRAME_SECONDS)!);
      this.readTexts();
    }
    this.letGo();
    navigationBar.mutate({ pickable: null, accessibleVisible: true });
    return this.events;
  }

  /** Most of a screen is blank, so they go for whatever listens; half of the time they stay there, which makes clicks. */
  private aimPointers(): void {
    const { inputFuzzer: pointers, display } = this.probe.sim;
    const { random } = pointers;
    let area: Bounds2 | undefined;
    pointers.getRandomPosition = () => {
      if (!area || random.nextBoolean()) {
        const target = random.sample(this.targets);
        const bounds = target && this.boundsInWindow(target, target.localBounds);
        const isAnywhere = !bounds?.intersectsBounds(display.bounds) || random.nextInt(4) === 0;
        area = isAnywhere ? display.bounds : display.bounds.intersection(bounds!);
      }
      return area.leftTop.plusXY(random.nextDouble() * area.width, random.nextDouble() * area.height);
    };
  }

  private countEvents(): void {
    const count = <K extends string>(fuzzer: Record<K, (...call: never[]) => void>, ...methods: K[]) => {
      for (const method of methods) {
        const send = fuzzer[method].bind(fuzzer);
        fuzzer[method] = (...call) => {
          this.events++;
          send(...call);
        };
      }
    };
    const { inputFuzzer: pointers, keyboardFuzzer: keys } = this.probe.sim;
    count(pointers, 'mouseToggle', 'mouseMove', 'touchStart', 'touchMove', 'touchEnd', 'touchCancel');
    count(keys, 'triggerDOMEvent', 'triggerClickEvent');
  }

  /** Undefined for a node that has left the scene. */
  private boundsInWindow(node: Node, localBounds: Bounds2): Bounds2 | undefined {
    return node.getTrailsTo(this.probe.sim.rootNode)[0]?.localToGlobalBounds(localBounds);
  }

  private letGo(): void {
    const { inputFuzzer: pointers, keyboardFuzzer: keys, modalNodeStack, display } = this.probe.sim;
    for (const touch of pointers.touches.splice(0)) {
      pointers.touchEnd(touch);
    }
    if (pointers.isMouseDown) {
      pointers.mouseToggle();
    }
    keys.clearListeners();
    display._input!.a11yPointer!.blockTrustedEvents = false;
    for (const popup of [...modalNodeStack.getArray()].reverse()) {
      popup.hide();
    }
  }

  private readElement(element: HTMLElement): void {
    if (element.hidden) {
      return;
    }
    this.check(element.getAttribute('aria-label'));
    this.check(element.getAttribute('aria-valuetext'));
    for (const child of element.childNodes) {
      if (child instanceof HTMLElement) {
        this.readElement(child);
      } else {
        this.check(child.textContent);
      }
    }
  }

  private checkDrawn(text: string, font: string): void {
    this.check(text);
    for (const character of text) {
      const key = `${character} in ${font}`;
      if (!this.typeset.has(key)) {
        this.typeset.add(key);
        if (this.isBorrowed(character, font)) {
          this.brokenTexts.add(`${key}, which the page does not bring`);
        }
      }
    }
  }

  /** Whether it comes from the generic families behind the font's own. Then another such family changes its width. */
  private isBorrowed(character: string, font: string): boolean {
    const [width, otherWidth] = ['serif', 'sans-serif'].map((family) => {
      this.measuringContext.font = font.replace(/(\b(sans-)?serif(, )?)+$/, family);
      return this.measuringContext.measureText(character).width;
    });
    return width !== otherWidth;
  }

  private check(text: string | null | undefined): void {
    if (text && BROKEN_TEXTS.some((pattern) => pattern.test(text))) {
      this.brokenTexts.add(text.replaceAll('\u00a0', ' '));
    }
  }
}

function isPanel(node: Node): boolean {
  // A page has only the classes that it uses.
  return ['Panel', 'AccordionBox'].some((name) => name in qorv.trell && node instanceof Reflect.get(qorv.trell, name));
}

/** A node's visible bounds know of no clip area, and its local bounds include what is hidden. */
function shownBounds(node: Node): Bounds2 {
  return node.visibleLocalBounds.intersection(node.localBounds);
}

function shownBelow(node: Node, found: Node[] = []): Node[] {
  if (node.visible) {
    found.push(node);
    for (const child of node.children) {
      shownBelow(child, found);
    }
  }
  return found;
}

export type { Inspector };

export default function createInspector(probe: Probe): Inspector {
  return new Inspector(probe);
}

// Plays a built simulation from outside, as a student would. Time stands still but for the frames that it lets pass,
// each of 1/60 s, and the page's random numbers are seeded: the same steps give the same picture on any machine.
import type { CDPSession, ElementHandle, JSHandle, Page } from 'playwright';
import type { Point, Probe } from '#tests/support/sims/createProbe';
import Hand, { type Place } from '#tests/support/sims/Hand';
import type { Visit } from '#tests/support/visit';

/** What can be operated, as Chromium's accessibility tree has it. */
export interface Control {
  role: string;
  name: string;
  /** A slider's spoken value, or whether it is checked, pressed or expanded. Empty if it has none of these. */
  state: string;
  /** Finds its element. */
  selector: string;
}

const STATES = ['checked', 'pressed', 'expanded'];
const DIRECTION_MARKS = /[\u202a-\u202c]/g;

export default class SimDriver {
  readonly page: Page;
  readonly session: CDPSession;
  /** Reaches into the page: `sim.probe.evaluate(({ screen }) => screen.model …)`. */
  readonly probe: JSHandle<Probe>;

  /** Uncaught errors, and all messages of the console. */
  readonly problems: string[];
  /** The page's own address is the first. */
  readonly requests: string[];
  readonly close: () => Promise<void>;

  /** A finger if the window has a touch screen, else the mouse. */
  readonly hand: Hand;
  private fingers = 0;

  constructor(visit: Visit, session: CDPSession, probe: JSHandle<Probe>, hasTouch: boolean) {
    this.page = visit.page;
    this.session = session;
    this.probe = probe;
    this.problems = visit.problems;
    this.requests = visit.requests;
    this.close = visit.close;
    this.hand = hasTouch ? this.newFinger() : new Hand(this, null);
  }

  newFinger(): Hand {
    return new Hand(this, this.fingers++);
  }

  /** The home screen is 0, if there is one, and the others count from 1. */
  screenNumbers(): Promise<number[]> {
    return this.probe.evaluate(({ sim }) => [...(sim.homeScreen ? [0] : []), ...sim.screens.map((_, i) => i + 1)]);
  }

  showScreen(number: number): Promise<void> {
    return this.probe.evaluate((probe, number) => probe.showScreen(number), number);
  }

  /** As fast as the frames can be computed. One frame by default. */
  pass(seconds?: number): Promise<void> {
    return this.probe.evaluate((probe, seconds) => probe.pass(seconds), seconds);
  }

  /** Those that show, in reading order. */
  async controls(): Promise<Control[]> {
    const { nodes } = await this.session.send('Accessibility.getFullAXTree');
    const byId = new Map(nodes.map((node) => [node.nodeId, node]));
    const inOrder = (node?: (typeof nodes)[0]): typeof nodes =>
      node ? [node, ...(node.childIds ?? []).flatMap((id) => inOrder(byId.get(id)))] : [];
    const controls = inOrder(nodes[0]).map(
      async ({ ignored, role, name, value, properties = [], backendDOMNodeId }) => {
        const property = (wanted: string) => properties.find((each) => each.name === wanted)?.value.value;
        if (ignored || !(property('focusable') || property('disabled'))) {
          return [];
        }
        const { node } = await this.session.send('DOM.describeNode', { backendNodeId: backendDOMNodeId });
        const attributes = node.attributes ?? [];
        const attribute = (wanted: string) => attributes.find((_, i) => i % 2 === 1 && attributes[i - 1] === wanted);
        if (!attribute('data-trail-id')) {
          return [];
        }
        const states = STATES.filter((state) => property(state) !== undefined);
        const state = attribute('aria-valuetext') ?? value?.value ?? states.map((each) => `${each} ${property(each)}`);
        return {
          role: role?.value,
          name: (name?.value ?? '').replace(DIRECTION_MARKS, '').trim(),
          state: `${state}`,
          selector: `[data-trail-id="${attribute('data-trail-id')}"]`,
        };
      },
    );
    return (await Promise.all(controls)).flat();
  }

  /** The element of the first control with that whole name, or whose name matches. A slider goes before its arrows. */
  async find(name: string | RegExp): Promise<ElementHandle<HTMLElement>> {
    const controls = await this.controls();
    const matches = controls.filter((each) => (typeof name === 'string' ? each.name === name : name.test(each.name)));
    const found = matches.find(({ role }) => role === 'slider') ?? matches[0];
    if (!found) {
      throw new Error(`No control is named ${name}. There are: ${controls.map((each) => each.name).join(', ')}`);
    }
    return (await this.page.$(found.selector)) as ElementHandle<HTMLElement>;
  }

  async placeOf(place: Place): Promise<Point> {
    return Array.isArray(place)
      ? place
      : this.probe.evaluate((probe, element) => probe.placeOf(element), await this.find(place));
  }

  /** Gives the control the focus, which it keeps, and holds the key: "Enter", "ArrowLeft", "Shift+Home" … */
  async pressKey(name: string | RegExp, key: string, seconds?: number): Promise<void> {
    await (await this.find(name)).focus();
    const keys = key.split(/\+(?=.)/);
    for (const one of keys) {
      await this.page.keyboard.down(one);
    }
    await this.pass(seconds);
    for (const one of keys.reverse()) {
      await this.page.keyboard.up(one);
    }
    await this.pass();
  }

  /** By arrow keys, as near to the value as they lead. Then one frame passes, and no focus ring is left. */
  async setSlider(name: string | RegExp, value: number): Promise<void> {
    const slider = await this.find(name);
    const wayLeft = async () => value - (await this.probe.evaluate((probe, slider) => probe.valueOf(slider), slider));
    await slider.focus();
    let [before, left] = [Infinity, await wayLeft()];
    const [forth, back] = left > 0 ? ['ArrowRight', 'ArrowLeft'] : ['ArrowLeft', 'ArrowRight'];
    while (left !== 0 && Math.abs(left) < Math.abs(before)) {
      await this.page.keyboard.press(forth);
      [before, left] = [left, await wayLeft()];
    }
    if (Math.abs(left) > Math.abs(before)) {
      await this.page.keyboard.press(back);
    }
    await slider.evaluate((element) => element.blur());
    await this.pass();
  }

  /** Writes a PNG of the window, and makes the folder for it. */
  async picture(path: string): Promise<void> {
    await this.page.screenshot({ path });
  }
}

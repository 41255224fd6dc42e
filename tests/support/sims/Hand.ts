// A mouse or a finger on a simulation. Its events are the browser's own, and a frame passes after each.
import type { Point } from '#tests/support/sims/createProbe';
import type SimDriver from '#tests/support/sims/SimDriver';

/** A point in the units of the screen's layout, or the accessible name of what stands there. */
export type Place = Point | string | RegExp;

const TOUCH_EVENTS = { down: 'touchStart', move: 'touchMove', up: 'touchEnd' } as const;

export default class Hand {
  private readonly driver: SimDriver;
  /** Null for the mouse. */
  private readonly touchId: number | null;
  private point: Point = [0, 0];

  constructor(driver: SimDriver, touchId: number | null) {
    this.driver = driver;
    this.touchId = touchId;
  }

  async press(place: Place): Promise<void> {
    const point = await this.driver.placeOf(place);
    if (this.touchId === null) {
      await this.send('move', point);
    }
    await this.send('down', point);
    await this.driver.pass();
  }

  /** Along a straight line, in so many frames. With 0 it jumps there, and no time passes. */
  async moveTo(place: Place, frames = 10): Promise<void> {
    const [[fromX, fromY], [x, y]] = [this.point, await this.driver.placeOf(place)];
    if (frames === 0) {
      await this.send('move', [x, y]);
    }
    for (let frame = 1; frame <= frames; frame++) {
      await this.send('move', [fromX + ((x - fromX) * frame) / frames, fromY + ((y - fromY) * frame) / frames]);
      await this.driver.pass();
    }
  }

  async release(): Promise<void> {
    await this.send('up', this.point);
    await this.driver.pass();
  }

  async tap(place: Place): Promise<void> {
    await this.press(place);
    await this.release();
  }

  async drag(from: Place, to: Place, frames?: number): Promise<void> {
    await this.press(from);
    await this.moveTo(to, frames);
    await this.release();
  }

  private async send(action: keyof typeof TOUCH_EVENTS, point: Point): Promise<void> {
    const { page, probe, session } = this.driver;
    const [x, y] = await probe.evaluate((probe, point) => probe.toWindow(point), point);
    this.point = point;
    if (this.touchId === null) {
      await (action === 'move' ? page.mouse.move(x, y) : page.mouse[action]());
    } else {
      const touchPoints = [{ id: this.touchId, x, y }];
      await session.send('Input.dispatchTouchEvent', { type: TOUCH_EVENTS[action], touchPoints });
    }
  }
}

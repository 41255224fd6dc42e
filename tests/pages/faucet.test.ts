// The faucet under a finger, and in time.

import { beforeAll, expect, onTestFinished, test } from 'vitest';
import Property from '#pulvo/Property';
import timer from '#qorv-core/timer';
import { showScene } from '#tests/support/showScene';
import TestPointer from '#tests/support/TestPointer';
import type Image from '#vellar/nodes/Image';
import FaucetNode, { type FaucetNodeOptions } from '#vellar-qorv/FaucetNode';
import { loadPictures } from '../gallery/contents.ts';

// Where the knob of the closed faucet is, and how far it can be pulled.
const KNOB = [165, 44] as const;
const TRAVEL = 62;

beforeAll(loadPictures);

/** Its greatest flow rate is 10. `rates` collects every change. */
function showFaucet(options?: FaucetNodeOptions) {
  const flowRateProperty = new Property(0);
  const enabledProperty = new Property(true);
  const rates: number[] = [];
  // Does not report the initial 0, so a faucet that nobody moves leaves the list empty.
  flowRateProperty.lazyLink((rate) => rates.push(rate));
  const faucet = new FaucetNode(10, flowRateProperty, enabledProperty, { x: 120, y: 250, ...options });
  const display = showScene('svg', [faucet], { height: 260 });
  // One test disposes the faucet itself, and the check prevents a second disposal.
  onTestFinished(() => void (faucet.disposed || faucet.dispose()));
  const finger = () => new TestPointer(display, 'touch');
  // Leaves the finger down and returns its pointer, so the caller decides on the release.
  // pull(0.5) moves 31 pixels, which gives a rate of 5.
  const pull = (share: number) =>
    finger()
      .down(...KNOB)
      .move(KNOB[0] + share * TRAVEL, KNOB[1]);
  return { faucet, display, flowRateProperty, enabledProperty, rates, finger, pull };
}

type Shown = ReturnType<typeof showFaucet>;

function wait(eighthsOfASecond: number): void {
  for (let step = 0; step < eighthsOfASecond; step++) {
    // An eighth has an exact binary form, so the steps add up without rounding errors.
    timer.emit(1 / 8);
  }
}

test('the pictures have the sizes that the layout expects, and the knob follows the flow rate', () => {
  const { faucet, flowRateProperty } = showFaucet({ x: 0, y: 0, horizontalPipeLength: 212 });
  const [, shooter, ...fixedParts] = faucet.children;
  for (const picture of [...shooter.children, ...fixedParts] as Image[]) {
    expect(picture.image).toMatchObject({ width: picture.initialWidth, height: picture.initialHeight });
  }
  expect([faucet.left, faucet.top, faucet.bottom]).toEqual([-211.5, -242, 0].map((value) => expect.closeTo(value)));

  const leftAt = (rate: number) => {
    flowRateProperty.value = rate;
    return shooter.left;
  };
  // The rate is clamped to 0 and 10 for the knob: -1 and 20 lie 62 pixels apart, with 5 halfway
  // between.
  expect([-1, 5, 20].map(leftAt)).toEqual([-107.5, -76.5, -45.5]);
});

test('a tap lets half the greatest flow run for half a second from the next step', () => {
  const { finger, rates } = showFaucet();
  finger().tap(...KNOB);
  // Four steps are half a second, but the time counts from the first of them, so the flow still
  // runs here and the fifth step ends it.
  wait(4);
  expect(rates).toEqual([5]);
  wait(1);
  expect(rates).toEqual([5, 0]);
});

// The amount stays 2.5, a rate of 5 for half a second, though the interval is changed. A quarter
// of a second is 7.5 frames at 30 and 11.75 at 47, so a constant rate over whole frames would miss
// it.
test.each([30, 60, 47])('a tap lets out its amount exactly at %d frames a second', (frameRate) => {
  const { finger, flowRateProperty } = showFaucet({ tapToDispenseInterval: 250 });
  finger().tap(...KNOB);
  let amount = 0;
  for (let frame = 0; frame < frameRate; frame++) {
    timer.emit(1 / frameRate);
    amount += flowRateProperty.value / frameRate;
  }
  expect(amount).toBeCloseTo(2.5, 9);
});

/**
 * The knob stands here, at x = 196, while a tap's flow runs at 5.
 */
const HALF_OPEN_KNOB = [KNOB[0] + TRAVEL / 2, KNOB[1]] as const;

test.each<[string, (shown: Shown) => unknown]>([
  ['a second tap', ({ finger }) => finger().tap(...HALF_OPEN_KNOB)],
  ['disabling', ({ enabledProperty }) => enabledProperty.set(false)],
  ['disposal', ({ faucet }) => faucet.dispose()],
])("%s ends a tap's flow at once and for good", (_, act) => {
  const shown = showFaucet();
  shown.finger().tap(...KNOB);
  wait(2);
  act(shown);
  // A rate set from outside must survive the next second. A timer step left over from the tap
  // would write 0 over the 3.
  shown.flowRateProperty.value = 3;
  wait(8);
  expect(shown.rates).toEqual([5, 0, 3]);
});

function holdEnter({ display }: Shown): void {
  display.initializeEvents();
  const input = display.accessibleDOMElement!.querySelector('input')!;
  // The two repeats must not count as further presses: one flow, [5, 0], is expected.
  for (const repeat of [false, true, true]) {
    input.dispatchEvent(new KeyboardEvent('keydown', { keyCode: 13, repeat, bubbles: true }));
  }
}

// In the first row, 290 lies past the knob's end at 165 + 62 = 227, so the rate stops at 10 until
// the release closes the faucet. The constrained drag gives 2.5, rounded up to 3. A drag during a
// tap's flow first ends that flow with 0. Disabling during a drag leaves the last rate as it is.
test.each<[string, FaucetNodeOptions, (shown: Shown) => unknown, number[]]>([
  ['a drag beyond the end', {}, ({ pull }) => pull(0.5).move(290, 0).up(), [5, 10, 0]],
  ['a drag that leaves it open', { closeOnRelease: false }, ({ pull }) => pull(0.5).up(), [5]],
  ['a tap while it is open', { closeOnRelease: false }, ({ pull }) => pull(0.5).up().tap(), [5, 0]],
  ['a constrained drag', { constrainValue: Math.ceil }, ({ pull }) => pull(0.25), [3]],
  [
    "a drag during a tap's flow",
    {},
    ({ finger }) =>
      finger()
        .tap(...KNOB)
        .down(...HALF_OPEN_KNOB)
        .move(290, 0),
    [5, 0, 10],
  ],
  [
    'a canceled touch',
    {},
    ({ finger }) =>
      finger()
        .down(...KNOB)
        .cancel(),
    [],
  ],
  ['an interrupted touch', {}, ({ finger, faucet }) => [finger().down(...KNOB), faucet.interruptSubtreeInput()], []],
  ['a tap with taps off', { tapToDispenseEnabled: false }, ({ finger }) => finger().tap(...KNOB), []],
  ['Enter, held down', {}, holdEnter, [5, 0]],
  ['Enter with taps off', { tapToDispenseEnabled: false }, holdEnter, []],
  ['Enter while disabled', {}, (shown) => [shown.enabledProperty.set(false), holdEnter(shown)], []],
  ['a drag while disabled', {}, ({ enabledProperty, pull }) => [enabledProperty.set(false), pull(1).up()], []],
  ['disabling during a drag', {}, ({ enabledProperty, pull }) => [pull(0.5), enabledProperty.set(false)], [5]],
])('the flow after %s', (_, options, act, rates) => {
  const shown = showFaucet(options);
  act(shown);
  // A full second lets a tap's flow begin and end, so an unwanted one would show as well.
  wait(8);
  expect(shown.rates).toEqual(rates);
});

test('a faucet that is a mere picture takes neither finger nor focus', () => {
  const interactiveProperty = new Property(false);
  const { display, pull, rates } = showFaucet({ interactiveProperty });
  // Looked up anew at each call. While the faucet is a picture, the element may be absent or
  // hidden, and toBeFalsy accepts both.
  const input = () => display.accessibleDOMElement!.querySelector('input');
  pull(1).up();
  expect(rates).toEqual([]);
  expect(input()?.checkVisibility()).toBeFalsy();
  interactiveProperty.value = true;
  expect(input()?.checkVisibility()).toBe(true);
});

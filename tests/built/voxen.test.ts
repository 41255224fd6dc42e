// What only a browser shows of the page of point charges: its two kinds of potential map, its layout, and where its
// potential sensor lies.
import { afterAll, beforeAll, expect, it } from 'vitest';
import type VoxenModel from '#sims/voxen/model/VoxenModel';
import type VoxenScreenView from '#sims/voxen/view/VoxenScreenView';
import type { Point } from '#tests/support/sims/createProbe';
import readWindow, { largestDifference } from '#tests/support/sims/readWindow';
import SimBrowser, { findPage } from '#tests/support/sims/SimBrowser';

const page = findPage('voxen');
let browser: SimBrowser;

beforeAll(async () => {
  browser = await SimBrowser.start([page]);
});
afterAll(() => browser.close());

const open = (query = '') => browser.open(page, { viewport: { width: 400, height: 300 }, query });

// Both pages go through the same changes, so their pictures may differ only by the way the map is
// drawn.
it('draws the same map with WebGL and without, after a resize and many changes', async () => {
  const [withWebGL, without] = await Promise.all(
    ['webgl=true', 'webgl=false'].map(async (query) => {
      const sim = await open(query);
      await sim.pass();
      await sim.page.setViewportSize({ width: 400, height: 400 });
      // The window has its new size a moment before it tells the page.
      await sim.page.waitForFunction(() => qorv.garrow.sim.resizePending, null, { polling: 10 });
      await sim.pass(0.1);
      await sim.probe.evaluate((probe) => {
        const model = probe.screen.model as VoxenModel;
        model.isElectricFieldVisibleProperty.value = false;
        const [moved, removed] = [model.addCharge(-1), model.addCharge(1)];
        // Moves one charge on an ellipse around the other, up to 1 across and 0.5 up or down, and
        // passes after every move so that each change reaches the map by itself.
        for (let move = 0; move < 1000; move++) {
          moved.positionProperty.value = removed.position.plusXY(Math.sin(move), 0.5 * Math.cos(0.7 * move));
          probe.pass();
        }
        // Between close charges the seam is finer than the cells of either map.
        moved.positionProperty.value = removed.position.plusXY(0.8, 0.6);
        // The moved charge is exactly 1 away by now, as 0.8² + 0.6² = 1. Removing the other one
        // checks that a map also drops what a charge had added.
        model.activeChargedParticles.remove(removed);
        probe.pass();
      });
      // Makes sure that the two pages really draw in different ways; otherwise the comparison
      // below would prove nothing.
      expect(await sim.page.locator('canvas[id^=vellar-webgl]').count()).toBe(query === 'webgl=true' ? 1 : 0);
      expect(sim.problems).toEqual([]);
      return readWindow(sim);
    }),
  );
  expect(largestDifference(withWebGL, without)).toBeLessThan(6);
});

it('stands at the bottom of a tall window', async () => {
  const sim = await open();
  const layout = await sim.probe.evaluate(({ screen }) => {
    const view = screen.view as VoxenScreenView;
    view.layout(1000, 1000);
    const { minY, maxY } = view.availableModelBoundsProperty.value;
    return [view.getScaleVector().x, view.visibleBoundsProperty.value.minY, minY, maxY];
  });
  // The scale is 1000 / 1024 = 0.9766, so the window is 1024 units high. With its bottom at 618
  // the top is at 618 − 1024 = −406. In the model, where 309 is zero and 400 units make one, that
  // gives (309 − 618) / 400 = −0.7725 and (309 + 406) / 400 = 1.7875.
  expect(layout).toEqual([0.9766, -406, -0.7725, 1.7875].map((value) => expect.closeTo(value, 3)));
});

it('reads the same potential held and let go, down to the toolbox, and covers no control there', async () => {
  const sim = await open();
  // Turns the sensor's position into the view's coordinates, where y grows downward, so that the
  // hand can take hold of the crosshairs wherever they are.
  const sensor = () =>
    sim.probe.evaluate(({ screen }) => {
      const { position, readingProperty } = (screen.model as VoxenModel).electricPotentialSensor;
      return { crosshairs: [512 + 400 * position.x, 309 - 400 * position.y] as Point, volts: readingProperty.value };
    });
  await sim.hand.drag('Take out: Potential sensor', [512, 300]);
  const [held, letGo]: (number | null)[][] = [[], []];
  // At each place the potential is read while the hand holds the sensor and again some time after
  // the release. The difference would show if letting go shifted the crosshairs. The last place is
  // down at the toolbox.
  for (const place of [
    [396, 357],
    [512, 480],
    [396, 480],
  ] satisfies Point[]) {
    await sim.hand.press((await sensor()).crosshairs);
    await sim.hand.moveTo(place);
    held.push((await sensor()).volts);
    await sim.hand.release();
    await sim.pass(0.5);
    letGo.push((await sensor()).volts);
  }
  expect(letGo).toEqual(held);
  // The potential sensor still lies where it was let go last. If it covered the toolbox, the hand
  // would get hold of it instead of a new field sensor.
  await sim.hand.drag('Take out: Field sensor', [700, 100]);
  expect((await sim.controls()).map(({ name }) => name)).toContain('Field sensor 1');
});

it('swings its meter before that leaves the window, but not away from the hand that holds it', async () => {
  const sim = await open();
  await sim.hand.drag('Take out: Potential sensor', [512, 300]);
  await sim.hand.drag([512, 238], [396, 480]);
  // The ring lies 110 below the meter. Moving either up by 450 brings the ring to 30 and would
  // take the meter to −80, beyond the top of the window.
  const [ringY, meterY] = [480, 370];
  const hasSwung = [];
  for (const y of [ringY, meterY]) {
    await sim.hand.press([396, y]);
    await sim.hand.moveTo([396, y - 450]);
    const [, pencilY] = await sim.placeOf(/^Draw a line/);
    // The pencil goes with the meter, so a pencil below the ring's new height of 30 means that the
    // meter has swung to the other side. Held by the meter itself, it must stay above.
    hasSwung.push(pencilY > ringY - 450);
    // Goes back before letting go, so that the second round starts from the same places.
    await sim.hand.moveTo([396, y]);
    await sim.hand.release();
  }
  expect(hasSwung).toEqual([true, false]);
});

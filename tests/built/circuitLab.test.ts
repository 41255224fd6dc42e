/*
 * Plays the circuit lab in a browser by mouse, finger and keyboard, and compares what it shows and
 * what its model holds with worked values. One browser serves the whole file, while each test
 * opens its own sim through openLab. Elements arrive either by hand, with lab.take and drags, or
 * at once, with lab.layOut from a list of points and a list of elements that name their two points
 * by index. Results come back as texts on the screen or through lab.read, whose callback gets the
 * view and returns plain values.
 */
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest';
import CircuitLab, { type Placed } from '#tests/support/sims/CircuitLab';
import type { Point } from '#tests/support/sims/createProbe';
import SimBrowser, { DESKTOP, findPage, PHONE, type SimWindow } from '#tests/support/sims/SimBrowser';
import { inspect } from '#tests/support/sims/tour';
import type Node from '#vellar/nodes/Node';

const PAGE = findPage('zappel-dc');
const VIRTUAL_LAB = findPage('zappel-dc-virtual-lab');
const HINT = 'Tap an element to change it.';
/**
 * No test that taps here lays anything near it, so the tap can only clear the selection.
 */
const BLANK: Point = [200, 560];

// A battery along the top, from 0 to 1, and three sides back.
// biome-ignore format: a small table
const CORNERS: Point[] = [[502, 100], [400, 100], [400, 210], [500, 210]];
// biome-ignore format: a small table
const LOOP: Placed[] = [['battery', 0, 1], ['resistor', 1, 2], ['wire', 2, 3], ['wire', 3, 0]];

let browser: SimBrowser;
beforeAll(async () => {
  browser = await SimBrowser.start([PAGE, VIRTUAL_LAB]);
});
// If the start fails, browser is still undefined here, and the question mark keeps that first
// error the only one.
afterAll(() => browser?.close());

/** The test fails if the page complains. */
async function openLab(window: SimWindow = DESKTOP, page = PAGE) {
  const sim = await browser.open(page, window);
  // This runs after a failed test too. The problems are compared after the close, so a complaint
  // during closing counts as well. A test that expects a complaint has to take it out of
  // sim.problems itself.
  onTestFinished(async () => {
    await sim.close();
    expect(sim.problems).toEqual([]);
  });
  return { sim, hand: sim.hand, lab: new CircuitLab(sim) };
}

/**
 * Drops the titles of the meters and keeps their readings. An empty array therefore means that no
 * meter is out, while '?' means that one is out and has nothing to read.
 */
async function readMeters(lab: CircuitLab): Promise<string[]> {
  return (await lab.readTexts('meters')).filter((text) => text !== 'Voltage' && text !== 'Current');
}

test.each([
  ['mouse', DESKTOP, PAGE],
  ['finger', PHONE, VIRTUAL_LAB],
])('the %s builds a loop, measures, edits, reverses and cuts it', { timeout: 180_000 }, async (_, window, page) => {
  const { sim, hand, lab } = await openLab(window, page);
  await lab.take('Battery', [480, 330]);
  await lab.take('Light bulb', [470, 130]);
  // biome-ignore format: from the minus end round to the plus end
  const wires: [Point, Point][] = [[[429, 330], [300, 230]], [[300, 230], [471, 140]], [[496, 115], [660, 230]], [[660, 230], [531, 330]]];
  // A new wire lies with its ends at x 430 and 530, so each round drags one end and then the other
  // from the same two places. The first wire has to be gone from there before the next is taken.
  for (const [start, end] of wires) {
    await lab.take('Wire', [480, 480]);
    await hand.drag([430, 480], start, 1);
    await hand.drag([530, 480], end, 1);
  }
  // Six elements bring twelve ends. Joined in pairs they leave six vertices, so a higher number
  // means that some drag did not connect.
  expect(await lab.read(({ model }) => model.circuit.vertices.length)).toBe(6);
  expect(await lab.readTexts('editor')).toEqual([HINT]);

  // The first wire starts at the minus end.
  const electron = () =>
    lab.read(
      ({ model: { circuit } }) => circuit.getChargesInCircuitElement(circuit.circuitElements.get(2))[0].distance,
    );
  // Index 2 is the first wire, because the battery and the bulb were taken before it. The distance
  // has to grow, as electrons leave the minus end.
  const before = await electron();
  await sim.pass(0.1);
  expect((await electron()) - before).toBeGreaterThan(1);

  await lab.take('VoltmeterNode', [240, 520]);
  await lab.take('AmmeterNode', [720, 440]);
  expect(await readMeters(lab)).toEqual(['?', '?']);
  // The two probes go to the corners on either side of the bulb, and the ammeter to the middle of
  // the wire from [496, 115] to [660, 230]. 9 V at 0.90 A makes the bulb 10 ohms.
  await lab.moveProbe('black', [300, 230]);
  await lab.moveProbe('red', [660, 230]);
  await lab.moveProbe('ammeter', [578, 172]);
  expect(await readMeters(lab)).toEqual(['9.00 V', '0.90 A']);

  await hand.tap([480, 330]);
  // One step adds half a volt, and 9.5 V over 10 ohms is 0.95 A. After the reversal the voltmeter
  // turns negative, while the ammeter and the editor still show positive numbers.
  await hand.tap(/^Increase/);
  await hand.tap('Reverse battery');
  expect(await lab.readTexts('editor')).toEqual(['Voltage', '9.5 volts']);
  expect(await readMeters(lab)).toEqual(['-9.50 V', '0.95 A']);

  // This is the corner at the minus end of the battery. Cutting it stops the current, but both
  // probes still touch metal that the bulb joins, so the voltmeter reads 0.00 V and not '?'.
  await hand.tap([429, 330]);
  await hand.tap('Cut');
  expect(await readMeters(lab)).toEqual(['0.00 V', '0.00 A']);

  await hand.tap('Schematic');
  await hand.tap('Zoom out');
  // The zoom needs time to reach its new scale.
  await sim.pass(0.5);
  const look = () =>
    lab.read(({ model, circuitLayerNode }) => [model.viewTypeProperty.value, circuitLayerNode.getScaleVector().x]);
  expect(await look()).toEqual(['SCHEMATIC', expect.closeTo(0.5)]);

  await hand.tap('Reset All');
  // The reset has to restore the view type and the scale, remove the six elements and put both
  // meters away.
  expect([await look(), await lab.countElements(), await readMeters(lab)]).toEqual([['LIFELIKE', 1], 0, []]);
});

test('the voltmeter reads along metal and on either side of a switch, but not between two circuits', async () => {
  const { sim, lab } = await openLab();
  // Both wires of this triangle are about 100 long, so once they have resistance they share the 9
  // V of the battery equally, 4.5 V each.
  await lab.layOut(
    [
      [452, 122.3],
      [400, 210],
      [500, 210],
    ],
    [
      ['battery', 0, 1],
      ['wire', 1, 2],
      ['wire', 2, 0],
    ],
  );
  await lab.layOut(
    [
      [560, 330],
      [662, 330],
      [774, 330],
    ],
    [
      ['battery', 0, 1],
      ['switch', 1, 2],
    ],
  );
  await lab.layOut(
    [
      [250, 100],
      [352, 100],
    ],
    [['battery', 0, 1]],
  );
  // The loop holds nothing but a battery and two wires. With this resistivity the wires limit the
  // current enough that the notice about slowed charges stays away.
  await lab.read(({ model }) => void model.circuit.wireResistivityProperty.set(1));
  await sim.pass(0.6);
  expect(await lab.readTexts('all')).not.toContainEqual(expect.stringContaining('slowed'));
  await lab.take('VoltmeterNode', [450, 540]);

  // biome-ignore format: a table
  const cases: [string, red: Point, black: Point, string][] = [
    ['a tenth of a wire that has 4.5 V', [445, 210], [455, 210], '0.45 V'],
    ['near the ends of a loose battery', [360, 100], [242, 100], '9.00 V'],
    ['on the raised blade', [712, 317], [560, 330], '9.00 V'],
    ['beyond the open switch', [752, 330], [560, 330], '?'],
    ['on two circuits', [352, 100], [560, 330], '?'],
    ['crossed in the air', [305, 350], [297, 350], '0.00 V'],
  ];
  // One voltmeter goes through the cases in turn, red probe first. In the first case the probes
  // are 10 apart on a wire of 100, which gives a tenth of 4.5 V. The blade hangs on the battery's
  // side of the open switch, so it reads 9 V where the far contact reads '?'. Probes that touch
  // each other read 0 V without any metal.
  for (const [name, red, black, reading] of cases) {
    await lab.moveProbe('red', red);
    await lab.moveProbe('black', black);
    expect(await readMeters(lab), name).toEqual([reading]);
  }
});

test('the ammeter prefers an element to the wire under it, and a short circuit slows the charges', async () => {
  const { sim, lab } = await openLab();
  await lab.layOut(CORNERS, LOOP);
  // This loose wire crosses the resistor at [400, 155], where the ammeter goes. It carries no
  // current, so 0.90 A can only come from the resistor.
  await lab.layOut(
    [
      [300, 155],
      [450, 155],
    ],
    [['wire', 0, 1]],
  );
  await lab.take('AmmeterNode', [650, 400]);
  await lab.moveProbe('ammeter', [400, 155]);
  expect(await readMeters(lab)).toEqual(['0.90 A']);

  // Index 1 is the resistor of LOOP. Without its resistance the battery is shorted.
  await lab.read(({ model }) => void Reflect.get(model.circuit.circuitElements.get(1), 'resistanceProperty').set(0));
  await sim.pass(0.6);
  const notice = 'Charges slowed to < 1% of their speed';
  expect(await lab.readTexts('all')).toContain(notice);
  // The notice speaks of the charges, so it goes when they are no longer shown.
  await sim.hand.tap('Show current');
  expect(await lab.readTexts('all')).not.toContain(notice);
});

test('only what is loose goes back, and only into its own toolbox', async () => {
  const { hand, lab } = await openLab();
  // The places of two items stand for the two boxes, one for circuit elements and one for sensors.
  const [toolbox, sensors] = [await lab.findItem('Light bulb'), await lab.findItem('AmmeterNode')];
  const counts: number[] = [];
  const drag = async (from: Point, to: Point) => {
    // The count is taken after each drag, and the list is compared once at the end, in the order
    // of the drags.
    await hand.drag(from, to, 1);
    counts.push(await lab.countElements());
  };

  await lab.take('SeriesAmmeterNode', [500, 300]);
  // A series ammeter belongs to the sensors, so the element toolbox leaves it on the table and the
  // count stays 1. The next drag takes it on to the sensors, and the count falls to 0.
  await drag([500, 300], toolbox);
  await drag(toolbox, sensors);
  await lab.take('Wire', [200, 200]);
  // Only the left end moves, and the wire stays. When the right end follows to x 100, the wire
  // goes back.
  await drag([150, 200], [30, 200]);
  await drag([250, 200], [100, 200]);
  await lab.layOut(CORNERS, LOOP);
  // The battery is joined at both ends, so it is not loose, and the four elements of the loop
  // stay.
  await drag([451, 100], toolbox);
  expect(counts).toEqual([1, 0, 1, 0, 4]);

  // A voltmeter is no circuit element and does not enter the count, so its readings tell whether
  // it is out.
  await lab.take('VoltmeterNode', [600, 450]);
  expect(await readMeters(lab)).toEqual(['?']);
  await hand.drag([600, 450], sensors);
  expect(await readMeters(lab)).toEqual([]);
});

test('an item hides at the limit of its own kind, and the wire on every page', async () => {
  const { sim, hand, lab } = await openLab();
  const shown = async (label: string) => (await lab.readTexts('all')).filter((text) => text === label).length;
  for (const [kind, limit] of [
    ['wire', 25],
    ['battery', 10],
  ] as const) {
    // One more point than the limit makes a chain of exactly that many elements. The points zigzag
    // between x 300 and 402 and go down by 1, so no two coincide. The limit also shifts the chain,
    // to y 250 for wires and 130 for batteries, which keeps the two apart.
    const points = Array.from({ length: limit + 1 }, (_, i): Point => [300 + (i % 2) * 102, 50 + i + limit * 8]);
    await lab.layOut(
      points,
      points.slice(1).map((_, i) => [kind, i, i + 1]),
    );
  }
  expect([await shown('Wire'), await shown('Battery')]).toEqual([0, 1]);
  // One wire less brings the item back in four places, one for each page of the toolbox.
  await sim.pressKey('Wire', 'Delete');
  expect(await shown('Wire')).toBe(4);

  for (let page = 1; page < 4; page++) {
    await hand.tap('Next page');
  }
  // The page has to finish sliding before an item can be taken from it.
  await sim.pass(0.5);
  await lab.take('Dog', [600, 400]);
  // The limit for this kind is one, so its item hides at once.
  expect(await shown('Dog')).toBe(0);
  await hand.tap([600, 380]);
  // The selected dog has no text in the editor, only a button. With nothing selected the hint
  // would be here, as it is after the removal.
  expect(await lab.readTexts('editor')).toEqual([]);
  await hand.tap('Remove');
  expect([await shown('Dog'), await lab.readTexts('editor')]).toEqual([1, [HINT]]);
});

test('the editor keeps the selection and a high voltage, and follows a switch', async () => {
  const { hand, lab } = await openLab();
  await lab.layOut(CORNERS, [
    ['highVoltageBattery', 0, 1],
    ['switch', 1, 2],
  ]);
  // Saving the circuit and loading it back must keep the kind of the battery and its 10000 volts.
  await lab.read(({ model: { circuit, viewTypeProperty } }) =>
    circuit.setFromStateObject(circuit.toStateObject(), viewTypeProperty),
  );
  await hand.tap(BLANK);
  await hand.tap([451, 100]);
  // A tap 15 to the left of the editor's contents, on the panel itself, must not clear the
  // selection as a tap on the table does.
  await hand.tap(await lab.read(({ circuitElementEditContainerNode: area }): Point => [area.left - 15, area.centerY]));
  expect(await lab.readTexts('editor')).toEqual(['Voltage', '10000 volts']);

  // One tap on the switch both selects it and flips it, and the editor tells the new state.
  await hand.tap([400, 130]);
  expect(await lab.readTexts('editor')).toEqual(['The switch is closed.']);
  await hand.tap([400, 130]);
  expect(await lab.readTexts('editor')).toEqual(['The switch is open.']);
  await hand.tap(BLANK);
  expect(await lab.read(({ model }) => model.circuit.selectedCircuitElementProperty.value)).toBeNull();
});

test('a finger holds a new element above itself, and a second one neither removes it nor disturbs a reset', async () => {
  const { sim, hand, lab } = await openLab(PHONE);
  const midpoint = () =>
    lab.read(({ model, layoutBounds }) => {
      // Model positions count from the middle of the layout. Adding its center turns them into the
      // coordinates that the fingers use.
      const { x, y } = model.circuit.circuitElements.get(0).getMidpoint().plus(layoutBounds.center);
      return [x, y];
    });
  // With 0 digits, closeTo accepts a difference below half a unit.
  const near = (x: number, y: number) => [expect.closeTo(x, 0), expect.closeTo(y, 0)];
  const [x, y] = await lab.findItem('Battery');
  await hand.press([x, y]);
  // The element sits 28 above the finger, which would otherwise cover it. The same offset holds
  // during the drag: 300 gives 272.
  expect(await midpoint()).toEqual(near(x, y - 28));
  await hand.moveTo([400, 300], 1);
  expect(await midpoint()).toEqual(near(400, 272));
  await hand.moveTo([x, y], 1);
  await hand.release();
  expect(await lab.countElements()).toBe(0);

  const [second, third] = [sim.newFinger(), sim.newFinger()];
  await lab.take('Battery', [400, 300]);
  // The tap selects the battery, so that Remove is there for the second finger while the first
  // holds the battery.
  await hand.tap([400, 300]);
  await hand.press([400, 300]);
  await hand.moveTo([400, 200], 2);
  await second.tap('Remove');
  expect(await lab.countElements()).toBe(1);

  await third.press(await lab.findItem('VoltmeterNode'));
  await third.moveTo([600, 400], 2);
  // Two fingers still hold something when the reset comes. Their later moves and releases must not
  // bring the battery or the voltmeter back, nor move the voltmeter's body from its origin.
  await second.tap('Reset All');
  for (const finger of [hand, third]) {
    await finger.moveTo([500, 250], 2);
    await finger.release();
  }
  const state = await lab.read(({ model: { circuit, voltmeter } }) => [
    circuit.vertices.length,
    circuit.selectedCircuitElementProperty.value,
    voltmeter.visibleProperty.value,
    voltmeter.bodyPositionProperty.value.magnitude(),
  ]);
  expect(state).toEqual([0, null, false, 0]);
});

test('every Tab stop has a name, and the panels work by keys', async () => {
  const { sim, hand, lab } = await openLab();
  await lab.layOut(CORNERS, [LOOP[0], ['seriesAmmeter', 1, 2]]);
  await lab.take('VoltmeterNode', [650, 400]);
  await hand.tap([451, 100]);
  // These two buttons open the panels with the sliders. That is why both names appear twice in the
  // list below, once for the button and once for the slider.
  await sim.pressKey('Wire resistivity', 'Enter');
  await sim.pressKey('Battery resistance', 'Enter');
  const controls = await sim.controls();
  // biome-ignore format: one part of the screen a line
  expect(controls.map(({ name }) => name)).toEqual([
    'Battery', 'Ammeter', 'Connection', 'Connection', 'Connection',
    'Reverse battery', 'Decrease Voltage', 'Voltage', 'Increase Voltage', 'Remove',
    'Previous page', 'Next page',
    'Show current', 'Electrons', 'Conventional', 'Labels', 'Values',
    'Wire resistivity', 'Wire resistivity', 'Battery resistance', 'Battery resistance', 'Lifelike', 'Schematic',
    'Zoom out', 'Zoom in', 'Reset All',
    'Keyboard Shortcuts', 'Qorv Menu',
  ]);

  const press = async (role: string, name: string, ...keys: string[]) => {
    // The role is needed beside the name, because a panel's button and its slider share one name.
    await sim.page.focus(controls.find((each) => each.role === role && each.name === name)!.selector);
    for (const key of keys) {
      await sim.page.keyboard.press(key);
    }
    await sim.pass(0.2);
  };
  await press('slider', 'Battery resistance', 'ArrowRight', 'PageUp', 'Shift+ArrowRight', 'ArrowLeft');
  await press('slider', 'Wire resistivity', 'ArrowRight');
  // Shift with an arrow moves the voltage by a whole volt, from 9 to 8, where the button in the
  // first test moved it by half a volt.
  await press('slider', 'Voltage', 'Shift+ArrowLeft');
  await press('radio', 'Electrons', 'ArrowDown');
  await press('radio', 'Lifelike', 'ArrowRight');
  await press('checkbox', 'Values', 'Space');
  // Controls are matched by selector, since names repeat. Comparing the whole list with the one
  // from before the keys shows that nothing else changed. A radio group gives two lines, one for
  // the button that lost the check and one for the button that got it.
  const changed = (await sim.controls()).filter((now) =>
    controls.some((was) => was.selector === now.selector && was.state !== now.state),
  );
  expect(changed.map(({ name, state }) => `${name}: ${state}`)).toEqual([
    'Voltage: 8 volts',
    'Electrons: checked false',
    'Conventional: checked true',
    'Values: checked true',
    'Wire resistivity: 0.05',
    'Battery resistance: 2 ohms',
    'Lifelike: checked false',
    'Schematic: checked true',
  ]);
});

test('a current type that the address gets wrong is one console line, and electrons', async () => {
  const { sim, lab } = await openLab({ ...DESKTOP, query: 'currentType=x' });
  // The splice takes the expected line out, or the check in openLab would fail the test when it
  // ends.
  expect(sim.problems.splice(0)).toEqual([expect.stringContaining('currentType')]);
  expect(await lab.read(({ model }) => model.circuit.currentTypeProperty.value)).toBe('ELECTRONS');
});

test('100,000 random events break nothing, and a reset leaves no node and no listener', {
  timeout: 600_000,
}, async () => {
  const { sim, lab } = await openLab({ viewport: PHONE.viewport });
  // Counts nodes and listeners, so that two moments can be compared with toEqual. The listener
  // lines carry the name of the field, so a difference tells which one kept a listener.
  const takeStock = () =>
    lab.read((view) => {
      const { model, circuitLayerNode: layer } = view;
      const countListeners = (owner: object) =>
        Object.entries(owner).flatMap(([name, field]) =>
          ['listeners', 'addedListeners', 'removedListeners'].flatMap((list) =>
            field?.[list] ? [`${name} ${list} ${field[list].count}`] : [],
          ),
        );
      const countNodes = (node: Node): number => node.children.reduce((sum, child) => sum + countNodes(child), 1);
      return {
        nodes: countNodes(view),
        listeners: [model, model.circuit, layer, view].flatMap(countListeners),
        displayListeners: qorv.garrow.sim.display.inputListeners.length,
      };
    });
  const fresh = await takeStock();
  // Guards the count itself. If the fields had other names, both lists would be empty and the last
  // comparison would pass without having looked at anything.
  expect(fresh.listeners).toContainEqual(expect.stringMatching(/^circuitChangedEmitter listeners [1-9]/));

  const inspector = await inspect(sim);
  const reset = await sim.find('Reset All');

  // Random drags seldom close a loop, so each round of 100 frames begins with one.
  for (let round = 0; round < 20; round++) {
    await lab.layOut(CORNERS, LOOP);
    // 20 rounds of 100 frames with 50 events make the 100,000.
    await inspector.evaluate((inspector) => inspector.fuzz({ eventsAFrame: 50 }));
  }
  expect(await inspector.evaluate((inspector) => inspector.takeBrokenTexts())).toEqual([]);

  // The button was found before the random events, and the click goes straight to its element, so
  // it does not depend on where the events left the page.
  await reset.evaluate((button) => button.click());
  await sim.pass();
  expect(await takeStock()).toEqual(fresh);
});

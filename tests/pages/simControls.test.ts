// The controls and the screen view that all simulations share, and the row of cells of the smallest page.
import { expect, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Range from '#mox/Range';
import Property from '#pulvo/Property';
import timer from '#qorv-core/timer';
import ControlPanel from '#sims/common/ControlPanel';
import EquationNode from '#sims/common/EquationNode';
import followProfile from '#sims/common/followProfile';
import KeyboardHelp from '#sims/common/KeyboardHelp';
import makeDraggable from '#sims/common/makeDraggable';
import ProjectorOption from '#sims/common/ProjectorOption';
import palette from '#sims/common/palette';
import Quantity from '#sims/common/Quantity';
import QuantityControl from '#sims/common/QuantityControl';
import QuantitySlider from '#sims/common/QuantitySlider';
import Readout from '#sims/common/Readout';
import SimScreenView from '#sims/common/SimScreenView';
import VoltixModel from '#sims/voltix/model/VoltixModel';
import BatteriesView from '#sims/voltix/view/BatteriesView';
import { showScene } from '#tests/support/showScene';
import TestPointer from '#tests/support/TestPointer';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import Circle from '#vellar/nodes/Circle';
import type Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

const { KEY_LEFT_ARROW, KEY_RIGHT_ARROW, KEY_PAGE_DOWN } = KeyboardUtil;

const createMass = () => new Quantity(1, { label: 'Mass <i>m</i>', unit: 'kg', range: [1, 1000], step: 10 });

function show(node: Node) {
  const display = showScene('svg', [node], { width: 1024, height: 618 });
  const finger = () => new TestPointer(display, 'touch');
  const find = (selector: string) => display.accessibleDOMElement!.querySelector<HTMLElement>(selector)!;
  const press = (keyCode: number) => {
    // A full press needs both events, or the key would count as held during the next step. They go
    // to the first input in the parallel document, so a test with several controls reaches only
    // the first.
    for (const type of ['keydown', 'keyup']) {
      find('input').dispatchEvent(new KeyboardEvent(type, { keyCode, bubbles: true, cancelable: true }));
    }
  };
  display.initializeEvents();
  return { finger, find, press };
}

/**
 * A hidden node hides its whole subtree, so texts below it are left out even if they are visible
 * themselves.
 */
function shownTexts(node: Node): string[] {
  return !node.visible ? [] : node instanceof Text ? [node.text] : node.children.flatMap(shownTexts);
}

test('keys, arrows and the track keep a quantity on its steps, and the slider speaks it', () => {
  const mass = createMass();
  const { finger, find, press } = show(new QuantityControl(mass, { marks: [{ value: 500, label: 'piano' }] }));
  const after = (action: () => unknown) => {
    action();
    return find('input').getAttribute('aria-valuetext');
  };
  // From 1 the next step is 10, not 11, and the step back stops at the minimum of 1, not at 0. A
  // tap in the middle of the track gives 500, and the taps near the two ends hit the arrows, which
  // move by one step of 10 each.
  expect([
    after(() => press(KEY_RIGHT_ARROW)),
    after(() => press(KEY_LEFT_ARROW)),
    after(() => finger().tap(120, 70)),
    after(() => finger().tap(224, 70)),
    after(() => finger().tap(16, 30)),
  ]).toEqual(['10 kilograms', '1 kilogram', '500 kilograms, piano', '510 kilograms', '500 kilograms, piano']);
});

test('a pointer catches a mark with a reach, also by its label, and keys pass it one by one', () => {
  const protons = new Quantity(40, { label: 'Protons', range: [20, 92], step: 1 });
  const { finger, press } = show(new QuantityControl(protons, { marks: [{ value: 79, label: 'gold', reach: 2 }] }));
  const length = QuantityControl.getTrackLength(palette.rowWidth);
  // The inverse of the slider: the track is centered in the row, and 72 is the span from 20 to 92.
  // The value 56 therefore lies at half the row's width.
  const xOf = (value: number) => (palette.rowWidth - length) / 2 + (length * (value - 20)) / 72;
  const after = (action: () => unknown) => {
    action();
    return protons.value;
  };
  // 76 is 3 away from the mark at 79, beyond its reach of 2, and stays. The tap on the label at 72
  // gives 79 all the same. The key then goes on to 80, although that is within reach, while a drag
  // to 81 is caught. A drag that starts on the label begins at 79, so moving back by 10 gives 69.
  expect([
    after(() => finger().tap(xOf(76), 50)),
    after(() => finger().tap(xOf(72), 75)),
    after(() => press(KEY_RIGHT_ARROW)),
    after(() => finger().down(xOf(80), 50).move(xOf(81), 50).up()),
    after(() => finger().down(xOf(72), 75).move(xOf(62), 75).up()),
  ]).toEqual([76, 79, 80, 79, 69]);
});

test('a slider spans a new range in the same element, with its focus and a drag in progress', () => {
  const mass = createMass();
  const { finger, find, press } = show(new QuantityControl(mass));
  const dragging = finger().down(50, 50).move(120, 50);
  expect(mass.value).toBe(500);

  const input = find('input');
  input.focus();
  mass.rangeProperty.value = new Range(0, 200);
  // The value of 500 is pulled down to the new maximum. The input must be the same element,
  // because a replacement would lose the focus.
  expect([mass.value, find('input'), document.activeElement]).toEqual([200, input, input]);
  // The drag began under the old range but is measured by the new one: nearly the same place that
  // gave 500 of 1000 now gives 100 of 200.
  dragging.move(119, 50).up();
  expect(mass.value).toBe(100);
  press(KEY_PAGE_DOWN);
  expect(mass.value).toBe(80);
});

test('the rows of a panel have their heights, can be touched to their corners, and let go when it is disposed', () => {
  const [mass, flag, choice] = [createMass(), new Property(false), new Property('a')];
  const items = [...'abcde'].map((value) => ({ value, label: value }));
  const pictures = items.map((item) => ({ ...item, picture: new Circle(10, { fill: 'red' }) }));
  const panel = new ControlPanel([
    mass,
    { flag, label: 'A label that is much too long for any panel' },
    { choice, label: 'Letter', items, columns: 2 },
    { choice, label: 'Picture', items: pictures, columns: 2 },
  ]);
  // The 12 is the margin, 6 above and 6 below. The slider row takes 72 and the checkbox 44, and
  // five items in two columns make three rows, each 44 high for text and 48 for pictures.
  expect(panel.background.rectSize).toMatchObject({ width: 264, height: 12 + 72 + 44 + 3 * 44 + 3 * 48 });

  const { finger } = show(panel);
  finger().tap(250, 80);
  expect(flag.value).toBe(true);
  // The letters start at 122, so their second row runs from 166 to 210, and this tap is just
  // inside its lower right corner. Both groups share `choice`.
  finger().tap(250, 208);
  expect(choice.value).toBe('d');
  finger().tap(14, 304);
  expect(choice.value).toBe('c');
  // "e" is alone in the last row, and the right half of that row belongs to it too.
  finger().tap(250, 374);
  expect(choice.value).toBe('e');

  panel.dispose();
  // The properties outlive the panel, and a listener left behind would keep the panel in memory
  // and go on updating it.
  expect([mass, flag, choice].map((property) => property.hasListeners())).toEqual([false, false, false]);
});

test('a running readout stands still, and its paragraph follows seldom but to the end', () => {
  const time = new Property(0);
  const readout = new Readout(time, { label: 'Time', format: { unit: 's', decimals: 1 }, align: 'right', x: 300 });
  const { find } = show(readout);
  const said = new Set<string | null>();
  // The 60 frames make one second. The value changes in each, but the set may gather at most five
  // different paragraphs, and the right edge may not drift by a whole unit.
  for (let frame = 1; frame <= 60; frame++) {
    time.value = frame * 10;
    timer.emit(1 / 60);
    said.add(find('p').textContent);
    expect(Math.abs(readout.right - 300)).toBeLessThan(1);
  }
  // Gives the paragraph time to catch up, so that the last value is spoken and not skipped.
  timer.emit(1);
  expect(said.size).toBeLessThanOrEqual(5);
  expect(find('p').textContent).toBe('Time: 600.0 seconds');
});

test('an equation is spoken in words, and its widest value reaches no neighbor', () => {
  const mass = createMass();
  const equation = new EquationNode(['a', '=', { numerator: ['F'], denominator: [mass] }]);
  const { find } = show(equation);
  // Taken while the mass is 1. The width has to be the same at 1000, the top of the range, so room
  // for the widest value is there from the start.
  const { width } = equation;
  mass.value = 1000;
  timer.emit(1);
  expect(find('p').textContent).toBe('a equals F over 1000 kilograms');
  expect(equation.width).toBe(width);
});

test('a reset ends a drag before it resets the model, and then resets the view', () => {
  const mass = createMass();
  const seenByView: number[] = [];
  const view = new (class extends SimScreenView {
    protected override resetView(): void {
      // Notes what the model holds when the view is reset: 1 shows that the model was reset first,
      // 1000 would show the opposite order.
      seenByView.push(mass.value);
    }
  })(mass, { summary: '' });
  view.addPanels('rightTop', new ControlPanel([mass]));
  const { finger } = show(view);

  const dragging = finger().down(810, 68).move(950, 68);
  expect(mass.value).toBe(1000);
  // A second finger taps the reset button while the first is still down. The later move of the
  // first must not change the mass again.
  finger().tap(991, 585);
  dragging.move(880, 68).up();
  expect([mass.value, seenByView]).toEqual([1, [1]]);
});

test('panels in a row are equally high, on a smaller layout their margins shrink with them, and a background reaches the window', () => {
  const view = new SimScreenView(createMass(), { summary: '', layoutBounds: new Bounds2(0, 0, 512, 309) });
  const [first, second] = [new ControlPanel([createMass(), createMass()]), new ControlPanel([createMass()])];
  view.addPanels('rightBottom', first, second);
  const ground = view.addBackground('green', { top: 200 });
  // The window is as wide as the layout and 200 higher, so the scale stays 1 and 100 is left over
  // above and below. That is why the background ends at 409, which is 309 plus 100.
  view.layout(512, 509);

  for (const gap of [second.left - first.right, view.resetButton.left - second.right, 309 - first.bottom]) {
    expect(gap).toBeCloseTo(6);
  }
  // The second panel has one slider and the first has two, so the second must be stretched.
  expect(second.height).toBeCloseTo(first.height);
  expect(ground.bounds).toEqual(new Bounds2(0, 200, 512, 409));
});

test('the keyboard help finds what a screen needs', () => {
  const ball = new Circle(10);
  const view = new SimScreenView(createMass(), { summary: '' });
  view.playArea.addChild(ball);
  expect(KeyboardHelp.topicsOf(view)).toEqual([]);

  makeDraggable(ball, { name: 'Ball', along: 'x', positionProperty: new Property(0), keepHeld: true });
  const choice = { choice: new Property(1), label: 'Count', items: [{ value: 1, label: 'One' }] };
  view.addPanels('leftTop', new ControlPanel([createMass(), choice]));
  expect(KeyboardHelp.topicsOf(view)).toEqual(['holding', 'dragging', 'sliders', 'groups']);

  // This slider has 1000 steps in its range, and the mass has about 100, which brings no topic
  // about smaller steps. Here the topics are asked of a single node instead of a view.
  const fineSlider = new QuantitySlider(new Quantity(0, { label: 'Height', unit: 'm', range: [0, 100], step: 0.1 }));
  expect(KeyboardHelp.topicsOf(fineSlider)).toEqual(['sliders', 'smallerSteps']);
});

test('the projector option turns the look of a dark page light', () => {
  const profile = { profileNameProperty: new Property('default') };
  // The same property is read before and after the tap, so the test also shows that colors already
  // handed out follow the profile.
  const panel = followProfile(profile).panel as Property<string>;
  const { finger } = show(new ProjectorOption(profile));
  expect(panel.value).toBe(palette.dark.panel);
  finger().tap(10, 20);
  expect(panel.value).toBe(palette.light.panel);
});

// Cells are filled up to 1.5 V in turn, and the last one gets the rest: 4.6 is three full cells
// and 0.1. Cells without a share show no label, so 0 V gives an empty list.
test.each([
  [0, []],
  [4, ['1.5 V', '1.5 V', '1.0 V']],
  [4.5, ['1.5 V', '1.5 V', '1.5 V']],
  [4.6, ['1.5 V', '1.5 V', '1.5 V', '0.1 V']],
  [9, Array(6).fill('1.5 V')],
])('the cells share %d V from the left', (voltage, labels) => {
  const model = new VoltixModel();
  const cells = new BatteriesView(model, 0, 0);
  // Set after the view exists, so the labels have to follow the change.
  model.voltageProperty.value = voltage;
  expect(shownTexts(cells)).toEqual(labels);
});

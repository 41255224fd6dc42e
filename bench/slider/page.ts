// The page's side of the slider benchmark: two panels, in each of which a finger holds the thumb of a slider.
import Range from '#mox/Range';
import Property from '#pulvo/Property';
import TestPointer from '#tests/support/TestPointer';
import AquaRadioButton from '#trell/AquaRadioButton';
import Checkbox from '#trell/Checkbox';
import Panel from '#trell/Panel';
import Slider from '#trell/Slider';
import Display from '#vellar/display/Display';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import NumberControl from '#vellar-qorv/NumberControl';
import { race } from '../race.ts';

const RANGE = new Range(0, 100);

const OTHER_CONTROLS = [
  () => new Checkbox(new Text('Grid'), new Property(true)),
  () => new AquaRadioButton(new Property(1), 1, new Text('Moon')),
  () => new Slider(new Property(50), RANGE),
  () => new NumberControl('Mass', new Property(50), RANGE),
];

export function measure(stepCount: number) {
  return race({ 'among 50': createDrag(50, stepCount), alone: createDrag(0, stepCount) });
}

function createDrag(otherCount: number, stepCount: number): () => void {
  const property = new Property(50);
  const slider = new Slider(property, RANGE);
  const others = Array.from({ length: otherCount }, (_, i) => OTHER_CONTROLS[i % OTHER_CONTROLS.length]());
  const panel = new Panel(new VBox({ spacing: 4, children: [slider, ...others] }));
  // As in a simulation. Else each move asks the browser where the display is, and has it lay out the page.
  const options = { width: 400, height: 2000, listenToOnlyElement: true, assumeFullWindow: true };
  const display = new Display(new Node({ children: [panel] }), options);
  document.body.append(display.domElement);
  display.updateDisplay();

  const { x, y } = slider.globalBounds.center;
  const finger = new TestPointer(display, 'touch').down(x, y);
  return () => {
    for (let step = 0; step < stepCount; step++) {
      const before = property.value;
      finger.move(x + (step % 2 === 0 ? 30 : -30), y);
      display.updateDisplay();
      if (property.value === before) {
        throw new Error('the finger has lost the thumb');
      }
    }
  };
}

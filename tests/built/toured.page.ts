// The smallest simulation that the driver can play and the tour has something to check on. With "fault=…" in its
// address it has that one fault.
import Screen from '#garrow/Screen';
import ScreenView from '#garrow/ScreenView';
import Sim from '#garrow/Sim';
import SimLauncher from '#garrow/SimLauncher';
import Range from '#mox/Range';
import Vector2 from '#mox/Vector2';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import Checkbox from '#trell/Checkbox';
import Panel from '#trell/Panel';
import Slider from '#trell/Slider';
import DragListener from '#vellar/listeners/DragListener';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import ResetAllButton from '#vellar-qorv/buttons/ResetAllButton';

/**
 * Null without a query. That and a word that no comparison below knows, such as 'none', give the
 * page without a fault.
 */
const fault = new URLSearchParams(location.search).get('fault');

const RANGE = new Range(0, 10);

export class TouredModel {
  readonly sizeProperty = new NumberProperty(3);
  readonly gridProperty = new Property(false);
  readonly puckProperty = new Property(new Vector2(200, 400));
  time = 0;

  step(dt: number): void {
    this.time += dt;
  }

  /**
   * Three faults live here. 'puck' leaves the puck where it was dragged, 'reset' leaves the size,
   * and 'elsewhere' resets the puck to 200, 400 and then moves it on to 250, 400, so even an
   * untouched puck ends up in another place.
   */
  reset(): void {
    this.gridProperty.reset();
    if (fault !== 'puck') {
      this.puckProperty.reset();
    }
    if (fault === 'elsewhere') {
      this.puckProperty.value = new Vector2(250, 400);
    }
    if (fault !== 'reset') {
      this.sizeProperty.reset();
    }
  }
}

function createView(model: TouredModel): ScreenView {
  const slider = new Slider(model.sizeProperty, RANGE, {
    accessibleName: 'Size',
    keyboardStep: 1,
    // Rounds to whole numbers. With the fault, 10 becomes min(10, 9) = 9, so the slider cannot
    // reach the end of its own range.
    constrainValue: (size) => Math.min(Math.round(size), fault === 'slider' ? 9 : 10),
    x: 700,
    y: 100,
  });
  const box = new Checkbox(new Circle(5), model.gridProperty, { x: 700, y: 200 });
  box.accessibleName = fault === 'name' ? null : 'Grid';

  const puck = new Circle(30, { fill: 'teal', tagName: 'div', focusable: true, ariaLabel: 'Puck' });
  puck.ariaRole = fault === 'role' ? null : 'application';
  puck.addInputListener(new DragListener({ locationProperty: model.puckProperty }));
  // Dragging writes to the property and this link moves the circle, so a reset of the model moves
  // the puck back too.
  model.puckProperty.link((position) => puck.setTranslation(position));

  const readout = new Text('', {
    font: fault === 'font' ? '20px Missing, serif' : '20px Arial, serif',
    x: 100,
    y: 100,
  });
  const spoken = new Node({ tagName: 'p' });
  model.sizeProperty.link((size) => {
    // size / size is 1 for every size but 0, where it is NaN. The fault therefore shows only once
    // the slider has been brought to its lower end.
    readout.text = `${fault === 'number' ? size / size : size} m, ${fault === 'zero' ? '−0.0' : '−0.05'} s`;
    // Likewise hidden until the slider reaches 10, and only in the text for screen readers.
    spoken.innerContent = fault === 'placeholder' && size === RANGE.max ? '{{size}} meters' : `${size} meters`;
  });

  // The error comes with a change of the puck's position, so somebody has to move the puck to meet
  // it.
  model.puckProperty.lazyLink(() => {
    if (fault === 'pointer') {
      throw new Error('The puck broke');
    }
  });
  puck.addInputListener({ keydown: () => fault === 'key' && console.log('A key on the puck') });
  if (fault === 'request') {
    // Setting src is enough to start loading; the image need not be in the document. The path is
    // the page's own.
    new globalThis.Image().src = location.pathname;
  }

  const panel = new Panel(new Circle(20), { right: fault === 'panel' ? 1200 : 1000, top: 10 });
  // As text, the tag is shown letter by letter; as HTML, it becomes an image element. This is how
  // the page can take a text for markup.
  document.body[fault === 'markup' ? 'insertAdjacentHTML' : 'insertAdjacentText']('beforeend', '<img alt="markup">');

  const reset = new ResetAllButton({ listener: () => model.reset(), x: 991, y: 585, visible: fault !== 'no reset' });
  return new ScreenView({ children: [slider, box, puck, readout, spoken, panel, reset] });
}

SimLauncher.launch(() => new Sim('Toured', [new Screen(() => new TouredModel(), createView)]).start());

// Two discs to drag and a button, on a display that listens to the window as a simulation's does. The page around it is
// long and may be zoomed, so that only the display keeps it still.
import Display from '#vellar/display/Display';
import ButtonListener from '#vellar/input/ButtonListener';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';
import DragListener from '#vellar/listeners/DragListener';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

let fired = 0;
const listener = new DragListener({ translateNode: true });
const handler = new SimpleDragHandler({ translate: ({ position }) => second.setTranslation(position) });
const buttonListener = new ButtonListener({ fire: () => fired++ });

const first = new Circle(30, { fill: 'red', x: 100, y: 200, inputListeners: [listener] });
const second: Node = new Circle(30, { fill: 'blue', x: 200, y: 200, inputListeners: [handler] });
const button = new Text('Button', { fontSize: 30, centerX: 60, centerY: 30, inputListeners: [buttonListener] });

document.querySelector('meta[name=viewport]')?.setAttribute('content', 'width=device-width');
document.body.replaceChildren();
document.body.style.cssText = 'margin: 0; height: 3000px; overflow: visible';
const display = new Display(new Node({ children: [button, first, second] }), {
  width: 300,
  height: 300,
  container: document.body.appendChild(document.createElement('div')),
});
display.initializeEvents();
display.updateOnRequestAnimationFrame();

export default function report() {
  return {
    discs: [first, second].map(({ x, y }) => [Math.round(x), Math.round(y)]),
    held: [listener.isPressed, handler.dragging, buttonListener.isDown].filter(Boolean).length,
    fired,
  };
}

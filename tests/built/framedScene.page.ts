// A long column of buttons on a display that fills its window, for a page that is shown in a frame.
import Display from '#vellar/display/Display';
import PressListener from '#vellar/listeners/PressListener';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

const buttons = Array.from({ length: 30 }, (_, index) => {
  const texts = { accessibleName: `Button ${index}`, helpText: `What button ${index} does.` };
  const inputListeners = [new PressListener()];
  return new Rectangle(0, 10 * index, 100, 10, { fill: 'teal', tagName: 'button', ...texts, inputListeners });
});

const display = new Display(new Node({ children: buttons }), { assumeFullWindow: true });
document.body.style.margin = '0';
document.body.append(display.domElement);
display.resizeOnWindowResize();
display.initializeEvents();
display.updateOnRequestAnimationFrame();

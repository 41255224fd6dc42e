// Gives the whole page to a simulation's display, with the debugging aids that the page's address asks for.
import Fennick from '#fennick/Fennick';
import type Sim from '#garrow/Sim';
import Display from '#vellar/display/Display';
import vellar from '#vellar/vellar';

/**
 * Needs `qorv.brolt.queryParameters` to be set already: the `!` checks nothing at run time, and
 * reading `webgl` from a missing object throws. The element is put into the page before the events
 * are initialized and the debugging aids are switched on.
 */
export default function createDisplay(sim: Sim): Display {
  const display = new Display(sim.rootNode, {
    allowWebGL: qorv.brolt.queryParameters!.webgl,
    accessibility: qorv.brolt.accessibility,
    assumeFullWindow: true,
    allowBackingScaleAntialiasing: sim.options.allowBackingScaleAntialiasing,
  });
  fillPage(display.domElement);
  sim.activeProperty.link((isActive) => {
    display.interactive = isActive;
  });
  sim.lookAndFeel.backgroundColorProperty.link((color) => display.setBackgroundColor(color));
  display.initializeEvents({ fennick: Fennick.generalFennick.createFennick('controller').createFennick('input') });
  startDebugAids(display);
  return display;
}

function fillPage(element: HTMLElement): void {
  Object.assign(document.body.style, { padding: '0', margin: '0', overflow: 'hidden' });
  // Returning false cancels the browser's text selection, which a drag across the page would
  // otherwise start.
  document.onselectstart = () => false;

  // In full screen the browser hides from screen readers all that is outside the element.
  const liveRegions = document.getElementById('aria-live-elements');
  if (liveRegions) {
    element.append(liveRegions);
  }
  // An element left in this place goes before the new one takes its id. After the append, the
  // selector could find and remove the new element itself.
  document.querySelector('body > #sim')?.remove();
  element.id = 'sim';
  document.body.append(element);
}

function startDebugAids(display: Display): void {
  const query = qorv.brolt.queryParameters!;
  if (query.fuzz || query.fuzzMouse || query.fuzzTouch || query.fuzzBoard) {
    // Random input follows links too.
    window.open = () => ({ focus() {}, blur() {} }) as Window;
  }
  if (query.vellarLog) {
    vellar.enableLogging(query.vellarLog);
  }
  if (query.vellarStringLog) {
    vellar.switchLogToString();
  }
  display.setPointerDisplayVisible(query.showPointers);
  display.setPointerAreaDisplayVisible(query.showPointerAreas);
  display.setCanvasNodeBoundsVisible(query.showCanvasNodeBounds);
  display.setFittedBlockBoundsVisible(query.showFittedBlockBounds);
}

// The page's side of the input benchmark: a mouse that jumps about over 10,000 boxes in groups of ten.
import Vector2 from '#mox/Vector2';
import seededRandom from '#tests/support/seededRandom';
import Display from '#vellar/display/Display';
import BatchedDOMEvent from '#vellar/input/BatchedDOMEvent';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import { race } from '../race.ts';

/**
 * Fills a square with small boxes and races the handling of mouse moves against bare hit tests at
 * the same points. Ten groups of 10 × 6 = 60 pixels make a row of 600, and 100 rows of 6 are as
 * high, so the grid covers SIZE exactly; a change to one of these numbers needs a matching change
 * to the others.
 */
const GROUPS = 1000;
const GROUPS_PER_ROW = 10;
const BOXES_PER_GROUP = 10;
const BOX_SIZE = 6;
const SIZE = 600;
const MOVES = 2000;

/**
 * Groups run row by row: index 25 lands at x = 5 × 60 = 300 and y = 2 × 6 = 12. The empty
 * listeners give moves, entries and exits someone to be delivered to.
 */
function createGroup(index: number): Node {
  return new Node({
    x: (index % GROUPS_PER_ROW) * BOXES_PER_GROUP * BOX_SIZE,
    y: Math.floor(index / GROUPS_PER_ROW) * BOX_SIZE,
    children: Array.from({ length: BOXES_PER_GROUP }, (_, i) => new Rectangle(i * BOX_SIZE, 0, BOX_SIZE, BOX_SIZE)),
    inputListeners: [{ move() {}, enter() {}, exit() {} }],
  });
}

export function measure(assumeFullWindow: boolean): Record<string, number> {
  const root = new Node({ children: Array.from({ length: GROUPS }, (_, index) => createGroup(index)) });
  const display = new Display(root, { width: SIZE, height: SIZE, assumeFullWindow });
  document.body.append(display.domElement);
  // Must come before _input is read, which is taken to be set from here on.
  display.initializeEvents();
  display.updateDisplay();
  const input = display._input!;

  // The fixed seed gives every call the same points, so results for both window settings can be
  // compared.
  const random = seededRandom(1);
  const points = Array.from({ length: MOVES }, () => new Vector2(random.number(0, SIZE), random.number(0, SIZE)));
  // The events are made ahead of the race, so that their construction is not timed.
  const events = points.map(
    ({ x, y }) => new PointerEvent('pointermove', { pointerType: 'mouse', clientX: x, clientY: y }),
  );

  const times = race({
    move() {
      for (const event of events) {
        input.batchEvent(event, BatchedDOMEvent.POINTER_TYPE, input.pointerMove, false);
      }
    },
    hitTest() {
      for (const point of points) {
        root.hitTest(point, true);
      }
    },
  });
  display.dispose();
  return times;
}

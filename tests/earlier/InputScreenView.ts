// A drag with its log, the focus by trails, a form, and buttons for what the earlier frame had.
import ScreenView from '#garrow/ScreenView';
import type Sim from '#garrow/Sim';
import Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import FennickSimpleDragHandler from '#trell/earlier/FennickSimpleDragHandler';
import EarlierButtonListener from '#vellar/earlier/EarlierButtonListener';
import EarlierInput from '#vellar/earlier/EarlierInput';
import FennickImage from '#vellar/earlier/FennickImage';
import Key from '#vellar/earlier/Key';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Trail from '#vellar/util/Trail';
import createForm from './createForm.ts';
import createFrameButtons from './createFrameButtons.ts';
import { BLUE, createCard, createLabel, createPuck, GOLD, LINE } from './look.ts';

/**
 * Limits the puck's origin, not its outline: a drag to (300, 100) puts it at (272, 100).
 */
const PUCK_AREA = new Bounds2(48, 72, 272, 284);
const LOG_LINES = 6;

/**
 * Up and left both give -1, so up steps to the previous tile, not to the row above. Other keys
 * give undefined and fall through to the test for Enter.
 */
const FOCUS_STEPS: Record<number, number | undefined> = {
  [EarlierInput.KEY_LEFT_ARROW]: -1,
  [EarlierInput.KEY_UP_ARROW]: -1,
  [EarlierInput.KEY_RIGHT_ARROW]: 1,
  [EarlierInput.KEY_DOWN_ARROW]: 1,
};

export default class InputScreenView extends ScreenView {
  readonly puck: Node;

  constructor(sim: Sim) {
    super();
    const input = new EarlierInput(sim.display);
    // Created before the children, since both the card and the frame buttons take it.
    this.puck = createDraggablePuck();
    this.children = [
      createCard('Drag', 20, 16, 320, 332).addChild(this.puck),
      createCard('Arrow keys, then Enter', 352, 16, 320, 332).addChild(this.createTiles(input)),
      createCard('Form', 684, 16, 320, 332).addChild(createForm()),
      createCard('Log', 20, 360, 984, 180).addChild(createLog(input)),
      createFrameButtons(sim, this.puck).mutate({ left: 20, top: 558 }),
    ];
  }

  private createTiles(input: EarlierInput): Node {
    const tiles = new Node({ children: [...'ABCDEF'].map(createTile), x: 22, y: 84 });
    EarlierInput.pushFocusContext(new Trail(tiles));

    window.addEventListener('keydown', (event) => {
      // A control that has the page's focus needs these keys itself.
      if (!this.visible || event.target !== document.body) {
        return;
      }
      const step = FOCUS_STEPS[event.keyCode];
      if (step) {
        EarlierInput.moveFocus(step);
      } else if (event.keyCode === EarlierInput.KEY_ENTER && EarlierInput.focusedTrail) {
        // The trail is kept for the release, so the tile that got the down also gets the up, even
        // if the focus has moved in between. `once` then removes the listener.
        const trail = EarlierInput.focusedTrail;
        const key = new Key(event);
        input.dispatchEvent(trail, 'down', key, event, true);
        window.addEventListener('keyup', (up) => input.dispatchEvent(trail, 'up', key, up, true), { once: true });
      }
    });
    return tiles;
  }
}

function createDraggablePuck(): Node {
  const puck = new Node({ cursor: 'pointer', translation: PUCK_AREA.leftTop });
  // The puck is drawn at four times its size and the image shown at a quarter, which leaves pixels
  // in reserve when the view is enlarged. The offsets shrink alike: an x of 80 becomes -20. The
  // image comes through a callback, and until that runs the node has no child.
  createPuck()
    .mutate({ scale: 4 })
    .toDataURL((url, x, y) => puck.addChild(new FennickImage(url, { scale: 1 / 4, x: -x / 4, y: -y / 4 })));
  const translate = ({ position }: { position: Vector2 }) => puck.setTranslation(PUCK_AREA.closestPointTo(position));
  return puck.addInputListener(new FennickSimpleDragHandler({ translate }));
}

function createTile(letter: string, index: number): Node {
  const tile = new Rectangle(0, 0, 84, 84, { fill: 'white', cornerRadius: 8, focusable: true });
  tile.addChild(createLabel(letter, { fontSize: 32, center: tile.center }));
  tile.addInputListener(new EarlierButtonListener({ fire: () => tile.setFill(tile.fill === GOLD ? 'white' : GOLD) }));
  // A tile compares the trail's last node with itself, so the one that loses the focus gets its
  // thin line back; a null trail matches no tile.
  EarlierInput.focusedTrailProperty.link((trail) => {
    tile.mutate(trail?.lastNode() === tile ? { stroke: BLUE, lineWidth: 5 } : { stroke: LINE, lineWidth: 1 });
  });
  // A step of 96 leaves 12 between tiles of 84. E has index 4, so column 1 and row 1, at (96, 96).
  return tile.setTranslation(96 * (index % 3), 96 * Math.floor(index / 3));
}

function createLog(input: EarlierInput): Node {
  const lines = Array.from({ length: LOG_LINES }, (_, index) =>
    createLabel('', { font: '13px monospace', x: 14, y: 54 + 22 * index, maxWidth: 956 }),
  );
  input.emitter.addListener((line) => {
    // Texts move up by one, starting at the top, so a label copies its neighbour before that one
    // is overwritten. The last has no neighbour and takes the new line.
    for (const [index, label] of lines.entries()) {
      label.text = lines[index + 1]?.text ?? line;
    }
  });
  return new Node({ children: lines });
}

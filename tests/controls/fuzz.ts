// Plays the page with five random pointers and a random keyboard, then lets go of everything and looks at what is left.
import type Vector2 from '#mox/Vector2';
import timer from '#qorv-core/timer';
import type PlainPopupHost from '#tests/support/PlainPopupHost';
import ButtonView from '#trell/buttons/ButtonView';
import KeyboardFuzzer from '#vellar/accessibility/KeyboardFuzzer';
import DownUpListener from '#vellar/input/DownUpListener';
import InputFuzzer from '#vellar/input/InputFuzzer';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';
import PressListener from '#vellar/listeners/PressListener';
import type Node from '#vellar/nodes/Node';
import type Board from './Board.ts';

export interface FuzzReport {
  /** The controls whose property never changed. */
  unchanged: string[];
  /** The kinds of the nodes that are still pressed. */
  held: string[];
  /** Repeats and animations that never end. */
  timerListenersLeft: number;
}

const POINTERS = 5;

// On average. More, and hardly a press lasts until the next step of time.
const POINTER_EVENTS_A_FRAME = 8;
const KEYS_A_FRAME = 2;

// Some steps are long enough for a held button to repeat.
const FRAME_SECONDS = [1 / 60, 1 / 60, 0.1, 0.5];

// How far beside a control a pointer may land.
const REACH = 10;

/** Most of the page is blank, so it aims at whatever listens. Half of the time it stays there, which makes clicks. */
class AimingFuzzer extends InputFuzzer {
  targets: Node[] = [];
  private target: Node | null = null;

  override getRandomPosition(): Vector2 {
    if (!this.target || this.random.nextBoolean()) {
      this.target = this.random.sample(this.targets)!;
    }
    const area = this.target.globalBounds.dilated(REACH).intersection(this.display.bounds);
    return area.leftTop.plusXY(this.random.nextDouble() * area.width, this.random.nextDouble() * area.height);
  }

  liftAll(): void {
    for (const touch of this.touches.splice(0)) {
      this.touchEnd(touch);
    }
    if (this.isMouseDown) {
      this.mouseToggle();
    }
  }
}

export default function fuzz({ display }: PlainPopupHost, board: Board, seed: number, events: number): FuzzReport {
  const timerListeners = timer.getListenerCount();
  const unchanged = new Set<string>();
  for (const [name, { property }] of board.exhibits) {
    if (property) {
      unchanged.add(name);
      property.lazyLink(() => unchanged.delete(name));
    }
  }

  const pointers = new AimingFuzzer(display, seed);
  const keyboard = new KeyboardFuzzer(display, seed);
  keyboard.keysPressedEachFrame = KEYS_A_FRAME;
  const listening = new Set<Node>();
  for (let sent = 0; sent < events; sent += POINTER_EVENTS_A_FRAME + KEYS_A_FRAME) {
    // Dialogs come and go.
    pointers.targets = display.rootNode.getSubtreeNodes().filter((node) => node._inputListeners.length > 0);
    for (const node of pointers.targets) {
      listening.add(node);
    }
    pointers.fuzzEvents(POINTER_EVENTS_A_FRAME, true, true, POINTERS);
    keyboard.fuzzBoardEvents();
    timer.emit(pointers.random.sample(FRAME_SECONDS)!);
    display.updateDisplay();
  }

  pointers.liftAll();
  keyboard.clearListeners();

  // In small steps, since one timeout may start another: a queued announcement is spoken, and later cleared.
  for (let step = 0; step < 600 && timer.getListenerCount() > timerListeners; step++) {
    timer.emit(0.1);
  }
  return {
    unchanged: [...unchanged],
    held: [...listening].filter(isHeld).map((node) => node.constructor.name),
    timerListenersLeft: timer.getListenerCount() - timerListeners,
  };
}

function isHeld(node: Node): boolean {
  return (
    (node instanceof ButtonView && node.buttonModel.looksPressedProperty.value) ||
    node.inputListeners.some(
      (listener) =>
        (listener instanceof PressListener && listener.isPressed) ||
        (listener instanceof DownUpListener && listener.isDown) ||
        (listener instanceof SimpleDragHandler && listener.dragging),
    )
  );
}

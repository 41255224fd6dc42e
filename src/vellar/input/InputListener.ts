// An input listener is any object with some of these methods. For each event the method with the pointer's kind in
// front (`touchdown`) is called first, then the plain one (`down`).
import type Event from '#vellar/input/Event';

/** The events of a mouse, finger or pen. All bubble but "enter" and "exit". */
interface BasicEvents {
  down: Event;
  up: Event;
  /** The system has taken the pointer away; no "up" follows. */
  cancel: Event;
  move: Event;
  wheel: Event<WheelEvent>;
  /** The pointer has come into the node's subtree. */
  enter: Event;
  exit: Event;
  /** The topmost node under the pointer is a new one. */
  over: Event;
  out: Event;
}

/** The events of the keyboard and of assistive tools. All bubble but "focus" and "blur". */
interface A11yEvents {
  focus: Event;
  blur: Event;
  click: Event;
  input: Event;
  change: Event;
  keydown: Event<KeyboardEvent>;
  keyup: Event<KeyboardEvent>;
}

type Methods<Events, Prefix extends string> = {
  [Type in keyof Events & string as `${Prefix}${Type}`]?: (event: Events[Type]) => void;
};

export type BasicEventType = keyof BasicEvents;
export type A11yEventType = keyof A11yEvents;
export type EventType = BasicEventType | A11yEventType;

export interface InputListener
  extends Methods<BasicEvents, '' | 'mouse' | 'touch' | 'pen'>,
    Methods<A11yEvents, '' | 'a11y'> {
  /** Ends the press or drag that the listener follows. */
  interrupt?(): void;
}

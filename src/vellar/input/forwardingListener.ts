// A listener that lets one node start the drag of another, as an icon in a toolbox does for its tool.
import type Event from '#vellar/input/Event';
import type { InputListener } from '#vellar/input/InputListener';

export interface ForwardingOptions {
  /** A finger that slides onto the node counts like one that lands on it. */
  allowTouchSnag?: boolean;
}

/** `forward` is given every event that could start a press. */
export default function forwardingListener(
  forward: (event: Event) => void,
  { allowTouchSnag = false }: ForwardingOptions = {},
): InputListener {
  const down = (event: Event) => {
    if (event.canStartPress()) {
      forward(event);
    }
  };
  return allowTouchSnag ? { down, touchenter: down, touchmove: down } : { down };
}

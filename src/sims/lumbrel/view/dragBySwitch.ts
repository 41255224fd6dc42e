// A lamp's switch covers its middle, which is just where a hand takes hold of it. So a press on the switch that moves
// on becomes a drag of the lamp, and only one that stays is a click.
import type Vector2 from '#mox/Vector2';
import type { AnyDraggable } from '#sims/common/drag/Draggable';
import type Event from '#vellar/input/Event';
import PointerFollower from '#vellar/input/PointerFollower';

// In pixels. Smaller: an unsteady tap moves the lamp and does not switch it.
const CLICK_REACH = 10;

export default function dragBySwitch(draggable: AnyDraggable): void {
  let press: Event;
  let start: Vector2;
  const stop = () => follower.letGo();
  const move = ({ pointer }: Event) => {
    if (pointer.point!.distance(start) > CLICK_REACH) {
      stop();
      pointer.interruptAttached();
      draggable.press(press);
    }
  };
  const follower = new PointerFollower({ move, up: stop, cancel: stop, interrupt: stop });

  draggable.node.addInputListener({
    down: (event) => {
      if (!follower.pointer && !draggable.isHeldProperty.value) {
        press = event;
        start = event.pointer.point!.copy();
        follower.follow(event.pointer, {});
      }
    },
    interrupt: stop,
  });
}

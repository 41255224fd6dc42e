// Hands a drag that begins on an icon of the toolbox to all parts of its tool, so that they come out together.
import Fennick from '#fennick/Fennick';
import lumbrel from '#sims/lumbrel/lumbrel';
import type Event from '#vellar/input/Event';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';

export interface ToolComponent {
  handleForwardedStartEvent(event: Event): void;
  handleForwardedDragEvent(event: Event): void;
  handleForwardedEndEvent(event: Event): void;
}

class ToolIconListener extends SimpleDragHandler {
  constructor(components: readonly ToolComponent[], start: (event: Event) => void) {
    const forward = (handler: keyof ToolComponent, event: Event) => {
      for (const component of components) {
        component[handler](event);
      }
    };
    super({
      start(event) {
        start(event);
        forward('handleForwardedStartEvent', event);
      },
      drag: (event) => forward('handleForwardedDragEvent', event),
      end: (event) => forward('handleForwardedEndEvent', event),
      attach: true,
      dragCursor: 'grabbing',
      fennick: Fennick.optional,
    });
  }
}

lumbrel.register('ToolIconListener', ToolIconListener);
export default ToolIconListener;

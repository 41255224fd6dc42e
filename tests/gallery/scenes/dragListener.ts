// Three discs that cannot leave their tray.
import Property from '#pulvo/Property';
import DragListener from '#vellar/listeners/DragListener';
import Circle from '#vellar/nodes/Circle';
import Rectangle from '#vellar/nodes/Rectangle';
import { AMBER, BLUE, MIST, RED } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * Shared by the discs, the tray's corners and the erosion of the drag bounds, which have to agree.
 */
const RADIUS = 22;

export default {
  title: 'DragListener',
  description: 'Each finger can hold a disc, and one that slides onto a disc takes it along. The tray limits them.',
  renderers: ['svg', 'canvas'],
  takesInput: true,
  create() {
    const tray = new Rectangle(10, 10, 220, 140, RADIUS, RADIUS, { fill: MIST });
    // Limits the centers of the discs, not their edges: the tray from 10 to 230 allows centers
    // from 32 to 208, so a disc stops where its edge meets the tray's. All three listeners share
    // it.
    const dragBoundsProperty = new Property(tray.bounds.eroded(RADIUS));
    const discs = [RED, AMBER, BLUE].map((fill, index) => {
      // One listener per disc, so that several can be dragged at the same time.
      const listener = new DragListener({ translateNode: true, dragBoundsProperty, pressCursor: 'grabbing' });
      const disc = new Circle(RADIUS, { fill, lineWidth: 3, x: 56 + 64 * index, y: 80, cursor: 'grab' });
      // The line width is set from the start but draws nothing until a highlight supplies a
      // stroke.
      listener.isHighlightedProperty.link((isHighlighted) => disc.setStroke(isHighlighted ? 'white' : null));
      return disc.addInputListener(listener);
    });
    return [tray, ...discs];
  },
} satisfies Scene;

// What the two kinds of potential map listen to.
import type ObservableArray from '#pulvo/ObservableArray';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ChargedParticle from '#sims/voxen/model/ChargedParticle';
import watchCharges from '#sims/voxen/model/watchCharges';
import colors from '#sims/voxen/view/colors';
import type CustomPaintedNode from '#vellar/nodes/CustomPaintedNode';

export default function keepMapPainted(
  map: CustomPaintedNode,
  particles: ObservableArray<ChargedParticle>,
  isVisibleProperty: ReadOnlyProperty<boolean>,
): void {
  // The listeners are registered with the map's own cleanup, so they belong to the map and not to
  // the caller.
  const { cleanup } = map;
  const repaint = () => map.invalidatePaint();
  cleanup.add(watchCharges(particles, repaint));
  // Lazy, because the link to the visibility below runs at once and already asks for the first
  // painting.
  cleanup.lazyLink(colors.profileNameProperty, repaint);
  cleanup.link(isVisibleProperty, (isVisible) => {
    map.visible = isVisible;
    repaint();
  });
}

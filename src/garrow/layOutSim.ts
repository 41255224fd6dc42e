// Fits a simulation into a window: the navigation bar along the bottom, the screens above it, the home screen behind
// both. Bar and popups share one scale, that at which the home screen fits.
import HomeScreenView from '#garrow/HomeScreenView';
import NavigationBar from '#garrow/NavigationBar';
import type Sim from '#garrow/Sim';
import Bounds2 from '#mox/Bounds2';
import platform from '#qorv-core/platform';

/** The size is in pixels, and not 0. */
export default function layOutSim(sim: Sim, width: number, height: number): void {
  const { LAYOUT_BOUNDS } = HomeScreenView;
  const scale = Math.min(width / LAYOUT_BOUNDS.width, height / LAYOUT_BOUNDS.height);
  const barHeight = scale * NavigationBar.NAVIGATION_BAR_SIZE.height;
  sim.navigationBar.layout(scale, width, barHeight);
  sim.navigationBar.y = height - barHeight;
  sim.display.setWidthHeight(width, height);

  // Measured, so a child that sticks out of the bar, hidden or not, takes room from every screen.
  const screenHeight = height - sim.navigationBar.height;
  for (const { view } of sim.screens) {
    view.layout(width, screenHeight);
  }
  sim.topLayer.setScaleMagnitude(scale);
  sim.homeScreen?.view.layout(width, height);

  // Turning an iPhone can leave the page scrolled.
  if (platform.mobileSafari) {
    window.scrollTo(0, 0);
  }
  sim.scaleProperty.value = scale;
  sim.boundsProperty.value = new Bounds2(0, 0, width, height);
  sim.screenBoundsProperty.value = new Bounds2(0, 0, width, screenHeight);
}

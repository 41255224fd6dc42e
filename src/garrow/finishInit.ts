// The end of start-up, when every screen has its view: puts the scene together, lets it follow the selection and the
// window, and lays it out.
import garrow from '#garrow/garrow';
import type Screen from '#garrow/Screen';
import type Sim from '#garrow/Sim';
import UpdateCheck from '#garrow/UpdateCheck';
import Property from '#pulvo/Property';

export default function finishInit(sim: Sim): void {
  const screens: readonly Screen[] = sim.homeScreen ? [sim.homeScreen, ...sim.screens] : sim.screens;
  for (const { view } of screens) {
    view.layerSplit = true;
    sim.rootNode.addChild(view);
  }
  sim.rootNode.addChild(sim.navigationBar);
  sim.rootNode.addChild(sim.topLayer);

  // Linked last, so that whatever else follows the selection is up to date when a view appears.
  Property.multilink<[boolean, number]>([sim.showHomeScreenProperty, sim.screenIndexProperty], () => {
    const shown = sim.currentScreenProperty.value ?? sim.homeScreen;
    for (const screen of screens) {
      setShown(screen, screen === shown);
    }
  });

  window.addEventListener('resize', () => {
    sim.resizePending ||= !garrow.playbackModeEnabledProperty.value;
  });
  sim.resizeToWindow();
  UpdateCheck.check();
  sim.lastTime = -1;
}

/** A screen is never visible without being active. */
function setShown({ activeProperty, view }: Screen, isShown: boolean): void {
  if (isShown) {
    activeProperty.value = true;
    view.visible = true;
  } else {
    view.visible = false;
    activeProperty.value = false;
  }
}

// The scene graph's `FullScreen` for callers that hold the simulation, and not its display.
import garrow from '#garrow/garrow';
import type Sim from '#garrow/Sim';
import type Property from '#pulvo/Property';
import DisplayFullScreen from '#vellar/util/FullScreen';

/**
 * Keeps no state of its own: the calls go straight to the scene graph's object, so both agree on
 * whether the page is in full screen.
 */
const FullScreen = {
  get isFullScreenProperty(): Property<boolean> {
    return DisplayFullScreen.isFullScreenProperty;
  },

  isFullScreen: () => DisplayFullScreen.isFullScreen(),
  isFullScreenEnabled: () => DisplayFullScreen.isFullScreenEnabled(),
  // The display is taken from the simulation at the time of the call, so it must exist by then.
  enterFullScreen: ({ display }: Sim) => DisplayFullScreen.enterFullScreen(display),
  exitFullScreen: () => DisplayFullScreen.exitFullScreen(),
  toggleFullScreen: ({ display }: Sim) => DisplayFullScreen.toggleFullScreen(display),
};

garrow.register('FullScreen', FullScreen);
export default FullScreen;

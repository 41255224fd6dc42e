// A simulation with one empty screen: what every page costs before it shows anything of its own.
import Screen from '#garrow/Screen';
import ScreenView from '#garrow/ScreenView';
import Sim from '#garrow/Sim';
import SimLauncher from '#garrow/SimLauncher';

SimLauncher.launch(() =>
  new Sim('Empty', [
    new Screen(
      () => ({}),
      () => new ScreenView(),
    ),
  ]).start(),
);

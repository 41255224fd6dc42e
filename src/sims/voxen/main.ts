/*
 * Starts the simulation with a single screen, whose model is made first and then handed to its
 * view. The screen's background and the projector option draw on the same colors.
 */
import Screen from '#garrow/Screen';
import launch from '#sims/common/launch';
import ProjectorOption from '#sims/common/ProjectorOption';
import VoxenModel from '#sims/voxen/model/VoxenModel';
import colors from '#sims/voxen/view/colors';
import VoxenScreenView from '#sims/voxen/view/VoxenScreenView';

launch(
  () => [
    new Screen(
      () => new VoxenModel(),
      (model) => new VoxenScreenView(model),
      { backgroundColorProperty: colors.backgroundProperty },
    ),
  ],
  { optionsNode: () => new ProjectorOption(colors) },
);

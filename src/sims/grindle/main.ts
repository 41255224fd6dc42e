/*
 * Launches the simulation around a single model, created up front because the screen and the
 * rubbing sound, which is added after the start and only where sound is supported, must share it.
 */
import Screen from '#garrow/Screen';
import launchWithSound from '#sims/common/launchWithSound';
import GrindleModel from '#sims/grindle/grindle/model/GrindleModel';
import addRubbingSound from '#sims/grindle/grindle/view/addRubbingSound';
import GrindleScreenView from '#sims/grindle/grindle/view/GrindleScreenView';

const model = new GrindleModel();

launchWithSound(
  () => [
    new Screen(
      () => model,
      () => new GrindleScreenView(model),
    ),
  ],
  { onStarted: ({ supportsSound }) => supportsSound && addRubbingSound(model.powerProperty) },
);

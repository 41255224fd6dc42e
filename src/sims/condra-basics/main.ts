/*
 * Starts a sim whose one screen is a PhaseChangesScreen without any options.
 */
import launch from '#sims/common/launch';
import PhaseChangesScreen from '#sims/phases/PhaseChangesScreen';
import GlobalOptionsNode from '#sims/phases/view/GlobalOptionsNode';

launch(() => [new PhaseChangesScreen()], { optionsNode: () => new GlobalOptionsNode() });

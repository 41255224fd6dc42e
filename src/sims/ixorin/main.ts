/*
 * Launches a sim whose one screen is an InteractionScreen, with a GlobalOptionsNode labelled by
 * the projector mode string for its options.
 */
import projectorModeString from 'string!CONDRA/projectorMode';
import launch from '#sims/common/launch';
import InteractionScreen from '#sims/phases/InteractionScreen';
import GlobalOptionsNode from '#sims/phases/view/GlobalOptionsNode';

launch(() => [new InteractionScreen()], { optionsNode: () => new GlobalOptionsNode({ label: projectorModeString }) });

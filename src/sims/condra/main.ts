/*
 * Starts a sim of two screens, each with a name and a home screen icon, and with an options node.
 */
import interactionIcon from 'image!CONDRA/interaction-icon.svg';
import phaseChangesIcon from 'image!CONDRA/phase-changes-icon.svg';
import interactionString from 'string!CONDRA/interaction';
import phaseChangesString from 'string!CONDRA/phaseChanges';
import launch from '#sims/common/launch';
import InteractionScreen from '#sims/phases/InteractionScreen';
import PhaseChangesScreen from '#sims/phases/PhaseChangesScreen';
import GlobalOptionsNode from '#sims/phases/view/GlobalOptionsNode';
import Image from '#vellar/nodes/Image';

// The screens come from a function, so `launch` decides when they and their images are built. The
// condra-basics sim uses PhaseChangesScreen too, but without `hasAdjustableAtom`.
launch(
  () => [
    new PhaseChangesScreen({
      name: phaseChangesString,
      homeScreenIcon: new Image(phaseChangesIcon),
      hasAdjustableAtom: true,
    }),
    new InteractionScreen({ name: interactionString, homeScreenIcon: new Image(interactionIcon) }),
  ],
  { optionsNode: () => new GlobalOptionsNode() },
);

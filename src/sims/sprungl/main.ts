/*
 * Starts the springs simulation with its screens in the order intro, systems, energy.
 */
import launch from '#sims/common/launch';
import EnergyScreen from '#sims/sprungl/EnergyScreen';
import IntroScreen from '#sims/sprungl/IntroScreen';
import SystemsScreen from '#sims/sprungl/SystemsScreen';

launch(() => [new IntroScreen(), new SystemsScreen(), new EnergyScreen()]);

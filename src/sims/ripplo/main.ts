/*
 * Starts the simulation with the waves screen first and the interference screen second.
 */
import launch from '#sims/common/launch';
import InterferenceScreen from '#sims/ripplo/interference/InterferenceScreen';
import WavesScreen from '#sims/ripplo/waves/WavesScreen';

launch(() => [new WavesScreen(), new InterferenceScreen()]);

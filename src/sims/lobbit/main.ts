/*
 * Hands launch a function that creates the three screens: Intro, Vectors, then Drag.
 */
import launch from '#sims/common/launch';
import DragScreen from '#sims/lobbit/drag/DragScreen';
import IntroScreen from '#sims/lobbit/intro/IntroScreen';
import VectorsScreen from '#sims/lobbit/vectors/VectorsScreen';

launch(() => [new IntroScreen(), new VectorsScreen(), new DragScreen()]);

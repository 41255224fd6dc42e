// The ready-made sections of the keyboard help, at three quarters of their size.
import GeneralNavigationHelpContent from '#vellar-qorv/keyboard/help/GeneralNavigationHelpContent';
import type HelpContent from '#vellar-qorv/keyboard/help/HelpContent';
import SliderControlsHelpContent from '#vellar-qorv/keyboard/help/SliderControlsHelpContent';
import type { Scene } from '../Scene.ts';

function sceneOf(title: string, description: string, Section: new () => HelpContent): Scene {
  return {
    title,
    description,
    renderers: ['svg', 'canvas'],
    // Lines thinner than a pixel are smoothed alike by SVG and Canvas only at some heights.
    create: () => [new Section().mutate({ scale: 0.75, x: 14, y: 6.25 })],
  };
}

export default [
  sceneOf('Keyboard help', 'Labels in one column, their keys in another.', GeneralNavigationHelpContent),
  sceneOf('Keyboard help for sliders', 'Of two ways, the first stands beside the label.', SliderControlsHelpContent),
];

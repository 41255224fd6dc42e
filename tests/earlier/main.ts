// A simulation that uses every module of the `earlier/` folders.
import title from 'string!EARLIER/title';
import setupGlobalNamespaces from '#garrow/earlier/setupGlobalNamespaces';
import Screen from '#garrow/Screen';
import ScreenIcon from '#garrow/ScreenIcon';
import type ScreenView from '#garrow/ScreenView';
import Sim from '#garrow/Sim';
import SimLauncher from '#garrow/SimLauncher';
import Property from '#pulvo/Property';
import type Node from '#vellar/nodes/Node';
import InputScreenView from './InputScreenView.ts';
import { createPuck, createStar } from './look.ts';
import NodesScreenView from './NodesScreenView.ts';

/**
 * Starts a simulation with two screens, whose icons share their background color with the screen
 * itself through one property.
 */
function createScreen(name: string, icon: Node, createView: () => ScreenView): Screen {
  const backgroundColorProperty = new Property('#eef2f6');
  const homeScreenIcon = new ScreenIcon(icon, { fill: backgroundColorProperty });
  return new Screen(() => ({}), createView, { name, backgroundColorProperty, homeScreenIcon });
}

// Comes before the launch, so the global names are in place when the callback runs.
setupGlobalNamespaces();
SimLauncher.launch(() => {
  // The views are passed as functions because the second one needs sim, which is assigned further
  // down. Calling it before the constructor of Sim has returned would throw a ReferenceError.
  const screens = [
    createScreen('Nodes', createStar(), () => new NodesScreenView()),
    createScreen('Input and Frame', createPuck(), () => new InputScreenView(sim)),
  ];
  const sim: Sim = new Sim(title, screens, { accessibility: true });
  sim.start();
});

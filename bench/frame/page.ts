// The page's side of the frame benchmark: two simulations that show the same moving ball, and differ in what their
// other screens hold.
import Screen from '#garrow/Screen';
import ScreenView from '#garrow/ScreenView';
import Sim from '#garrow/Sim';
import SimLauncher from '#garrow/SimLauncher';
import Circle from '#vellar/nodes/Circle';
import { race } from '../race.ts';

const FRAMES = 1000;

function createScreen(nodeCount: number): Screen {
  const balls = Array.from({ length: nodeCount }, (_, i) => new Circle(4, { fill: 'red', x: i % 1000, y: i / 10 }));
  return new Screen(
    () => ({ step: () => balls[0].setX((balls[0].x + 1) % 1000) }),
    () => new ScreenView({ children: balls }),
  );
}

/** Resolves to a function that runs the frames. */
async function start(hiddenNodeCount: number): Promise<() => void> {
  const sim = new Sim('Frames', [1, hiddenNodeCount, hiddenNodeCount].map(createScreen));
  // A second simulation would take the place of the element with this id.
  sim.display.domElement.removeAttribute('id');
  sim.activeProperty.value = false;
  sim.start();
  await new Promise<void>((resolve) => sim.endedSimConstructionEmitter.addListener(resolve));
  return () => {
    for (let frame = 0; frame < FRAMES; frame++) {
      sim.stepSimulation(1 / 60);
    }
  };
}

export async function measure(): Promise<Record<string, number>> {
  await new Promise<void>(SimLauncher.launch);
  return race({ '5,000 nodes each': await start(5000), empty: await start(0) });
}

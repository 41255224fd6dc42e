// Lets a learning platform that embeds the page pause and resume the simulation, and tells it when that has started.
// The query parameter `tavenor` switches it on.
import garrow from '#garrow/garrow';
import type Sim from '#garrow/Sim';
import tellParent from '#garrow/tellParent';

class TavenorSupport {
  readonly sim: Sim;

  constructor(sim: Sim) {
    this.sim = sim;
    window.addEventListener('message', ({ source, data }) => {
      if (source !== window.parent) {
        return;
      }
      if (data?.messageName === 'pause') {
        // The picture that stays shows the latest input.
        sim.stepOneFrame();
        sim.activeProperty.value = false;
      } else if (data?.messageName === 'resume') {
        sim.activeProperty.value = true;
      }
    });
  }

  start(): void {
    this.sim.endedSimConstructionEmitter.addListener(() => tellParent({ message: 'init' }));
  }
}

garrow.register('TavenorSupport', TavenorSupport);
export default TavenorSupport;

// Changes an unseen element now and then, so that the document of a running simulation never stands quite still, even
// where all is drawn on a canvas.
import garrow from '#garrow/garrow';
import type Sim from '#garrow/Sim';

const FRAMES_PER_BEAT = 1000;

const Heartbeat = {
  start(sim: Sim): void {
    const element = document.createElement('div');
    element.style.cssText = 'opacity:0;position:absolute;left:0;top:0;width:0;height:0;clip:rect(0,0,0,0)';
    element.setAttribute('aria-hidden', 'true');
    sim.display.domElement.append(element);

    sim.frameStartedEmitter.addListener(() => {
      if (sim.frameCounter % FRAMES_PER_BEAT === 0) {
        element.textContent = `${garrow.random.nextDouble()}`;
      }
    });
  },
};

garrow.register('Heartbeat', Heartbeat);
export default Heartbeat;

// The door through which a simulation starts. It waits for the page's pictures, whose sizes the views need:
//
//   SimLauncher.launch(() => new Sim(title, screens, options).start());
import '#garrow/checkNamespaces';
import garrow from '#garrow/garrow';
import tellParent from '#garrow/tellParent';
import Random from '#mox/Random';

const SimLauncher = {
  /** Once a page. It calls back at once if no picture is still loading. */
  launch(callback: () => void): void {
    garrow.launchCalled = true;
    whenLoaded(globalThis.qorvImages ?? [], () => {
      const query = qorv.brolt.queryParameters;
      garrow.launchSimulation = () => {
        garrow.random = new Random({ staticSeed: true });
        callback();
      };
      if (query?.postMessageOnReady) {
        tellParent(JSON.stringify({ type: 'ready', url: location.href }));
      }
      if (!query?.playbackMode) {
        garrow.launchSimulation();
      }
    });
  },
};

/** A picture that fails counts as loaded: a simulation without it is better than a splash for ever. */
function whenLoaded(images: readonly HTMLImageElement[], proceed: () => void): void {
  const loading = new Set(images.filter((image) => !image.complete));
  const finish = () => {
    const failures = images.filter((image) => image.naturalWidth === 0).length;
    if (failures > 0) {
      console.warn(`${failures} of the page's pictures could not be loaded`);
    }
    proceed();
  };
  if (loading.size === 0) {
    finish();
    return;
  }
  for (const image of loading) {
    image.onload = image.onerror = () => {
      if (loading.delete(image) && loading.size === 0) {
        finish();
      }
    };
  }
}

garrow.register('SimLauncher', SimLauncher);
export default SimLauncher;

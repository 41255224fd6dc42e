// The door through which a simulation starts. It waits for the page's pictures and fonts, by which the views are laid
// out:
//
//   SimLauncher.launch(() => new Sim(title, screens, options).start());
import '#garrow/checkNamespaces';
import garrow from '#garrow/garrow';
import tellParent from '#garrow/tellParent';
import Random from '#mox/Random';

const SimLauncher = {
  /** Once a page. It calls back at once if nothing is still loading. */
  launch(callback: () => void): void {
    garrow.launchCalled = true;
    whenLoaded(globalThis.qorvImages ?? [], [...document.fonts], () => {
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

/** A picture or a face that fails counts as loaded: a simulation without it is better than a splash for ever. */
function whenLoaded(images: readonly HTMLImageElement[], faces: readonly FontFace[], proceed: () => void): void {
  const loading = new Set<HTMLImageElement | FontFace>([
    ...images.filter((image) => !image.complete),
    ...faces.filter((face) => face.status !== 'loaded'),
  ]);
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
  for (const item of loading) {
    const settle = () => {
      if (loading.delete(item) && loading.size === 0) {
        finish();
      }
    };
    if (item instanceof FontFace) {
      item.load().then(settle, settle);
    } else {
      item.onload = item.onerror = settle;
    }
  }
}

garrow.register('SimLauncher', SimLauncher);
export default SimLauncher;

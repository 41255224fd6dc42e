// The head of every bundle: the module registry, with the loader plugins that a page has.
import ModuleRegistry, { type LoaderPlugin } from '#brolt/ModuleRegistry';

// The build has defined every asset that the page uses, so these plugins are only asked for one that it lacks.
const assetPlugin: LoaderPlugin = {
  load(resource) {
    throw new Error(`Dynamic load not allowed: ${resource}`);
  },
};

// Gives a module of the instrumented brand in that brand, and a function that does nothing in any other.
const ifqorvio: LoaderPlugin = {
  load(resource, require, handOver) {
    handOver(qorv.brolt.brand === 'qorv-io' ? require(resource) : () => {});
  },
};

export default function createRegistry(): ModuleRegistry {
  const registry = new ModuleRegistry();
  for (const name of ['image', 'mipmap', 'sound', 'audio', 'string']) {
    registry.define(name, assetPlugin);
  }
  registry.define('ifqorvio', ifqorvio);
  qorv.brolt.modules = registry.built;
  return registry;
}

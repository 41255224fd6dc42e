// Collects pictures of the components that a page makes, for their documentation. It acts only with `?binder`.
import qorvCore from '#qorv-core/qorvCore';

interface Picturable {
  toDataURL(callback: (url: string) => void): void;
}

const InstanceRegistry = {
  /** The addresses of the pictures, by "library/Type". */
  map: {} as Record<string, string[]>,

  registerDataURL(library: string, typeName: string, node: Picturable): void {
    if (!qorv.brolt.queryParameters?.binder) {
      return;
    }
    const key = `${library}/${typeName}`;
    InstanceRegistry.map[key] ??= [];
    try {
      node.toDataURL((url) => InstanceRegistry.map[key].push(url));
    } catch {
      // A node that cannot be drawn goes without a picture; the page must still start.
    }
  },
};

qorvCore.register('InstanceRegistry', InstanceRegistry);
export default InstanceRegistry;

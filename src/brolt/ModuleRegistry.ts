// The loader of a page's bundle. It keeps the module definitions and builds each module once, when it is first
// needed, after the modules that it lists.

export interface Require {
  (id: string): unknown;
  (ids: string[], callback?: (...values: unknown[]) => void): void;
}

/** The module before the "!" of an id that has no definition. It hands the value over before `load` returns. */
export interface LoaderPlugin {
  load(resource: string, require: Require, handOver: (value: unknown) => void, configuration: object): void;
}

interface Definition {
  dependencies: string[];
  factory: unknown;
  isStarted: boolean;
}

class ModuleRegistry {
  /** The values by id, in the order of building. */
  readonly built = new Map<string, unknown>();

  private readonly definitions = new Map<string, Definition>();

  /** A factory that is no function is itself the value. The first definition of an id stays. */
  readonly define = (id: string, ...rest: [factory: unknown] | [dependencies: string[], factory: unknown]): void => {
    const [dependencies, factory] = rest.length === 2 ? rest : [[], rest[0]];
    if (!this.definitions.has(id)) {
      this.definitions.set(id, { dependencies, factory, isStarted: false });
    }
  };

  readonly require: Require = (request: string | string[], callback?: (...values: unknown[]) => void) => {
    if (typeof request === 'string') {
      return this.get(request);
    }
    const values = request.map((id) => this.get(id));
    return callback?.(...values);
  };

  private get(id: string): unknown {
    if (id === 'require') {
      return this.require;
    }
    if (!this.built.has(id)) {
      const definition = this.definitions.get(id);
      this.built.set(id, definition ? this.build(id, definition) : this.loadByPlugin(id));
    }
    return this.built.get(id);
  }

  private build(id: string, definition: Definition): unknown {
    if (definition.isStarted) {
      throw new Error(`Module "${id}" depends on itself, or failed when it was first required`);
    }
    definition.isStarted = true;
    const { dependencies, factory } = definition;
    const values = dependencies.map((dependency) => this.get(dependency));
    return typeof factory === 'function' ? factory(...values) : factory;
  }

  private loadByPlugin(id: string): unknown {
    const mark = id.indexOf('!');
    if (mark < 0) {
      throw new Error(`Module "${id}" is not in this page's bundle`);
    }
    const plugin = this.get(id.slice(0, mark)) as LoaderPlugin;
    let result: unknown;
    const handOver = (value: unknown) => {
      result = value;
    };
    plugin.load(id.slice(mark + 1), this.require, handOver, {});
    return result;
  }
}

export default ModuleRegistry;

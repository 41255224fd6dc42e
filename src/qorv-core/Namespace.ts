// Each library has one namespace object, reachable on a page as `qorv.<name>`, on which its modules register
// their exports. A lower module also reaches a higher one through it at call time, which keeps imports one-way.

// Every module loads its namespace first, so this is the one place that lets modules load where no start-up
// script ran: in a unit test, or on a bare page.
globalThis.qorv ??= { brolt: {} } as Qorv;
globalThis.assert ??= null;
globalThis.assertSlow ??= null;

class Namespace {
  readonly name: string;

  constructor(name: string) {
    Object.assign(this, Reflect.get(qorv, name));
    this.name = name;
    Object.assign(qorv, { [name]: this });
  }

  /** For registering on a library that may not be loaded yet: its own namespace object takes the members over. */
  static named(name: string): Namespace {
    return Reflect.get(qorv, name) ?? new Namespace(name);
  }

  register<T>(name: string, value: T): T {
    Object.assign(this, { [name]: value });
    return value;
  }
}

export default Namespace;

// Derives a constructor function from another without class syntax. Unlike `extends`, it passes on no static members,
// and the child calls the parent's constructor itself: `Parent.call(this, options)`.
//
// A class refuses that call, and all of this system's are classes: derive from them by `class Child extends Parent`.
import extend from '#qorv-core/extend';
import qorvCore from '#qorv-core/qorvCore';

/** Gives `child` a new prototype, so call it before any instance exists. Returns `child`. */
function inherit<T extends { prototype: object }>(
  parent: { prototype: object },
  child: T,
  members?: object | null,
  statics?: object | null,
): T {
  child.prototype = extend(Object.create(parent.prototype), { constructor: child }, members);
  return extend(child, statics);
}

qorvCore.register('inherit', inherit);
export default inherit;

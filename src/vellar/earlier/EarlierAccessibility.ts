// Derives a kind of node that takes the earlier accessibility options (`earlierAccessibleOptions.ts`) and listeners of
// page events. Its elements are those of the newest parallel document.
import Emitter from '#pulvo/Emitter';
import type AccessiblePeer from '#vellar/accessibility/AccessiblePeer';
import {
  DESCRIPTION_LINK,
  type EarlierAccessibleOptions,
  type EarlierAccessibleSettings,
  type EarlierElementName,
  LABEL_LINK,
  linkBack,
  OPTIONS,
  placeLabels,
  SETTINGS,
  writeLabel,
} from '#vellar/earlier/earlierAccessibleOptions';
import type { NodeClass } from '#vellar/earlier/NodeClass';
import type Event from '#vellar/input/Event';
import type { InputListener } from '#vellar/input/InputListener';
import { defineAccessor } from '#vellar/nodes/base/attributes';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

/**
 * Extends a node class so that it also takes the earlier accessibility settings, label links and
 * page event listeners. `mixin` derives the class, then puts a getter method, a setter method and
 * a property on its prototype for each key of `SETTINGS`. Handlers added through
 * `addAccessibleInputListener` are wrapped into a node listener, so their events pass through
 * `deliver`, which checks the node's settings first. `addDOMEventListeners` puts the same kind of
 * handlers straight on an element and bypasses that check.
 */
const EVENT_TYPES = ['input', 'change', 'click', 'keydown', 'keyup', 'focus', 'blur'] as const;

/** Its methods get the page's own events. */
export type AccessibleInputListener = {
  [Type in (typeof EVENT_TYPES)[number]]?: (event: HTMLElementEventMap[Type]) => void;
};

type Settings = EarlierAccessibleSettings;
type Options = Partial<EarlierAccessibleOptions>;
/**
 * Each setter returns the type it was called on, so a chain of calls keeps the subclass's own
 * methods in view.
 */
type Setters = { [Key in keyof Settings as `set${Capitalize<Key>}`]: <This>(this: This, value: Settings[Key]) => This };
type Getters = { [Key in keyof Settings as `get${Capitalize<Key>}`]: () => Settings[Key] };
type Members = InstanceType<ReturnType<typeof derive>> & Settings & Setters & Getters & { optionsType: Options };

/** Whichever argument holds the options may hold the earlier ones too. */
type WithOptions<Values> = { [Index in keyof Values]: Values[Index] | (Values[Index] & Options) };

type Mixed<Base extends NodeClass> = Omit<Base, 'prototype'> &
  (new (
    ...values: WithOptions<ConstructorParameters<Base>>
  ) => InstanceType<Base> & Members);

function mixin<Base extends NodeClass & Pick<typeof Node, '_mutatorKeys'>>(Base: Base): Mixed<Base> {
  const Derived = derive(Base);
  for (const key of Object.keys(SETTINGS)) {
    defineSetting(Derived.prototype, key as keyof Settings);
  }
  // The base declares this method as a field, which a class cannot override.
  Derived.prototype.setAccessibleVisible = function (this: Members, visible: boolean) {
    Base.prototype.setAccessibleVisible.call(this, visible);
    // The base's constructor comes here too, before there is an emitter.
    this.accessibleVisibilityChangedEmitter?.emit();
    return this;
  } as Node['setAccessibleVisible'];

  // Last: `useAriaLabel` and `prependLabels` overrule tags.
  return Object.assign(Derived, { _mutatorKeys: [...Base._mutatorKeys, ...Object.keys(OPTIONS)] }) as never;
}

function derive(Base: NodeClass) {
  return class EarlierAccessibleNode extends Base {
    readonly accessibleVisibilityChangedEmitter = new Emitter();

    /**
     * Holds the wrapped handles, not the listeners that callers passed in.
     */
    private accessibleInputListeners: readonly InputListener[] = [];

    /**
     * The labels are placed after `super`, once the base is constructed and this class's fields
     * are set.
     */
    constructor(...values: unknown[]) {
      super(...values);
      placeLabels(this);
    }

    override onAccessibleContentChange(): void {
      super.onAccessibleContentChange();
      writeLabel(this);
    }

    /**
     * Goes through the overridden hook, so the label is written again as well.
     */
    invalidateAccessibleContent(): void {
      this.onAccessibleContentChange();
    }

    updateAccessiblePeers(update: (peer: AccessiblePeer) => void): void {
      for (const { peer } of this.accessibleInstances) {
        update(peer);
      }
    }

    isFocussed(): boolean {
      return this.isFocused();
    }

    get focussed(): boolean {
      return this.isFocussed();
    }

    setAriaLabelsNode(other: Node, element: EarlierElementName = 'NODE'): this {
      linkBack(this, other, element, LABEL_LINK);
      return this;
    }

    setAriaDescribesNode(other: Node, element: EarlierElementName = 'NODE'): this {
      linkBack(this, other, element, DESCRIPTION_LINK);
      return this;
    }

    /** Returns the handle for `removeAccessibleInputListener`. */
    addAccessibleInputListener(listener: AccessibleInputListener): InputListener {
      // Each call builds new closures, so a listener added twice gets two handles and runs twice
      // per event; each handle must be removed by itself. Handlers are picked here, so members
      // added to the listener later are not heard.
      const handle: InputListener = Object.fromEntries(
        handlersOf(listener).map(([type, handler]) => [type, (event: Event) => deliver(this, event, handler)]),
      );
      this.accessibleInputListeners = [...this.accessibleInputListeners, handle];
      this.addInputListener(handle);
      return handle;
    }

    removeAccessibleInputListener(handle: InputListener): this {
      // Matches by identity: passing the original listener instead of its handle would leave the
      // list as it is.
      this.accessibleInputListeners = this.accessibleInputListeners.filter((other) => other !== handle);
      return this.removeInputListener(handle);
    }

    getAccessibleInputListeners(): InputListener[] {
      return [...this.accessibleInputListeners];
    }

    addDOMEventListeners(listener: AccessibleInputListener, element: Element): void {
      for (const [type, handler] of handlersOf(listener)) {
        element.addEventListener(type, handler);
      }
    }

    removeDOMEventListeners(listener: AccessibleInputListener, element: Element): void {
      for (const [type, handler] of handlersOf(listener)) {
        // Removal works only while the listener still holds the very functions that were added,
        // since the page compares them by identity.
        element.removeEventListener(type, handler);
      }
    }
  };
}

/**
 * Builds the method names from the key: `accessibleInputEnabled` gives `getAccessibleInputEnabled`
 * and `setAccessibleInputEnabled`.
 */
function defineSetting(prototype: Node, key: keyof Settings): void {
  const [get, set] = SETTINGS[key];
  const name = (key[0].toUpperCase() + key.slice(1)) as Capitalize<typeof key>;
  Object.assign(prototype, {
    [`get${name}`](this: Node) {
      return get(this);
    },
    [`set${name}`](this: Node, value: never) {
      set(this, value);
      return this;
    },
  });
  // The property looks the two methods up on the node at each use, so a subclass that overrides
  // `set…` or `get…` changes the property too.
  defineAccessor(
    prototype as Node & Setters & Getters,
    key,
    (node) => node[`get${name}`](),
    (node, value: never) => Reflect.apply(node[`set${name}`], node, [value]),
  );
}

/**
 * Members outside `EVENT_TYPES` are ignored. The functions are taken off the listener, so they do
 * not run with it as `this`.
 */
function handlersOf(listener: AccessibleInputListener): [type: string, handler: EventListener][] {
  return EVENT_TYPES.filter((type) => listener[type]).map((type) => [type, listener[type] as EventListener]);
}

/**
 * The setting is read at every event, so switching it off silences handlers that are already
 * added, without removing them. Events that come without a page event are dropped too.
 */
function deliver(node: Node, { type, domEvent }: Event, handler: EventListener): void {
  const [isEnabled] = SETTINGS.accessibleInputEnabled;
  if (!domEvent || !isEnabled(node)) {
    return;
  }
  const { target } = domEvent;
  // The typed value is stored before the handler runs, so a handler that reads the node's state
  // finds the new one.
  if ((type === 'input' || type === 'change') && target && 'value' in target) {
    // Past the setter, which would write the value back and wipe a number that is only half typed.
    Object.assign(node._accessibleState, { inputValue: target.value });
  }
  handler(domEvent);
}

const EarlierAccessibility = { mixin, compose: mixin };

vellar.register('EarlierAccessibility', EarlierAccessibility);
export default EarlierAccessibility;

// The base class of every node: what a node says of itself to screen readers and the keyboard. The node only records
// it; its accessible instances, one for each trail and display, hold the elements. `accessibleOptions.ts` describes
// the options.
//
// Most nodes say nothing, and share one state and one record of displays until they do.
import QorvioObject, { type QorvioObjectOptions } from '#fennick/QorvioObject';
import Emitter from '#pulvo/Emitter';
import arrayRemove from '#qorv-core/arrayRemove';
import AccessibilityTree from '#vellar/accessibility/AccessibilityTree';
import AccessibilityUtil from '#vellar/accessibility/AccessibilityUtil';
import AccessibleDisplaysInfo from '#vellar/accessibility/AccessibleDisplaysInfo';
import type AccessibleInstance from '#vellar/accessibility/AccessibleInstance';
import type { AttributeOptions, AttributeValue } from '#vellar/accessibility/AccessiblePeer';
import Associations, { type AccessibleAssociation } from '#vellar/accessibility/Associations';
import {
  type AccessibleBehavior,
  type AccessibleValues,
  defaultAccessibleNameBehavior,
  defaultHeadingBehavior,
  defaultHelpTextBehavior,
  OPTION_KEYS,
  OPTIONS,
  type OptionRow,
} from '#vellar/accessibility/accessibleOptions';
import keepFocus from '#vellar/accessibility/keepFocus';
import nestedOrder, { type NestedOrderEntry } from '#vellar/accessibility/nestedOrder';
import Renderer from '#vellar/display/Renderer';
import { defineAccessor } from '#vellar/nodes/base/attributes';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

export type { AccessibleAssociation, AccessibleBehavior, AccessibleValues };

export interface AccessibilityOptions extends QorvioObjectOptions, Partial<AccessibleValues> {}

export interface RecordedAttribute {
  attribute: string;
  value: AttributeValue;
  options: Required<AttributeOptions>;
}

/** What has a setter, a getter and an accessor: the options, and one more. */
interface Settings extends AccessibleValues {
  accessibleNameBehavior: AccessibleBehavior;
}

interface State extends Settings {
  attributes: readonly RecordedAttribute[];
  instances: AccessibleInstance[];
  accessibleParent: Node | null;
  headingLevel: number | null;
  focusChangedEmitter: Emitter<[isFocused: boolean]> | null;
}

const SETTINGS: { [Key in keyof Settings]: OptionRow<Settings[Key]> } = {
  ...OPTIONS,
  accessibleNameBehavior: [defaultAccessibleNameBehavior, (node) => node.onAccessibleContentChange()],
};

const NO_STATE: State = {
  ...(Object.fromEntries(Object.entries(SETTINGS).map(([key, [initial]]) => [key, initial])) as unknown as Settings),
  attributes: [],
  instances: [],
  accessibleParent: null,
  headingLevel: null,
  focusChangedEmitter: null,
};

const { NO_DISPLAYS } = AccessibleDisplaysInfo;
const { LABELLED_BY, DESCRIBED_BY, ACTIVE_DESCENDANT } = Associations;

type Setters = { [Key in keyof Settings as `set${Capitalize<Key>}`]: <This>(this: This, value: Settings[Key]) => This };
type Getters = { [Key in keyof Settings as `get${Capitalize<Key>}`]: () => Settings[Key] };

// biome-ignore lint/correctness/noUnusedVariables: it merges with the class.
interface Accessibility extends Omit<Settings, 'focusable'>, Setters, Omit<Getters, 'getFocusable'> {
  /** Reading gives what holds, also where the tag decides. */
  get focusable(): boolean;
  set focusable(focusable: boolean | null);

  readonly nodesThatAreAriaLabelledbyThisNode: readonly Node[];
  readonly nodesThatAreAriaDescribedbyThisNode: readonly Node[];
  readonly nodesThatAreActiveDescendantToThisNode: readonly Node[];
}

// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: these members are made from a table, below the class.
class Accessibility extends QorvioObject {
  static _mutatorKeys: readonly string[] = OPTION_KEYS;

  static readonly defaultAccessibleNameBehavior = defaultAccessibleNameBehavior;
  static readonly defaultHelpTextBehavior = defaultHelpTextBehavior;
  static readonly defaultHeadingBehavior = defaultHeadingBehavior;

  declare _accessibleState: Readonly<State>;
  declare _accessibleDisplaysInfo: AccessibleDisplaysInfo;

  initializeAccessibility(): void {
    this._accessibleState = NO_STATE;
    this._accessibleDisplaysInfo = NO_DISPLAYS;
  }

  /** Returns the nodes of its order to their places, and lets go of those that it links to. */
  disposeAccessibility(): void {
    if (this._accessibleState !== NO_STATE) {
      this.accessibleOrder = null;
      for (const { key } of Associations.KINDS) {
        this[key] = [];
      }
    }
  }

  // ---- Content

  hasAccessibleContent(): boolean {
    return Boolean(this._accessibleState.tagName);
  }

  get accessibleContent(): boolean {
    return this.hasAccessibleContent();
  }

  /** A new record of all options as they are now. */
  getBaseOptions(): AccessibleValues {
    // Not through the accessors, which the engine would look up anew for each kind of node.
    const options = Object.fromEntries(OPTION_KEYS.map((key) => [key, this._accessibleState[key]]));
    options.focusable = this.focusable;
    return options as unknown as AccessibleValues;
  }

  /** The same after the behaviors, of which a later one wins. The elements are made from these. */
  getPeerOptions(this: Node): AccessibleValues {
    const apply = (behavior: AccessibleBehavior, text: string | null, options: AccessibleValues) =>
      text === null ? options : behavior(this, options, text);
    const named = apply(this.accessibleNameBehavior, this.accessibleName, this.getBaseOptions());
    const headed = apply(this.accessibleHeadingBehavior, this.accessibleHeading, named);
    return apply(this.helpTextBehavior, this.helpText, headed);
  }

  /** Counts the headings along the chain of accessible parents. A node that has one itself keeps the result. */
  computeHeadingLevel(): number {
    const levelAbove = this.accessibleParent?.computeHeadingLevel() ?? 0;
    if (this.accessibleHeading === null) {
      return levelAbove;
    }
    ownState(this).headingLevel = levelAbove + 1;
    return levelAbove + 1;
  }

  /** As last computed, which a change of an order does not do. */
  getHeadingLevel(): number | null {
    return this._accessibleState.headingLevel;
  }

  get headingLevel(): number | null {
    return this.getHeadingLevel();
  }

  // ---- Attributes, which are written to the elements of now and of later

  setAccessibleAttribute(attribute: string, value: AttributeValue, given?: AttributeOptions): void {
    const options = withDefaults(given);
    const others = this._accessibleState.attributes.filter(
      (record) => !(matches(record, attribute, options) && record.options.asProperty === options.asProperty),
    );
    ownState(this).attributes = [...others, { attribute, value, options }];
    for (const { peer } of this.accessibleInstances) {
      peer.setAttributeToElement(attribute, value, options);
    }
  }

  removeAccessibleAttribute(attribute: string, given?: AttributeOptions): void {
    const options = withDefaults(given);
    ownState(this).attributes = this.accessibleAttributes.filter((record) => !matches(record, attribute, options));
    for (const { peer } of this.accessibleInstances) {
      peer.removeAttributeFromElement(attribute, options);
    }
  }

  /** Those of the primary sibling that have no namespace. */
  removeAccessibleAttributes(): void {
    for (const { attribute } of this.accessibleAttributes) {
      this.removeAccessibleAttribute(attribute);
    }
  }

  hasAccessibleAttribute(attribute: string, given?: AttributeOptions): boolean {
    return this._accessibleState.attributes.some((record) => matches(record, attribute, withDefaults(given)));
  }

  getAccessibleAttributes(): RecordedAttribute[] {
    return [...this._accessibleState.attributes];
  }

  get accessibleAttributes(): RecordedAttribute[] {
    return this.getAccessibleAttributes();
  }

  // ---- Order

  /** Whether it lists anything but the place of the other children. */
  hasAccessibleOrder(): boolean {
    const order = this._accessibleState.accessibleOrder;
    return order !== null && (order.length > 1 || Boolean(order[0]));
  }

  /** The node whose order lists this one. */
  getAccessibleParent(): Node | null {
    return this._accessibleState.accessibleParent;
  }

  get accessibleParent(): Node | null {
    return this.getAccessibleParent();
  }

  /** The nodes directly under this one in the parallel document: its order, and the children that no order lists. */
  getEffectiveChildren(this: Node): Node[] {
    const unlisted = this._children.filter((child) => !child._accessibleState.accessibleParent);
    const { accessibleOrder } = this._accessibleState;
    if (!accessibleOrder) {
      return unlisted;
    }
    const order = [...accessibleOrder, null];
    const placeOfUnlisted = order.indexOf(null);
    return order.flatMap((entry, place) => entry ?? (place === placeOfUnlisted ? unlisted : []));
  }

  getNestedAccessibleOrder(this: Node): NestedOrderEntry[] {
    return nestedOrder(this);
  }

  // ---- Focus

  isFocusable(): boolean {
    const { focusable, tagName } = this._accessibleState;
    return focusable ?? (tagName !== null && AccessibilityUtil.tagIsDefaultFocusable(tagName));
  }

  /** Whether one of its elements has the page's focus. */
  isFocused(): boolean {
    return this.accessibleInstances.some(({ peer }) => peer.isFocused());
  }

  get focused(): boolean {
    return this.isFocused();
  }

  /** Focuses the first of its elements that is shown, if there is one. */
  focus(): void {
    this.accessibleInstances.find((instance) => instance.isGloballyVisible())?.peer.focus();
  }

  /** Also interrupts the node's input, unless it has no elements. */
  blur(this: Node): void {
    if (this.accessibleInstances.length > 0) {
      this.accessibleInstances.find(({ peer }) => peer.isFocused())?.peer.blur();
      this.interruptInput();
    }
  }

  /** Emits when `Display.focus` comes to the node or leaves it. */
  get focusChangedEmitter(): Emitter<[isFocused: boolean]> {
    const state = ownState(this);
    state.focusChangedEmitter ??= new Emitter();
    return state.focusChangedEmitter;
  }

  // ---- Links to the elements of other nodes, the same six operations for each kind

  addAriaLabelledbyAssociation(this: Node, association: AccessibleAssociation): void {
    LABELLED_BY.add(this, association);
  }

  removeAriaLabelledbyAssociation(this: Node, association: AccessibleAssociation): void {
    LABELLED_BY.remove(this, association);
  }

  updateAriaLabelledbyAssociationsInPeers(this: Node): void {
    LABELLED_BY.updatePeers(this);
  }

  updateOtherNodesAriaLabelledby(this: Node): void {
    LABELLED_BY.updateReferrers(this);
  }

  getNodesThatAreAriaLabelledbyThisNode(this: Node): readonly Node[] {
    return LABELLED_BY.getReferrers(this);
  }

  removeNodeThatIsAriaLabelledByThisNode(this: Node, referrer: Node): void {
    LABELLED_BY.removeReferrer(this, referrer);
  }

  addAriaDescribedbyAssociation(this: Node, association: AccessibleAssociation): void {
    DESCRIBED_BY.add(this, association);
  }

  removeAriaDescribedbyAssociation(this: Node, association: AccessibleAssociation): void {
    DESCRIBED_BY.remove(this, association);
  }

  updateAriaDescribedbyAssociationsInPeers(this: Node): void {
    DESCRIBED_BY.updatePeers(this);
  }

  updateOtherNodesAriaDescribedby(this: Node): void {
    DESCRIBED_BY.updateReferrers(this);
  }

  getNodesThatAreAriaDescribedbyThisNode(this: Node): readonly Node[] {
    return DESCRIBED_BY.getReferrers(this);
  }

  removeNodeThatIsAriaDescribedByThisNode(this: Node, referrer: Node): void {
    DESCRIBED_BY.removeReferrer(this, referrer);
  }

  addActiveDescendantAssociation(this: Node, association: AccessibleAssociation): void {
    ACTIVE_DESCENDANT.add(this, association);
  }

  removeActiveDescendantAssociation(this: Node, association: AccessibleAssociation): void {
    ACTIVE_DESCENDANT.remove(this, association);
  }

  updateActiveDescendantAssociationsInPeers(this: Node): void {
    ACTIVE_DESCENDANT.updatePeers(this);
  }

  updateOtherNodesActiveDescendant(this: Node): void {
    ACTIVE_DESCENDANT.updateReferrers(this);
  }

  getNodesThatAreActiveDescendantToThisNode(this: Node): readonly Node[] {
    return ACTIVE_DESCENDANT.getReferrers(this);
  }

  removeNodeThatIsActiveDescendantThisNode(this: Node, referrer: Node): void {
    ACTIVE_DESCENDANT.removeReferrer(this, referrer);
  }

  // ---- What the parallel document keeps here

  /** In the order of their making. */
  getAccessibleInstances(): readonly AccessibleInstance[] {
    return this._accessibleState.instances;
  }

  get accessibleInstances(): readonly AccessibleInstance[] {
    return this.getAccessibleInstances();
  }

  addAccessibleInstance(instance: AccessibleInstance): void {
    ownState(this).instances.push(instance);
  }

  removeAccessibleInstance(instance: AccessibleInstance): void {
    arrayRemove(this._accessibleState.instances, instance);
  }

  setAccessibleParent(parent: Node | null): void {
    ownState(this).accessibleParent = parent;
  }

  // ---- How changes reach the parallel document

  /** Makes the elements of the node and its subtree anew. */
  onAccessibleContentChange(this: Node): void {
    if (this.accessibleHeading !== null) {
      this.computeHeadingLevel();
    }
    this.restructure(() => AccessibilityTree.accessibleContentChange(this));
    this.trigger('accessibleContent');
  }

  /** After a change that may have made the node accessible, or ended that. The tree relies on a true summary. */
  restructure(this: Node, updateTree: () => void): void {
    needDisplaysInfo(this);
    keepFocus(() => {
      this.invalidateSummary();
      updateTree();
    });
  }

  onSummaryChange(this: Node, oldBitmask: number, newBitmask: number): void {
    if (!(newBitmask & Renderer.bitmaskNotAccessible)) {
      needDisplaysInfo(this);
    }
    this._accessibleDisplaysInfo.onSummaryChange(oldBitmask, newBitmask);
  }

  /** After a child with accessible content was linked. */
  onAccessibleAddChild(this: Node, child: Node): void {
    this._accessibleDisplaysInfo.onAddChild(child);
    AccessibilityTree.addChild(this, child);
  }

  /** Before a child with accessible content is unlinked. */
  onAccessibleRemoveChild(this: Node, child: Node): void {
    this._accessibleDisplaysInfo.onRemoveChild(child);
    AccessibilityTree.removeChild(this, child);
  }

  onAccessibleReorderedChildren(this: Node): void {
    AccessibilityTree.childrenOrderChange(this);
  }

  /** A walk over the subtree, as a place for checks while it is debugged. */
  accessibleAudit(this: Node): void {
    for (const child of this._children) {
      child.accessibleAudit();
    }
  }
}

function ownState(node: Accessibility): State {
  if (node._accessibleState === NO_STATE) {
    node._accessibleState = { ...NO_STATE, instances: [] };
  }
  return node._accessibleState;
}

function needDisplaysInfo(node: Node): void {
  if (node._accessibleDisplaysInfo === NO_DISPLAYS) {
    node._accessibleDisplaysInfo = new AccessibleDisplaysInfo(node);
  }
}

function withDefaults(options: AttributeOptions = {}): Required<AttributeOptions> {
  const { namespace = null, asProperty = false, elementName = 'PRIMARY_SIBLING' } = options;
  return { namespace, asProperty, elementName };
}

function matches(record: RecordedAttribute, attribute: string, { namespace, elementName }: AttributeOptions): boolean {
  const { options } = record;
  return record.attribute === attribute && options.namespace === namespace && options.elementName === elementName;
}

/** The accessor calls the methods that the node has, so a kind overrides only these. */
function defineSetting<Key extends keyof Settings>(prototype: Node, key: Key): void {
  const [, effect, convert] = SETTINGS[key];
  const name = key[0].toUpperCase() + key.slice(1);
  const setter = `set${name}`;
  const getter = `is${name}` in prototype ? `is${name}` : `get${name}`;
  const methodsOf = (node: Node) => node as unknown as Record<string, (...values: Settings[Key][]) => unknown>;

  methodsOf(prototype)[getter] ??= function (this: Node) {
    return this._accessibleState[key];
  };
  methodsOf(prototype)[setter] = function (this: Node, given) {
    const old: Settings[Key] = (this._accessibleState as Settings)[key];
    const value = convert ? convert(given, old) : given;
    if (value !== old) {
      (ownState(this) as Settings)[key] = value;
      effect?.(this, value, old);
    }
    return this;
  };
  defineAccessor(
    prototype,
    key,
    (node) => methodsOf(node)[getter](),
    (node, value: Settings[Key]) => methodsOf(node)[setter](value),
  );
}

const prototype = Accessibility.prototype as Node;
for (const key of Object.keys(SETTINGS)) {
  defineSetting(prototype, key as keyof Settings);
}
defineAccessor(prototype, 'nodesThatAreAriaLabelledbyThisNode', (node) => LABELLED_BY.getReferrers(node));
defineAccessor(prototype, 'nodesThatAreAriaDescribedbyThisNode', (node) => DESCRIBED_BY.getReferrers(node));
defineAccessor(prototype, 'nodesThatAreActiveDescendantToThisNode', (node) => ACTIVE_DESCENDANT.getReferrers(node));

vellar.register('Accessibility', Accessibility);
export default Accessibility;

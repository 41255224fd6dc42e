// The page elements of one accessible instance. The primary sibling has the node's tag, takes the focus and holds the
// children's elements; a label and a description may stand beside it, and a container around all three:
//
//   <div id="container-3-41">
//     <label id="label-3-41" for="3-41">  <input id="3-41" data-trail-id="3-41">  <p id="description-3-41">
//   </div>
//
// The elements are made once. Texts and attributes are edited in place; for other tags the tree makes a new peer.
import Poolable from '#qorv-core/Poolable';
import platform from '#qorv-core/platform';
import AccessibilityUtil from '#vellar/accessibility/AccessibilityUtil';
import type AccessibleInstance from '#vellar/accessibility/AccessibleInstance';
import Associations, { type AccessibleAssociation } from '#vellar/accessibility/Associations';
import type { AccessibleValues } from '#vellar/accessibility/accessibleOptions';
import type Display from '#vellar/display/Display';
import type Node from '#vellar/nodes/Node';
import FullScreen from '#vellar/util/FullScreen';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

const ELEMENT_FIELDS = {
  PRIMARY_SIBLING: 'primarySibling',
  LABEL_SIBLING: 'labelSibling',
  DESCRIPTION_SIBLING: 'descriptionSibling',
  CONTAINER_PARENT: 'containerParent',
} as const;

export type ElementName = keyof typeof ELEMENT_FIELDS;

export type AttributeValue = string | number | boolean | null;

export interface AttributeOptions {
  namespace?: string | null;
  /** Assigns a property of the element object, as `checked` needs it. */
  asProperty?: boolean;
  /** The primary sibling by default. */
  elementName?: ElementName;
}

type ElementOptions = AttributeOptions & { element?: Element | null };

interface PeerOptions {
  /** For the root instance, whose element stands for no node. */
  primarySibling?: HTMLElement;
}

const peersByElement = new WeakMap<Element, AccessiblePeer>();
let nextId = 1;

class AccessiblePeer {
  static readonly PRIMARY_SIBLING = 'PRIMARY_SIBLING';
  static readonly LABEL_SIBLING = 'LABEL_SIBLING';
  static readonly DESCRIPTION_SIBLING = 'DESCRIPTION_SIBLING';
  static readonly CONTAINER_PARENT = 'CONTAINER_PARENT';

  declare static createFromPool: (instance: AccessibleInstance, options?: PeerOptions) => AccessiblePeer;
  declare freeToPool: () => void;

  readonly id = nextId++;
  accessibleInstance: AccessibleInstance = null!;
  primarySibling: HTMLElement = null!;
  labelSibling: HTMLElement | null = null;
  descriptionSibling: HTMLElement | null = null;
  containerParent: HTMLElement | null = null;

  /** What the parent's primary sibling holds of this peer, in order. */
  topLevelElements: HTMLElement[] = [];

  /** Null until the first `setVisible`. */
  visible: boolean | null = null;
  disposed = false;

  /** What the inner content was parsed to. The children's elements follow it. */
  private ownContent: ChildNode[] = [];

  /** The peer whose primary sibling has the page's focus. */
  static get focusedPeer(): AccessiblePeer | null {
    return peersByElement.get(globalThis.document?.activeElement as Element) ?? null;
  }

  initializeAccessiblePeer(instance: AccessibleInstance, options: PeerOptions = {}): this {
    this.accessibleInstance = instance;
    this.primarySibling = options.primarySibling ?? null!;
    this.visible = null;
    this.disposed = false;
    return this;
  }

  get node(): Node {
    return this.accessibleInstance.node!;
  }

  get display(): Display {
    return this.accessibleInstance.display;
  }

  get trail(): Trail {
    return this.accessibleInstance.trail;
  }

  /** Builds the elements. */
  update(): void {
    const options = this.node.getPeerOptions();
    this.createElements(options);
    this.orderElements(options);

    this.setLabelSiblingContent(options.labelContent);
    this.setPrimarySiblingContent(options.innerContent);
    this.setDescriptionSiblingContent(options.descriptionContent);

    // In this order: an input fits its value to its type, its least and its greatest value.
    this.onInputTypeChange(options);
    this.onAttributeChange(options);
    if (this.node.inputValue !== null) {
      this.onInputValueChange();
    }
    for (const kind of Associations.KINDS) {
      this.onAssociationChange(kind);
    }
  }

  orderElements({ appendLabel, appendDescription }: AccessibleValues): void {
    const { containerParent, primarySibling } = this;
    containerParent?.append(primarySibling);
    this.topLevelElements = [containerParent ?? primarySibling];
    this.arrangeContentElement(this.labelSibling, appendLabel);
    this.arrangeContentElement(this.descriptionSibling, appendDescription);
  }

  /** Puts a sibling last, or else directly before the primary one. */
  arrangeContentElement(element: HTMLElement | null, append: boolean): void {
    const { containerParent, primarySibling, topLevelElements } = this;
    if (element && containerParent) {
      containerParent.insertBefore(element, append ? null : primarySibling);
    } else if (element) {
      topLevelElements.splice(append ? topLevelElements.length : topLevelElements.indexOf(primarySibling), 0, element);
    }
  }

  getPrimarySibling(): HTMLElement {
    return this.primarySibling;
  }

  getLabelSibling(): HTMLElement | null {
    return this.labelSibling;
  }

  getDescriptionSibling(): HTMLElement | null {
    return this.descriptionSibling;
  }

  getContainerParent(): HTMLElement | null {
    return this.containerParent;
  }

  getElementByName(name: ElementName): HTMLElement | null {
    return this[ELEMENT_FIELDS[name]] ?? null;
  }

  // ---- Texts

  setPrimarySiblingContent(text: string | null): void {
    const { primarySibling } = this;
    for (const part of this.ownContent.splice(0)) {
      part.remove();
    }
    if (text) {
      const twin = document.createElementNS(primarySibling.namespaceURI, primarySibling.localName);
      AccessibilityUtil.setTextContent(twin, text);
      this.ownContent = [...twin.childNodes];
      primarySibling.prepend(...this.ownContent);
    }
  }

  setLabelSiblingContent(text: string | null): void {
    const label = this.labelSibling;
    if (label) {
      AccessibilityUtil.setTextContent(label, text);
      writeAttribute(label, 'for', text && label.tagName === 'LABEL' ? this.primarySibling.id : null);
    }
  }

  setDescriptionSiblingContent(text: string | null): void {
    if (this.descriptionSibling) {
      AccessibilityUtil.setTextContent(this.descriptionSibling, text);
    }
  }

  // ---- Attributes. One that is meant for an element that the peer lacks is skipped.

  setAttributeToElement(attribute: string, value: AttributeValue, options: ElementOptions = {}): void {
    const element = this.selectElement(options);
    if (options.namespace) {
      element?.setAttributeNS(options.namespace, attribute, String(value));
    } else if (!options.asProperty) {
      element?.setAttribute(attribute, String(value));
    } else if (element) {
      Reflect.set(element, attribute, value);
    }
  }

  removeAttributeFromElement(attribute: string, options: ElementOptions = {}): void {
    const element = this.selectElement(options);
    if (options.namespace) {
      element?.removeAttributeNS(options.namespace, attribute);
    } else {
      element?.removeAttribute(attribute);
    }
  }

  removeAttributeFromAllElements(attribute: string): void {
    for (const field of Object.values(ELEMENT_FIELDS)) {
      this[field]?.removeAttribute(attribute);
    }
  }

  /** Writes all that the node has recorded. */
  onAttributeChange(options: AccessibleValues): void {
    for (const record of this.node.accessibleAttributes) {
      this.setAttributeToElement(record.attribute, record.value, record.options);
    }
    this.onAriaLabelChange(options);
  }

  /** A behavior may have set a label of which the node has no record. */
  onAriaLabelChange({ ariaLabel }: AccessibleValues): void {
    if (ariaLabel !== null) {
      this.setAttributeToElement('aria-label', ariaLabel);
    }
  }

  onInputTypeChange({ inputType }: AccessibleValues): void {
    if (this.isInput()) {
      writeAttribute(this.primarySibling, 'type', inputType);
    }
  }

  onInputValueChange(): void {
    const value = this.node.inputValue;
    if (value !== null || this.isInput()) {
      this.setAttributeToElement('value', value ?? '', { asProperty: true });
    }
    if (value === null) {
      this.removeAttributeFromElement('value');
    }
  }

  // ---- Associations

  onAssociationChange({ attribute, key }: Associations): void {
    this.removeAttributeFromAllElements(attribute);
    for (const association of this.node[key]) {
      this.setAssociationAttribute(attribute, association);
    }
  }

  onAriaLabelledbyAssociationChange(): void {
    this.onAssociationChange(Associations.LABELLED_BY);
  }

  onAriaDescribedbyAssociationChange(): void {
    this.onAssociationChange(Associations.DESCRIBED_BY);
  }

  onActiveDescendantAssociationChange(): void {
    this.onAssociationChange(Associations.ACTIVE_DESCENDANT);
  }

  /** Appends the other element's id, if both elements exist. */
  setAssociationAttribute(attribute: string, association: AccessibleAssociation): void {
    const other = association.otherNode.accessibleInstances[0]?.peer.getElementByName(association.otherElementName);
    const element = this.getElementByName(association.thisElementName);
    if (element && other) {
      element.setAttribute(attribute, `${element.getAttribute(attribute) ?? ''} ${other.id}`.trim());
    }
  }

  // ---- Visibility and focus

  isVisible(): boolean {
    return this.visible !== false;
  }

  setVisible(visible: boolean): void {
    if (visible !== this.visible) {
      this.visible = visible;
      for (const element of this.topLevelElements) {
        element.toggleAttribute('hidden', !visible);
      }
    }
  }

  isFocused(): boolean {
    return document.activeElement === this.primarySibling;
  }

  focus(): void {
    this.primarySibling.focus({ preventScroll: true });
  }

  blur(): void {
    const element = this.primarySibling;
    if (!this.isFocused()) {
      return;
    }
    if (platform.ie11 && FullScreen.isFullScreen()) {
      setTimeout(() => element.blur());
    } else {
      element.blur();
    }
  }

  /** The instance has taken the elements off the page. */
  dispose(): void {
    peersByElement.delete(this.primarySibling);
    this.accessibleInstance = this.primarySibling = null!;
    this.labelSibling = this.descriptionSibling = this.containerParent = null;
    this.topLevelElements = [];
    this.ownContent = [];
    this.disposed = true;
    this.freeToPool();
  }

  private createElements(options: AccessibleValues): void {
    const { uniqueId } = this.trail;
    const createCompanion = (tagName: string | null, role: string) =>
      tagName ? Object.assign(AccessibilityUtil.createElement(tagName, false), { id: `${role}-${uniqueId}` }) : null;

    const namespace = options.accessibleNamespace;
    this.primarySibling = AccessibilityUtil.createElement(options.tagName!, this.node.focusable, { namespace });
    this.primarySibling.id = uniqueId;
    this.primarySibling.setAttribute('data-trail-id', uniqueId);
    peersByElement.set(this.primarySibling, this);

    this.containerParent = createCompanion(options.containerTagName, 'container');
    this.labelSibling = createCompanion(options.labelTagName, 'label');
    this.descriptionSibling = createCompanion(options.descriptionTagName, 'description');
  }

  private selectElement({ element, elementName = 'PRIMARY_SIBLING' }: ElementOptions): Element | null {
    return element ?? this.getElementByName(elementName);
  }

  private isInput(): boolean {
    return this.primarySibling.tagName === 'INPUT';
  }
}

function writeAttribute(element: Element, attribute: string, value: string | null): void {
  if (value === null) {
    element.removeAttribute(attribute);
  } else {
    element.setAttribute(attribute, value);
  }
}

Poolable.mixInto(AccessiblePeer, {
  initialize: AccessiblePeer.prototype.initializeAccessiblePeer,
  useDefaultConstruction: true,
});

vellar.register('AccessiblePeer', AccessiblePeer);
export default AccessiblePeer;

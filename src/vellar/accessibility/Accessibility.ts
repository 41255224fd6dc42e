// The base class of every node: what a node says of itself to screen readers and the keyboard. It keeps the values it
// is given, and answers like a node without accessible content, which never has the focus.
import QorvioObject, { type QorvioObjectOptions } from '#fennick/QorvioObject';
import type Shape from '#quask/Shape';
import type Display from '#vellar/display/Display';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

/** Turns a text, such as the help text, into the options that show it. */
export type AccessibleBehavior = (node: Node, options: AccessibilityOptions, text: string) => AccessibilityOptions;

/** An ARIA reference from one of a node's elements to an element of another node. */
export interface AccessibleAssociation {
  otherNode: Node;
  otherElementName: string;
  thisElementName: string;
}

/** Hears of the changes that decide which displays show a node's accessible content. */
export interface AccessibleDisplaysInfo {
  onSummaryChange(oldBitmask: number, newBitmask: number): void;
  onVisibilityChange(visible: boolean): void;
  onAddedRootedDisplay(display: Display): void;
  onRemovedRootedDisplay(display: Display): void;
}

interface AccessibleAttributes {
  focusable: boolean | null;
  tagName: string | null;
  accessibleName: string | null;
  helpText: string | null;
  helpTextBehavior: AccessibleBehavior | null;
  accessibleHeading: string | null;
  accessibleHeadingBehavior: AccessibleBehavior | null;
  containerTagName: string | null;
  containerAriaRole: string | null;
  innerContent: string | null;
  inputType: string | null;
  inputValue: string | number | null;
  accessibleChecked: boolean;
  accessibleNamespace: string | null;
  ariaLabel: string | null;
  ariaRole: string | null;
  labelTagName: string | null;
  labelContent: string | null;
  appendLabel: boolean;
  descriptionTagName: string | null;
  descriptionContent: string | null;
  appendDescription: boolean;
  focusHighlight: 'invisible' | Shape | Node | null;
  focusHighlightLayerable: boolean;
  groupFocusHighlight: boolean | Node;
  accessibleVisible: boolean;
  accessibleOrder: readonly (Node | null)[] | null;
  ariaLabelledbyAssociations: readonly AccessibleAssociation[];
  ariaDescribedbyAssociations: readonly AccessibleAssociation[];
  activeDescendantAssociations: readonly AccessibleAssociation[];
}

export interface AccessibilityOptions extends QorvioObjectOptions, Partial<AccessibleAttributes> {}

// In the order in which `mutate` applies them.
const DEFAULTS: AccessibleAttributes = {
  focusable: false,
  tagName: null,
  accessibleName: null,
  helpText: null,
  helpTextBehavior: null,
  accessibleHeading: null,
  accessibleHeadingBehavior: null,
  containerTagName: null,
  containerAriaRole: null,
  innerContent: null,
  inputType: null,
  inputValue: null,
  accessibleChecked: false,
  accessibleNamespace: null,
  ariaLabel: null,
  ariaRole: null,
  labelTagName: null,
  labelContent: null,
  appendLabel: false,
  descriptionTagName: null,
  descriptionContent: null,
  appendDescription: false,
  focusHighlight: null,
  focusHighlightLayerable: false,
  groupFocusHighlight: false,
  accessibleVisible: true,
  accessibleOrder: null,
  ariaLabelledbyAssociations: [],
  ariaDescribedbyAssociations: [],
  activeDescendantAssociations: [],
};

const NO_DISPLAYS: AccessibleDisplaysInfo = {
  onSummaryChange() {},
  onVisibilityChange() {},
  onAddedRootedDisplay() {},
  onRemovedRootedDisplay() {},
};

// biome-ignore lint/correctness/noUnusedVariables: it merges with the class.
interface Accessibility extends AccessibleAttributes {}

// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the attributes stand on the prototype, see below.
class Accessibility extends QorvioObject {
  static _mutatorKeys: readonly string[] = Object.keys(DEFAULTS);

  get _accessibleDisplaysInfo(): AccessibleDisplaysInfo {
    return NO_DISPLAYS;
  }

  get accessibleContent(): boolean {
    return false;
  }

  get focused(): boolean {
    return false;
  }

  hasAccessibleOrder(): boolean {
    return false;
  }

  getAccessibleVisible(): boolean {
    return this.accessibleVisible;
  }

  focus(): void {}

  initializeAccessibility(): void {}

  disposeAccessibility(): void {}

  /** After a child with accessible content was linked. */
  onAccessibleAddChild(_child: Node): void {}

  /** Before a child with accessible content is unlinked. */
  onAccessibleRemoveChild(_child: Node): void {}

  onAccessibleReorderedChildren(): void {}
}

// A node stores only the values it is given, and most are given none.
Object.assign(Accessibility.prototype, DEFAULTS);

vellar.register('Accessibility', Accessibility);
export default Accessibility;

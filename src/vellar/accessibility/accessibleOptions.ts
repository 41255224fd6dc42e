// The accessibility options of a node: what each means, its default, and what a change does to the parallel document.
// The setters, getters and accessors are made from this table.
import type Shape from '#quask/Shape';
import AccessibilityTree from '#vellar/accessibility/AccessibilityTree';
import AccessibilityUtil from '#vellar/accessibility/AccessibilityUtil';
import type AccessiblePeer from '#vellar/accessibility/AccessiblePeer';
import type { ElementName } from '#vellar/accessibility/AccessiblePeer';
import Associations, { type AccessibleAssociation } from '#vellar/accessibility/Associations';
import type Node from '#vellar/nodes/Node';

/** Turns a text, such as the help text, into the options that show it. It may change the record, but not the node. */
export type AccessibleBehavior = (node: Node, options: AccessibleValues, text: string) => AccessibleValues;

/** The first null stands for the children that no order lists; without one they come last. */
export type AccessibleOrder = readonly (Node | null)[];

/** Every text may hold formatting tags without attributes, such as `<b>`. With any other tag it is shown as it stands. */
export interface AccessibleValues {
  /** Whether Tab stops here. Null leaves it to the tag. */
  focusable: boolean | null;

  /** Of the primary sibling. Without it the node has no element, whatever else is set. */
  tagName: string | null;

  /** By default the label of an "input", and the inner content of other tags. */
  accessibleName: string | null;

  /** By default a paragraph after the primary sibling. */
  helpText: string | null;
  helpTextBehavior: AccessibleBehavior;

  /** By default a heading before the primary sibling, one level below those of the orders that place the node. */
  accessibleHeading: string | null;
  accessibleHeadingBehavior: AccessibleBehavior;

  /** Of an element around the three siblings. */
  containerTagName: string | null;
  containerAriaRole: string | null;

  /** The text of the primary sibling, in front of the children's elements. */
  innerContent: string | null;
  inputType: string | null;

  /** Kept as text. What the user enters in the element is not copied back. */
  inputValue: string | number | null;
  accessibleChecked: boolean;

  /** Of the primary sibling, for formulas and the like. */
  accessibleNamespace: string | null;
  ariaLabel: string | null;
  ariaRole: string | null;

  labelTagName: string | null;
  /** Makes a paragraph if there is no label tag. */
  labelContent: string | null;
  /** Puts the label after the primary sibling. */
  appendLabel: boolean;

  descriptionTagName: string | null;
  descriptionContent: string | null;
  appendDescription: boolean;

  /** In the local frame. Null is a ring around the node's bounds. */
  focusHighlight: 'invisible' | Shape | Node | null;

  /** The highlight node stands in the scene itself, and is only shown and hidden. */
  focusHighlightLayerable: boolean;

  /** Drawn while the focus is in the subtree. True is a ring around the node's bounds. */
  groupFocusHighlight: boolean | Node;

  /** False hides the subtree from screen readers and the keyboard, but not from the eye. */
  accessibleVisible: boolean;

  /** Nodes from anywhere in the scene that are read under this one. A node stands in one order at most. */
  accessibleOrder: AccessibleOrder | null;

  ariaLabelledbyAssociations: readonly AccessibleAssociation[];
  ariaDescribedbyAssociations: readonly AccessibleAssociation[];
  activeDescendantAssociations: readonly AccessibleAssociation[];
}

/** `effect` follows a change. `convert` gives what is stored of a given value: the old one, if nothing changes. */
export type OptionRow<Value> = [
  initial: Value,
  effect?: (node: Node, value: Value, old: Value) => void,
  convert?: (value: Value, old: Value) => Value,
];

export const defaultAccessibleNameBehavior: AccessibleBehavior = ({ tagName }, options, name) => {
  if (tagName === 'input') {
    return { ...options, labelTagName: 'label', labelContent: name };
  }
  const takesContent = AccessibilityUtil.tagNameSupportsContent(tagName ?? '');
  return takesContent ? { ...options, innerContent: name } : { ...options, ariaLabel: name };
};

export const defaultHelpTextBehavior: AccessibleBehavior = (_node, options, helpText) => ({
  ...options,
  descriptionTagName: AccessibilityUtil.DEFAULT_DESCRIPTION_TAG_NAME,
  descriptionContent: helpText,
  appendDescription: true,
});

export const defaultHeadingBehavior: AccessibleBehavior = (node, options, heading) => ({
  ...options,
  labelTagName: `h${node.headingLevel}`,
  labelContent: heading,
});

// In the order in which `mutate` applies them. Only `rebuild` makes new elements; the other effects edit them.
export const OPTIONS: { [Key in keyof AccessibleValues]: OptionRow<AccessibleValues[Key]> } = {
  focusable: [null, writeFocusable],
  tagName: [null, rebuild],
  accessibleName: [null, rebuild],
  helpText: [null, rebuild],
  helpTextBehavior: [defaultHelpTextBehavior, rebuild],
  accessibleHeading: [null, rebuild],
  accessibleHeadingBehavior: [defaultHeadingBehavior, rebuild],
  containerTagName: [null, rebuild],
  containerAriaRole: [null, (node, role) => record(node, 'role', role, 'CONTAINER_PARENT')],
  innerContent: [null, (node) => edit(node, (peer, { innerContent }) => peer.setPrimarySiblingContent(innerContent))],
  inputType: [null, (node) => edit(node, (peer, options) => peer.onInputTypeChange(options))],
  inputValue: [null, writeInputValue, (value) => value?.toString() ?? null],
  accessibleChecked: [false, (node, checked) => node.setAccessibleAttribute('checked', checked, { asProperty: true })],
  accessibleNamespace: [null, rebuild],
  ariaLabel: [null, writeAriaLabel],
  ariaRole: [null, (node, role) => record(node, 'role', role)],
  labelTagName: [null, rebuild],
  labelContent: [null, writeLabel],
  appendLabel: [false, rebuild],
  descriptionTagName: [null, rebuild],
  descriptionContent: [null, writeDescription],
  appendDescription: [false, rebuild],
  focusHighlight: [null, announceHighlight],
  focusHighlightLayerable: [false, showHighlightIfFocused],
  groupFocusHighlight: [false],
  accessibleVisible: [true, (node) => node._accessibleDisplaysInfo.onAccessibleVisibilityChange()],
  accessibleOrder: [null, applyOrder, (order, old) => (order && order !== old ? [...order] : order)],
  ariaLabelledbyAssociations: associationRow(Associations.LABELLED_BY),
  ariaDescribedbyAssociations: associationRow(Associations.DESCRIBED_BY),
  activeDescendantAssociations: associationRow(Associations.ACTIVE_DESCENDANT),
};

export const OPTION_KEYS = Object.keys(OPTIONS) as (keyof AccessibleValues)[];

function associationRow(kind: Associations): OptionRow<readonly AccessibleAssociation[]> {
  return [[], (node, _records, old) => kind.onChange(node, old), Associations.merge];
}

function rebuild(node: Node): void {
  node.onAccessibleContentChange();
}

/** Writes from the options as the behaviors leave them, so that an edited element equals one that is built anew. */
function edit(node: Node, write: (peer: AccessiblePeer, options: AccessibleValues) => void): void {
  for (const { peer } of node.accessibleInstances) {
    write(peer, node.getPeerOptions());
  }
}

function record(node: Node, attribute: string, value: string | null, elementName?: ElementName): void {
  if (value === null) {
    node.removeAccessibleAttribute(attribute, { elementName });
  } else {
    node.setAccessibleAttribute(attribute, value, { elementName });
  }
}

function writeFocusable(node: Node): void {
  for (const { peer } of node.accessibleInstances) {
    AccessibilityUtil.overrideFocusWithTabIndex(peer.primarySibling, node.focusable);
  }
}

function writeInputValue(node: Node): void {
  for (const { peer } of node.accessibleInstances) {
    peer.onInputValueChange();
  }
}

function writeAriaLabel(node: Node, label: string | null): void {
  record(node, 'aria-label', label);
  edit(node, (peer, options) => peer.onAriaLabelChange(options));
}

function writeLabel(node: Node): void {
  node.labelTagName ||= AccessibilityUtil.DEFAULT_LABEL_TAG_NAME;
  edit(node, (peer, { labelContent }) => peer.setLabelSiblingContent(labelContent));
}

function writeDescription(node: Node): void {
  node.descriptionTagName ||= AccessibilityUtil.DEFAULT_DESCRIPTION_TAG_NAME;
  edit(node, (peer, { descriptionContent }) => peer.setDescriptionSiblingContent(descriptionContent));
}

function announceHighlight(node: Node): void {
  if (node.focusHighlightLayerable) {
    showHighlightIfFocused(node);
  }
  node.trigger('focusHighlightChanged');
}

function showHighlightIfFocused({ focusHighlight, focused }: Node): void {
  if (focusHighlight && focusHighlight !== 'invisible' && 'setVisible' in focusHighlight) {
    focusHighlight.setVisible(focused);
  }
}

function applyOrder(node: Node, order: AccessibleOrder | null, oldOrder: AccessibleOrder | null): void {
  node.restructure(() => AccessibilityTree.accessibleOrderChange(node, oldOrder, order));
  node.trigger('accessibleOrder');
}

// The earlier accessibility options, each as a way to read and write the newest ones. What these cannot hold is kept
// beside the node, so that a link may also start or end at a node of the newest kinds.
import escapeHTML from '#qorv-core/escapeHTML';
import AccessibilityUtil from '#vellar/accessibility/AccessibilityUtil';
import Associations, { type AccessibleAssociation } from '#vellar/accessibility/Associations';
import type Node from '#vellar/nodes/Node';

const ELEMENTS = {
  NODE: 'PRIMARY_SIBLING',
  LABEL: 'LABEL_SIBLING',
  DESCRIPTION: 'DESCRIPTION_SIBLING',
  PARENT_CONTAINER: 'CONTAINER_PARENT',
} as const;

export type EarlierElementName = keyof typeof ELEMENTS;

export interface EarlierAccessibleOptions {
  parentContainerTagName: string | null;
  parentContainerAriaRole: string | null;

  /** Tags in it are shown as they stand. It goes into the label element, or without one into the primary element. */
  accessibleLabel: string | null;
  /** The same with formatting tags. */
  accessibleLabelAsHTML: string | null;
  accessibleDescription: string | null;
  accessibleDescriptionAsHTML: string | null;

  /** The label becomes "aria-label", and its element goes. */
  useAriaLabel: boolean | null;
  /** Label and description come before the primary element, in a container. Otherwise they follow it. */
  prependLabels: boolean | null;

  accessibleContentDisplayed: boolean;
  accessibleHidden: boolean;

  /** Which of the node's elements labels or describes another node. */
  ariaLabelContent: EarlierElementName;
  ariaDescriptionContent: EarlierElementName;
  /** Which of them another node labels or describes. */
  ariaLabelledContent: EarlierElementName;
  ariaDescribedContent: EarlierElementName;

  /** Kept, and without effect. */
  ariaLabelledByElement: Element | null;
  ariaDescribedByElement: Element | null;
}

/** What has a setter, a getter and an accessor: the options, and three more. */
export interface EarlierAccessibleSettings extends EarlierAccessibleOptions {
  ariaLabelledByNode: Node | null;
  ariaDescribedByNode: Node | null;
  /** Whether accessible input listeners are called. It is set for the whole subtree. */
  accessibleInputEnabled: boolean;
}

const INITIAL_STATE = {
  accessibleLabel: null as string | null,
  isLabelMarkup: false,
  /** The newest option that holds the label now. */
  labelKey: null as 'ariaLabel' | 'labelContent' | 'innerContent' | null,
  accessibleDescription: null as string | null,
  useAriaLabel: null as boolean | null,
  prependLabels: null as boolean | null,
  ariaLabelContent: 'NODE' as EarlierElementName,
  ariaDescriptionContent: 'NODE' as EarlierElementName,
  ariaLabelledContent: 'NODE' as EarlierElementName,
  ariaDescribedContent: 'NODE' as EarlierElementName,
  ariaLabelledByElement: null as Element | null,
  ariaDescribedByElement: null as Element | null,
  ariaLabelledByNode: null as Node | null,
  ariaDescribedByNode: null as Node | null,
  labelAssociation: null as AccessibleAssociation | null,
  descriptionAssociation: null as AccessibleAssociation | null,
  accessibleInputEnabled: true,
};

type State = typeof INITIAL_STATE;
type Row<Value> = [get: (node: Node) => Value, set: (node: Node, value: Value) => unknown];
type Table<Values> = { [Key in keyof Values]: Row<Values[Key]> };

/** The two kinds of link, with the keys of the state that each goes by. */
export const LABEL_LINK = {
  kind: Associations.LABELLED_BY,
  otherNode: 'ariaLabelledByNode',
  otherElement: 'ariaLabelContent',
  thisElement: 'ariaLabelledContent',
  association: 'labelAssociation',
} as const;

export const DESCRIPTION_LINK = {
  kind: Associations.DESCRIBED_BY,
  otherNode: 'ariaDescribedByNode',
  otherElement: 'ariaDescriptionContent',
  thisElement: 'ariaDescribedContent',
  association: 'descriptionAssociation',
} as const;

type Link = typeof LABEL_LINK | typeof DESCRIPTION_LINK;

const states = new WeakMap<Node, State>();

export const OPTIONS: Table<EarlierAccessibleOptions> = {
  parentContainerTagName: renamed('containerTagName'),
  parentContainerAriaRole: renamed('containerAriaRole'),
  accessibleLabel: stored('accessibleLabel', (node) => writeLabel(node, false)),
  accessibleLabelAsHTML: stored('accessibleLabel', (node) => writeLabel(node, true)),
  accessibleDescription: stored('accessibleDescription', (node, text) => node.setDescriptionContent(escaped(text))),
  accessibleDescriptionAsHTML: stored('accessibleDescription', (node, text) => node.setDescriptionContent(text)),
  useAriaLabel: stored('useAriaLabel', applyUseAriaLabel),
  prependLabels: stored('prependLabels', applyPrependLabels),
  accessibleContentDisplayed: renamed('accessibleVisible'),
  accessibleHidden: [(node) => !node.accessibleVisible, (node, hidden) => node.setAccessibleVisible(!hidden)],
  ariaLabelContent: stored('ariaLabelContent', (node) => renewLinksTo(node, LABEL_LINK)),
  ariaDescriptionContent: stored('ariaDescriptionContent', (node) => renewLinksTo(node, DESCRIPTION_LINK)),
  ariaLabelledContent: stored('ariaLabelledContent', (node) => renewLink(node, LABEL_LINK)),
  ariaDescribedContent: stored('ariaDescribedContent', (node) => renewLink(node, DESCRIPTION_LINK)),
  ariaLabelledByElement: stored('ariaLabelledByElement'),
  ariaDescribedByElement: stored('ariaDescribedByElement'),
};

export const SETTINGS: Table<EarlierAccessibleSettings> = {
  ...OPTIONS,
  ariaLabelledByNode: stored('ariaLabelledByNode', (node) => renewLink(node, LABEL_LINK)),
  ariaDescribedByNode: stored('ariaDescribedByNode', (node) => renewLink(node, DESCRIPTION_LINK)),
  accessibleInputEnabled: stored('accessibleInputEnabled', (node, accessibleInputEnabled) =>
    node.walkDepthFirst((descendant) => Object.assign(stateOf(descendant), { accessibleInputEnabled })),
  ),
};

/** Where the label goes depends on the node's tags, so this also follows each change of them. */
export function writeLabel(node: Node, isMarkup = stateOf(node).isLabelMarkup): void {
  const state = stateOf(node);
  const { accessibleLabel: label, labelKey: oldKey } = state;
  const key = label === null ? null : chooseLabelKey(node);
  state.isLabelMarkup = isMarkup;
  state.labelKey = key;

  // Emptying `labelContent` would bring back a label element that has just gone.
  if (oldKey && oldKey !== key && (oldKey !== 'labelContent' || node.labelTagName)) {
    node[oldKey] = null;
  }
  if (key) {
    node[key] = isMarkup || key === 'ariaLabel' ? label : escaped(label);
  }
  renewLink(node, LABEL_LINK);
}

export function placeLabels(node: Node): void {
  const append = !stateOf(node).prependLabels;
  node.setAppendLabel(append).setAppendDescription(append);
}

/** Makes an element of the node label or describe the other node, and no longer the one that it did. */
export function linkBack(node: Node, other: Node, element: EarlierElementName, link: Link): void {
  const [, linkTo] = SETTINGS[link.otherNode];
  for (const referrer of link.kind.getReferrers(node).filter((it) => stateOf(it)[link.otherNode] === node)) {
    linkTo(referrer, null);
  }
  stateOf(node)[link.otherElement] = element;
  linkTo(other, node);
}

function stateOf(node: Node): State {
  if (!states.has(node)) {
    states.set(node, { ...INITIAL_STATE });
  }
  return states.get(node)!;
}

function renamed<Key extends keyof Node>(key: Key): Row<Node[Key]> {
  return [(node) => node[key], (node, value) => Reflect.set(node, key, value)];
}

function stored<Key extends keyof State>(key: Key, effect?: Row<State[Key]>[1]): Row<State[Key]> {
  return [
    (node) => stateOf(node)[key],
    (node, value) => {
      stateOf(node)[key] = value;
      effect?.(node, value);
    },
  ];
}

function escaped(text: string | null): string | null {
  return text && escapeHTML(text);
}

function chooseLabelKey(node: Node): State['labelKey'] {
  if (stateOf(node).useAriaLabel) {
    return 'ariaLabel';
  }
  if (node.labelTagName) {
    return 'labelContent';
  }
  return AccessibilityUtil.tagNameSupportsContent(node.tagName ?? '') ? 'innerContent' : null;
}

function applyUseAriaLabel(node: Node, useAriaLabel: boolean | null): void {
  if (useAriaLabel) {
    node.labelTagName = null;
  }
  writeLabel(node);
}

function applyPrependLabels(node: Node): void {
  node.containerTagName ??= 'div';
  placeLabels(node);
}

function renewLinksTo(node: Node, link: Link): void {
  for (const referrer of [...link.kind.getReferrers(node)]) {
    renewLink(referrer, link);
  }
}

function renewLink(node: Node, link: Link): void {
  const state = stateOf(node);
  const old = state[link.association];
  const association = createAssociation(node, link);
  state[link.association] = association;
  if (old) {
    link.kind.remove(node, old);
  }
  if (association) {
    link.kind.add(node, association);
  }
}

function createAssociation(node: Node, link: Link): AccessibleAssociation | null {
  const state = stateOf(node);
  const otherNode = state[link.otherNode];
  if (otherNode) {
    const otherElementName = ELEMENTS[stateOf(otherNode)[link.otherElement]];
    return { otherNode, otherElementName, thisElementName: ELEMENTS[state[link.thisElement]] };
  }
  // Such a label once stood inside the primary element, and so gave it its name.
  const namesItself = link === LABEL_LINK && state.labelKey === 'labelContent' && !node.containerTagName;
  return namesItself ? { otherNode: node, otherElementName: ELEMENTS.LABEL, thisElementName: ELEMENTS.NODE } : null;
}

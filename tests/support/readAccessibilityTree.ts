// What a screen reader is told of a page: Chromium's own accessibility tree, as a list in reading order. For the tests
// that drive a page from outside:
//
//   expect(await readAccessibilityTree(page)).toContainEqual({ role: 'checkbox', name: 'Grid', checked: true });
import type { Page } from 'playwright';

/** Only what has a value is there, so that an expected entry is short and still whole. */
export interface AccessibleEntry {
  /** An ARIA role, or "text" for a text that is not the name of the element around it. */
  role: string;
  name?: string;
  description?: string;
  value?: string | number;
  checked?: boolean | 'mixed';
  pressed?: boolean | 'mixed';
  expanded?: boolean;
  selected?: boolean;
  disabled?: true;
  /** Of a heading. */
  level?: number;
}

// These tell a listener nothing unless they have a name; what is inside them is listed all the same.
const WRAPPERS = ['generic', 'none', 'paragraph', 'LabelText', 'strong', 'emphasis'];
const LAYOUT_ONLY = ['RootWebArea', 'InlineTextBox', 'LineBreak', 'ListMarker'];
const DIRECTION_MARKS = /[\u202a-\u202c]/g;
const STATES = ['checked', 'pressed', 'expanded', 'selected'];

/** Reads the page's main frame, or the part of it from the first element that matches the CSS selector. */
export default async function readAccessibilityTree(page: Page, selector = 'html'): Promise<AccessibleEntry[]> {
  const session = await page.context().newCDPSession(page);
  const { root } = await session.send('DOM.getDocument', { depth: 0 });
  const { nodeId } = await session.send('DOM.querySelector', { nodeId: root.nodeId, selector });
  const { node: element } = await session.send('DOM.describeNode', { nodeId });
  const { nodes } = await session.send('Accessibility.getFullAXTree');
  await session.detach();

  type TreeNode = (typeof nodes)[number];
  const byId = new Map(nodes.map((node) => [node.nodeId, node]));

  function entryOf({ role, name, description, value, properties = [] }: TreeNode): AccessibleEntry {
    const property = (wanted: string) => properties.find((each) => each.name === wanted)?.value.value;
    const fields = {
      role: role?.value === 'StaticText' ? 'text' : role?.value,
      name: name?.value?.replace(DIRECTION_MARKS, '').trim(),
      description: description?.value,
      value: value?.value,
      disabled: property('disabled') || undefined,
      level: role?.value === 'heading' ? property('level') : undefined,
      ...Object.fromEntries(STATES.map((state) => [state, toState(property(state))])),
    };
    const given = Object.entries(fields).filter(([, each]) => each !== undefined && each !== '');
    return Object.fromEntries(given) as unknown as AccessibleEntry;
  }

  function read(node: TreeNode, nameAround = ''): AccessibleEntry[] {
    const entry = entryOf(node);
    const isSilent =
      node.ignored ||
      LAYOUT_ONLY.includes(entry.role) ||
      (WRAPPERS.includes(entry.role) && !entry.name) ||
      (entry.role === 'text' && nameAround.includes(entry.name ?? ''));
    const children = (node.childIds ?? []).flatMap((id) => byId.get(id) ?? []);
    const inside = children.flatMap((child) => read(child, isSilent ? nameAround : entry.name));
    return isSilent ? inside : [entry, ...inside];
  }

  const start = nodes.find((node) => node.backendDOMNodeId === element.backendNodeId);
  if (!start) {
    throw new Error(`"${selector}" is not in the accessibility tree: choose an element with a role, or none`);
  }
  return read(start);
}

/** Chromium gives the states that can also be "mixed" as texts. */
function toState(value: unknown): unknown {
  return value === 'true' || value === 'false' ? value === 'true' : value;
}

/*
 * Checks trails and node lists on one small graph in which a node has two parents. Nothing changes
 * the graph, so the tests share it, and results are spelled as letters to compare order as well as
 * content.
 */
import { expect, test } from 'vitest';
import Node from '#vellar/nodes/Node';
import type Trail from '#vellar/util/Trail';

// R has the children A and B, which share S; A also has C.
const [S, C] = [new Node(), new Node()];
const A = new Node({ children: [S, C] });
const B = new Node({ children: [S] });
const R = new Node({ children: [A, B] });

const names = new Map(Object.entries({ R, A, B, C, S }).map(([name, node]) => [node, name]));
const spell = (nodes: Node[]) => nodes.map((node) => names.get(node)).join('');

// Where one trail is wanted of several, the first parent or child decides: S goes up through A,
// not B.
test.each<[string, (Trail | null)[], string]>([
  ['from the roots', S.getTrails(), 'RAS RBS'],
  ['from every ancestor', S.getTrails(() => true), 'S AS RAS BS RBS'],
  ['to the leaves', R.getLeafTrails(), 'RAS RAC RBS'],
  ['to one descendant', R.getLeafTrailsTo(S), 'RAS RBS'],
  [
    'of which only the first is wanted',
    [S.getUniqueTrail(), S.getUniqueTrailTo(B), R.getUniqueLeafTrail()],
    'RAS BS RAS',
  ],
  ['that do not exist', [C.getUniqueTrailTo(B), B.getUniqueLeafTrailTo(C)], 'null null'],
])('trails %s', (_, trails, expected) => {
  expect(trails.map((trail) => (trail === null ? 'null' : spell(trail.nodes))).join(' ')).toBe(expected);
});

// The lists take the last child first, so B comes before A, while the walk takes the first child
// first and meets S twice.
test('lists of nodes hold a shared node once, and a walk visits it on each path', () => {
  expect(spell(R.getSubtreeNodes())).toBe('RBSAC');
  expect(spell(C.getConnectedNodes())).toBe('CARBS');
  expect(spell(C.getTopologicallySortedNodes())).toBe('RBACS');

  const visited: Node[] = [];
  R.walkDepthFirst((node) => visited.push(node));
  expect(spell(visited)).toBe('RASCBS');
});

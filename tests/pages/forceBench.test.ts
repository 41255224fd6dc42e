// The label of the distance between two spheres, on the bench that pellix and tuggen share.
import { expect, test } from 'vitest';
import Readout from '#sims/common/Readout';
import PellixModel from '#sims/pellix/model/PellixModel';
import PellixScreenView from '#sims/pellix/view/PellixScreenView';

/**
 * The right sphere goes to 5 before the left one is placed, so from then on they keep their order:
 * with 3.9 and 5 the left one stops short of a sphere that already stands at 5.
 */
function setUpBench(left: number, right: number) {
  const model = new PellixModel('atomic');
  const view = new PellixScreenView(model, { summary: '', legend: '', arrowScale: 1, hasTable: false });
  const readouts = view.getSubtreeNodes().filter((node) => node instanceof Readout);
  // `Reflect.get` reads `text` from a node of whatever kind, and gives undefined where there is
  // none.
  const label = readouts.find(({ children }) => children.some((node) => Reflect.get(node, 'text') === '<i>r</i> ='))!;
  model.move(model.spheres[1], 5);
  model.move(model.spheres[0], left);
  model.move(model.spheres[1], right);
  return { model, view, label };
}

test('a reset brings the label back, though the left sphere returns to where the right one stands', () => {
  const { model, view, label } = setUpBench(-5, -2);
  model.reset();
  // Zero digits allow a difference of less than 0.5.
  expect(label.centerX).toBeCloseTo(view.layoutBounds.centerX, 0);
});

test.each([
  [-5, -3.9],
  [3.9, 5],
])('the label stays on the screen beside spheres at %d and %d', (left, right) => {
  const { view, label } = setUpBench(left, right);
  expect(label.left).toBeGreaterThan(view.layoutBounds.minX);
  expect(label.right).toBeLessThan(view.layoutBounds.maxX);
});

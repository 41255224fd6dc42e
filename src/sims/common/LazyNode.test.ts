/*
 * Steps a property through four values and notes after each whether the node shows and how often
 * its content was made.
 */
import { expect, it, vi } from 'vitest';
import Property from '#pulvo/Property';
import LazyNode from '#sims/common/LazyNode';
import Node from '#vellar/nodes/Node';

it('makes its content once, when it first shows', () => {
  const sceneProperty = new Property('water');
  const create = vi.fn(() => new Node());
  const node = new LazyNode(sceneProperty, 'light', create);

  // The second 'light' still counts 1, since the content was kept.
  const states = ['sound', 'light', 'water', 'light'].map((scene) => {
    sceneProperty.value = scene;
    return `${node.visible ? 'shown' : 'hidden'} ${create.mock.calls.length}`;
  });
  expect(states).toEqual(['hidden 0', 'shown 1', 'hidden 1', 'shown 1']);
});

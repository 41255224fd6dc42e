/*
 * Checks with one bare element and an identity transform that a falling opacity interrupts input
 * and shuts it off, and that a rising one restores it.
 */
import { expect, it, vi } from 'vitest';
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import PositionableFadableModelElement from '#sims/morphen/systems/model/PositionableFadableModelElement';
import MoveFadeModelElementNode from '#sims/morphen/systems/view/MoveFadeModelElementNode';
import Node from '#vellar/nodes/Node';

it('breaks off a drag on what fades out, and gives it back its input when it returns', () => {
  const element = new PositionableFadableModelElement(Vector2.ZERO, 1);
  const interrupt = vi.fn();
  const node = new MoveFadeModelElementNode(element, ModelViewTransform2.createIdentity());
  // The listener sits on a child, so the interruption has to reach the whole subtree.
  node.addChild(new Node({ inputListeners: [{ interrupt }] }));
  // A `pickable` of null counts as taking input too; just false shuts it off.
  const takesInput = () => [node.pickable !== false, node.accessibleVisible];
  expect(takesInput()).toEqual([true, true]);

  // Still well visible: the first step down has to be enough.
  element.opacityProperty.value = 0.9;
  expect(interrupt).toHaveBeenCalled();
  expect(takesInput()).toEqual([false, false]);
  element.opacityProperty.value = 1;
  expect(takesInput()).toEqual([true, true]);
});

// The plane behind modal popups.
import { expect, test } from 'vitest';
import ObservableArray from '#pulvo/ObservableArray';
import { showRoot } from '#tests/support/showScene';
import TestPointer from '#tests/support/TestPointer';
import type { Popup } from '#trell/popupHost';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import BarrierRectangle from '#vellar-qorv/BarrierRectangle';

test('the barrier shields the scene while there are popups, and each click on it hides the topmost', () => {
  const heard: string[] = [];
  const stack = new ObservableArray<Popup>();
  const scene = new Rectangle(0, 0, 300, 200).addInputListener({ down: () => heard.push('scene') });
  const barrier = new BarrierRectangle(stack, { pickable: true });
  const root = new Node({ children: [scene, barrier] });
  const mouse = new TestPointer(showRoot(root));

  // The popup named upper is added last, so it lies on top of the other and is the first to go.
  for (const name of ['lower', 'upper']) {
    const hide = () => {
      heard.push(name);
      stack.remove(popup);
      popup.detach();
    };
    // The hide function refers to this constant before it is assigned, which works because it runs
    // only at a later click.
    const popup: Popup = Object.assign(new Rectangle(100, 50, 100, 100, { pickable: true }), { hide });
    root.addChild(popup);
    stack.push(popup);
  }

  // The tap lands on a popup, and the drag starts on the barrier but ends on a popup. Neither
  // counts as a click on the barrier.
  mouse.tap(150, 100).down(10, 10).move(150, 100).up();
  expect(heard).toEqual([]);
  // The third tap reaches the scene because the stack is empty by then.
  mouse.tap(10, 10).tap().tap();
  expect(heard).toEqual(['upper', 'lower', 'scene']);

  barrier.dispose();
  expect(stack.lengthProperty.hasListeners()).toBe(false);
});

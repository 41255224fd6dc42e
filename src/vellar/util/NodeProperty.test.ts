/*
 * Checks that a node's attribute and its property stay in step, whichever of the two is set.
 */
import { describe, expect, it } from 'vitest';
import Node from '#vellar/nodes/Node';
import NodeProperty from '#vellar/util/NodeProperty';

describe('NodeProperty', () => {
  it('notifies once for a change from either side, after the node has changed, until it is disposed', () => {
    const node = new Node();
    const property = new NodeProperty(node, 'visibility', 'visible');
    const heard: unknown[] = [];
    property.lazyLink((value, old) => heard.push([value, old, node.visible]));
    node.visible = false;
    // This sets the node first, whose event already updates the property and notifies. The outer
    // call then finds the value equal and stays silent.
    property.value = true;
    expect(heard).toEqual([
      [false, true, false],
      [true, false, true],
    ]);

    property.dispose();
    node.visible = false;
    expect(property.value).toBe(true);
  });

  it('holds what the node made of a value', () => {
    const node = new Node({ opacity: 0.5 });
    // Raises 0 to 0.25 during the event, so the property must read the attribute back.
    node.on('opacity', () => node.setOpacity(Math.max(node.opacity, 0.25)));
    const property = new NodeProperty(node, 'opacity', 'opacity');
    property.value = 0;
    expect([property.value, node.opacity]).toEqual([0.25, 0.25]);
  });
});

// Makes a node for each item that is in a list or comes into it, and disposes of it when the item leaves.
import type ObservableArray from '#pulvo/ObservableArray';
import type Node from '#vellar/nodes/Node';

/** `create` also adds its node to the scene. */
export default function followItems<T, N extends Node>(
  items: ObservableArray<T>,
  create: (item: T) => N,
): ReadonlyMap<T, N> {
  const nodes = new Map<T, N>();
  const add = (item: T) => nodes.set(item, create(item));
  items.forEach(add);
  items.addItemAddedListener(add);
  items.addItemRemovedListener((item) => {
    nodes.get(item)!.detach().dispose();
    nodes.delete(item);
  });
  return nodes;
}

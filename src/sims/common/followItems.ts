// Makes a node for each item that is in a list or comes into it, and disposes of it when the item leaves. What needs
// nodes in several layers calls this for each layer.
import ObservableArray from '#pulvo/ObservableArray';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type Node from '#vellar/nodes/Node';

export default function followItems<T, N extends Node>(
  items: ObservableArray<T> | ReadOnlyProperty<readonly T[]>,
  layer: Node | ((item: T) => Node),
  create: (item: T) => N,
): ReadonlyMap<T, N> {
  const nodes = new Map<T, N>();
  const add = (item: T) => {
    const node = create(item);
    nodes.set(item, node);
    (typeof layer === 'function' ? layer(item) : layer).addChild(node);
  };
  const remove = (item: T) => {
    nodes.get(item)!.detach().dispose();
    nodes.delete(item);
  };
  if (items instanceof ObservableArray) {
    items.forEach(add);
    items.addItemAddedListener(add);
    items.addItemRemovedListener(remove);
  } else {
    items.link((present) => {
      [...nodes.keys()].filter((item) => !present.includes(item)).forEach(remove);
      present.filter((item) => !nodes.has(item)).forEach(add);
    });
  }
  return nodes;
}

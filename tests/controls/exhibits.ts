// The two usual ways to show that a control has been used.
import Property from '#pulvo/Property';
import type Node from '#vellar/nodes/Node';
import type { Exhibit } from './Section.ts';

export function counting(create: (listener: () => void) => Node): Exhibit {
  const property = new Property(0);
  return { node: create(() => property.value++), property };
}

export function flipping(create: (property: Property<boolean>) => Node): Exhibit {
  const property = new Property(false);
  return { node: create(property), property };
}

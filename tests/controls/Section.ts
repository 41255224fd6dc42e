// What a file of `sections/` exports.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type Node from '#vellar/nodes/Node';

export interface Exhibit {
  node: Node;
  /** What the control changes: its value, or a count of its firings. The caption shows it, and tests read it. */
  property?: ReadOnlyProperty<unknown>;
}

export interface Section {
  title: string;

  /**
   * New controls, by names that no other section uses. Random input must be able to change the property of each, unless
   * its name has the word "disabled". `listParent` lies above all of them.
   */
  create(listParent: Node): Record<string, Exhibit>;
}

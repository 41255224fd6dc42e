// Makes a kind of node refuse children: `Leaf.mixInto(Spacer)`.
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

function refuseInsertion(): never {
  throw new Error('Attempt to insert child into Leaf');
}

function refuseRemoval(): never {
  throw new Error('Attempt to remove child from Leaf');
}

const Leaf = {
  /** Every other operation that adds or removes a child ends in one of these. */
  mixInto({ prototype }: { prototype: Node }): void {
    prototype.insertChild = refuseInsertion;
    prototype.removeChildWithIndex = refuseRemoval;
    prototype.replaceChild = refuseRemoval;
  },
};

vellar.register('Leaf', Leaf);
export default Leaf;

// One kind of ARIA link between the elements of nodes. A node holds the links that start at it among its options;
// this class knows who links to a node, so that their attributes follow when its elements come and go.
import arrayDifference from '#qorv-core/arrayDifference';
import arrayRemove from '#qorv-core/arrayRemove';
import AccessibilityUtil from '#vellar/accessibility/AccessibilityUtil';
import type { ElementName } from '#vellar/accessibility/AccessiblePeer';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

/** A reference from one of a node's elements to an element of another node's first instance. */
export interface AccessibleAssociation {
  otherNode: Node;
  otherElementName: ElementName;
  thisElementName: ElementName;
}

type Records = readonly AccessibleAssociation[];
type OptionKey = 'ariaLabelledbyAssociations' | 'ariaDescribedbyAssociations' | 'activeDescendantAssociations';

const NOBODY: readonly Node[] = [];

class Associations {
  static readonly LABELLED_BY = new Associations('aria-labelledby', 'ariaLabelledbyAssociations');
  static readonly DESCRIBED_BY = new Associations('aria-describedby', 'ariaDescribedbyAssociations');
  static readonly ACTIVE_DESCENDANT = new Associations('aria-activedescendant', 'activeDescendantAssociations');
  static readonly KINDS = [Associations.LABELLED_BY, Associations.DESCRIBED_BY, Associations.ACTIVE_DESCENDANT];

  readonly attribute: string;
  readonly key: OptionKey;
  private readonly referrersByNode = new WeakMap<Node, Node[]>();

  private constructor(attribute: string, key: OptionKey) {
    this.attribute = attribute;
    this.key = key;
  }

  /** What a node keeps of a new list: the old list if it says the same, else the kept records and then the new. */
  static merge(wanted: Records, old: Records): Records {
    if (wanted.length === old.length && wanted.every((record, i) => isSameLink(record, old[i]))) {
      return old;
    }
    const added: AccessibleAssociation[] = [];
    const kept: AccessibleAssociation[] = [];
    arrayDifference(old, wanted, [], added, kept);
    added.forEach(AccessibilityUtil.validateAssociationObject);
    return [...kept, ...added];
  }

  add(node: Node, record: AccessibleAssociation): void {
    node[this.key] = [...node[this.key], record];
  }

  remove(node: Node, record: AccessibleAssociation): void {
    node[this.key] = arrayDifference(node[this.key], [record]);
  }

  /** After the node's list has changed. */
  onChange(node: Node, old: Records): void {
    const added: AccessibleAssociation[] = [];
    for (const { otherNode } of arrayDifference(old, node[this.key], [], added)) {
      this.removeReferrer(otherNode, node);
    }
    for (const { otherNode } of added) {
      this.referrersByNode.set(otherNode, [...this.getReferrers(otherNode), node]);
    }
    this.updatePeers(node);
  }

  /** The nodes that link to this one, each once for every such link. */
  getReferrers(node: Node): readonly Node[] {
    return this.referrersByNode.get(node) ?? NOBODY;
  }

  removeReferrer(node: Node, referrer: Node): void {
    arrayRemove(this.referrersByNode.get(node) ?? [], referrer);
  }

  updatePeers(node: Node): void {
    for (const { peer } of node.accessibleInstances) {
      peer.onAssociationChange(this);
    }
  }

  updateReferrers(node: Node): void {
    for (const referrer of this.getReferrers(node)) {
      this.updatePeers(referrer);
    }
  }
}

function isSameLink(a: AccessibleAssociation, b: AccessibleAssociation): boolean {
  return (
    a.otherNode === b.otherNode && a.otherElementName === b.otherElementName && a.thisElementName === b.thisElementName
  );
}

vellar.register('Associations', Associations);
export default Associations;

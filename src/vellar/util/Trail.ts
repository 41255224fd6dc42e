// A trail is the path from a root down to one node. A node with two parents has two trails, so whatever is drawn or
// hit is named by a trail, not by a node. Walks edit one trail in place: whoever keeps a trail copies it.
import type Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Transform3 from '#mox/Transform3';
import type Vector2 from '#mox/Vector2';
import type Node from '#vellar/nodes/Node';
import TrailPointer, { type Visitor } from '#vellar/util/TrailPointer';
import vellar from '#vellar/vellar';

export type NodePredicate = (node: Node) => boolean;

class Trail {
  /** From the root down. */
  readonly nodes: Node[];

  /**
   * Entry k is the position of node k + 1 among the children of node k, or -1 if it is not there. They go stale
   * when the scene changes, until `reindex`.
   */
  readonly indices: number[];

  private _uniqueId: string | null = null;

  constructor(source?: Trail | Node | readonly Node[] | null) {
    if (source instanceof Trail) {
      this.nodes = source.nodes.slice();
      this.indices = source.indices.slice();
      return;
    }
    this.nodes = [];
    this.indices = [];
    for (const node of Array.isArray(source) ? source : source ? [source] : []) {
      this.addDescendant(node);
    }
  }

  copy(): Trail {
    return new Trail(this);
  }

  // Nodes

  get length(): number {
    return this.nodes.length;
  }

  isEmpty(): boolean {
    return this.length === 0;
  }

  /** A negative position counts from the end. Null outside the trail. */
  get(position: number): Node | null {
    return this.nodes.at(position) ?? null;
  }

  rootNode(): Node {
    return this.nodes[0];
  }

  lastNode(): Node {
    return this.nodeFromTop(0);
  }

  /** The node that many steps above the last one. */
  nodeFromTop(offset: number): Node {
    return this.nodes[this.length - 1 - offset];
  }

  containsNode(node: Node): boolean {
    return this.nodes.includes(node);
  }

  /** The ids of the nodes joined by "-". */
  get uniqueId(): string {
    this._uniqueId ??= this.nodes.map((node) => node.id).join('-');
    return this._uniqueId;
  }

  getUniqueId(): string {
    return this.uniqueId;
  }

  // What the nodes add up to

  isPainted(): boolean {
    return this.lastNode().isPainted();
  }

  isVisible(): boolean {
    return this.nodes.every((node) => node.isVisible());
  }

  isAccessibleVisible(): boolean {
    return this.nodes.every((node) => node.isVisible() && node.getAccessibleVisible());
  }

  getOpacity(): number {
    return this.nodes.reduceRight((opacity, node) => opacity * node.getOpacity(), 1);
  }

  /** Whether a hit test could end on this trail or below it. */
  isPickable(): boolean {
    if (this.nodes.some((node) => node._pickable === false || !node.isVisible())) {
      return false;
    }
    return (
      this.nodes.some((node) => node._pickable === true || node._inputListeners.length > 0) ||
      this.lastNode()._picker.subtreePickableCount > 0
    );
  }

  /** Where the dispatch of input starts: the end of the leading run of input-enabled nodes, -1 without one. */
  getLastInputEnabledIndex(): number {
    const firstDisabled = this.nodes.findIndex((node) => !node._inputEnabled);
    return (firstDisabled < 0 ? this.length : firstDisabled) - 1;
  }

  /** Where the search for a cursor starts: the first node without input still shows its own. */
  getCursorCheckIndex(): number {
    return Math.min(this.getLastInputEnabledIndex() + 1, this.length - 1);
  }

  // Editing

  /** `index` is the position of the old root among the node's children; giving it saves the search. */
  addAncestor(node: Node, index?: number): this {
    if (!this.isEmpty()) {
      this.indices.unshift(index ?? node._children.indexOf(this.rootNode()));
    }
    this.nodes.unshift(node);
    return this.updateUniqueId();
  }

  removeAncestor(): this {
    this.nodes.shift();
    this.indices.shift();
    return this.updateUniqueId();
  }

  /** `index` is the position of the node among the old last node's children; giving it saves the search. */
  addDescendant(node: Node, index?: number): this {
    if (!this.isEmpty()) {
      this.indices.push(index ?? this.lastNode()._children.indexOf(node));
    }
    this.nodes.push(node);
    return this.updateUniqueId();
  }

  removeDescendant(): this {
    this.nodes.pop();
    this.indices.pop();
    return this.updateUniqueId();
  }

  /** Appends a trail that starts at a child of the last node. */
  addDescendantTrail(trail: Trail): void {
    for (const [position, node] of trail.nodes.entries()) {
      this.addDescendant(node, position > 0 ? trail.indices[position - 1] : undefined);
    }
  }

  removeDescendantTrail(trail: Trail): void {
    for (let count = trail.length; count > 0; count--) {
      this.removeDescendant();
    }
  }

  /** Has `uniqueId` built anew at its next read. */
  updateUniqueId(): this {
    this._uniqueId = null;
    return this;
  }

  /** Says that the holder will not edit this trail. Nothing enforces it. */
  setImmutable(): this {
    return this;
  }

  setMutable(): this {
    return this;
  }

  // Indices

  reindex(): void {
    for (let step = 0; step < this.indices.length; step++) {
      if (!this.isIndexValid(step)) {
        this.indices[step] = this.nodes[step]._children.indexOf(this.nodes[step + 1]);
      }
    }
  }

  areIndicesValid(): boolean {
    return this.indices.every((_, step) => this.isIndexValid(step));
  }

  /** Whether every node is still a child of the one before it. Reindexes. */
  isValid(): boolean {
    this.reindex();
    return !this.indices.includes(-1);
  }

  // Subtrails

  slice(start: number, end?: number): Trail {
    return new Trail(this.nodes.slice(start, end));
  }

  /** The trail from the root to the node; empty if the node is not on this trail. */
  subtrailTo(node: Node, excludeNode = false): Trail {
    const position = this.nodes.indexOf(node);
    return this.slice(0, Math.max(0, excludeNode ? position : position + 1));
  }

  upToNode(node: Node): Trail {
    return this.subtrailTo(node);
  }

  // Comparison

  /** Compares the nodes, not the indices. */
  equals(other: Trail): boolean {
    return this.length === other.length && this.isExtensionOf(other, true);
  }

  isExtensionOf(other: Trail, allowSameTrail = false): boolean {
    return (allowSameTrail || this.length > other.length) && this.getBranchIndexTo(other) === other.length;
  }

  /** The number of leading nodes that both trails share. */
  getBranchIndexTo(other: Trail): number {
    const limit = Math.min(this.length, other.length);
    let count = 0;
    while (count < limit && this.nodes[count] === other.nodes[count]) {
      count++;
    }
    return count;
  }

  /** -1, 0 or 1 in render order, for trails of one root. It goes by the stored indices, stale or not. */
  compare(other: Trail): number {
    const sharedSteps = Math.min(this.indices.length, other.indices.length);
    for (let step = 0; step < sharedSteps; step++) {
      if (this.indices[step] !== other.indices[step]) {
        return Math.sign(this.indices[step] - other.indices[step]);
      }
    }
    return Math.sign(this.length - other.length);
  }

  isBefore(other: Trail): boolean {
    return this.compare(other) < 0;
  }

  isAfter(other: Trail): boolean {
    return this.compare(other) > 0;
  }

  // Coordinate frames. "Local" is the frame of the last node, "global" that of the root's parent. Every matrix is
  // a new one that the caller owns.

  /** Local to global. */
  getMatrix(): Matrix3 {
    return this.appendMatrices(Matrix3.identity(), 0, this.length);
  }

  /** Local to the root's local frame. */
  getAncestorMatrix(): Matrix3 {
    return this.appendMatrices(Matrix3.identity(), 1, this.length);
  }

  /** The frame of the last node's parent to global. */
  getParentMatrix(): Matrix3 {
    return this.appendMatrices(Matrix3.identity(), 0, this.length - 1);
  }

  /** Local to the other trail's local frame. Only the nodes below the shared ones count. Reindexes both. */
  getMatrixTo(other: Trail): Matrix3 {
    this.reindex();
    other.reindex();
    const branchIndex = this.getBranchIndexTo(other);
    const matrix = Matrix3.identity();
    for (let position = other.length - 1; position >= branchIndex; position--) {
      matrix.multiplyMatrix(other.nodes[position].getTransform().getInverse());
    }
    return this.appendMatrices(matrix, branchIndex, this.length);
  }

  getTransform(): Transform3 {
    return new Transform3(this.getMatrix());
  }

  getParentTransform(): Transform3 {
    return new Transform3(this.getParentMatrix());
  }

  getTransformTo(other: Trail): Transform3 {
    return new Transform3(this.getMatrixTo(other));
  }

  localToGlobalPoint(point: Vector2): Vector2 {
    return this.getMatrix().timesVector2(point);
  }

  localToGlobalBounds(bounds: Bounds2): Bounds2 {
    return bounds.transformed(this.getMatrix());
  }

  globalToLocalPoint(point: Vector2): Vector2 {
    return this.getMatrix().invert().timesVector2(point);
  }

  globalToLocalBounds(bounds: Bounds2): Bounds2 {
    return bounds.transformed(this.getMatrix().invert());
  }

  parentToGlobalPoint(point: Vector2): Vector2 {
    return this.getParentMatrix().timesVector2(point);
  }

  parentToGlobalBounds(bounds: Bounds2): Bounds2 {
    return bounds.transformed(this.getParentMatrix());
  }

  globalToParentPoint(point: Vector2): Vector2 {
    return this.getParentMatrix().invert().timesVector2(point);
  }

  globalToParentBounds(bounds: Bounds2): Bounds2 {
    return bounds.transformed(this.getParentMatrix().invert());
  }

  // Render order: a node before its children, children in list order.

  /** Null for the first trail. */
  previous(): Trail | null {
    return this.seek(-1, () => true);
  }

  /** Null for the last trail. */
  next(): Trail | null {
    return this.seek(1, () => true);
  }

  previousPainted(): Trail | null {
    return this.seek(-1, (node) => node.isPainted());
  }

  nextPainted(): Trail | null {
    return this.seek(1, (node) => node.isPainted());
  }

  /** Visits this trail and all below it. The answer for this trail itself skips nothing. */
  eachTrailUnder(visit: Visitor<Trail>): void {
    new TrailPointer(this, true).eachTrailBetween(new TrailPointer(this, false), visit);
  }

  // Text forms

  /** "[Trail 0.2 1-4-9]": the indices, then the ids. Reindexes. */
  toString(): string {
    this.reindex();
    return this.isEmpty() ? 'Empty Trail' : `[Trail ${this.indices.join('.')} ${this.uniqueId}]`;
  }

  /** "Panel/Text": the class names, without those of plain nodes. */
  toPathString(): string {
    return this.nodes
      .map((node) => node.constructor.name)
      .filter((name) => name !== 'Node')
      .join('/');
  }

  toDebugString(): string {
    return `${this.toString()} ${this.toPathString()}`;
  }

  /** Visits the trails from `start` to `end` in render order; null stands for that end of the root's whole tree. */
  static eachTrailBetween(
    start: Trail | null,
    end: Trail | null,
    visit: Visitor<Trail>,
    excludeEndTrails: boolean,
    rootNode: Node,
  ): void {
    const from = new TrailPointer(reindexedCopy(start ?? rootNode), true);
    const to = new TrailPointer(reindexedCopy(end ?? rootNode), end !== null);
    if (excludeEndTrails) {
      from.nestedForwards();
      to.nestedBackwards();
    }
    if (to.hasTrail() && from.compareNested(to) <= 0) {
      from.depthFirstUntil(to, (pointer) => pointer.isBefore && visit(pointer.trail!), false);
    }
  }

  static eachPaintedTrailBetween(
    start: Trail | null,
    end: Trail | null,
    visit: Visitor<Trail>,
    excludeEndTrails: boolean,
    rootNode: Node,
  ): void {
    Trail.eachTrailBetween(start, end, (trail) => trail.isPainted() && visit(trail), excludeEndTrails, rootNode);
  }

  static branchIndex(a: Trail, b: Trail): number {
    return a.getBranchIndexTo(b);
  }

  static sharedTrail(a: Trail, b: Trail): Trail {
    return a.slice(0, a.getBranchIndexTo(b));
  }

  /** Collects the trail and its upward extensions whose root fits, depth first. */
  static appendAncestorTrailsWithPredicate(results: Trail[], trail: Trail, fits: NodePredicate): void {
    const root = trail.rootNode();
    if (fits(root)) {
      results.push(trail.copy());
    }
    for (const parent of root._parents) {
      Trail.appendAncestorTrailsWithPredicate(results, trail.addAncestor(parent), fits);
      trail.removeAncestor();
    }
  }

  /** Collects the trail and its downward extensions whose last node fits, in render order. */
  static appendDescendantTrailsWithPredicate(results: Trail[], trail: Trail, fits: NodePredicate): void {
    const last = trail.lastNode();
    if (fits(last)) {
      results.push(trail.copy());
    }
    for (const [index, child] of last._children.entries()) {
      Trail.appendDescendantTrailsWithPredicate(results, trail.addDescendant(child, index), fits);
      trail.removeDescendant();
    }
  }

  /**
   * The trail that a `uniqueId` names below the root. A step may also follow an accessible order. The root's own id
   * is not compared, and an id that is not found is passed over.
   */
  static fromUniqueId(rootNode: Node, uniqueId: string): Trail {
    const trail = new Trail(rootNode);
    for (const idText of uniqueId.split('-').slice(1)) {
      const id = Number.parseInt(idText, 10);
      const { accessibleOrder, _children } = trail.lastNode();
      const next = [...(accessibleOrder ?? []), ..._children].find((node) => node?.id === id);
      if (next) {
        trail.addDescendant(next);
      }
    }
    return trail;
  }

  private isIndexValid(step: number): boolean {
    return this.nodes[step]._children[this.indices[step]] === this.nodes[step + 1];
  }

  /** Multiplies the matrices of the nodes from `start` up to `end` onto the right of `matrix`, in place. */
  private appendMatrices(matrix: Matrix3, start: number, end: number): Matrix3 {
    for (let position = start; position < end; position++) {
      matrix.multiplyMatrix(this.nodes[position].getMatrix());
    }
    return matrix;
  }

  /** The nearest trail in that direction whose last node fits: render order is the order of the "before" positions. */
  private seek(direction: 1 | -1, fits: NodePredicate): Trail | null {
    const trail = reindexedCopy(this);
    const pointer = new TrailPointer(trail, true);
    while (direction > 0 ? pointer.nestedForwards() : pointer.nestedBackwards()) {
      if (pointer.isBefore && fits(trail.lastNode())) {
        return trail;
      }
    }
    return null;
  }
}

function reindexedCopy(source: Trail | Node): Trail {
  const trail = new Trail(source);
  trail.reindex();
  return trail;
}

vellar.register('Trail', Trail);
export default Trail;

// A node of the scene graph, the base of everything that is drawn or touched. It has children, a matrix that places
// its local frame in its parent's, and bounds; kinds of nodes add content of their own. A node may have several
// parents, and then appears once under each.
//
// The attributes are described in `nodeAttributes.ts`. Fields with an underscore are read throughout the library,
// and written by the node alone.
import type { QorvioObjectOptions } from '#fennick/QorvioObject';
import { NodeIO } from '#fennick/wrapperTypes';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import { clamp } from '#mox/scalars';
import Transform3 from '#mox/Transform3';
import type Vector2 from '#mox/Vector2';
import Events from '#pulvo/Events';
import arrayRemove from '#qorv-core/arrayRemove';
import type Shape from '#quask/Shape';
import Accessibility from '#vellar/accessibility/Accessibility';
import type Display from '#vellar/display/Display';
import type Instance from '#vellar/display/Instance';
import Renderer, { type RendererName } from '#vellar/display/Renderer';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import BoundsCache from '#vellar/nodes/BoundsCache';
import type Image from '#vellar/nodes/Image';
import {
  applyOptions,
  DEFAULTS,
  defineAccessors,
  type NodeAccessors,
  type NodeOptions,
  OPTION_KEYS,
} from '#vellar/nodes/nodeAttributes';
import * as tree from '#vellar/nodes/nodeChildren';
import type { RasterArea, RasterCallback, RasterizeOptions } from '#vellar/nodes/nodeExport';
import * as pictures from '#vellar/nodes/nodeExport';
import { definePlacementMethods, type PlacementMethods } from '#vellar/nodes/nodePlacement';
import type { NodePredicate } from '#vellar/nodes/nodeQueries';
import * as queries from '#vellar/nodes/nodeQueries';
import { includeSafeVisibleBounds, visibleLocalBounds } from '#vellar/nodes/subtreeBounds';
import type CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import Picker from '#vellar/util/Picker';
import RendererSummary from '#vellar/util/RendererSummary';
import { serializeSubtree } from '#vellar/util/serialize';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

export type { NodeOptions };

/** The events of all kinds of nodes, with their arguments. Each comes after its change. */
export interface NodeEvents {
  childInserted: [child: Node, index: number];
  childRemoved: [child: Node, index: number];
  childrenReordered: [first: number, last: number];
  /** Once for each operation, after the three above. */
  childrenChanged: [];

  // These come when the bounds are next read. The last three are watched: the display reads them in every frame.
  selfBounds: [];
  childBounds: [];
  localBounds: [];
  bounds: [];
  localBoundsOverride: [isOverridden: boolean];

  transform: [];
  visibility: [];
  opacity: [];
  pickability: [];
  inputEnabled: [];
  clip: [];

  hint: [name: keyof Hints];
  rendererBitmask: [];
  rendererSummary: [];
  addedInstance: [instance: Instance];
  removedInstance: [instance: Instance];

  accessibleContent: [];
  accessibleOrder: [];
  accessibleDisplays: [];
  focusHighlightChanged: [];

  // Of painted kinds.
  selfBoundsValid: [];
  boundsMethod: [];
  text: [oldText: string, newText: string];
  mipmap: [];
}

export type NodeListener<Name extends keyof NodeEvents> = (...values: NodeEvents[Name]) => void;

/** Advice to the display on how to draw the subtree. */
export interface Hints {
  /** One renderer's bit, or 0. */
  renderer: number;
  usesOpacity: boolean;
  layerSplit: boolean;
  cssTransform: boolean;
  excludeInvisible: boolean;
  webglScale: number | null;
  preventFit: boolean;
}

export interface InputListener {
  /** Ends the press or drag that the listener follows. */
  interrupt?(): void;
}

export type PointerArea = Shape | Bounds2;

const DEFAULT_HINTS: Hints = {
  renderer: Renderer.fromName(DEFAULTS.renderer),
  usesOpacity: DEFAULTS.usesOpacity,
  layerSplit: DEFAULTS.layerSplit,
  cssTransform: DEFAULTS.cssTransform,
  excludeInvisible: DEFAULTS.excludeInvisible,
  webglScale: DEFAULTS.webglScale,
  preventFit: DEFAULTS.preventFit,
};
const NO_INPUT_LISTENERS: readonly InputListener[] = [];
const WATCHED_EVENTS: ReadonlySet<keyof NodeEvents> = new Set(['childBounds', 'localBounds', 'bounds']);

// A transform multiplies a matrix in before it calls anyone, so all nodes can share this one.
const scratchMatrix = new Matrix3();

let nextId = 1;

/** Tells its node of every change, also of those made on the transform directly. */
class NodeTransform extends Transform3 {
  private readonly node: Node;

  constructor(node: Node) {
    super();
    this.node = node;
  }

  override invalidate(): void {
    super.invalidate();
    this.node.onTransformChange();
  }
}

// biome-ignore lint/correctness/noUnusedVariables: it merges with the class.
interface Node extends NodeAccessors, PlacementMethods<Node> {}

// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: these members are made from tables, below the class.
class Node extends Accessibility {
  /** The option keys in the order in which they are applied. A kind puts its own in front of its parent's. */
  static override _mutatorKeys: readonly string[] = [...Accessibility._mutatorKeys, ...OPTION_KEYS];
  static override readonly DEFAULT_OPTIONS: NodeOptions = DEFAULTS;
  protected static override readonly qorvioDefaults: QorvioObjectOptions = { qorvioType: NodeIO };

  /** What can go stale in the drawables of a kind: "shape" stands for their `markDirtyShape`. */
  static drawableMarkFlags: readonly string[] = [];

  static readonly defaultTrailPredicate: NodePredicate = (node) => !node.hasParent();
  static readonly defaultLeafTrailPredicate: NodePredicate = (node) => !node.hasChildren();

  readonly _id = nextId++;
  readonly _children: Node[] = [];
  readonly _parents: Node[] = [];
  _isGettingRemovedFromParent = false;
  private _events: Events<NodeEvents> | null = null;

  /** Null until bounds are first read or written, which is the same as all of them being stale. */
  _boundsCache: BoundsCache | null = null;
  _clipArea: Shape | null = DEFAULTS.clipArea;
  private _transformBounds = DEFAULTS.transformBounds;

  /** The node's own watches: its listeners of watched bounds events, and its maxima. */
  _boundsEventSelfCount = 0;

  /** Its own watches, and one for each child with a watch in its subtree. */
  _boundsEventCount = 0;

  private readonly _transform: Transform3 = new NodeTransform(this);
  private _maxWidth: number | null = DEFAULTS.maxWidth;
  private _maxHeight: number | null = DEFAULTS.maxHeight;
  private _appliedScaleFactor = 1;

  _visible = DEFAULTS.visible;
  _opacity = DEFAULTS.opacity;
  _pickable: boolean | null = DEFAULTS.pickable;
  _inputEnabled = DEFAULTS.inputEnabled;
  _cursor: string | null = DEFAULTS.cursor;
  _mouseArea: PointerArea | null = DEFAULTS.mouseArea;
  _touchArea: PointerArea | null = DEFAULTS.touchArea;
  readonly _picker: Picker = new Picker(this);

  // A change replaces these two: most nodes share the first values, and the list can be walked while it changes.
  _inputListeners = NO_INPUT_LISTENERS;
  _hints: Readonly<Hints> = DEFAULT_HINTS;

  /** The renderers that can draw the node's own content. */
  _rendererBitmask = Renderer.bitmaskNodeDefault;
  private _summary: RendererSummary | null = null;
  readonly _instances: Instance[] = [];
  readonly _rootedDisplays: Display[] = [];
  readonly _drawables: SelfDrawable[] = [];

  constructor(options?: NodeOptions) {
    super();
    this.initializeAccessibility();
    if (options) {
      this.mutate(options);
    }
  }

  /** Applies options in the order of the kind's keys, however they were written. Skips undefined, applies null. */
  mutate(options?: NodeOptions): this {
    if (options) {
      applyOptions(this, options, (this.constructor as typeof Node)._mutatorKeys);
      this.initializeQorvioObject(null, options);
    }
    return this;
  }

  getId(): number {
    return this._id;
  }

  // ---- Children and parents. A caller that passes `skipChildrenChanged` triggers that event itself, once.

  /** Does nothing for a node that is a child already, and throws for the node itself or an ancestor. */
  insertChild(index: number, child: Node, skipChildrenChanged = false): this {
    if (!this.hasChild(child)) {
      tree.link(this, child, index);
      if (!skipChildrenChanged) {
        this.trigger('childrenChanged');
      }
    }
    return this;
  }

  addChild(child: Node, skipChildrenChanged = false): this {
    return this.insertChild(this._children.length, child, skipChildrenChanged);
  }

  /** Does nothing unless the child stands at the index. */
  removeChildWithIndex(child: Node, index: number, skipChildrenChanged = false): this {
    if (index in this._children && this._children[index] === child) {
      tree.unlink(this, child, index);
      if (!skipChildrenChanged) {
        this.trigger('childrenChanged');
      }
    }
    return this;
  }

  removeChild(child: Node, skipChildrenChanged = false): this {
    return this.removeChildWithIndex(child, this.indexOfChild(child), skipChildrenChanged);
  }

  removeChildAt(index: number, skipChildrenChanged = false): this {
    return this.removeChildWithIndex(this._children[index], index, skipChildrenChanged);
  }

  removeAllChildren(): this {
    return this.setChildren([]);
  }

  setChildren(children: readonly Node[]): this {
    tree.setChildren(this, children);
    return this;
  }

  /** The new child takes the old one's place, and its focus. */
  replaceChild(oldChild: Node, newChild: Node): this {
    tree.replaceChild(this, oldChild, newChild);
    return this;
  }

  /** Leaves all parents. */
  detach(): this {
    for (const parent of this.getParents()) {
      parent.removeChild(this);
    }
    return this;
  }

  moveChildToIndex(child: Node, index: number): this {
    tree.moveChild(this, child, index);
    return this;
  }

  moveChildToFront(child: Node): this {
    return this.moveChildToIndex(child, this._children.length - 1);
  }

  moveChildToBack(child: Node): this {
    return this.moveChildToIndex(child, 0);
  }

  moveToFront(): this {
    for (const parent of this.getParents()) {
      parent.moveChildToFront(this);
    }
    return this;
  }

  moveToBack(): this {
    for (const parent of this.getParents()) {
      parent.moveChildToBack(this);
    }
    return this;
  }

  canAddChild(child: Node): boolean {
    return !this.hasChild(child) && !tree.wouldCloseCircle(this, child);
  }

  getChildren(): Node[] {
    return this._children.slice();
  }

  getChildrenCount(): number {
    return this._children.length;
  }

  getChildAt(index: number): Node {
    return this._children[index];
  }

  indexOfChild(child: Node): number {
    return this._children.indexOf(child);
  }

  hasChild(child: Node): boolean {
    return child._parents.includes(this);
  }

  hasChildren(): boolean {
    return this._children.length > 0;
  }

  getParents(): Node[] {
    return this._parents.slice();
  }

  /** The parent that was linked first. */
  getParent(): Node | null {
    return this.hasParent() ? this._parents[0] : null;
  }

  indexOfParent(parent: Node): number {
    return this._parents.indexOf(parent);
  }

  hasParent(): boolean {
    return this._parents.length > 0;
  }

  /** Parents before their children; a node that is reached along two paths is visited twice. */
  walkDepthFirst(visit: (node: Node) => void): void {
    visit(this);
    for (const child of this.getChildren()) {
      child.walkDepthFirst(visit);
    }
  }

  // ---- Events

  on<Name extends keyof NodeEvents>(name: Name, listener: NodeListener<Name>): void {
    this.ownEvents().on(name, listener);
    this.countListener(name, 1);
  }

  /** Static listeners are called after the others. */
  onStatic<Name extends keyof NodeEvents>(name: Name, listener: NodeListener<Name>): void {
    this.ownEvents().onStatic(name, listener);
    this.countListener(name, 1);
  }

  /** The index that the listener had, or -1. */
  off<Name extends keyof NodeEvents>(name: Name, listener: NodeListener<Name>): number {
    const index = this._events?.off(name, listener) ?? -1;
    this.countListener(name, index < 0 ? 0 : -1);
    return index;
  }

  offStatic<Name extends keyof NodeEvents>(name: Name, listener: NodeListener<Name>): number {
    const index = this._events?.offStatic(name, listener) ?? -1;
    this.countListener(name, index < 0 ? 0 : -1);
    return index;
  }

  hasListener<Name extends keyof NodeEvents>(name: Name, listener: NodeListener<Name>): boolean {
    return this._events?.hasListener(name, listener) ?? false;
  }

  hasStaticListener<Name extends keyof NodeEvents>(name: Name, listener: NodeListener<Name>): boolean {
    return this._events?.hasStaticListener(name, listener) ?? false;
  }

  removeAllEventListeners(): void {
    this._events?.removeAllEventListeners();
    this.changeOwnWatchCount(this.countMaxima() - this._boundsEventSelfCount);
  }

  trigger<Name extends keyof NodeEvents>(name: Name, ...values: NodeEvents[Name]): void {
    this._events?.trigger(name, ...values);
  }

  declare trigger0: Node['trigger'];
  declare trigger1: Node['trigger'];
  declare trigger2: Node['trigger'];

  // ---- Bounds. The four kept boxes are the node's own: they follow later changes, and no caller changes them.

  /** The node's own content, in its local frame. */
  getSelfBounds(): Bounds2 {
    this.validateSelfBounds();
    return this._selfBounds;
  }

  /** As last stored. A kind's `updateSelfBounds` writes into it. */
  get _selfBounds(): Bounds2 {
    return this.ownBoundsCache().selfBounds;
  }

  /** All children, hidden ones too, in the local frame. */
  getChildBounds(): Bounds2 {
    return this.validBoundsCache().childBounds;
  }

  getLocalBounds(): Bounds2 {
    return this.validBoundsCache().localBounds;
  }

  setLocalBounds(bounds: Bounds2 | null): this {
    this.ownBoundsCache().setOverride(bounds);
    return this;
  }

  get _localBoundsOverridden(): boolean {
    return this._boundsCache?.isOverridden ?? false;
  }

  /** The local bounds in the parent's frame. */
  getBounds(): Bounds2 {
    return this.validBoundsCache().bounds;
  }

  getWidth(): number {
    return this.getBounds().getWidth();
  }

  getHeight(): number {
    return this.getBounds().getHeight();
  }

  /** Without hidden children, and without regard to clip areas and overrides. */
  getVisibleLocalBounds(): Bounds2 {
    return visibleLocalBounds(this);
  }

  getVisibleBounds(): Bounds2 {
    return this.transformBoundsFromLocalToParent(this.getVisibleLocalBounds());
  }

  /** Surely holds all that the subtree paints. The matrix maps the parent's frame. */
  getSafeTransformedVisibleBounds(matrix: Matrix3 = Matrix3.IDENTITY): Bounds2 {
    return includeSafeVisibleBounds(this, matrix, Bounds2.NOTHING.copy());
  }

  /** Goes by the children's bounds as they were last validated. */
  getChildrenWithinBounds(bounds: Bounds2): Node[] {
    return this._children.filter((child) => child._boundsCache?.bounds.intersectsBounds(bounds));
  }

  getClipArea(): Shape | null {
    return this._clipArea;
  }

  setClipArea(shape: Shape | null): this {
    if (shape !== this._clipArea) {
      this._clipArea = shape;
      this.trigger('clip');
      this.invalidateBounds();
      this._picker.invalidate();
    }
    return this;
  }

  hasClipArea(): boolean {
    return this._clipArea !== null;
  }

  getTransformBounds(): boolean {
    return this._transformBounds;
  }

  setTransformBounds(transformBounds: boolean): this {
    if (transformBounds !== this._transformBounds) {
      this._transformBounds = transformBounds;
      this.invalidateBounds();
    }
    return this;
  }

  invalidateBounds(): void {
    this._boundsCache?.invalidate();
  }

  invalidateChildBounds(): void {
    this._boundsCache?.invalidateChildren();
  }

  /** Whether anything was stale. */
  validateBounds(): boolean {
    return this.ownBoundsCache().validate();
  }

  validateSelfBounds(): boolean {
    return this.ownBoundsCache().validateSelfBounds();
  }

  /** Validates the nodes of the subtree that have bounds listeners or maxima. The display calls it in every frame. */
  validateWatchedBounds(): void {
    this.ownBoundsCache().validateWatched();
  }

  watchedBoundsScan(): boolean {
    return this.ownBoundsCache().scanWatched();
  }

  changeBoundsEventCount(change: number): void {
    const wasWatched = this._boundsEventCount > 0;
    this._boundsEventCount += change;
    if (this._boundsEventCount > 0 !== wasWatched) {
      for (const parent of this._parents) {
        parent.changeBoundsEventCount(wasWatched ? -1 : 1);
      }
    }
  }

  // ---- Transform. An operation acts in the local frame, or, when it is prepended, in the parent's.

  getTransform(): Transform3 {
    return this._transform;
  }

  getMatrix(): Matrix3 {
    return this._transform.getMatrix();
  }

  setMatrix(matrix: Matrix3): this {
    this._transform.setMatrix(matrix);
    return this;
  }

  resetTransform(): this {
    return this.setMatrix(Matrix3.IDENTITY);
  }

  appendMatrix(matrix: Matrix3): this {
    this._transform.append(matrix);
    return this;
  }

  prependMatrix(matrix: Matrix3): this {
    this._transform.prepend(matrix);
    return this;
  }

  prependTranslation(x: number, y: number): this {
    if (x || y) {
      this._transform.prependTranslation(x || 0, y || 0);
    }
    return this;
  }

  translate(offset: Vector2, prepend?: boolean): this;
  translate(x: number, y: number, prepend?: boolean): this;
  translate(x: number | Vector2, second?: number | boolean, prepend = false): this {
    if (typeof x !== 'number') {
      return this.translate(x.x, x.y, second === true);
    }
    const y = second as number;
    if (prepend) {
      return this.prependTranslation(x, y);
    }
    return x || y ? this.appendMatrix(scratchMatrix.setToTranslation(x || 0, y || 0)) : this;
  }

  scale(factor: number | Vector2, prepend?: boolean): this;
  scale(x: number, y: number, prepend?: boolean): this;
  scale(x: number | Vector2, y?: number | boolean, prepend = false): this {
    if (typeof x !== 'number') {
      return this.scale(x.x, x.y, y === true);
    }
    if (typeof y !== 'number') {
      return this.scale(x, x, y);
    }
    return x === 1 && y === 1 ? this : this.multiplyTransform(scratchMatrix.setToScale(x, y), prepend);
  }

  rotate(angle: number, prepend = false): this {
    return angle % (2 * Math.PI) === 0 ? this : this.multiplyTransform(scratchMatrix.setToRotationZ(angle), prepend);
  }

  /** Turns about a point of the parent's frame. */
  rotateAround(point: Vector2, angle: number): this {
    const turn = Matrix3.rotation2(angle).prependTranslation(point.x, point.y);
    return this.prependMatrix(turn.multiplyMatrix(Matrix3.translation(-point.x, -point.y)));
  }

  getX(): number {
    return this.getMatrix().m02;
  }

  setX(x: number): this {
    return this.prependTranslation(x - this.getX(), 0);
  }

  getY(): number {
    return this.getMatrix().m12;
  }

  setY(y: number): this {
    return this.prependTranslation(0, y - this.getY());
  }

  getTranslation(): Vector2 {
    return this.getMatrix().getTranslation();
  }

  setTranslation(translation: Vector2): this;
  setTranslation(x: number, y: number): this;
  setTranslation(x: number | Vector2, y = 0): this {
    return typeof x === 'number'
      ? this.prependTranslation(x - this.getX(), y - this.getY())
      : this.setTranslation(x.x, x.y);
  }

  getRotation(): number {
    return this.getMatrix().getRotation();
  }

  setRotation(angle: number): this {
    return this.appendMatrix(scratchMatrix.setToRotationZ(angle - this.getRotation()));
  }

  getScaleVector(): Vector2 {
    return this.getMatrix().getScaleVector();
  }

  /** Gives the local axes these lengths; a negative one turns its axis around. An axis of length 0 stays as it is. */
  setScaleMagnitude(magnitude: number | Vector2): this;
  setScaleMagnitude(x: number, y: number): this;
  setScaleMagnitude(x: number | Vector2, y?: number): this {
    if (typeof x !== 'number') {
      return this.setScaleMagnitude(x.x, x.y);
    }
    const now = this.getScaleVector();
    return this.appendMatrix(scratchMatrix.setToScale(now.x ? x / now.x : 1, now.y ? (y ?? x) / now.y : 1));
  }

  getMaxWidth(): number | null {
    return this._maxWidth;
  }

  setMaxWidth(maxWidth: number | null): this {
    return this.setMaxima(maxWidth, this._maxHeight);
  }

  getMaxHeight(): number | null {
    return this._maxHeight;
  }

  setMaxHeight(maxHeight: number | null): this {
    return this.setMaxima(this._maxWidth, maxHeight);
  }

  /** Corrects the scale by what the maxima now ask for, so that every other change of the transform survives. */
  updateMaxDimension({ width, height }: Bounds2): void {
    const isEndless = width === Infinity || height === Infinity;
    const factor = isEndless ? 1 : Math.min(shrinkage(width, this._maxWidth), shrinkage(height, this._maxHeight));
    const correction = factor / this._appliedScaleFactor;
    this._appliedScaleFactor = factor;
    this.scale(correction, correction);
  }

  onTransformChange(): void {
    this.invalidateBounds();
    this._picker.invalidate();
    this.trigger('transform');
  }

  // ---- Frames. The global frame is the parent frame of the root that the first parents lead to.

  localToParentPoint(point: Vector2): Vector2 {
    return this._transform.transformPosition2(point);
  }

  localToParentBounds(bounds: Bounds2): Bounds2 {
    return this._transform.transformBounds2(bounds);
  }

  parentToLocalPoint(point: Vector2): Vector2 {
    return this._transform.inversePosition2(point);
  }

  parentToLocalBounds(bounds: Bounds2): Bounds2 {
    return this._transform.inverseBounds2(bounds);
  }

  /** In place. */
  transformBoundsFromLocalToParent(bounds: Bounds2): Bounds2 {
    return bounds.transform(this.getMatrix());
  }

  /** In place. */
  transformBoundsFromParentToLocal(bounds: Bounds2): Bounds2 {
    return bounds.transform(this._transform.getInverse());
  }

  getLocalToGlobalMatrix(): Matrix3 {
    return (this.getParent()?.getLocalToGlobalMatrix() ?? Matrix3.identity()).multiplyMatrix(this.getMatrix());
  }

  getGlobalToLocalMatrix(): Matrix3 {
    return this.getLocalToGlobalMatrix().invert();
  }

  /** From the local frame to the global one, as it is now. */
  getUniqueTransform(): Transform3 {
    return new Transform3(this.getLocalToGlobalMatrix());
  }

  localToGlobalPoint(point: Vector2): Vector2 {
    return this.parentToGlobalPoint(this.localToParentPoint(point));
  }

  globalToLocalPoint(point: Vector2): Vector2 {
    return this.parentToLocalPoint(this.globalToParentPoint(point));
  }

  localToGlobalBounds(bounds: Bounds2): Bounds2 {
    return bounds.transformed(this.getLocalToGlobalMatrix());
  }

  globalToLocalBounds(bounds: Bounds2): Bounds2 {
    return bounds.transformed(this.getGlobalToLocalMatrix());
  }

  parentToGlobalPoint(point: Vector2): Vector2 {
    return this.getParent()?.localToGlobalPoint(point) ?? point;
  }

  globalToParentPoint(point: Vector2): Vector2 {
    return this.getParent()?.globalToLocalPoint(point) ?? point;
  }

  parentToGlobalBounds(bounds: Bounds2): Bounds2 {
    return this.getParent()?.localToGlobalBounds(bounds) ?? bounds;
  }

  globalToParentBounds(bounds: Bounds2): Bounds2 {
    return this.getParent()?.globalToLocalBounds(bounds) ?? bounds;
  }

  getGlobalBounds(): Bounds2 {
    return this.parentToGlobalBounds(this.getBounds());
  }

  /** The other node's bounds in this node's local frame. */
  boundsOf(other: Node): Bounds2 {
    return this.globalToLocalBounds(other.getGlobalBounds());
  }

  /** This node's bounds in the other node's local frame. */
  boundsTo(other: Node): Bounds2 {
    return other.boundsOf(this);
  }

  // ---- Trails. The "unique" forms give the first of several trails.

  /** The trails down to this node from each root, or from each ancestor that the predicate accepts. */
  getTrails(predicate = Node.defaultTrailPredicate): Trail[] {
    return queries.trailsFromAncestors(this, predicate);
  }

  getTrailsTo(ancestor: Node): Trail[] {
    return this.getTrails((node) => node === ancestor);
  }

  getUniqueTrail(): Trail;
  getUniqueTrail(predicate?: NodePredicate): Trail | null;
  getUniqueTrail(predicate?: NodePredicate): Trail | null {
    return predicate ? (this.getTrails(predicate)[0] ?? null) : queries.trailAlongFirstParents(this);
  }

  getUniqueTrailTo(ancestor: Node): Trail | null {
    return this.getTrailsTo(ancestor)[0] ?? null;
  }

  /** The trails from this node down to each leaf, or to each descendant that the predicate accepts. */
  getLeafTrails(predicate = Node.defaultLeafTrailPredicate): Trail[] {
    return queries.trailsToDescendants(this, predicate);
  }

  getLeafTrailsTo(descendant: Node): Trail[] {
    return this.getLeafTrails((node) => node === descendant);
  }

  getUniqueLeafTrail(predicate?: NodePredicate): Trail | null {
    return this.getLeafTrails(predicate)[0] ?? null;
  }

  getUniqueLeafTrailTo(descendant: Node): Trail | null {
    return this.getLeafTrailsTo(descendant)[0] ?? null;
  }

  /** Every node that links of either direction lead to. */
  getConnectedNodes(): Node[] {
    return queries.connectedNodes(this);
  }

  getSubtreeNodes(): Node[] {
    return queries.subtreeNodes(this);
  }

  /** The connected nodes, each after all of its parents. */
  getTopologicallySortedNodes(): Node[] {
    return queries.topologicallySortedNodes(this);
  }

  // ---- Visibility

  isVisible(): boolean {
    return this._visible;
  }

  setVisible(visible: boolean): this {
    if (visible !== this._visible) {
      this._visible = visible;
      this._picker.onPickabilityChange();
      this._accessibleDisplaysInfo.onVisibilityChange(visible);
      this.trigger('visibility');
    }
    return this;
  }

  /** Hides the visible one of the two, and shows the other, which takes over the focus. */
  swapVisibility(other: Node): this {
    const [leaving, coming] = this._visible ? [this, other] : [other, this];
    const hadFocus = leaving.focused;
    leaving.setVisible(false);
    coming.setVisible(true);
    if (hadFocus && coming.focusable) {
      coming.focus();
    }
    return this;
  }

  getOpacity(): number {
    return this._opacity;
  }

  setOpacity(opacity: number): this {
    const clamped = clamp(opacity, 0, 1);
    if (clamped !== this._opacity) {
      this._opacity = clamped;
      this.trigger('opacity');
    }
    return this;
  }

  // ---- Input

  isPickable(): boolean | null {
    return this._pickable;
  }

  setPickable(pickable: boolean | null): this {
    if (pickable !== this._pickable) {
      this._pickable = pickable;
      this._picker.onPickabilityChange();
      this.trigger('pickability');
    }
    return this;
  }

  isInputEnabled(): boolean {
    return this._inputEnabled;
  }

  setInputEnabled(inputEnabled: boolean): this {
    if (inputEnabled !== this._inputEnabled) {
      this._inputEnabled = inputEnabled;
      this.trigger('inputEnabled');
    }
    return this;
  }

  getInputListeners(): InputListener[] {
    return this._inputListeners.slice();
  }

  /** A listener that is given twice is kept once. */
  setInputListeners(listeners: readonly InputListener[]): this {
    this._inputListeners = [...new Set(listeners)];
    this._picker.onPickabilityChange();
    return this;
  }

  addInputListener(listener: InputListener): this {
    return this.setInputListeners([...this._inputListeners, listener]);
  }

  removeInputListener(listener: InputListener): this {
    return this.setInputListeners(this._inputListeners.filter((other) => other !== listener));
  }

  hasInputListener(listener: InputListener): boolean {
    return this._inputListeners.includes(listener);
  }

  interruptInput(): this {
    for (const listener of this._inputListeners) {
      listener.interrupt?.();
    }
    return this;
  }

  interruptSubtreeInput(): this {
    this.interruptInput();
    for (const child of this.getChildren()) {
      child.interruptSubtreeInput();
    }
    return this;
  }

  getCursor(): string | null {
    return this._cursor;
  }

  setCursor(cursor: string | null): this {
    this._cursor = cursor === 'auto' ? null : cursor;
    return this;
  }

  getMouseArea(): PointerArea | null {
    return this._mouseArea;
  }

  setMouseArea(area: PointerArea | null): this {
    if (area !== this._mouseArea) {
      this._mouseArea = area;
      this._picker.invalidate();
    }
    return this;
  }

  getTouchArea(): PointerArea | null {
    return this._touchArea;
  }

  setTouchArea(area: PointerArea | null): this {
    if (area !== this._touchArea) {
      this._touchArea = area;
      this._picker.invalidate();
    }
    return this;
  }

  /** The trail from this node to the topmost pickable node at a point of the parent's frame. */
  hitTest(point: Vector2, isMouse = false, isTouch = false): Trail | null {
    return this._picker.hitTest(point, isMouse, isTouch);
  }

  trailUnderPointer({ point, type }: { point: Vector2 | null; type: string | null }): Trail | null {
    return point && this.hitTest(point, type === 'mouse', type === 'touch' || type === 'pen');
  }

  containsPoint(point: Vector2): boolean {
    return this.hitTest(point) !== null;
  }

  // ---- Renderer hints

  getRenderer(): RendererName | null {
    return Renderer.toName(this._hints.renderer);
  }

  setRenderer(name: RendererName | null): this {
    return this.setHint('renderer', Renderer.fromName(name));
  }

  isLayerSplit(): boolean {
    return this._hints.layerSplit;
  }

  setLayerSplit(layerSplit: boolean): this {
    return this.setHint('layerSplit', layerSplit);
  }

  getUsesOpacity(): boolean {
    return this._hints.usesOpacity;
  }

  setUsesOpacity(usesOpacity: boolean): this {
    return this.setHint('usesOpacity', usesOpacity);
  }

  isCSSTransformed(): boolean {
    return this._hints.cssTransform;
  }

  setCSSTransform(cssTransform: boolean): this {
    return this.setHint('cssTransform', cssTransform);
  }

  isExcludeInvisible(): boolean {
    return this._hints.excludeInvisible;
  }

  setExcludeInvisible(excludeInvisible: boolean): this {
    return this.setHint('excludeInvisible', excludeInvisible);
  }

  getWebGLScale(): number | null {
    return this._hints.webglScale;
  }

  setWebGLScale(webglScale: number | null): this {
    return this.setHint('webglScale', webglScale);
  }

  isPreventFit(): boolean {
    return this._hints.preventFit;
  }

  setPreventFit(preventFit: boolean): this {
    return this.setHint('preventFit', preventFit);
  }

  // ---- What displays keep here. The lists are the node's own.

  /** Made at its first use, because it asks a kind about fields that do not exist yet while `Node` is constructed. */
  get _rendererSummary(): RendererSummary {
    this._summary ??= new RendererSummary(this);
    return this._summary;
  }

  onSummaryChange(oldBitmask: number, newBitmask: number): void {
    this._accessibleDisplaysInfo.onSummaryChange(oldBitmask, newBitmask);
  }

  getInstances(): Instance[] {
    return this._instances;
  }

  addInstance(instance: Instance): void {
    // Instances listen for changes of the summary.
    this._summary ??= new RendererSummary(this);
    this._instances.push(instance);
    this.trigger('addedInstance', instance);
  }

  removeInstance(instance: Instance): void {
    if (this._instances.includes(instance)) {
      arrayRemove(this._instances, instance);
      this.trigger('removedInstance', instance);
    }
  }

  /** Whether the display showed the node at its last update. */
  wasDisplayed(display: Display): boolean {
    return this._instances.some((instance) => instance.display === display && instance.visible);
  }

  getRootedDisplays(): Display[] {
    return this._rootedDisplays;
  }

  addRootedDisplay(display: Display): void {
    this._rootedDisplays.push(display);
    this._accessibleDisplaysInfo.onAddedRootedDisplay(display);
  }

  removeRootedDisplay(display: Display): void {
    if (this._rootedDisplays.includes(display)) {
      arrayRemove(this._rootedDisplays, display);
      this._accessibleDisplaysInfo.onRemovedRootedDisplay(display);
    }
  }

  attachDrawable(drawable: SelfDrawable): this {
    this._drawables.push(drawable);
    return this;
  }

  detachDrawable(drawable: SelfDrawable): this {
    arrayRemove(this._drawables, drawable);
    return this;
  }

  // ---- What a kind with content of its own calls

  /** The content changed. Without its new bounds, `updateSelfBounds` is asked when they are needed. */
  invalidateSelf(bounds?: Bounds2): void {
    if (bounds) {
      this.ownBoundsCache().setSelfBounds(bounds);
    } else {
      this._boundsCache?.invalidateSelf();
      this._picker.invalidate();
    }
  }

  setRendererBitmask(bitmask: number): this {
    if (bitmask !== this._rendererBitmask) {
      this._rendererBitmask = bitmask;
      this.invalidateSummary();
      this.trigger('rendererBitmask');
    }
    return this;
  }

  /** The answer of `areSelfBoundsValid`, `accessibleContent` or `hasAccessibleOrder` may have changed. */
  invalidateSummary(): void {
    this._summary?.selfChange();
  }

  // ---- What it overrides

  isPainted(): boolean {
    return false;
  }

  /** Writes `_selfBounds` in place. Whether they changed. */
  updateSelfBounds(): boolean {
    return false;
  }

  /** Whether the self bounds surely hold all that the node paints. */
  areSelfBoundsValid(): boolean {
    return true;
  }

  /** Bounds that do, though they may be too large. */
  getSafeSelfBounds(): Bounds2 {
    return this.getSelfBounds();
  }

  getTransformedSelfBounds(matrix: Matrix3): Bounds2 {
    return this.getSelfBounds().transformed(matrix);
  }

  getTransformedSafeSelfBounds(matrix: Matrix3): Bounds2 {
    return this.getSafeSelfBounds().transformed(matrix);
  }

  containsPointSelf(point: Vector2): boolean {
    return this.getSelfBounds().containsPoint(point);
  }

  intersectsBoundsSelf(bounds: Bounds2): boolean {
    return this.getSelfBounds().intersectsBounds(bounds);
  }

  /** Calls `setRendererBitmask` with the renderers that can draw the content as it is now. */
  invalidateSupportedRenderers(): void {}

  /** Paints the content. The context's transform is `matrix` already, which is only to be read. */
  canvasPaintSelf(_wrapper: CanvasContextWrapper, _matrix: Matrix3): void {}

  createCanvasDrawable(_renderer: number, _instance: Instance): SelfDrawable {
    throw missingDrawable('Canvas');
  }

  createSVGDrawable(_renderer: number, _instance: Instance): SelfDrawable {
    throw missingDrawable('SVG');
  }

  createDOMDrawable(_renderer: number, _instance: Instance): SelfDrawable {
    throw missingDrawable('DOM');
  }

  createWebGLDrawable(_renderer: number, _instance: Instance): SelfDrawable {
    throw missingDrawable('WebGL');
  }

  /** Markup for the node's line on the display's debug page. */
  getDebugHTMLExtras(): string {
    return '';
  }

  // ---- Pictures of the subtree. What is left out of an `area` is chosen to hold the node.

  renderToCanvasSelf(wrapper: CanvasContextWrapper, matrix: Matrix3): void {
    if (this.isPainted() && Renderer.isCanvas(this._rendererBitmask)) {
      this.canvasPaintSelf(wrapper, matrix);
    }
  }

  /** The node's own visibility, opacity and clip area do not apply; those of its descendants do. */
  renderToCanvasSubtree(wrapper: CanvasContextWrapper, matrix: Matrix3 = Matrix3.identity()): void {
    pictures.renderSubtree(this, wrapper, matrix);
  }

  /** Clears the canvas and draws in the node's local frame. */
  renderToCanvas(
    canvas: HTMLCanvasElement,
    context: CanvasRenderingContext2D,
    callback?: (() => void) | null,
    backgroundColor?: string | null,
  ): void {
    pictures.renderToCanvas(this, canvas, context, backgroundColor);
    callback?.();
  }

  /** Calls back before it returns. */
  toCanvas(callback: RasterCallback<HTMLCanvasElement>, ...area: RasterArea): void {
    pictures.toCanvas(this, callback, area);
  }

  toDataURL(callback: RasterCallback<string>, ...area: RasterArea): void {
    this.toCanvas((canvas, ...drawnArea) => callback(canvas.toDataURL(), ...drawnArea), ...area);
  }

  /** Calls back once the image has loaded. */
  toImage(callback: (image: HTMLImageElement, x: number, y: number) => void, ...area: RasterArea): void {
    pictures.toImage(this, callback, area);
  }

  toImageNodeAsynchronous(callback: (node: Node) => void, ...area: RasterArea): void {
    pictures.toImageNode(this, callback, area);
  }

  toCanvasNodeSynchronous(...area: RasterArea): Node {
    return pictures.toCanvasNode(this, area);
  }

  toDataURLImageSynchronous(...area: RasterArea): Image {
    return pictures.toDataURLImage(this, area);
  }

  toDataURLNodeSynchronous(...area: RasterArea): Node {
    return pictures.wrapped(this.toDataURLImageSynchronous(...area));
  }

  /** A new node that looks like this one as it is now, and is a single image. */
  rasterized(options: RasterizeOptions = {}): Node {
    return pictures.rasterized(this, options);
  }

  // ---- Debugging

  override toString(): string {
    return `${this.constructor.name}#${this._id}`;
  }

  /** Leaves a snapshot of the subtree in the page's local storage, for outside tools. */
  inspect(): void {
    localStorage.setItem('vellarSnapshot', JSON.stringify(serializeSubtree(this)));
  }

  /** A place for a kind to check its instances while it is debugged. */
  auditInstanceSubtreeForDisplay(_display: Display): void {}

  // ---- Disposal

  get disposed(): boolean {
    return this.isDisposed;
  }

  /** Leaves the graph and drops the listeners of its events. The children live on. */
  override dispose(): void {
    this.disposeAccessibility();
    this.removeAllChildren().detach();
    super.dispose();
    this.removeAllEventListeners();
  }

  disposeSubtree(): void {
    if (!this.isDisposed) {
      const children = this.getChildren();
      this.dispose();
      for (const child of children) {
        child.disposeSubtree();
      }
    }
  }

  private ownEvents(): Events<NodeEvents> {
    this._events ??= new Events();
    return this._events;
  }

  private ownBoundsCache(): BoundsCache {
    this._boundsCache ??= new BoundsCache(this);
    return this._boundsCache;
  }

  private validBoundsCache(): BoundsCache {
    const cache = this.ownBoundsCache();
    cache.validate();
    return cache;
  }

  private countListener(name: keyof NodeEvents, change: number): void {
    if (WATCHED_EVENTS.has(name)) {
      this.changeOwnWatchCount(change);
    }
  }

  private changeOwnWatchCount(change: number): void {
    this._boundsEventSelfCount += change;
    this.changeBoundsEventCount(change);
  }

  private countMaxima(): number {
    return Number(this._maxWidth !== null) + Number(this._maxHeight !== null);
  }

  private setMaxima(maxWidth: number | null, maxHeight: number | null): this {
    if (maxWidth !== this._maxWidth || maxHeight !== this._maxHeight) {
      const oldCount = this.countMaxima();
      this._maxWidth = maxWidth;
      this._maxHeight = maxHeight;
      this.changeOwnWatchCount(this.countMaxima() - oldCount);
      // Stale local bounds do no harm: validating them corrects the scale.
      this.updateMaxDimension(this._boundsCache?.localBounds ?? Bounds2.NOTHING);
    }
    return this;
  }

  private multiplyTransform(matrix: Matrix3, prepend: boolean): this {
    return prepend ? this.prependMatrix(matrix) : this.appendMatrix(matrix);
  }

  private setHint<Name extends keyof Hints>(name: Name, value: Hints[Name]): this {
    if (value !== this._hints[name]) {
      this._hints = { ...this._hints, [name]: value };
      this.invalidateSummary();
      this.trigger('hint', name);
    }
    return this;
  }
}

definePlacementMethods(Node.prototype);
defineAccessors(Node.prototype);
const { trigger } = Node.prototype;
Object.assign(Node.prototype, { trigger0: trigger, trigger1: trigger, trigger2: trigger });

/** The factor that brings a size within its maximum. One of 0 or less would ruin the matrix, and limits nothing. */
function shrinkage(size: number, maximum: number | null): number {
  return maximum !== null && maximum > 0 && size > maximum ? maximum / size : 1;
}

function missingDrawable(renderer: string): Error {
  return new Error(
    `create${renderer}Drawable is abstract. The subtype should either override this method, or not support the ${renderer} renderer`,
  );
}

vellar.register('Node', Node);
export default Node;

// A node of the scene graph, the base of everything that is drawn or touched. It has children, a matrix that places
// its local frame in its parent's, and bounds; kinds of nodes add content of their own. A node may have several
// parents, and then appears once under each.
//
// This file holds what concerns the graph as a whole. What a node is by itself comes from a chain of abstract classes
// in `base/`, one for each of events, transform, input and rendering; `base/attributes.ts` describes the options.
// Fields with an underscore are read throughout the library, and written by the node alone.
import type { QorvioObjectOptions } from '#fennick/QorvioObject';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import type Vector2 from '#mox/Vector2';
import Cleanup from '#pulvo/Cleanup';
import type Shape from '#quask/Shape';
import Accessibility from '#vellar/accessibility/Accessibility';
import Renderer from '#vellar/display/Renderer';
import type { InputListener } from '#vellar/input/InputListener';
import {
  applyOptions,
  DEFAULTS,
  defineAccessors,
  type NodeAccessors,
  type NodeOptions,
  OPTION_KEYS,
} from '#vellar/nodes/base/attributes';
import BoundsCache from '#vellar/nodes/base/BoundsCache';
import * as tree from '#vellar/nodes/base/children';
import type { RasterArea, RasterCallback, RasterizeOptions } from '#vellar/nodes/base/imageExport';
import * as pictures from '#vellar/nodes/base/imageExport';
import type { NodeEvents, NodeListener } from '#vellar/nodes/base/NodeWithEvents';
import type { PointerArea } from '#vellar/nodes/base/NodeWithInput';
import NodeWithRendering, { type Hints } from '#vellar/nodes/base/NodeWithRendering';
import * as queries from '#vellar/nodes/base/queries';
import { includeSafeVisibleBounds, visibleLocalBounds } from '#vellar/nodes/base/subtreeBounds';
import type Image from '#vellar/nodes/Image';
import type CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import Picker from '#vellar/util/Picker';
import RendererSummary from '#vellar/util/RendererSummary';
import { serializeSubtree } from '#vellar/util/serialize';
import { storeSnapshot } from '#vellar/util/snapshots';
import type Trail from '#vellar/util/Trail';
import type { NodePredicate } from '#vellar/util/Trail';
import vellar from '#vellar/vellar';
import { NodeIO } from '#vellar/wrapperTypes';

export type { Hints, InputListener, NodeEvents, NodeListener, NodeOptions, PointerArea };

const WATCHED_EVENTS: ReadonlySet<keyof NodeEvents> = new Set(['childBounds', 'localBounds', 'bounds']);

let nextId = 1;

// biome-ignore lint/correctness/noUnusedVariables: it merges with the class.
interface Node extends NodeAccessors {}

// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: these members are made from a table, below the class.
class Node extends NodeWithRendering {
  /** The option keys in the order in which they are applied. A kind puts its own in front of its parent's. */
  static override _mutatorKeys: readonly string[] = [...Accessibility._mutatorKeys, ...OPTION_KEYS];
  static override readonly DEFAULT_OPTIONS: NodeOptions = DEFAULTS;
  protected static override readonly qorvioDefaults: QorvioObjectOptions = { qorvioType: NodeIO };

  static readonly defaultTrailPredicate: NodePredicate = (node) => !node.hasParent();
  static readonly defaultLeafTrailPredicate: NodePredicate = (node) => !node.hasChildren();

  /** Only a type: the options that `mutate` takes. A kind with options of its own declares it again. */
  declare readonly optionsType: NodeOptions;

  readonly _id = nextId++;
  readonly _children: Node[] = [];
  readonly _parents: Node[] = [];
  _isGettingRemovedFromParent = false;
  readonly _picker: Picker = new Picker(this);

  /** Null until bounds are first read or written, which is the same as all of them being stale. */
  _boundsCache: BoundsCache | null = null;
  _clipArea: Shape | null = DEFAULTS.clipArea;
  private _transformBounds = DEFAULTS.transformBounds;

  /** The node's own watches: its listeners of watched bounds events, and its maxima. */
  _boundsEventSelfCount = 0;

  /** Its own watches, and one for each child with a watch in its subtree. */
  _boundsEventCount = 0;

  private _maxWidth: number | null = DEFAULTS.maxWidth;
  private _maxHeight: number | null = DEFAULTS.maxHeight;
  private _appliedScaleFactor = 1;
  private _cleanup: Cleanup | null = null;

  constructor(options?: NodeOptions) {
    super();
    this.initializeAccessibility();
    if (options) {
      this.mutate(options);
    }
  }

  /** Applies options in the order of the kind's keys, however they were written. Skips undefined, applies null. */
  mutate(options?: this['optionsType']): this {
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

  /** The maxima go on counting as watches. */
  override removeAllEventListeners(): void {
    super.removeAllEventListeners();
    this.changeOwnWatchCount(this.countMaxima() - this._boundsEventSelfCount);
  }

  onTransformChange(): void {
    assert?.(
      this.getMatrix().isFinite(),
      "a node's matrix must stay finite, or it never recovers: check the position, rotation or scale that was just set",
    );
    this.invalidateBounds();
    this._picker.invalidate();
    this.trigger('transform');
  }

  // ---- Maxima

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

  /** Paints the content. The context's transform is `matrix` already, which is only to be read. */
  canvasPaintSelf(_wrapper: CanvasContextWrapper, _matrix: Matrix3): void {}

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
    storeSnapshot(serializeSubtree(this));
  }

  /** Markup for the node's line on the display's debug page. */
  getDebugHTMLExtras(): string {
    return '';
  }

  // ---- Disposal

  /** What is undone when the node is disposed: whatever listens here to something that the node does not own. */
  get cleanup(): Cleanup {
    this._cleanup ??= new Cleanup();
    return this._cleanup;
  }

  get disposed(): boolean {
    return this.isDisposed;
  }

  /** Leaves the graph and drops the listeners of its events. The children live on. */
  override dispose(): void {
    this._cleanup?.dispose();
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

  protected countListener(name: keyof NodeEvents, change: number): void {
    if (WATCHED_EVENTS.has(name)) {
      this.changeOwnWatchCount(change);
    }
  }

  protected createRendererSummary(): RendererSummary {
    return new RendererSummary(this);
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
}

defineAccessors(Node.prototype);

/** The factor that brings a size within its maximum. One of 0 or less would ruin the matrix, and limits nothing. */
function shrinkage(size: number, maximum: number | null): number {
  return maximum !== null && maximum > 0 && size > maximum ? maximum / size : 1;
}

vellar.register('Node', Node);
export default Node;

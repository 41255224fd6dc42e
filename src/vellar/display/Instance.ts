// One node, reached along one trail, in one display. A display unfolds its graph of nodes into a tree of instances,
// so a node with two parents has two. An instance holds what shows its node there, and listens to the node.
//
// Its listeners only set flags and mark the road from the root down to them, and the passes of the next update
// (`syncTree`, `updateVisibility`) follow those roads. Its own events, and those of its node about it, are fired after
// these passes. A change made during an update is never lost: at worst it is drawn a frame later.
import Matrix3 from '#mox/Matrix3';
import Events from '#pulvo/Events';
import arrayRemove from '#qorv-core/arrayRemove';
import Poolable from '#qorv-core/Poolable';
import type BackboneDrawable from '#vellar/display/BackboneDrawable';
import type Display from '#vellar/display/Display';
import type Drawable from '#vellar/display/Drawable';
import Fittability from '#vellar/display/Fittability';
import RelativeTransform from '#vellar/display/RelativeTransform';
import { needsLayer } from '#vellar/display/renderState';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import type SVGBlock from '#vellar/display/SVGBlock';
import SVGGroup from '#vellar/display/SVGGroup';
import type Node from '#vellar/nodes/Node';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

export interface InstanceEvents {
  visibility: [];
  relativeVisibility: [];
  selfVisibility: [];
}

let nextId = 1;

class Instance extends Events<InstanceEvents> {
  /** The base instance of a display has no parent. */
  declare static createFromPool: (display: Display, trail: Trail, parent: Instance | null) => Instance;
  declare freeToPool: () => void;

  /** Kept for all lives of a pooled instance. */
  readonly id = nextId++;

  // These three are null only in the pool, where nothing reads them.
  display: Display = null!;
  trail: Trail = null!;
  node: Node = null!;

  /** The same for the whole life: a node that changes parents gets a new instance. */
  parent: Instance | null = null;

  /** The node's place in the trail: 0 for the base instance. */
  depth = 0;

  /** One for each child that the node had at the last update. */
  children: Instance[] = [];

  readonly relativeTransform = new RelativeTransform(this);
  readonly fittability = new Fittability(this);

  /** The order of renderers for this subtree; 0 until `syncTree` has unfolded it. */
  preferredRenderers = 0;

  /** CSS places this instance's layer, and everything below is drawn relative to it. Fixed for the life. */
  isTransformed = false;

  selfDrawable: SelfDrawable | null = null;

  /** The layer of an instance that has one. It holds the subtree, and stands for it in the parent's list. */
  groupDrawable: BackboneDrawable | null = null;

  /** The ends of the run of drawables that this subtree adds to its parent's list. */
  firstDrawable: Drawable | null = null;
  lastDrawable: Drawable | null = null;

  /** One in each SVG block that draws something of this subtree. */
  readonly svgGroups: SVGGroup[] = [];

  /** The node and all above it are visible. */
  visible = true;

  /** The same, counted from the layer around this instance, which hides itself. */
  relativeVisible = true;

  /** Whether the self drawable shows. */
  selfVisible = true;

  // `syncTree` has to come by, and to look at the node's children.
  syncDirty = true;
  childrenDirty = true;

  // What the parent knows of this instance from the last `syncTree`: its place among the children (-1 before the
  // first), and whether its run was part of the parent's.
  syncedIndex = -1;
  wasIncluded = false;

  private visibilityDirty = false;
  private childVisibilityDirty = false;

  private readonly onRenderState = () => this.markSyncDirty();
  private readonly nodeListeners = {
    visibility: () => this.onVisibility(),
    opacity: () => this.onFilter(SVGGroup.OPACITY),
    clip: () => this.onFilter(SVGGroup.CLIP),
    childrenChanged: () => this.onChildrenChanged(),
    hint: this.onRenderState,
    rendererBitmask: this.onRenderState,
    rendererSummary: this.onRenderState,
    // Last, because a node finds its newest event name first, and this one fires the most.
    transform: () => this.onTransform(),
  };

  initialize(display: Display, trail: Trail, parent: Instance | null): void {
    this.display = display;
    this.trail = trail.setImmutable();
    this.node = trail.lastNode();
    this.parent = parent;
    this.depth = trail.length - 1;
    this.preferredRenderers = 0;
    this.isTransformed = parent !== null && this.node._hints.cssTransform;
    this.visible = this.relativeVisible = this.selfVisible = true;
    this.syncDirty = this.childrenDirty = true;
    this.syncedIndex = -1;
    this.wasIncluded = false;
    this.childVisibilityDirty = false;
    this.markVisibilityDirty();

    this.switchNodeListeners('onStatic');
    vellarLog?.Instance?.(`made ${this}`);
    display.announceLater(() => this.node.addInstance(this));
  }

  get isDisplayRoot(): boolean {
    return this.parent === null;
  }

  get isBackbone(): boolean {
    return this.groupDrawable !== null;
  }

  /** The renderer of the node's own content, 0 without any. */
  get selfRenderer(): number {
    return this.selfDrawable?.renderer ?? 0;
  }

  /** Whether the instance should have a layer, as the node is now. */
  wantsLayer(): boolean {
    return this.isDisplayRoot || this.isTransformed || needsLayer(this.node, this.preferredRenderers);
  }

  shouldIncludeInParentDrawables(): boolean {
    return this.node.isVisible() || !this.node._hints.excludeInvisible;
  }

  /** The nearest one that CSS places, in whose local frame this one is drawn. Without one, the base instance. */
  getTransformRootInstance(): Instance {
    return this.parent && !this.isTransformed ? this.parent.getTransformRootInstance() : this;
  }

  /** From the node's local frame to the frame of its block. Current while somebody listens to `relativeTransform`. */
  getDrawingMatrix(): Matrix3 {
    return this.isTransformed ? Matrix3.IDENTITY : this.relativeTransform.matrix;
  }

  /** The deepest instance that is at or above both. */
  getCommonAncestor(other: Instance): Instance {
    if (other === this) {
      return this;
    }
    return this.depth < other.depth ? this.getCommonAncestor(other.parent!) : other.getCommonAncestor(this.parent!);
  }

  getDescendantCount(): number {
    return this.children.reduce((count, child) => count + 1 + child.getDescendantCount(), 0);
  }

  addSVGGroup(group: SVGGroup): void {
    this.svgGroups.push(group);
  }

  removeSVGGroup(group: SVGGroup): void {
    arrayRemove(this.svgGroups, group);
  }

  lookupSVGGroup(block: SVGBlock): SVGGroup | null {
    for (const group of this.svgGroups) {
      if (group.block === block) {
        return group;
      }
    }
    return null;
  }

  markSVGGroupsDirty(aspects: number): void {
    for (const group of this.svgGroups) {
      group.markDirty(aspects);
    }
  }

  markVisibilityDirty(): void {
    this.visibilityDirty = true;
    for (let above = this.parent; above && !above.childVisibilityDirty; above = above.parent) {
      above.childVisibilityDirty = true;
    }
  }

  /** Brings the three visibility flags up to date where they are marked. Children fire before their parent. */
  updateVisibility(parentVisible: boolean, parentRelativeVisible: boolean, isParentChanged: boolean): void {
    const isChanged = isParentChanged || this.visibilityDirty;
    if (!isChanged && !this.childVisibilityDirty) {
      return;
    }
    this.visibilityDirty = this.childVisibilityDirty = false;

    const { visible, relativeVisible, selfVisible } = this;
    if (isChanged) {
      this.visible = parentVisible && this.node.isVisible();
      this.relativeVisible = parentRelativeVisible && this.node.isVisible();
      this.selfVisible = this.isBackbone || this.relativeVisible;
    }
    for (const child of this.children) {
      child.updateVisibility(this.visible, this.selfVisible, isChanged);
    }

    if (this.visible !== visible) {
      this.triggerLater('visibility');
    }
    if (this.relativeVisible !== relativeVisible) {
      this.groupDrawable?.markDirty();
      this.triggerLater('relativeVisibility');
    }
    if (this.selfVisible !== selfVisible) {
      this.selfDrawable?.updateSelfVisibility();
      this.triggerLater('selfVisibility');
    }
  }

  /** Releases the whole subtree, from the leaves up: each drawable leaves its block before the block goes. */
  override dispose(): void {
    vellarLog?.Instance?.(`dropped ${this}`);
    for (const child of this.children) {
      child.dispose();
    }
    this.selfDrawable?.disposeImmediately(this.display);
    this.groupDrawable?.disposeImmediately(this.display);
    this.fittability.setSelfFittable(true);
    this.relativeTransform.removeAllListeners();
    this.switchNodeListeners('offStatic');

    this.children.length = 0;
    this.parent = this.selfDrawable = this.groupDrawable = this.firstDrawable = this.lastDrawable = null;
    this.display.announceLater(() => this.leaveNode());
  }

  /** For example `S[ backbone VIS 2,4,- ]`: the kind of layer, then the renderers of self and group. */
  getStateString(): string {
    const flags = [
      this.isDisplayRoot && 'displayRoot ',
      this.isBackbone && 'backbone ',
      this.isTransformed && 'TR ',
      this.isBackbone && 'VIS ',
    ];
    const renderers = [this.selfDrawable, this.groupDrawable].map((drawable) => drawable?.renderer.toString(16) ?? '-');
    return `S[ ${flags.filter(Boolean).join('')}${renderers.join(',')},- ]`;
  }

  override toString(): string {
    return `${this.id}#${this.node ? `${this.node.constructor.name || '?'}#${this.node.id}` : '-'}`;
  }

  private triggerLater(name: keyof InstanceEvents): void {
    this.display.announceLater(() => this.trigger(name));
  }

  private leaveNode(): void {
    this.node.removeInstance(this);
    this.removeAllEventListeners();
    this.display = this.trail = this.node = null!;
    this.freeToPool();
  }

  private switchNodeListeners(operation: 'onStatic' | 'offStatic'): void {
    let name: keyof typeof this.nodeListeners;
    for (name in this.nodeListeners) {
      this.node[operation](name, this.nodeListeners[name]);
    }
  }

  private onTransform(): void {
    this.relativeTransform.onNodeTransformDirty();
    this.markSVGGroupsDirty(SVGGroup.TRANSFORM);
  }

  private onVisibility(): void {
    this.markVisibilityDirty();
    this.markSVGGroupsDirty(SVGGroup.VISIBILITY);
    if (this.node._hints.excludeInvisible) {
      this.markSyncDirty();
    }
  }

  // A fade or a moving clip comes here every frame, and hardly ever opens or closes a layer.
  private onFilter(aspect: number): void {
    this.markSVGGroupsDirty(aspect);
    this.groupDrawable?.markDirty();
    if (this.wantsLayer() !== this.isBackbone) {
      this.markSyncDirty();
    }
  }

  private onChildrenChanged(): void {
    this.childrenDirty = true;
    this.markSyncDirty();
  }

  private markSyncDirty(): void {
    if (!this.syncDirty) {
      this.syncDirty = true;
      this.parent?.markSyncDirty();
    }
  }
}

Poolable.mixInto(Instance, { initialize: Instance.prototype.initialize, useDefaultConstruction: true });
vellar.register('Instance', Instance);
export default Instance;

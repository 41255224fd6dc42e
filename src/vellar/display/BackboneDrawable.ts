// A layer: one page element for an instance and its whole subtree, in which the blocks are stacked by z-index.
// It applies what belongs to the layer as a whole: visibility, opacity and, for a transform root, a CSS transform.
// To the layer around it, it is a single DOM drawable. The root layer is the display's own element.
import Poolable from '#qorv-core/Poolable';
import type Block from '#vellar/display/Block';
import type ChangeInterval from '#vellar/display/ChangeInterval';
import type Display from '#vellar/display/Display';
import Drawable from '#vellar/display/Drawable';
import GreedyStitcher from '#vellar/display/GreedyStitcher';
import type Instance from '#vellar/display/Instance';
import Renderer from '#vellar/display/Renderer';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import type Stitcher from '#vellar/display/Stitcher';
import WorkQueue from '#vellar/display/WorkQueue';
import type Node from '#vellar/nodes/Node';
import Util from '#vellar/util/Util';
import vellar from '#vellar/vellar';

// The room between the z-indices of new blocks. Smaller: a block put in between soon pushes all above it up.
const Z_INDEX_STEP = 20;

class BackboneDrawable extends Drawable {
  declare static createFromPool: (instance: Instance) => BackboneDrawable;

  static stitcher: Stitcher = new GreedyStitcher();

  // These are null only in the pool, where nothing reads them.
  display: Display = null!;
  backboneInstance: Instance = null!;
  transformRootInstance: Instance = null!;
  domElement: HTMLElement = null!;

  /** In paint order. */
  blocks: readonly Block[] = [];

  /** Above every block. */
  lastZIndex = 0;

  /** Where the list started at the last stitch. */
  private previousFirstDrawable: Drawable | null = null;

  // What the element shows.
  private opacity = 1;
  private transformDirty = false;

  /** A block may have been disposed, or even reused by another layer, since it was queued. */
  private readonly dirtyBlocks = new WorkQueue<Block>(
    (block) => block.backbone === this && block.update(),
    () => this.markDirty(),
  );

  private readonly transformListener = () => {
    this.transformDirty = true;
    this.markDirty();
  };

  static createDivBackbone(): HTMLDivElement {
    const div = document.createElement('div');
    Object.assign(div.style, { position: 'absolute', left: '0', top: '0', width: '0', height: '0' });
    return div;
  }

  /** Makes an element of the page the origin of the blocks that will be put into it. */
  static repurposeBackboneContainer(element: HTMLElement): HTMLElement {
    // An element that is not in the page yet has no computed style.
    const isAbsolute = (getComputedStyle(element).position || element.style.position) === 'absolute';
    Object.assign(element.style, { position: isAbsolute ? 'absolute' : 'relative', left: '0', top: '0' });
    return element;
  }

  initialize(instance: Instance): void {
    this.initializeDrawable(Renderer.bitmaskDOM);
    this.display = instance.display;
    this.backboneInstance = instance;
    this.transformRootInstance = instance.getTransformRootInstance();
    this.domElement = instance.isDisplayRoot ? this.display.domElement : BackboneDrawable.createDivBackbone();
    this.lastZIndex = 0;
    this.opacity = 1;
    this.transformDirty = this.willApplyTransform;
    Util.prepareForTransform(this.domElement);
    if (this.willApplyTransform) {
      instance.relativeTransform.addListener(this.transformListener);
    }
  }

  get isDisplayRoot(): boolean {
    return this.backboneInstance.isDisplayRoot;
  }

  get willApplyTransform(): boolean {
    return this.backboneInstance.isTransformed;
  }

  /** Cuts the run loose from its surroundings, and sorts what changed in it into blocks. */
  stitch(first: Drawable | null, last: Drawable | null, changes: readonly ChangeInterval[]): void {
    if (first && last) {
      Drawable.disconnectBefore(first, this.display);
      Drawable.disconnectAfter(last, this.display);
    }
    const intervals = changes.filter((interval) => !interval.constrict().isEmpty());
    if (intervals.length > 0) {
      this.setBlocks(BackboneDrawable.stitcher.stitch(this, first, intervals));
      this.previousFirstDrawable = first;
      vellarLog?.Stitch?.(`${this.backboneInstance.node}: ${this.describeBlocks()}`);
    }
  }

  /** For the drawables that the last frame's list had between two bounds; null stands for an end of the list. */
  noteRemovals(before: Drawable | null, after: Drawable | null): void {
    let drawable = before ? before.oldNextDrawable : this.previousFirstDrawable;
    for (; drawable && drawable !== after; drawable = drawable.oldNextDrawable) {
      drawable.notePendingRemoval(this.display);
    }
  }

  markDirtyBlock(block: Block): void {
    this.dirtyBlocks.add(block);
    this.markDirty();
  }

  /** Gives the blocks rising z-indices, changing as few as it can. */
  reindexBlocks(): void {
    let below = 0;
    this.blocks.forEach((block, index) => {
      if (block.zIndex <= below) {
        const above = this.blocks[index + 1]?.zIndex ?? 0;
        block.zIndex = above > below + 1 ? Math.ceil((below + above) / 2) : below + Z_INDEX_STEP;
        block.domElement.style.zIndex = String(block.zIndex);
      }
      below = block.zIndex;
    });
    this.lastZIndex = below + 1;
  }

  /** The blocks of this layer and of all layers inside it. */
  getAllBlocks(): Block[] {
    return this.blocks.flatMap((block) =>
      block.firstDrawable instanceof BackboneDrawable ? [block, ...block.firstDrawable.getAllBlocks()] : block,
    );
  }

  /** The blocks in paint order with the nodes that they draw, layers in brackets: `svg(a b) [canvas(c)] dom(d)`. */
  describeBlocks(nameOf: (node: Node) => string = String): string {
    const describeBlock = ({ renderer, firstDrawable, lastDrawable }: Block): string => {
      if (firstDrawable instanceof BackboneDrawable) {
        return `[${firstDrawable.describeBlocks(nameOf)}]`;
      }
      const drawables = Drawable.listToArray(firstDrawable, lastDrawable) as SelfDrawable[];
      return `${Renderer.toName(renderer)}(${drawables.map(({ node }) => nameOf(node)).join(' ')})`;
    };
    return this.blocks.map(describeBlock).join(' ');
  }

  override update(): boolean {
    if (!super.update()) {
      return false;
    }
    this.updateStyle();
    this.dirtyBlocks.drain();
    return true;
  }

  override markForDisposal(display: Display): void {
    this.noteRemovals(null, null);
    super.markForDisposal(display);
  }

  override dispose(): void {
    for (const block of this.blocks) {
      this.removeElement(block);
      block.dispose();
    }
    if (this.willApplyTransform) {
      this.backboneInstance.relativeTransform.removeListener(this.transformListener);
    }
    // The element of the root layer may serve another display.
    this.showElement(true);
    this.blocks = [];
    this.dirtyBlocks.clear();
    this.previousFirstDrawable = null;
    this.display = this.backboneInstance = this.transformRootInstance = this.domElement = null!;
    super.dispose();
  }

  private setBlocks(blocks: readonly Block[]): void {
    const kept = new Set(blocks);
    for (const block of this.blocks) {
      if (!kept.has(block)) {
        this.removeElement(block);
        block.markForDisposal(this.display);
      }
    }
    for (const block of blocks) {
      if (block.zIndex === 0) {
        this.addBlock(block);
      }
    }
    this.blocks = blocks;
    this.reindexBlocks();
  }

  /** The order of the elements means nothing: their z-indices decide. */
  private addBlock(block: Block): void {
    this.domElement.append(block.domElement);
    if (this.isDisplayRoot) {
      block.domElement.setAttribute('aria-hidden', 'true');
    } else {
      block.domElement.removeAttribute('aria-hidden');
    }
    this.markDirtyBlock(block);
  }

  // The element of a DOM block belongs to its drawable, which another layer may have taken in already.
  private removeElement({ domElement }: Block): void {
    if (domElement.parentNode === this.domElement) {
      domElement.remove();
    }
  }

  private updateStyle(): void {
    const { node, relativeVisible, relativeTransform } = this.backboneInstance;
    const { style } = this.domElement;
    // The element of the root layer shows the overlays too, so the root node's own opacity is not applied.
    const opacity = this.isDisplayRoot ? 1 : node._opacity;
    if (opacity !== this.opacity) {
      this.opacity = opacity;
      style.opacity = opacity === 1 ? '' : String(opacity);
    }
    this.showElement(relativeVisible);
    if (this.transformDirty) {
      this.transformDirty = false;
      Util.applyPreparedTransform(relativeTransform.matrix, this.domElement);
    }
  }

  private showElement(visible: boolean): void {
    if (visible !== this.visible) {
      this.visible = visible;
      this.domElement.style.display = visible ? '' : 'none';
    }
  }
}

Poolable.mixInto(BackboneDrawable, { initialize: BackboneDrawable.prototype.initialize, useDefaultConstruction: true });
vellar.register('BackboneDrawable', BackboneDrawable);
export default BackboneDrawable;

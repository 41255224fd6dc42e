// Paints a run of Canvas drawables into one canvas, all of them again whenever one is dirty.
import Bounds2 from '#mox/Bounds2';
import createLastingCanvas from '#qorv-core/createLastingCanvas';
import Poolable from '#qorv-core/Poolable';
import type BackboneDrawable from '#vellar/display/BackboneDrawable';
import CanvasPainter from '#vellar/display/CanvasPainter';
import type CanvasSelfDrawable from '#vellar/display/CanvasSelfDrawable';
import type Drawable from '#vellar/display/Drawable';
import FittedBlock from '#vellar/display/FittedBlock';
import type Instance from '#vellar/display/Instance';
import type Node from '#vellar/nodes/Node';
import Util from '#vellar/util/Util';
import vellar from '#vellar/vellar';

type Switch = 'onStatic' | 'offStatic';

class CanvasBlock extends FittedBlock<CanvasSelfDrawable> {
  declare static createFromPool: (backbone: BackboneDrawable, first: Drawable) => CanvasBlock;

  readonly domElement = createLastingCanvas(0, 0);
  readonly context = this.domElement.getContext('2d')!;

  /** Canvas pixels for each CSS pixel. */
  backingScale = 1;

  /** The fit in canvas pixels. */
  readonly pixelBounds = new Bounds2(0, 0, 0, 0);

  private readonly painter = new CanvasPainter(this);

  /** The instances inside the layer that lead to a drawable, each with how many drawables and children it leads to. */
  private readonly watchCounts = new Map<Instance, number>();

  // CSS moves the canvas along with its transform root, but a clip above that root has to stay behind.
  private readonly outerTransformListener = () => {
    if (this.transformRootInstance.parent?.trail.nodes.some(hasClipArea)) {
      this.markDirty();
    }
  };

  constructor() {
    super();
    Object.assign(this.domElement.style, FittedBlock.ELEMENT_STYLE);
    this.domElement.id = `vellar-canvas${this.id}`;
  }

  get canvas(): HTMLCanvasElement {
    return this.domElement;
  }

  override initialize(backbone: BackboneDrawable, first: CanvasSelfDrawable): void {
    super.initialize(backbone, first);
    this.switchOuterListeners('onStatic');
  }

  override addDrawable(drawable: CanvasSelfDrawable): void {
    super.addDrawable(drawable);
    this.watch(drawable.instance);
  }

  override removeDrawable(drawable: CanvasSelfDrawable): void {
    this.unwatch(drawable.instance);
    super.removeDrawable(drawable);
  }

  override update(): boolean {
    if (!super.update()) {
      return false;
    }
    this.dirtyDrawables.drain();
    this.updateFit();
    this.painter.repaint();
    vellarLog?.CanvasBlock?.(`repainted ${this}`);
    return true;
  }

  override dispose(): void {
    this.switchOuterListeners('offStatic');
    this.painter.setSize(0, 0);
    super.dispose();
  }

  protected applyFit(): void {
    const scale = Util.backingScale(this.context);
    this.backingScale = scale;

    // At a scale such as 1.5, whole CSS pixels end inside the screen's. A canvas laid there is stretched and blurred.
    const { minX, minY, maxX, maxY } = this.fitBounds;
    const pixels = this.pixelBounds.setMinMax(scale * minX, scale * minY, scale * maxX, scale * maxY).roundOut();
    this.painter.setSize(pixels.width, pixels.height);
    this.domElement.style.width = `${pixels.width / scale}px`;
    this.domElement.style.height = `${pixels.height / scale}px`;
    this.placeElement(pixels.minX / scale, pixels.minY / scale);
  }

  /** The layer's node and those above it are on the trail of every drawable. Layers apply their opacity. */
  private switchOuterListeners(operation: Switch): void {
    for (const node of this.filterRootInstance.trail.nodes) {
      node[operation]('clip', this.dirtyListener);
    }
    for (const node of this.transformRootInstance.trail.nodes) {
      node[operation]('transform', this.outerTransformListener);
    }
  }

  private switchInnerListeners(node: Node, operation: Switch): void {
    node[operation]('clip', this.dirtyListener);
    node[operation]('opacity', this.dirtyListener);
  }

  private watch(instance: Instance): void {
    if (instance === this.filterRootInstance) {
      return;
    }
    const count = this.watchCounts.get(instance) ?? 0;
    this.watchCounts.set(instance, count + 1);
    if (count === 0) {
      this.switchInnerListeners(instance.node, 'onStatic');
      this.watch(instance.parent!);
    }
  }

  private unwatch(instance: Instance): void {
    const count = this.watchCounts.get(instance);
    if (count === 1) {
      this.watchCounts.delete(instance);
      this.switchInnerListeners(instance.node, 'offStatic');
      this.unwatch(instance.parent!);
    } else if (count) {
      this.watchCounts.set(instance, count - 1);
    }
  }
}

function hasClipArea(node: Node): boolean {
  return node.hasClipArea();
}

Poolable.mixInto(CanvasBlock, { initialize: CanvasBlock.prototype.initialize, useDefaultConstruction: true });
vellar.register('CanvasBlock', CanvasBlock);
export default CanvasBlock;

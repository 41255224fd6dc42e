// The matrix from an instance's local frame to the frame it is drawn in: that of its transform root, the nearest
// ancestor that CSS places, or else the display's own. It is kept current only where somebody listens to it or to one
// below it. SVG groups carry their nodes' own matrices, so a scene drawn through SVG pays nothing here.
import Matrix3 from '#mox/Matrix3';
import ListenerList from '#pulvo/ListenerList';
import type Instance from '#vellar/display/Instance';
import vellar from '#vellar/vellar';

class RelativeTransform {
  /** As of the display's last update while somebody listens. Anybody else calls `validate` first. */
  readonly matrix = new Matrix3();

  private readonly instance: Instance;
  private readonly listeners = new ListenerList<[]>();

  /** The listeners, plus the children that are kept current and build on this matrix. */
  private needCount = 0;
  private dirty = false;

  constructor(instance: Instance) {
    this.instance = instance;
  }

  /** The listener is called during the display's update, after the matrix has changed. */
  addListener(listener: () => void): void {
    this.listeners.add(listener);
    this.addNeed();
  }

  removeListener(listener: () => void): void {
    if (this.listeners.remove(listener) >= 0) {
      this.removeNeed();
    }
  }

  removeAllListeners(): void {
    for (const listener of this.listeners.snapshot()) {
      this.removeListener(listener);
    }
  }

  validate(): void {
    if (this.needCount === 0) {
      this.getBase()?.validate();
      this.compute();
    }
  }

  onNodeTransformDirty(): void {
    if (this.needCount > 0 && !this.dirty) {
      this.dirty = true;
      this.instance.display.markTransformDirty(this);
    }
  }

  /** Does nothing where an ancestor's update has already come by. */
  update(): void {
    if (this.dirty) {
      this.updateSubtree();
    }
  }

  private updateSubtree(): void {
    this.dirty = false;
    this.compute();
    this.listeners.emit();
    if (this.instance.isTransformed) {
      return;
    }
    for (const { relativeTransform } of this.instance.children) {
      if (relativeTransform.needCount > 0) {
        relativeTransform.updateSubtree();
      }
    }
  }

  private addNeed(): void {
    if (this.needCount++ === 0) {
      this.getBase()?.addNeed();
      this.compute();
    }
  }

  private removeNeed(): void {
    if (--this.needCount === 0) {
      this.dirty = false;
      this.getBase()?.removeNeed();
    }
  }

  private compute(): void {
    const base = this.getBase();
    const own = this.instance.node.getMatrix();
    if (base) {
      this.matrix.set(base.matrix).multiplyMatrix(own);
    } else {
      this.matrix.set(own);
    }
  }

  /** The parent's, unless the parent is the transform root. */
  private getBase(): RelativeTransform | null {
    const { parent } = this.instance;
    return parent && !parent.isTransformed ? parent.relativeTransform : null;
  }
}

vellar.register('RelativeTransform', RelativeTransform);
export default RelativeTransform;

// The `g` element of one instance in one SVG block. It carries what the node gives to everything below it: transform,
// visibility, opacity and clip. So moving a node writes one attribute, and touches no drawable.
// Groups exist only on the roads from the block's root to its drawables.
import Poolable from '#qorv-core/Poolable';
import type Instance from '#vellar/display/Instance';
import type SVGBlock from '#vellar/display/SVGBlock';
import { setOptionalAttribute } from '#vellar/display/svgElements';
import vellar from '#vellar/vellar';

// The aspects of a group that can be dirty.
const TRANSFORM = 1;
const VISIBILITY = 2;
const OPACITY = 4;
const CLIP = 8;
const ORDER = 16;
const EVERYTHING = TRANSFORM | VISIBILITY | OPACITY | CLIP | ORDER;

class SVGGroup {
  declare static createFromPool: (block: SVGBlock, instance: Instance, parent: SVGGroup | null) => SVGGroup;
  declare freeToPool: () => void;

  static readonly TRANSFORM = TRANSFORM;
  static readonly VISIBILITY = VISIBILITY;
  static readonly OPACITY = OPACITY;
  static readonly CLIP = CLIP;
  static readonly ORDER = ORDER;

  /** Serves all lives: the first update of each corrects what the last one left on it. */
  readonly svgGroup = document.createElementNS(vellar.svgns, 'g');

  // Both are null only in the pool.
  block: SVGBlock = null!;
  instance: Instance = null!;

  private parent: SVGGroup | null = null;
  private dirtyAspects = 0;

  /** The child groups, plus one for the instance's own drawable. */
  private contentCount = 0;
  private clipPath: SVGPathElement | null = null;

  /** A node's own content lies beneath that of its children. */
  static addElement(block: SVGBlock, instance: Instance, element: SVGElement): void {
    const group = SVGGroup.ensureGroup(block, instance);
    group.contentCount++;
    group.svgGroup.prepend(element);
  }

  static removeElement(block: SVGBlock, instance: Instance, element: SVGElement): void {
    element.remove();
    instance.lookupSVGGroup(block)!.releaseContent();
  }

  /** The element of a group with a parent is put in its place by the parent's next update. */
  initialize(block: SVGBlock, instance: Instance, parent: SVGGroup | null): void {
    this.block = block;
    this.instance = instance;
    this.parent = parent;
    this.contentCount = 0;
    this.dirtyAspects = 0;
    instance.addSVGGroup(this);
    this.markDirty(EVERYTHING);
    if (parent) {
      parent.contentCount++;
      parent.markDirty(ORDER);
    }
  }

  markDirty(aspects: number): void {
    if (this.dirtyAspects === 0) {
      this.block.markDirtyGroup(this);
    }
    this.dirtyAspects |= aspects;
  }

  update(): void {
    const aspects = this.dirtyAspects;
    this.dirtyAspects = 0;
    const { node } = this.instance;

    if (aspects & TRANSFORM) {
      const matrix = node.getMatrix();
      const isPlaced = this.instance.isTransformed || matrix.isIdentity();
      setOptionalAttribute(this.svgGroup, 'transform', isPlaced ? null : matrix.getSVGTransform());
    }
    if (aspects & VISIBILITY) {
      this.svgGroup.style.display = node.isVisible() ? '' : 'none';
    }
    if (aspects & OPACITY) {
      const isInsideLayer = this.instance.depth > this.block.filterRootInstance.depth;
      setOptionalAttribute(this.svgGroup, 'opacity', isInsideLayer && node._opacity !== 1 ? node._opacity : null);
    }
    if (aspects & CLIP) {
      this.updateClip();
    }
    if (aspects & ORDER) {
      this.updateOrder();
    }
  }

  dispose(): void {
    this.removeClip();
    this.svgGroup.remove();
    this.instance.removeSVGGroup(this);
    this.parent = null;
    this.block = this.instance = null!;
    this.freeToPool();
  }

  toString(): string {
    return `SVGGroup:${this.block}_${this.instance}`;
  }

  private static ensureGroup(block: SVGBlock, instance: Instance): SVGGroup {
    return (
      instance.lookupSVGGroup(block) ??
      SVGGroup.createFromPool(block, instance, SVGGroup.ensureGroup(block, instance.parent!))
    );
  }

  /** A group goes with its last content; the root group goes with its block. */
  private releaseContent(): void {
    const { parent } = this;
    if (--this.contentCount === 0 && parent) {
      this.dispose();
      parent.releaseContent();
    }
  }

  private updateClip(): void {
    const { clipArea } = this.instance.node;
    if (!clipArea) {
      this.removeClip();
      return;
    }
    this.clipPath ??= this.createClip();
    this.clipPath.setAttribute('d', clipArea.getSVGPath());
  }

  // Ids hold in the whole page, and a definition inside a hidden element clips nothing: so each block has its own.
  private createClip(): SVGPathElement {
    const id = `clip${this.instance.node.id}-${this.block.id}`;
    const definition = this.block.defs.appendChild(document.createElementNS(vellar.svgns, 'clipPath'));
    definition.id = id;
    definition.setAttribute('clipPathUnits', 'userSpaceOnUse');
    this.svgGroup.setAttribute('clip-path', `url(#${id})`);
    return definition.appendChild(document.createElementNS(vellar.svgns, 'path'));
  }

  private removeClip(): void {
    if (this.clipPath) {
      this.svgGroup.removeAttribute('clip-path');
      this.clipPath.parentElement?.remove();
      this.clipPath = null;
    }
  }

  /** From the last child to the first, moving only the elements that are out of place. */
  private updateOrder(): void {
    const { children } = this.instance;
    let next: Element | null = null;
    for (let index = children.length - 1; index >= 0; index--) {
      const element = children[index].lookupSVGGroup(this.block)?.svgGroup;
      if (!element) {
        continue;
      }
      // A single element in between belongs further ahead. Taking it out spares moving all the others past it.
      const between = element.nextSibling;
      if (between && between !== next && between.nextSibling === next) {
        between.remove();
      }
      if (!element.parentNode || element.nextSibling !== next) {
        this.svgGroup.insertBefore(element, next);
      }
      next = element;
    }
  }
}

Poolable.mixInto(SVGGroup, { initialize: SVGGroup.prototype.initialize, useDefaultConstruction: true });
vellar.register('SVGGroup', SVGGroup);
export default SVGGroup;

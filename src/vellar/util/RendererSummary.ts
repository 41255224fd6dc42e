// What holds for every node of a subtree, as one bitmask: which renderers can draw all of it, whether it fits into one
// layer, whether nothing in it is painted or accessible. For each bit it counts who lacks it, among the node itself
// and its children's summaries, so a change climbs only as far as it changes a summary.
import Renderer from '#vellar/display/Renderer';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

const BIT_NAMES = new Map([
  [Renderer.bitmaskCanvas, 'Canvas'],
  [Renderer.bitmaskSVG, 'SVG'],
  [Renderer.bitmaskDOM, 'DOM'],
  [Renderer.bitmaskWebGL, 'WebGL'],
  [Renderer.bitmaskSingleCanvas, 'SingleCanvas'],
  [Renderer.bitmaskSingleSVG, 'SingleSVG'],
  [Renderer.bitmaskNotPainted, 'NotPainted'],
  [Renderer.bitmaskBoundsValid, 'BoundsValid'],
  [Renderer.bitmaskNotAccessible, 'NotAccessible'],
  [Renderer.bitmaskLacksCanvas, '(-Canvas)'],
  [Renderer.bitmaskLacksSVG, '(-SVG)'],
  [Renderer.bitmaskLacksDOM, '(-DOM)'],
  [Renderer.bitmaskLacksWebGL, '(-WebGL)'],
]);
const BITS = [...BIT_NAMES.keys()];
const ALL_BITS = BITS.reduce((all, bit) => all | bit);
const NO_COUNTS = BITS.map(() => 0);

class RendererSummary {
  static readonly bitmaskAll = ALL_BITS;

  readonly node: Node;

  /** The bits that hold for the whole subtree. */
  bitmask = ALL_BITS;

  /** The bits that hold for the node itself. */
  selfBitmask = ALL_BITS;

  // In the order of `BITS`.
  private readonly counts = NO_COUNTS.slice();

  /** For a node that has no links yet. */
  constructor(node: Node) {
    this.node = node;
    this.selfBitmask = RendererSummary.summaryBitmaskForNodeSelf(node);
    this.count(ALL_BITS, this.selfBitmask);
  }

  /** After anything changed that `summaryBitmaskForNodeSelf` reads. */
  selfChange(): void {
    const oldSelfBitmask = this.selfBitmask;
    this.selfBitmask = RendererSummary.summaryBitmaskForNodeSelf(this.node);
    this.summaryChange(oldSelfBitmask, this.selfBitmask);
  }

  /** The bits of the node itself or of one child changed. A child that is not linked counts as having all. */
  summaryChange(oldBits: number, newBits: number): void {
    const oldBitmask = this.bitmask;
    this.count(oldBits, newBits);
    const { node, bitmask } = this;
    if (bitmask !== oldBitmask) {
      node.trigger('rendererSummary');
      node.onSummaryChange(oldBitmask, bitmask);
      for (const parent of node._parents) {
        parent._rendererSummary.summaryChange(oldBitmask, bitmask);
      }
    }
  }

  computeBitmask(): number {
    return BITS.reduce((bitmask, bit, i) => (this.counts[i] === 0 ? bitmask | bit : bitmask), 0);
  }

  /** Whether every node supports the renderer. */
  isSubtreeFullyCompatible(renderer: number): boolean {
    return this.has(renderer);
  }

  /** Whether some painted node supports the renderer. */
  isSubtreeContainingCompatible(renderer: number): boolean {
    return !this.has(renderer << Renderer.bitmaskLacksShift);
  }

  isSingleCanvasSupported(): boolean {
    return this.has(Renderer.bitmaskSingleCanvas);
  }

  isSingleSVGSupported(): boolean {
    return this.has(Renderer.bitmaskSingleSVG);
  }

  isNotPainted(): boolean {
    return this.has(Renderer.bitmaskNotPainted);
  }

  isNotAccessible(): boolean {
    return this.has(Renderer.bitmaskNotAccessible);
  }

  areBoundsValid(): boolean {
    return this.has(Renderer.bitmaskBoundsValid);
  }

  /** Whether, under this order of preference, the whole subtree ends up in one SVG layer. */
  isSubtreeRenderedExclusivelySVG(order: number): boolean {
    return this.isSingleSVGSupported() && this.isFirstChoice(Renderer.bitmaskSVG, order);
  }

  isSubtreeRenderedExclusivelyCanvas(order: number): boolean {
    return this.isSingleCanvasSupported() && this.isFirstChoice(Renderer.bitmaskCanvas, order);
  }

  /** The bits that hold, then how many lack each of the others. */
  toString(): string {
    const lacking = BITS.map((bit, i) => (this.counts[i] === 0 ? '' : ` ${BIT_NAMES.get(bit)}:${this.counts[i]}`));
    return RendererSummary.bitmaskToString(this.bitmask) + lacking.join('');
  }

  static summaryBitmaskForNodeSelf(node: Node): number {
    const supported = node._rendererBitmask;
    const isPainted = node.isPainted();
    const lacking = Renderer.bitmaskCurrentRendererArea & (isPainted ? ~supported : -1);

    const { renderer, layerSplit, cssTransform } = node._hints;
    const inOneLayer = layerSplit || cssTransform ? 0 : supported & (renderer || -1);

    return (
      supported |
      (lacking << Renderer.bitmaskLacksShift) |
      (Renderer.isCanvas(inOneLayer) ? Renderer.bitmaskSingleCanvas : 0) |
      (Renderer.isSVG(inOneLayer) ? Renderer.bitmaskSingleSVG : 0) |
      (isPainted ? 0 : Renderer.bitmaskNotPainted) |
      (node.areSelfBoundsValid() ? Renderer.bitmaskBoundsValid : 0) |
      (node.accessibleContent || node.hasAccessibleOrder() ? 0 : Renderer.bitmaskNotAccessible)
    );
  }

  static bitToString(bit: number): string {
    return BIT_NAMES.get(bit) ?? '?';
  }

  static bitmaskToString(bitmask: number): string {
    return BITS.map((bit) => (bitmask & bit ? `${BIT_NAMES.get(bit)} ` : '')).join('');
  }

  private has(bits: number): boolean {
    return (this.bitmask & bits) !== 0;
  }

  private count(oldBits: number, newBits: number): void {
    const changed = (oldBits ^ newBits) & ALL_BITS;
    for (let i = 0; i < BITS.length && BITS[i] <= changed; i++) {
      const bit = BITS[i];
      if (changed & bit) {
        this.counts[i] += newBits & bit ? -1 : 1;
        this.bitmask = this.counts[i] === 0 ? this.bitmask | bit : this.bitmask & ~bit;
      }
    }
  }

  /** Whether no painted node supports a renderer that stands ahead of this one. */
  private isFirstChoice(renderer: number, order: number): boolean {
    for (let slot = 0; slot < Renderer.numActiveRenderers; slot++) {
      const choice = Renderer.bitmaskOrder(order, slot);
      if (choice === renderer) {
        return true;
      }
      if (this.isSubtreeContainingCompatible(choice)) {
        return false;
      }
    }
    return false;
  }
}

vellar.register('RendererSummary', RendererSummary);
export default RendererSummary;

// The simplest kind of node with content: a filled box, for tests of the scene graph itself.
import Bounds2 from '#mox/Bounds2';
import Renderer from '#vellar/display/Renderer';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import type CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';

/**
 * Paints its box in red on a canvas and reports the same box as its own bounds. A new box replaces
 * the old one and invalidates the node, so that the bounds are worked out again.
 */
export default class BoxNode extends Node {
  box: Bounds2;

  constructor(minX: number, minY: number, maxX: number, maxY: number, options?: NodeOptions) {
    super();
    this.box = new Bounds2(minX, minY, maxX, maxY);
    this.setRendererBitmask(Renderer.bitmaskCanvas | Renderer.bitmaskSVG);
    // The options wait until the box exists, since those that place a node by an edge or its
    // center need its bounds.
    this.mutate(options);
  }

  setBox(minX: number, minY: number, maxX: number, maxY: number): void {
    this.box = new Bounds2(minX, minY, maxX, maxY);
    this.invalidateSelf();
  }

  override isPainted(): boolean {
    return true;
  }

  override updateSelfBounds(): boolean {
    // Compared before the bounds are overwritten; afterwards the two would be equal and no change
    // would be reported.
    const changed = !this.box.equals(this._selfBounds);
    this._selfBounds.set(this.box);
    return changed;
  }

  override canvasPaintSelf(wrapper: CanvasContextWrapper): void {
    wrapper.setFillStyle('red');
    wrapper.context.fillRect(this.box.minX, this.box.minY, this.box.width, this.box.height);
  }
}

// A drawable in an SVG block: an element name and one update. It never hears of moves or of visibility, which the
// groups around its element take care of.
import type Instance from '#vellar/display/Instance';
import SelfDrawable from '#vellar/display/SelfDrawable';
import type SVGBlock from '#vellar/display/SVGBlock';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

abstract class SVGSelfDrawable<N extends Node = Node> extends SelfDrawable<N> {
  /** A new one in each life, so that no attribute of an earlier node stays on it. */
  svgElement: SVGElement = null!;

  protected abstract readonly elementName: keyof SVGElementTagNameMap;

  override initialize(renderer: number, instance: Instance): void {
    super.initialize(renderer, instance);
    this.svgElement = document.createElementNS(vellar.svgns, this.elementName);
  }

  override update(): boolean {
    if (!super.update()) {
      return false;
    }
    this.updateSVGSelf(this.node);
    return true;
  }

  /** Called with the block that takes the drawable, and with null when it leaves. */
  updateSVGBlock(_block: SVGBlock | null): void {}

  override dispose(): void {
    this.svgElement = null!;
    super.dispose();
  }

  /** Writes what the flags name. */
  protected abstract updateSVGSelf(node: N): void;

  protected setAttribute(name: string, value: string | number): void {
    this.svgElement.setAttribute(name, String(value));
  }
}

vellar.register('SVGSelfDrawable', SVGSelfDrawable);
export default SVGSelfDrawable;

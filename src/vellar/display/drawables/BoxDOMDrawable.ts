// The base of the DOM drawables of rectangles and circles: a box whose background is the fill, and inside it a box
// whose border is the stroke, placed so that the border straddles the outline.
import DOMSelfDrawable from '#vellar/display/DOMSelfDrawable';
import type Paintable from '#vellar/nodes/Paintable';
import Features from '#vellar/util/Features';
import vellar from '#vellar/vellar';

abstract class BoxDOMDrawable<N extends Paintable> extends DOMSelfDrawable<N> {
  // From the kind's state.
  declare readonly dirtyFill: boolean;
  declare readonly dirtyStroke: boolean;

  readonly domElement = this.createElement('div');
  readonly strokeElement = this.domElement.appendChild(this.createElement('div'));

  /** `isResized`: one of the three numbers has changed. */
  protected updateBox(width: number, height: number, cornerRadius: number, isResized: boolean): void {
    if (isResized) {
      setBox(this.domElement, width, height, cornerRadius);
    }
    if (this.dirtyFill) {
      this.domElement.style.backgroundColor = this.node.getCSSFill();
    }
    if (isResized || this.dirtyStroke) {
      this.updateStroke(width, height, cornerRadius);
    }
  }

  private updateStroke(width: number, height: number, cornerRadius: number): void {
    const { node, strokeElement } = this;
    const { style } = strokeElement;
    style.borderStyle = node.hasStroke() ? 'solid' : 'none';
    if (!node.hasStroke()) {
      return;
    }
    const { lineWidth } = node;
    const hasRoundCorners = cornerRadius > 0 || node.lineJoin === 'round';
    setBox(strokeElement, width - lineWidth, height - lineWidth, hasRoundCorners ? cornerRadius + lineWidth / 2 : 0);
    // Not by `left` and `top`, which the browser rounds to whole pixels: a stroke of odd width would stand off center.
    style.transform = `translate(${-lineWidth / 2}px, ${-lineWidth / 2}px)`;
    style.borderWidth = `${lineWidth}px`;
    style.borderColor = node.getSimpleCSSStroke();
  }
}

function setBox(element: HTMLElement, width: number, height: number, cornerRadius: number): void {
  element.style.width = `${width}px`;
  element.style.height = `${height}px`;
  Features.setStyle(element, Features.borderRadius, `${cornerRadius}px`);
}

vellar.register('BoxDOMDrawable', BoxDOMDrawable);
export default BoxDOMDrawable;

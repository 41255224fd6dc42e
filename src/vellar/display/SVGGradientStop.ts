// One `stop` element of a gradient's definition. When its color changes, as a property's value or in place, it asks
// the block for an update.
import PaintObserver from '#vellar/display/PaintObserver';
import type SVGBlock from '#vellar/display/SVGBlock';
import { createSVGElement } from '#vellar/display/svgElements';
import Color from '#vellar/util/Color';
import type { ColorStop } from '#vellar/util/Gradient';
import type { ColorValue } from '#vellar/util/PaintDef';
import { currentValue } from '#vellar/util/paintValues';
import vellar from '#vellar/vellar';

class SVGGradientStop {
  readonly svgElement: SVGElement;

  private readonly svgBlock: SVGBlock;
  private readonly color: ColorValue;
  private dirty = true;
  private watchedColor: Color | null = null;

  private readonly markDirty = () => {
    if (!this.dirty) {
      this.dirty = true;
      this.svgBlock.markDirtyGradient(this);
    }
  };

  private readonly propertyObserver = new PaintObserver(this.markDirty);

  constructor(svgBlock: SVGBlock, { ratio, color }: ColorStop) {
    this.svgElement = createSVGElement('stop', { offset: ratio });
    this.svgBlock = svgBlock;
    this.color = color;
    this.propertyObserver.setPrimary(color);
    this.update();
  }

  update(): void {
    if (!this.dirty) {
      return;
    }
    this.dirty = false;
    const value = currentValue(this.color);
    this.watch(value instanceof Color ? value : null);

    // Some renderers ignore the alpha of a stop's color, so it is written apart.
    const { r, g, b, a } = Color.toColor(value ?? Color.TRANSPARENT);
    this.svgElement.setAttribute('style', `stop-color: rgb(${r},${g},${b}); stop-opacity: ${a.toFixed(20)};`);
  }

  /** The block may still have the stop in its queue. */
  dispose(): void {
    this.dirty = false;
    this.propertyObserver.clean();
    this.watch(null);
  }

  private watch(color: Color | null): void {
    this.watchedColor?.changeEmitter.removeListener(this.markDirty);
    this.watchedColor = color;
    color?.changeEmitter.addListener(this.markDirty);
  }
}

vellar.register('SVGGradientStop', SVGGradientStop);
export default SVGGradientStop;

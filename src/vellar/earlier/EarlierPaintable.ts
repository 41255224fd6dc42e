// What the earlier painted nodes do differently: they repaint when a `Color` is changed in place, compute their self
// bounds at every change, and are never drawn by WebGL.
import type Bounds2 from '#mox/Bounds2';
import type Instance from '#vellar/display/Instance';
import PaintObserver from '#vellar/display/PaintObserver';
import Renderer from '#vellar/display/Renderer';
import type { NodeClass } from '#vellar/earlier/NodeClass';
import withConstructorText from '#vellar/earlier/withConstructorText';
import type Paintable from '#vellar/nodes/Paintable';
import Color from '#vellar/util/Color';
import { currentValue } from '#vellar/util/paintValues';
import vellar from '#vellar/vellar';

const NO_WEBGL = ~Renderer.bitmaskWebGL;

const EarlierPaintable = {
  mixin<Base extends NodeClass<Paintable>>(Base: Base) {
    abstract class Painted extends withConstructorText(Base) {
      private readonly fillObserver = observeColor(() => this.invalidateFill());
      private readonly strokeObserver = observeColor(() => this.invalidateStroke());

      override addInstance(instance: Instance): void {
        super.addInstance(instance);
        this.followColors();
      }

      override removeInstance(instance: Instance): void {
        super.removeInstance(instance);
        this.followColors();
      }

      override invalidateFill(): void {
        this.followColors();
        super.invalidateFill();
      }

      override invalidateStroke(): void {
        this.followColors();
        super.invalidateStroke();
      }

      override invalidateSelf(bounds?: Bounds2): void {
        super.invalidateSelf(bounds);
        this.validateSelfBounds();
      }

      override getFillRendererBitmask(): number {
        const bitmask = super.getFillRendererBitmask();
        return this.hasFill() ? bitmask & NO_WEBGL : bitmask;
      }

      override getStrokeRendererBitmask(): number {
        return super.getStrokeRendererBitmask() & NO_WEBGL;
      }

      override getPropString(spaces: string, includeChildren?: boolean): string {
        const lines = this.appendFillablePropString(spaces, super.getPropString(spaces, includeChildren));
        return this.appendStrokablePropString(spaces, lines);
      }

      /**
       * Only while the node is displayed: a shared color would keep it alive for ever. The base's constructor comes
       * here too, before there are observers.
       */
      private followColors(): void {
        const isDisplayed = this.instances.length > 0;
        this.fillObserver?.setPrimary(isDisplayed ? this._fill : null);
        this.strokeObserver?.setPrimary(isDisplayed ? this._stroke : null);
      }
    }
    return Painted;
  },
};

/** Calls back when the `Color` that the observer's paint is, or holds at that time, is changed in place. */
function observeColor(onChange: () => void): PaintObserver {
  let color: Color | null = null;
  const observer = new PaintObserver(() => {
    const value = currentValue(observer.primary);
    color?.changeEmitter.removeListener(onChange);
    color = value instanceof Color ? value : null;
    color?.changeEmitter.addListener(onChange);
  });
  return observer;
}

vellar.register('EarlierPaintable', EarlierPaintable);
export default EarlierPaintable;

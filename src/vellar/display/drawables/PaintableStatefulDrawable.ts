// The state of a kind that has a fill and a stroke. Its drawables also watch the node's two paints, so that a new
// value of a property in either of them is a mark like any other.
import DrawableState, { type DrawableClass, type MarkedClass } from '#vellar/display/drawables/DrawableState';
import type Instance from '#vellar/display/Instance';
import PaintObserver from '#vellar/display/PaintObserver';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import type Paintable from '#vellar/nodes/Paintable';
import vellar from '#vellar/vellar';

export type PaintMark = (typeof PaintableStatefulDrawable.marks)[number];

// Written as methods, which a subclass can override and reach through `super`; `Marks` has them as fields.
type PaintedDrawable = SelfDrawable<Paintable> & { markDirtyFill(): void; markDirtyStroke(): void };

class PaintableStatefulDrawable<const Mark extends string, const Group extends string = never> extends DrawableState<
  Mark,
  Group
> {
  /** Every list of a painted kind has these. The node marks "stroke" along with each line style. */
  static readonly marks = ['fill', 'stroke', 'lineWidth', 'lineOptions', 'cachedPaints'] as const;

  override over<D extends SelfDrawable>(base: DrawableClass<D>): MarkedClass<D, Mark | Group> {
    abstract class Painted extends (super.over(base) as DrawableClass as DrawableClass<PaintedDrawable>) {
      private readonly fillObserver = new PaintObserver(() => super.markDirtyFill());
      private readonly strokeObserver = new PaintObserver(() => super.markDirtyStroke());

      override initialize(renderer: number, instance: Instance): void {
        super.initialize(renderer, instance);
        this.markDirtyFill();
        this.markDirtyStroke();
      }

      override markDirtyFill(): void {
        this.fillObserver.setPrimary(this.node._fill);
        super.markDirtyFill();
      }

      override markDirtyStroke(): void {
        this.strokeObserver.setPrimary(this.node._stroke);
        super.markDirtyStroke();
      }

      override dispose(): void {
        this.fillObserver.clean();
        this.strokeObserver.clean();
        super.dispose();
      }
    }
    return Painted as DrawableClass as MarkedClass<D, Mark | Group>;
  }
}

vellar.register('PaintableStatefulDrawable', PaintableStatefulDrawable);
export default PaintableStatefulDrawable;

// How the drawables of a node kind learn what changed. From the kind's list of marks it makes, for each name, the
// operation `markDirtyName` that the node's setters call and the flag `dirtyName` that an update reads:
//
//   const CircleStatefulDrawable = new DrawableState(['radius']);
//   class CircleSVGDrawable extends CircleStatefulDrawable.over(SVGSelfDrawable<Circle>) { … if (this.dirtyRadius) … }
//
// Nobody cleans a flag. An update takes all marks made since the one before, and a new life starts with all of them.
import type Instance from '#vellar/display/Instance';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import type { Marks } from '#vellar/display/SelfDrawable';
import vellar from '#vellar/vellar';

/** For use inside an update: `Flags<'fill'>` has `dirtyFill`. */
type Flags<Name extends string> = { readonly [N in Name as `dirty${Capitalize<N>}`]: boolean };

export type DrawableClass<D = SelfDrawable> = abstract new () => D;

export type MarkedClass<D, Name extends string> = DrawableClass<D & Marks<Name> & Flags<Name>>;

/** The type of the entries in a kind's `_drawables`. */
export type DrawableWith<State> =
  State extends DrawableState<infer Mark, infer Group> ? SelfDrawable & Marks<Mark | Group> : never;

const ALL_MARKS = -1;

class DrawableState<const Mark extends string, const Group extends string = never> {
  /** The kind's `drawableMarkFlags`. */
  readonly marks: readonly Mark[];

  /** The bits of each name. */
  private readonly masks = new Map<Mark | Group, number>();

  /** A name in `groups` stands for several marks: it sets them all, and its flag says whether any is set. */
  constructor(marks: readonly Mark[], groups?: Record<Group, readonly NoInfer<Mark>[]>) {
    this.marks = marks;
    const maskOf = (names: readonly Mark[]) => names.reduce((mask, name) => mask | (1 << marks.indexOf(name)), 0);
    for (const name of marks) {
      this.masks.set(name, maskOf([name]));
    }
    for (const name in groups) {
      this.masks.set(name, maskOf(groups[name]));
    }
  }

  /** The class for a drawable to extend: `base` with this state's marks and flags. */
  over<D extends SelfDrawable>(base: DrawableClass<D>): MarkedClass<D, Mark | Group> {
    abstract class Marked extends (base as DrawableClass) {
      pendingMarks = 0;
      takenMarks = 0;

      override initialize(renderer: number, instance: Instance): void {
        super.initialize(renderer, instance);
        this.pendingMarks = ALL_MARKS;
      }

      // A mark that is made while the update runs is pending again, and so is not lost.
      override update(): boolean {
        this.takenMarks = this.pendingMarks;
        this.pendingMarks = 0;
        return super.update();
      }
    }

    for (const [name, mask] of this.masks) {
      const suffix = name[0].toUpperCase() + name.slice(1);
      Object.defineProperties(Marked.prototype, {
        [`markDirty${suffix}`]: {
          value(this: Marked) {
            this.pendingMarks |= mask;
            this.markDirty();
          },
        },
        [`dirty${suffix}`]: {
          get(this: Marked) {
            return (this.takenMarks & mask) !== 0;
          },
        },
      });
    }
    return Marked as DrawableClass as MarkedClass<D, Mark | Group>;
  }
}

vellar.register('DrawableState', DrawableState);
export default DrawableState;

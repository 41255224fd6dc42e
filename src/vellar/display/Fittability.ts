// Tells a block whether it may shrink to the bounds of an instance: not where a node with the `preventFit` hint,
// which may paint outside its bounds, stands above or below that instance.
import type Instance from '#vellar/display/Instance';
import vellar from '#vellar/vellar';

class Fittability {
  selfFittable = true;

  /** How many instances of the subtree, this one included, have the hint. */
  subtreeUnfittableCount = 0;

  private readonly instance: Instance;

  constructor(instance: Instance) {
    this.instance = instance;
  }

  /** Neither this instance nor any above it has the hint. */
  get ancestorsFittable(): boolean {
    return this.selfFittable && (this.instance.parent?.fittability.ancestorsFittable ?? true);
  }

  isFittable(): boolean {
    return this.subtreeUnfittableCount === 0 && this.ancestorsFittable;
  }

  setSelfFittable(fittable: boolean): void {
    if (fittable === this.selfFittable) {
      return;
    }
    this.selfFittable = fittable;
    for (let instance: Instance | null = this.instance; instance; instance = instance.parent) {
      instance.fittability.subtreeUnfittableCount += fittable ? -1 : 1;
    }
    this.instance.display.trigger('fittability');
  }
}

vellar.register('Fittability', Fittability);
export default Fittability;

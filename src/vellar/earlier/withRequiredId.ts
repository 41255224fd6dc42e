// Derives a kind of node that takes a numbered placeholder when it is given no instance id. Every node of the kind
// uses up a number, also one that has an id.
import Fennick from '#fennick/Fennick';
import type { NodeClass } from '#vellar/earlier/NodeClass';
import type { NodeOptions } from '#vellar/nodes/Node';

/** `optionsIndex` is the place of the options among the constructor's arguments. */
export default function withRequiredId<Base extends NodeClass>(Base: Base, optionsIndex: number): Base {
  return class extends (Base as NodeClass) {
    constructor(...values: unknown[]) {
      values[optionsIndex] = { fennick: Fennick.fennickRequired(), ...(values[optionsIndex] as NodeOptions) };
      super(...values);
    }
  } as Base;
}

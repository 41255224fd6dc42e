// Gives a kind of node the attribute `enabled`, which is the value of its `enabledProperty`:
//
//   class RadioButtonGroup extends withEnabled(LayoutBox) {
import type Property from '#pulvo/Property';
import trell from '#trell/trell';
import type Node from '#vellar/nodes/Node';

// biome-ignore lint/suspicious/noExplicitAny: the compiler extends a class of unknown kind only through this signature.
function withEnabled<Base extends abstract new (...values: any[]) => Node>(base: Base) {
  abstract class WithEnabled extends base {
    abstract readonly enabledProperty: Property<boolean>;

    setEnabled(enabled: boolean): this {
      this.enabledProperty.value = enabled;
      return this;
    }

    getEnabled(): boolean {
      return this.enabledProperty.value;
    }

    get enabled(): boolean {
      return this.getEnabled();
    }

    set enabled(enabled: boolean) {
      this.setEnabled(enabled);
    }
  }
  return WithEnabled;
}

trell.register('withEnabled', withEnabled);
export default withEnabled;

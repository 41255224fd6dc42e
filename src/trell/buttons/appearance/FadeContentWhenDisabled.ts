// Dims the content of a disabled button.
import AppearanceStrategy, { type StateProperty } from '#trell/buttons/appearance/AppearanceStrategy';
import trell from '#trell/trell';
import type Node from '#vellar/nodes/Node';

/**
 * Sets the content's opacity to 0.3 in both disabled states and to 1 in any other, so an opacity
 * set elsewhere is overwritten when the state changes.
 */
class FadeContentWhenDisabled extends AppearanceStrategy {
  static readonly FADED = { opacity: 0.3 };

  constructor(content: Node | null, state: StateProperty) {
    super(state);
    const { FADED } = FadeContentWhenDisabled;
    // A button without content links nothing.
    if (content) {
      this.show(content, { DISABLED: FADED, DISABLED_PRESSED: FADED }, { opacity: 1 });
    }
  }
}

trell.register('FadeContentWhenDisabled', FadeContentWhenDisabled);
export default FadeContentWhenDisabled;

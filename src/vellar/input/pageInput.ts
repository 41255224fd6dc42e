// What all displays of a page know of the user together. `Display` shows these members as statics; they stand here so
// that a module can reach them without putting a display on its page.
import Fennick from '#fennick/Fennick';
import { NullableIO } from '#fennick/wrapperTypes';
import Emitter from '#pulvo/Emitter';
import Property from '#pulvo/Property';
import { PropertyIO } from '#pulvo/wrapperTypes';
import type Focus from '#vellar/accessibility/Focus';
import KeyStateTracker from '#vellar/accessibility/KeyStateTracker';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';
import { FocusIO } from '#vellar/wrapperTypes';

const describeFocusProperty = () => ({
  fennick: Fennick.generalFennick.createFennick('focusProperty'),
  qorvioType: PropertyIO(NullableIO(FocusIO)),
  qorvioState: false,
  qorvioReadOnly: true,
});

const pageInput = {
  /** Emits during the page events in which a browser allows what needs the user's consent, such as starting sound. */
  userGestureEmitter: new Emitter(),

  keyStateTracker: new KeyStateTracker(),

  /** Set it through `focus`, which also tells the nodes. */
  focusProperty: new Property<Focus | null>(null, qorv.brolt.accessibility ? describeFocusProperty() : undefined),

  /** True inside `keepFocus`, where the page's focus events mean nothing. */
  isKeepingFocus: false,

  get focus(): Focus | null {
    return this.focusProperty.value;
  },

  /** Null also blurs the node that had the focus. */
  set focus(focus: Focus | null) {
    const oldNode = this.focusedNode;
    oldNode?.focusChangedEmitter.emit(false);
    this.focusProperty.value = focus;
    if (focus) {
      focus.trail.lastNode().focusChangedEmitter.emit(true);
    } else {
      oldNode?.blur();
    }
  },

  get focusedNode(): Node | null {
    return this.focus?.trail.lastNode() ?? null;
  },
};

vellar.register('pageInput', pageInput);
export default pageInput;

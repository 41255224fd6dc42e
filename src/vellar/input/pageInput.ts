// What all displays of a page know of the user together. `Display` shows these members as statics; they stand here so
// that a module can reach them without putting a display on its page.
import Emitter from '#pulvo/Emitter';
import KeyStateTracker from '#vellar/accessibility/KeyStateTracker';
import vellar from '#vellar/vellar';

const pageInput = {
  /** Emits during the page events in which a browser allows what needs the user's consent, such as starting sound. */
  userGestureEmitter: new Emitter(),

  keyStateTracker: new KeyStateTracker(),
};

vellar.register('pageInput', pageInput);
export default pageInput;

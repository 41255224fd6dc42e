// The pointer of the keyboard and of assistive tools. It has no point: its trail is that of the element that an event
// of the parallel document came from. Its own listener updates the page's focus and keys before any node hears of them.
import platform from '#qorv-core/platform';
import AccessibleInstance from '#vellar/accessibility/AccessibleInstance';
import AccessiblePeer from '#vellar/accessibility/AccessiblePeer';
import type Display from '#vellar/display/Display';
import type Event from '#vellar/input/Event';
import Pointer from '#vellar/input/Pointer';
import pageInput from '#vellar/input/pageInput';
import Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

class A11yPointer extends Pointer {
  static readonly type = 'a11y';

  override readonly type = A11yPointer.type;
  readonly display: Display;

  /** Keeps the user's own keys from the key tracker, while a fuzzer types. */
  blockTrustedEvents = false;

  constructor(display: Display) {
    super(null, false);
    this.display = display;
    const { keyStateTracker } = pageInput;
    const isTracked = ({ domEvent }: Event<KeyboardEvent>) => !(this.blockTrustedEvents && domEvent.isTrusted);
    this.addInputListener({
      focus: ({ trail }) => this.onFocus(trail),
      blur: () => this.onBlur(),
      keydown: (event) => isTracked(event) && keyStateTracker.keydownUpdate(event),
      keyup: (event) => isTracked(event) && keyStateTracker.keyupUpdate(event),
    });
  }

  /** Takes the trail of that id, unless it has it. */
  updateTrail(trailId: string): Trail {
    if (this.trail?.uniqueId !== trailId) {
      this.trail = Trail.fromUniqueId(this.display.rootNode, trailId);
    }
    return this.trail;
  }

  invalidateTrail(trailId: string): void {
    this.updateTrail(trailId);
  }

  private onFocus(trail: Trail): void {
    if (trail.lastNode().focusable) {
      pageInput.focus = AccessibleInstance.focusAt(this.display, trail);
      this.display.pointerFocus = null;
    }
  }

  private onBlur(): void {
    // That browser has focused the next element already, and clearing the focus would take it away again.
    const next = platform.ie11 ? AccessiblePeer.focusedPeer : null;
    pageInput.focus = next?.display === this.display ? AccessibleInstance.focusAt(this.display, next.trail) : null;
  }
}

vellar.register('A11yPointer', A11yPointer);
export default A11yPointer;

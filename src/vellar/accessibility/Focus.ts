// Where the page's keyboard focus is. Every change of the focus makes a new record.
import type Display from '#vellar/display/Display';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

class Focus {
  readonly display: Display;

  /** Down the scene graph to the focused node: the highlight is drawn along it. */
  readonly trail: Trail;

  /** Down the parallel document, which is another way where an accessible order has placed a node. */
  readonly accessibleTrail: Trail;

  constructor(display: Display, trail: Trail, accessibleTrail = trail) {
    this.display = display;
    this.trail = trail;
    this.accessibleTrail = accessibleTrail;
  }
}

vellar.register('Focus', Focus);
export default Focus;

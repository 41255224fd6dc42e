// The root of a screen's view. A simulation draws within fixed layout bounds and never deals with the window: the view
// scales itself until they fit, and centers them. What must reach the window's edges follows `visibleBoundsProperty`.
import Fennick from '#fennick/Fennick';
import garrow from '#garrow/garrow';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Property from '#pulvo/Property';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import ScreenSummaryNode from '#vellar-qorv/accessibility/nodes/ScreenSummaryNode';

export interface ScreenViewOptions extends NodeOptions {
  /** They begin at the origin. */
  layoutBounds?: Bounds2;
  addScreenSummaryNode?: boolean;
}

class ScreenView extends Node {
  static readonly DEFAULT_LAYOUT_BOUNDS = new Bounds2(0, 0, 1024, 618);

  readonly layoutBounds: Bounds2;

  /** The window above the navigation bar, in the view's units. Notifies at every layout. */
  readonly visibleBoundsProperty: Property<Bounds2>;

  /** Screen readers meet it before the children that a subclass adds. */
  readonly screenSummaryNode: ScreenSummaryNode | null;

  constructor({
    layoutBounds = ScreenView.DEFAULT_LAYOUT_BOUNDS.copy(),
    addScreenSummaryNode = false,
    ...options
  }: ScreenViewOptions = {}) {
    super({
      layerSplit: true,
      // A screen that is not shown then costs the display nothing.
      excludeInvisible: true,
      fennick: Fennick.optional,
      containerTagName: 'article',
      containerAriaRole: 'main',
      tagName: 'div',
      labelTagName: 'h1',
      ...options,
    });
    this.layoutBounds = layoutBounds;
    this.visibleBoundsProperty = new Property(layoutBounds);
    this.screenSummaryNode = addScreenSummaryNode ? new ScreenSummaryNode() : null;
    if (this.screenSummaryNode) {
      this.addChild(this.screenSummaryNode);
    }
  }

  /** A view that has it is stepped in every frame while it shows, after its model. `dt` is in seconds, and may be 0. */
  step?(dt: number): void;

  getLayoutScale(width: number, height: number): number {
    return Math.min(width / this.layoutBounds.width, height / this.layoutBounds.height);
  }

  layout(width: number, height: number): void {
    const scale = this.getLayoutScale(width, height);
    // Rounding must not leave a margin along the axis that fits.
    const margin = (room: number, size: number) => (scale === room / size ? 0 : (room / scale - size) / 2);
    const dx = margin(width, this.layoutBounds.width);
    const dy = margin(height, this.layoutBounds.height);
    this.matrix = Matrix3.scaling(scale).timesMatrix(Matrix3.translation(dx, dy));
    this.visibleBoundsProperty.value = new Bounds2(0, 0, width / scale, height / scale).shift(-dx, -dy);
  }
}

garrow.register('ScreenView', ScreenView);
export default ScreenView;

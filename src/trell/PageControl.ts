// A row or column of dots, one for each page of a carousel, in which that of the current page stands out.
import type Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import trell from '#trell/trell';
import DownUpListener from '#vellar/input/DownUpListener';
import Circle, { type CircleOptions } from '#vellar/nodes/Circle';
import type { LayoutOrientation } from '#vellar/nodes/LayoutBox';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import type { PaintValue } from '#vellar/util/PaintDef';

const DEFAULTS = {
  /** A press on a dot turns to its page. */
  interactive: false,
  orientation: 'horizontal' as LayoutOrientation,
  dotRadius: 3,
  lineWidth: 1,
  /** Between the edges of two dots. */
  dotSpacing: 10,
  dotTouchAreaDilation: 0,
  dotMouseAreaDilation: 0,
  currentPageFill: 'black' as PaintValue,
  currentPageStroke: null as PaintValue,
  pageFill: 'rgb( 200, 200, 200 )' as PaintValue,
  pageStroke: null as PaintValue,
};

export interface PageControlOptions extends Omit<NodeOptions, 'children'>, Partial<typeof DEFAULTS> {}

/**
 * Carries its page's index, counted from 0, by which the shared listener and the repainting tell
 * the dots apart.
 */
class DotNode extends Circle {
  readonly pageNumber: number = 0;

  constructor(pageNumber: number, radius: number, options?: CircleOptions) {
    super(radius, options);
    this.pageNumber = pageNumber;
  }
}

class PageControl extends Node {
  static readonly DotNode = DotNode;

  constructor(numberOfPages: number, pageNumberProperty: Property<number>, providedOptions?: PageControlOptions) {
    super();
    // A key given as undefined replaces its default here, so leave out what should keep the
    // default.
    const options = { ...DEFAULTS, ...providedOptions };
    // The count is read once: the dots are fixed from here on, and 0 pages give an empty control.
    const dots = Array.from({ length: numberOfPages }, (_, page) => createDot(page, options));

    if (options.interactive) {
      // One listener for all dots, so that a second finger changes nothing while the first is down.
      const listener = this.cleanup.own(
        new DownUpListener({ down: (event) => pageNumberProperty.set((event.currentTarget as DotNode).pageNumber) }),
      );
      for (const dot of dots) {
        dot.setCursor('pointer').addInputListener(listener);
      }
    }

    // Repaints every dot at each change, which also clears the previous page's dot. A page number
    // without a dot, such as 5 among three dots, leaves none standing out.
    this.cleanup.link(pageNumberProperty, () => {
      for (const dot of dots) {
        const isCurrent = dot.pageNumber === pageNumberProperty.value;
        dot.fill = isCurrent ? options.currentPageFill : options.pageFill;
        dot.stroke = isCurrent ? options.currentPageStroke : options.pageStroke;
      }
    });
    this.mutate({ ...options, children: [new Node({ children: dots })] });
  }
}

function createDot(page: number, options: typeof DEFAULTS): DotNode {
  const { dotRadius, dotSpacing, lineWidth, orientation } = options;
  // Null leaves the dot without an area of its own. A dilation of more than half of `dotSpacing`
  // makes neighbouring areas overlap: at the defaults, 5 gives circles of radius 8 with centres 16
  // apart, which just touch.
  const area = (dilation: number) => (dilation === 0 ? null : Shape.circle(dotRadius + dilation));
  // The step from centre to centre is 2 * 3 + 10 = 16 at the defaults, so dots stand at 0, 16, 32.
  // The first is centred on the origin, and the row thus begins one radius before it.
  return new DotNode(page, dotRadius, {
    lineWidth,
    [orientation === 'horizontal' ? 'x' : 'y']: page * (2 * dotRadius + dotSpacing),
    touchArea: area(options.dotTouchAreaDilation),
    mouseArea: area(options.dotMouseAreaDilation),
  });
}

trell.register('PageControl', PageControl);
trell.register('PageControl.DotNode', DotNode);
export default PageControl;

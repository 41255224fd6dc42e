// The column of things to build with, five to a page.
import nextPageString from 'string!ZAPPEL_COMMON/nextPage';
import previousPageString from 'string!ZAPPEL_COMMON/previousPage';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Carousel from '#trell/Carousel';
import PageControl from '#trell/PageControl';
import AlignGroup from '#vellar/nodes/AlignGroup';
import HBox from '#vellar/nodes/HBox';
import type Node from '#vellar/nodes/Node';
import VBox from '#vellar/nodes/VBox';
import type CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * Cuts the items into pages, spaces each page, and hands the pages to a carousel with a column of
 * dots beside it. The spacing is worked out again at each change of the view type, since icons may
 * then differ in height. The dots and the carousel share one page number, so either can turn the
 * page.
 */
const ITEMS_PER_PAGE = 5;
/**
 * The height that the items and gaps of a full page add up to.
 */
const PAGE_HEIGHT = 352;

class CircuitElementToolbox extends HBox {
  readonly carousel: Carousel;

  constructor(viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>, items: readonly Node[]) {
    super({ spacing: 5 });
    const pages: VBox[] = [];
    // Twelve items give pages of 5, 5 and 2.
    for (let first = 0; first < items.length; first += ITEMS_PER_PAGE) {
      pages.push(new VBox({ children: items.slice(first, first + ITEMS_PER_PAGE) }));
    }
    viewTypeProperty.link(() => spreadItems(pages));

    // Gives all pages the size of the largest, so a short page starts at the top instead of
    // changing the carousel's size.
    const sameSize = new AlignGroup();
    // A whole page counts as one item of the carousel, hence `itemsPerPage: 1`.
    this.carousel = new Carousel(
      pages.map((page) => sameSize.createBox(page, { yAlign: 'top' })),
      { orientation: 'vertical', itemsPerPage: 1, spacing: 27, margin: 15, buttonTouchAreaYDilation: 8 },
    );
    const { previousButton, nextButton } = this.carousel;
    previousButton.innerContent = previousPageString;
    nextButton.innerContent = nextPageString;
    this.carousel.accessibleOrder = [previousButton, nextButton];

    const pageControl = new PageControl(pages.length, this.carousel.pageNumberProperty, {
      orientation: 'vertical',
      pageFill: 'white',
      pageStroke: 'black',
      interactive: true,
      dotTouchAreaDilation: 4,
      dotMouseAreaDilation: 4,
    });
    this.children = [pageControl, this.carousel];
  }

  reset(): void {
    // Jumps back without the sliding animation.
    this.carousel.reset({ animationEnabled: false });
  }
}

/** Full pages fill the height. A shorter one takes their mean spacing, or fills the height too if there is no other. */
function spreadItems(pages: VBox[]): void {
  // Five items of height 40 leave 352 - 200 = 152 for four gaps, 38 each. The lower limit of 1
  // keeps a lone item from dividing by zero.
  const fillingSpacing = ({ children }: VBox) =>
    (PAGE_HEIGHT - children.reduce((sum, item) => sum + item.height, 0)) / Math.max(children.length - 1, 1);
  const fullPages = pages.filter((page) => page.children.length === ITEMS_PER_PAGE);
  // Without a full page this is 0 / 0, which is NaN; the test for zero full pages below keeps it
  // from being used.
  const meanSpacing = fullPages.reduce((sum, page) => sum + fillingSpacing(page), 0) / fullPages.length;
  for (const page of pages) {
    // With full pages spaced at 38 and 42, a shorter page gets 40.
    page.spacing = fullPages.includes(page) || fullPages.length === 0 ? fillingSpacing(page) : meanSpacing;
  }
}

zappelCommon.register('CircuitElementToolbox', CircuitElementToolbox);
export default CircuitElementToolbox;

// A carousel in each direction, with its page dots.
import Carousel, { type CarouselOptions } from '#trell/Carousel';
import PageControl from '#trell/PageControl';
import Circle from '#vellar/nodes/Circle';
import { RAINBOW } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * The carousel and its control share one pageNumberProperty, so a turn of the page in either shows
 * in both.
 */
function carousel(options: CarouselOptions): [Carousel, PageControl] {
  // Ten circles at three per page make four pages, the last with a single circle.
  const items = [...RAINBOW, ...RAINBOW].map((fill) => new Circle(10, { fill }));
  // The given options come last and may replace the page size or the animation setting.
  const node = new Carousel(items, { itemsPerPage: 3, animationEnabled: false, ...options });
  return [node, new PageControl(node.numberOfPages, node.pageNumberProperty, { orientation: options.orientation })];
}

export default {
  title: 'Carousels',
  description: 'A row with separators on its first page, and a column on its second, each with a page control.',
  renderers: ['svg', 'canvas'],
  create() {
    const [row, rowDots] = carousel({
      orientation: 'horizontal',
      separatorsVisible: true,
      spacing: 8,
      left: 10,
      centerY: 72,
    });
    // Pages count from 0, so 1 is the second page.
    const [column, columnDots] = carousel({ orientation: 'vertical', defaultPageNumber: 1, right: 216, centerY: 80 });
    // The dots are placed from the edges of the carousels, which must therefore be in their final
    // positions by now. Moving a carousel later would leave its dots behind.
    rowDots.centerTop = row.centerBottom.plusXY(0, 8);
    columnDots.leftCenter = column.rightCenter.plusXY(8, 0);
    return [row, rowDots, column, columnDots];
  },
} satisfies Scene;

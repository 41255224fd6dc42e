// What can change about a line, as its drawables are told.
import PaintableStatefulDrawable from '#vellar/display/drawables/PaintableStatefulDrawable';
import vellar from '#vellar/vellar';

const LineStatefulDrawable = new PaintableStatefulDrawable(
  [...PaintableStatefulDrawable.marks, 'line', 'p1', 'p2', 'x1', 'x2', 'y1', 'y2'],
  { line: ['x1', 'y1', 'x2', 'y2'], p1: ['x1', 'y1'], p2: ['x2', 'y2'] },
);

vellar.register('LineStatefulDrawable', LineStatefulDrawable);
export default LineStatefulDrawable;

// What can change about a path, as its drawables are told.
import PaintableStatefulDrawable from '#vellar/display/drawables/PaintableStatefulDrawable';
import vellar from '#vellar/vellar';

const PathStatefulDrawable = new PaintableStatefulDrawable(['shape', ...PaintableStatefulDrawable.marks]);

vellar.register('PathStatefulDrawable', PathStatefulDrawable);
export default PathStatefulDrawable;

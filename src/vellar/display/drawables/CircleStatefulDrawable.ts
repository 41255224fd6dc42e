// What can change about a circle, as its drawables are told.
import PaintableStatefulDrawable from '#vellar/display/drawables/PaintableStatefulDrawable';
import vellar from '#vellar/vellar';

const CircleStatefulDrawable = new PaintableStatefulDrawable([...PaintableStatefulDrawable.marks, 'radius']);

vellar.register('CircleStatefulDrawable', CircleStatefulDrawable);
export default CircleStatefulDrawable;

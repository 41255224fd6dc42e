// What can change about a rectangle, as its drawables are told.
import PaintableStatefulDrawable from '#vellar/display/drawables/PaintableStatefulDrawable';
import vellar from '#vellar/vellar';

const GEOMETRY = ['x', 'y', 'width', 'height', 'cornerXRadius', 'cornerYRadius'] as const;

const RectangleStatefulDrawable = new PaintableStatefulDrawable([...PaintableStatefulDrawable.marks, ...GEOMETRY], {
  rectangle: GEOMETRY,
  corners: ['cornerXRadius', 'cornerYRadius'],
});

vellar.register('RectangleStatefulDrawable', RectangleStatefulDrawable);
export default RectangleStatefulDrawable;

// What can change about a text, as its drawables are told. The node marks "bounds" along with the text and the font.
import PaintableStatefulDrawable from '#vellar/display/drawables/PaintableStatefulDrawable';
import vellar from '#vellar/vellar';

const TextStatefulDrawable = new PaintableStatefulDrawable([
  'text',
  'font',
  'bounds',
  ...PaintableStatefulDrawable.marks,
]);

vellar.register('TextStatefulDrawable', TextStatefulDrawable);
export default TextStatefulDrawable;

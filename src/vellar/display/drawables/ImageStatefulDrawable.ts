// What can change about an image, as its drawables are told.
import DrawableState from '#vellar/display/drawables/DrawableState';
import vellar from '#vellar/vellar';

const ImageStatefulDrawable = new DrawableState(['image', 'imageOpacity', 'mipmap']);

vellar.register('ImageStatefulDrawable', ImageStatefulDrawable);
export default ImageStatefulDrawable;

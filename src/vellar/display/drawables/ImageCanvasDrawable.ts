// An image in a Canvas block. The node does the painting, and chooses the mipmap level each time.
import CanvasSelfDrawable from '#vellar/display/CanvasSelfDrawable';
import ImageStatefulDrawable from '#vellar/display/drawables/ImageStatefulDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import type Image from '#vellar/nodes/Image';

class ImageCanvasDrawable extends ImageStatefulDrawable.over(CanvasSelfDrawable<Image>) {}

export default registerDrawable('ImageCanvasDrawable', ImageCanvasDrawable);

// A rectangle in a Canvas block. The node does the painting.
import CanvasSelfDrawable from '#vellar/display/CanvasSelfDrawable';
import RectangleStatefulDrawable from '#vellar/display/drawables/RectangleStatefulDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import type Rectangle from '#vellar/nodes/Rectangle';

class RectangleCanvasDrawable extends RectangleStatefulDrawable.over(CanvasSelfDrawable<Rectangle>) {}

export default registerDrawable('RectangleCanvasDrawable', RectangleCanvasDrawable);

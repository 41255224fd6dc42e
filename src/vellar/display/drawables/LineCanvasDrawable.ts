// A line in a Canvas block. The node does the painting.
import CanvasSelfDrawable from '#vellar/display/CanvasSelfDrawable';
import LineStatefulDrawable from '#vellar/display/drawables/LineStatefulDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import type Line from '#vellar/nodes/Line';

class LineCanvasDrawable extends LineStatefulDrawable.over(CanvasSelfDrawable<Line>) {}

export default registerDrawable('LineCanvasDrawable', LineCanvasDrawable);

// A circle in a Canvas block. The node does the painting.
import CanvasSelfDrawable from '#vellar/display/CanvasSelfDrawable';
import CircleStatefulDrawable from '#vellar/display/drawables/CircleStatefulDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import type Circle from '#vellar/nodes/Circle';

class CircleCanvasDrawable extends CircleStatefulDrawable.over(CanvasSelfDrawable<Circle>) {}

export default registerDrawable('CircleCanvasDrawable', CircleCanvasDrawable);

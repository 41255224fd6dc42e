// A path in a Canvas block. The node does the painting.
import CanvasSelfDrawable from '#vellar/display/CanvasSelfDrawable';
import PathStatefulDrawable from '#vellar/display/drawables/PathStatefulDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import type Path from '#vellar/nodes/Path';

class PathCanvasDrawable extends PathStatefulDrawable.over(CanvasSelfDrawable<Path>) {}

export default registerDrawable('PathCanvasDrawable', PathCanvasDrawable);

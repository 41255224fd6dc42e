// A text in a Canvas block. The node does the painting.
import CanvasSelfDrawable from '#vellar/display/CanvasSelfDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import TextStatefulDrawable from '#vellar/display/drawables/TextStatefulDrawable';
import type Text from '#vellar/nodes/Text';

class TextCanvasDrawable extends TextStatefulDrawable.over(CanvasSelfDrawable<Text>) {}

export default registerDrawable('TextCanvasDrawable', TextCanvasDrawable);

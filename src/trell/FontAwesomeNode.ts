// An icon, chosen by name. It stands on the node's origin, and is some 35 units high.
import Matrix3 from '#mox/Matrix3';
import Shape from '#quask/Shape';
import outlines from '#trell/glyphs/outlines';
import trell from '#trell/trell';
import Path, { type PathOptions } from '#vellar/nodes/Path';

export type GlyphName = keyof typeof outlines;

export interface FontAwesomeNodeOptions extends PathOptions {
  /** True by default: all nodes of one icon share one shape. */
  enableCache?: boolean;
}

const FONT_TO_VIEW = Matrix3.scaling(0.025, -0.025);

const sharedShapes = new Map<GlyphName, Shape>();

class FontAwesomeNode extends Path {
  constructor(iconName: GlyphName, { enableCache = true, ...options }: FontAwesomeNodeOptions = {}) {
    const shape = enableCache ? sharedShape(iconName) : FontAwesomeNode.createShape(iconName);
    super(shape, { fill: '#000', pickable: false, ...options });
  }

  /** A new immutable shape. It is empty for an unknown name. */
  static createShape(iconName: GlyphName): Shape {
    return new Shape(outlines[iconName]).transformed(FONT_TO_VIEW).makeImmutable();
  }
}

function sharedShape(iconName: GlyphName): Shape {
  const shape = sharedShapes.get(iconName) ?? FontAwesomeNode.createShape(iconName);
  sharedShapes.set(iconName, shape);
  return shape;
}

trell.register('FontAwesomeNode', FontAwesomeNode);
export default FontAwesomeNode;

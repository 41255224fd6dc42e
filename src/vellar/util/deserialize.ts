// Builds values, paints and nodes back from their records. What was code stays behind: a node comes back as its
// basic kind and without listeners, and one that painted itself comes back as a picture. Importing the kinds of
// nodes and paints would put them all on every page, so reading a kind that the page lacks is an error.
import { loadMipmap } from '#brolt/images';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import type Image from '#vellar/nodes/Image';
import type Node from '#vellar/nodes/Node';
import Color from '#vellar/util/Color';
import type Gradient from '#vellar/util/Gradient';
import { createImageElement } from '#vellar/util/mipmaps';
import type Paint from '#vellar/util/Paint';
import type { ColorValue } from '#vellar/util/PaintDef';
import type {
  GradientFields,
  NodeKind,
  NodeRecord,
  NodeSetup,
  PaintRecord,
  SceneRecord,
  SubtreeRecord,
} from '#vellar/util/sceneRecords';
import vellar from '#vellar/vellar';

/** The geometry of circles, lines and rectangles, and the letters of a text, follow from their options. */
const NODE_FACTORIES: Record<NodeKind, (setup: NodeSetup) => Node> = {
  Node: () => new vellar.Node(),
  Path: ({ path }) => new (vellar.getLoaded('Path'))(deserialize(path!) as Shape | null),
  Circle: () => new (vellar.getLoaded('Circle'))({}),
  Line: () => new (vellar.getLoaded('Line'))({}),
  Rectangle: () => new (vellar.getLoaded('Rectangle'))({}),
  Text: () => new (vellar.getLoaded('Text'))(''),
  Image: createImage,
  CanvasNode: createPainting,
  WebGLNode: createPainting,
};

/** Not `maxWidth` and `maxHeight`: the matrix already holds the scale that they applied. */
const RESTORED_ATTRIBUTES = [
  'clipArea',
  'mouseArea',
  'touchArea',
  'matrix',
  'localBounds',
  'fill',
  'stroke',
  'lineDash',
] as const;

/** Undefined for a record of an unknown type, and for that of a display: read its `tree` instead. */
export function deserialize(record: NodeRecord | SubtreeRecord): Node;
export function deserialize(record: SceneRecord): unknown;
export function deserialize(record: SceneRecord): unknown {
  switch (record.type) {
    case 'Vector2':
      return new Vector2(record.x, record.y);
    case 'Matrix3': {
      const { m00, m01, m02, m10, m11, m12, m20, m21, m22 } = record;
      return Matrix3.rowMajor(m00, m01, m02, m10, m11, m12, m20, m21, m22);
    }
    case 'Bounds2':
      return new Bounds2(record.minX, record.minY, record.maxX, record.maxY);
    case 'Shape':
      return new Shape(record.path);
    case 'Array':
      return record.value.map(deserialize);
    case 'Color':
      return new Color(record.red, record.green, record.blue, record.alpha);
    case 'Property':
      return new Property(deserialize(record.value));
    case 'value':
      return record.value;
    case 'LinearGradient': {
      const { start, end } = record;
      const LinearGradient = vellar.getLoaded('LinearGradient');
      return readGradient(new LinearGradient(start.x, start.y, end.x, end.y), record);
    }
    case 'RadialGradient': {
      const { start, startRadius, end, endRadius } = record;
      const RadialGradient = vellar.getLoaded('RadialGradient');
      return readGradient(new RadialGradient(start.x, start.y, startRadius, end.x, end.y, endRadius), record);
    }
    case 'Pattern':
      return readPaint(new (vellar.getLoaded('Pattern'))(createImageElement(record.url)), record);
    case 'Subtree':
      return readSubtree(record);
    default:
      return isNodeRecord(record) ? readNode(record) : undefined;
  }
}

function readPaint(paint: Paint, { transformMatrix }: PaintRecord): Paint {
  return transformMatrix ? paint.setTransformMatrix(deserialize(transformMatrix) as Matrix3) : paint;
}

function readGradient(gradient: Gradient, record: PaintRecord & GradientFields): Paint {
  for (const { ratio, stop } of record.stops) {
    gradient.addColorStop(ratio, deserialize(stop) as ColorValue);
  }
  return readPaint(gradient, record);
}

function readSubtree({ rootNodeId, nodes: records }: SubtreeRecord): Node {
  const nodesById = new Map(records.map((record) => [record.id, readNode(record)]));
  for (const { id, setup } of records) {
    for (const childId of setup.children) {
      nodesById.get(id)!.addChild(nodesById.get(childId)!);
    }
  }
  return nodesById.get(rootNodeId)!;
}

function isNodeRecord(record: SceneRecord): record is NodeRecord {
  return Object.hasOwn(NODE_FACTORIES, String(record.type));
}

/** The node keeps its record as `_serialization`, where a debugger finds what was not restored. */
function readNode(record: NodeRecord): Node {
  const { type, setup, options } = record;
  const node = NODE_FACTORIES[type](setup);
  for (const key of RESTORED_ATTRIBUTES) {
    if (setup[key]) {
      Reflect.set(node, key, deserialize(setup[key]));
    }
  }
  return Object.assign(node.mutate(options), { _serialization: record });
}

function createImage({ mipmapData, src, generateMipmaps, width, height }: NodeSetup): Image {
  const source = mipmapData ? loadMipmap(mipmapData.map((level) => ({ ...level }))) : src!;
  return new (vellar.getLoaded('Image'))(source, {
    mipmap: generateMipmaps,
    initialWidth: width,
    initialHeight: height,
  });
}

function createPainting({ url, offset, scale }: NodeSetup): Node {
  const picture = new (vellar.getLoaded('Image'))(url!, { x: offset!.x, y: offset!.y, scale: 1 / scale! });
  return new vellar.Node({ children: [picture] });
}

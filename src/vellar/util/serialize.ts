// Writes values, paints, nodes and displays as plain records, for looking at a scene outside its page. Nodes and
// displays call this module, so it finds their classes on the namespace; a kind that is not loaded is not tested for.
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import inheritance from '#qorv-core/inheritance';
import Shape from '#quask/Shape';
import type CanvasNode from '#vellar/nodes/CanvasNode';
import type Image from '#vellar/nodes/Image';
import type Node from '#vellar/nodes/Node';
import type Paintable from '#vellar/nodes/Paintable';
import type WebGLNode from '#vellar/nodes/WebGLNode';
import CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import Color from '#vellar/util/Color';
import type LinearGradient from '#vellar/util/LinearGradient';
import Paint from '#vellar/util/Paint';
import type RadialGradient from '#vellar/util/RadialGradient';
import type {
  GradientFields,
  NodeKind,
  NodeRecord,
  NodeSetup,
  PaintRecord,
  SceneRecord,
  SubtreeRecord,
  Vector2Record,
} from '#vellar/util/sceneRecords';
import vellar from '#vellar/vellar';

/**
 * Names to look up on the namespace. Each must be a key of its type as well, because the predicate
 * below indexes that type by kind.
 */
type Kind = NodeKind | 'Paintable' | 'Display' | 'LinearGradient' | 'RadialGradient' | 'Pattern';

/** A kind stands before the one that it derives from. */
const NODE_KINDS = ['Circle', 'Line', 'Rectangle', 'Path', 'Text', 'Image', 'CanvasNode', 'WebGLNode'] as const;

/** The options of each kind: `changed` ones only where they differ from its defaults, the others always. */
const OPTIONS: { kind: Kind; changed?: string[]; always?: string[]; defaults?: object }[] = [
  {
    kind: 'Node',
    changed: [
      'visible',
      'opacity',
      'pickable',
      'inputEnabled',
      'cursor',
      'transformBounds',
      'renderer',
      'usesOpacity',
      'layerSplit',
      'cssTransform',
      'excludeInvisible',
      'webglScale',
      'preventFit',
    ],
  },
  { kind: 'Path', changed: ['boundsMethod'] },
  { kind: 'Circle', always: ['radius'] },
  { kind: 'Line', always: ['x1', 'y1', 'x2', 'y2'] },
  { kind: 'Rectangle', always: ['rectX', 'rectY', 'rectWidth', 'rectHeight', 'cornerXRadius', 'cornerYRadius'] },
  { kind: 'Text', changed: ['boundsMethod'], always: ['text', 'font'], defaults: { boundsMethod: 'hybrid' } },
  {
    kind: 'Image',
    changed: ['imageOpacity', 'initialWidth', 'initialHeight', 'mipmapBias', 'mipmapInitialLevel', 'mipmapMaxLevel'],
  },
  {
    kind: 'Paintable',
    changed: ['fillPickable', 'strokePickable', 'lineWidth', 'lineCap', 'lineJoin', 'lineDashOffset', 'miterLimit'],
  },
];

/** The record of a node names its children by id; `serializeSubtree` writes them too. */
export function serialize(value: Node): NodeRecord;
/**
 * The overload for nodes has to stand before this one: TypeScript takes the first that fits, and
 * unknown fits everything.
 */
export function serialize(value: unknown): SceneRecord;
/**
 * The first test that matches decides the form. Arrays, properties, paints and displays lead back
 * here for their parts, so nested values need no handling of their own.
 */
export function serialize(value: unknown): SceneRecord {
  if (value instanceof Vector2) {
    return serializeVector(value);
  }
  if (value instanceof Matrix3) {
    // A translation by (7, 8), for example, has its 8 in m12.
    const { m00, m01, m02, m10, m11, m12, m20, m21, m22 } = value;
    return { type: 'Matrix3', m00, m01, m02, m10, m11, m12, m20, m21, m22 };
  }
  if (value instanceof Bounds2) {
    return { type: 'Bounds2', maxX: value.maxX, maxY: value.maxY, minX: value.minX, minY: value.minY };
  }
  if (value instanceof Shape) {
    return { type: 'Shape', path: value.getSVGPath() };
  }
  if (Array.isArray(value)) {
    // Each element is wrapped by itself: [3, null] becomes an Array record holding { type:
    // 'value', value: 3 } and { type: 'value', value: null }.
    return { type: 'Array', value: value.map(serialize) };
  }
  // Only Color instances come here. A color given as a CSS string such as 'red' falls through to
  // the plain value at the end.
  if (value instanceof Color) {
    return { type: 'Color', red: value.red, green: value.green, blue: value.blue, alpha: value.alpha };
  }
  if (value instanceof Property) {
    // Only the current value is kept, in a record of its own inside this one, so that a reader can
    // tell a property from a constant.
    return { type: 'Property', value: serialize(value.value) };
  }
  if (value instanceof Paint) {
    const { transformMatrix } = value;
    // Spreading a null matrix adds nothing, so the key exists only for a paint that has a matrix.
    return { ...(transformMatrix && { transformMatrix: serialize(transformMatrix) }), ...serializePaintKind(value) };
  }
  if (is('Node', value)) {
    return serializeNode(value);
  }
  if (is('Display', value)) {
    const { width, height, backgroundColor, rootNode } = value;
    return {
      type: 'Display',
      width,
      height,
      backgroundColor: serialize(backgroundColor),
      tree: serializeSubtree(rootNode),
    };
  }
  // Numbers, strings, null and undefined end here, and so does an object of any class not tested
  // above, which is passed on by reference and not copied.
  return { type: 'value', value };
}

/** The records of the node and of all nodes below it, each once, the node's own first. */
export function serializeConnectedNodes(rootNode: Node): NodeRecord[] {
  return rootNode.getSubtreeNodes().map(serializeNode);
}

/**
 * Children are named by id in each node's record, so a flat list and the root's id are enough to
 * rebuild the graph, even where a node has several parents.
 */
export function serializeSubtree(rootNode: Node): SubtreeRecord {
  return { type: 'Subtree', rootNodeId: rootNode.id, nodes: serializeConnectedNodes(rootNode) };
}

/**
 * The test with "in" must come first, because instanceof throws when its right side is undefined.
 * For a kind that is not loaded the answer is therefore false.
 */
function is<K extends Kind>(kind: K, value: unknown): value is (typeof vellar)[K]['prototype'] {
  return kind in vellar && value instanceof vellar[kind];
}

/**
 * Apart from serialize so that its callers get the exact record type and not the general one.
 */
function serializeVector({ x, y }: Vector2): Vector2Record {
  return { type: 'Vector2', x, y };
}

/**
 * A paint of none of the three kinds gives an empty object, which leaves the record without a
 * type.
 */
function serializePaintKind(paint: Paint): PaintRecord {
  if (is('LinearGradient', paint)) {
    return { ...gradientFields(paint), type: 'LinearGradient' };
  }
  if (is('RadialGradient', paint)) {
    const { startRadius, endRadius } = paint;
    return { ...gradientFields(paint), type: 'RadialGradient', startRadius, endRadius };
  }
  return is('Pattern', paint) ? { type: 'Pattern', url: paint.getImageURL() } : {};
}

/**
 * What both kinds of gradient share. A stop's color goes through serialize because it may be a
 * Property, as in { ratio: 1, stop: { type: 'Property', value: ... } }.
 */
function gradientFields({ stops, start, end }: LinearGradient | RadialGradient): GradientFields {
  return {
    stops: stops.map(({ ratio, color }) => ({ ratio, stop: serialize(color) })),
    start: serializeVector(start),
    end: serializeVector(end),
  };
}

/**
 * The type is the first listed kind that the node is an instance of, and types are the names of
 * its classes below Node. Node itself drops out since its prototype is no instance of Node, and so
 * do classes without a name. A VBox gives type Node and types VBox and LayoutBox. The parts of the
 * setup are added for every kind that matches, not just for the one in type.
 */
function serializeNode(node: Node): NodeRecord {
  return {
    id: node.id,
    type: NODE_KINDS.find((kind) => is(kind, node)) ?? 'Node',
    types: inheritance(node.constructor)
      .filter((type) => type.prototype instanceof vellar.Node && type.name)
      .map((type) => type.name),
    name: node.constructor.name,
    options: optionsOf(node),
    setup: {
      ...commonSetup(node),
      ...(is('Path', node) && { path: serialize(node.getShape()) }),
      ...(is('Image', node) && imageSetup(node)),
      ...((is('CanvasNode', node) || is('WebGLNode', node)) && paintingSetup(node)),
      ...(is('Paintable', node) && paintSetup(node)),
    },
  };
}

/**
 * Every row whose kind matches adds its keys. A Text with the font '9px serif' and nothing else
 * changed gets its text and font from the Text row and nothing from the rows for Node and
 * Paintable.
 */
function optionsOf(node: Node): NodeRecord['options'] {
  const options: NodeRecord['options'] = {};
  for (const row of OPTIONS.filter(({ kind }) => is(kind, node))) {
    // The filter above has made sure that the kind is loaded, so looking up its defaults cannot
    // fail on a missing class. Rows without changed keys never read from the defaults, so those
    // kinds need not have any.
    const { kind, changed = [], always = [], defaults = Reflect.get(vellar[kind], 'DEFAULT_OPTIONS') } = row;
    // The comparison is by identity and suits plain values only: an array or object equal to its
    // default would still count as changed. Line dashes are therefore left to the setup.
    for (const key of [...changed.filter((key) => Reflect.get(node, key) !== Reflect.get(defaults, key)), ...always]) {
      options[key] = Reflect.get(node, key);
    }
  }
  return options;
}

function commonSetup(node: Node): NodeSetup {
  // This has to happen before the matrix is read below, or the record would miss the scale.
  if (node.maxWidth !== null || node.maxHeight !== null) {
    // Only validation brings the scale of a maximum into the matrix.
    node.validateBounds();
  }
  const setup: Partial<NodeSetup> = {};
  // Null means unset and leaves the key out, whereas a maximum of 0 is written. A maxWidth of 9
  // becomes { type: 'value', value: 9 }.
  for (const key of ['maxWidth', 'maxHeight', 'clipArea', 'mouseArea', 'touchArea'] as const) {
    if (node[key] !== null) {
      setup[key] = serialize(node[key]);
    }
  }
  // An identity matrix and local bounds that nobody has overridden are left out. The children and
  // the flag for listeners are there even when there are none; of the listeners themselves only
  // their presence is told.
  return {
    ...setup,
    ...(!node.matrix.isIdentity() && { matrix: serialize(node.matrix) }),
    ...(node._localBoundsOverridden && { localBounds: serialize(node.localBounds) }),
    children: node._children.map((child) => child.id),
    hasInputListeners: node._inputListeners.length > 0,
  };
}

function imageSetup({ imageWidth, imageHeight, _mipmapData, mipmap, image }: Image): Partial<NodeSetup> {
  const size = { width: imageWidth, height: imageHeight };
  // Mipmap data takes precedence over a single source. Only three fields of each level are picked,
  // so anything else that a level holds stays out of the record.
  if (_mipmapData) {
    const mipmapData = _mipmapData.map(({ url, width, height }) => ({ url, width, height }));
    return { ...size, imageType: 'mipmapData', mipmapData };
  }
  return {
    ...size,
    ...(mipmap && { generateMipmaps: true }),
    ...('src' in image ? { imageType: 'image', src: image.src } : { imageType: 'canvas', src: image.toDataURL() }),
  };
}

/** Code cannot be written to a record, so a picture of what it paints stands in for it. */
function paintingSetup(node: CanvasNode | WebGLNode): Partial<NodeSetup> {
  // Without valid bounds a picture of one pixel at the origin is made, while the record below
  // still carries the node's own bounds. For bounds of 10.2 by 4 from (-2.5, 3), the canvas is 11
  // by 4 and the shift is (2.5, -3).
  const { minX, minY, width, height } = node.canvasBounds.isValid() ? node.canvasBounds : new Bounds2(0, 0, 1, 1);
  // Rounded up so that a fraction of a pixel at the right or bottom is not cut off. The size is
  // set before the transform because resizing a canvas resets its context.
  const canvas = Object.assign(document.createElement('canvas'), {
    width: Math.ceil(width),
    height: Math.ceil(height),
  });
  const context = canvas.getContext('2d')!;

  // A canvas node paints under the context's transform, a WebGL node under the matrix that it is given.
  const shift = Matrix3.translation(-minX, -minY);
  shift.canvasSetTransform(context);
  node.renderToCanvasSelf(new CanvasContextWrapper(canvas, context), shift);
  // The offset undoes the shift: the picture's corner belongs at (minX, minY), and its scale is
  // one pixel to a unit.
  return {
    canvasBounds: serialize(node.canvasBounds),
    url: canvas.toDataURL(),
    scale: 1,
    offset: serializeVector(new Vector2(minX, minY)),
  };
}

/**
 * For a text, a null fill is written too, as { type: 'value', value: null }; left out, it would be
 * read as the black default. For other nodes a missing fill or stroke means null.
 */
function paintSetup(node: Paintable): Partial<NodeSetup> {
  const { fill, stroke, lineDash } = node;
  return {
    // A text is black unless it is told otherwise.
    ...((fill !== null || is('Text', node)) && { fill: serialize(fill) }),
    ...(stroke !== null && { stroke: serialize(stroke) }),
    ...(node.hasLineDash() && { lineDash: serialize(lineDash) }),
  };
}

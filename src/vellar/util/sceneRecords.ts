// The plain records in which values, paints, nodes and displays are serialized. They are fit for JSON, except that a
// "value" record holds whatever it was given.

export interface Vector2Record {
  type: 'Vector2';
  x: number;
  y: number;
}

export type Matrix3Record = { type: 'Matrix3' } & Record<`m${0 | 1 | 2}${0 | 1 | 2}`, number>;

export type ValueRecord =
  | Vector2Record
  | Matrix3Record
  | { type: 'Bounds2'; maxX: number; maxY: number; minX: number; minY: number }
  | { type: 'Shape'; path: string }
  | { type: 'Array'; value: SceneRecord[] }
  | { type: 'Color'; red: number; green: number; blue: number; alpha: number }
  | { type: 'Property'; value: SceneRecord }
  | { type: 'value'; value: unknown };

export interface GradientFields {
  stops: { ratio: number; stop: SceneRecord }[];
  start: Vector2Record;
  end: Vector2Record;
}

/** A paint of an unknown kind has no `type`. */
export type PaintRecord = { transformMatrix?: SceneRecord } & (
  | ({ type: 'LinearGradient' } & GradientFields)
  | ({ type: 'RadialGradient'; startRadius: number; endRadius: number } & GradientFields)
  | { type: 'Pattern'; url: string }
  | { type?: undefined }
);

export type NodeKind =
  'Node' | 'Path' | 'Circle' | 'Line' | 'Rectangle' | 'Text' | 'Image' | 'CanvasNode' | 'WebGLNode';

/** The attributes of a node that are written as records of their own. */
export type SetupAttribute =
  | 'maxWidth'
  | 'maxHeight'
  | 'clipArea'
  | 'mouseArea'
  | 'touchArea'
  | 'matrix'
  | 'localBounds'
  | 'fill'
  | 'stroke'
  | 'lineDash';

export interface NodeSetup extends Partial<Record<SetupAttribute, SceneRecord>> {
  /** The ids of the children. */
  children: number[];
  hasInputListeners: boolean;

  // A path
  path?: SceneRecord;

  // An image
  width?: number;
  height?: number;
  generateMipmaps?: true;
  imageType?: 'image' | 'canvas' | 'mipmapData';
  src?: string;
  mipmapData?: EncodedMipmapLevel[];

  // A node that paints itself, as a picture of that painting
  canvasBounds?: SceneRecord;
  url?: string;
  scale?: number;
  offset?: Vector2Record;
}

export interface NodeRecord {
  id: number;
  type: NodeKind;
  /** The node's class and those that it derives from, up to but without `Node`. */
  types: string[];
  name: string;
  /** Plain values, as `mutate` takes them. */
  options: Record<string, unknown>;
  setup: NodeSetup;
}

export interface SubtreeRecord {
  type: 'Subtree';
  rootNodeId: number;
  nodes: NodeRecord[];
}

export interface DisplayRecord {
  type: 'Display';
  width: number;
  height: number;
  backgroundColor: SceneRecord;
  tree: SubtreeRecord;
}

export type SceneRecord = ValueRecord | PaintRecord | NodeRecord | SubtreeRecord | DisplayRecord;

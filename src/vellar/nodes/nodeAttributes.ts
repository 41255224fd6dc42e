// The attributes of a node: what each means, its default, and the order in which options are applied. Each is an
// option, and an accessor that calls the node's `getX` (or `isX`) and `setX`.
import type Bounds2 from '#mox/Bounds2';
import type Matrix3 from '#mox/Matrix3';
import type Transform3 from '#mox/Transform3';
import type Vector2 from '#mox/Vector2';
import type Shape from '#quask/Shape';
import type { AccessibilityOptions } from '#vellar/accessibility/Accessibility';
import type Display from '#vellar/display/Display';
import type Instance from '#vellar/display/Instance';
import type { RendererName } from '#vellar/display/Renderer';
import type Node from '#vellar/nodes/Node';
import type { InputListener, PointerArea } from '#vellar/nodes/Node';
import { PLACEMENT_KEYS, type PlacementAttributes } from '#vellar/nodes/nodePlacement';

interface NodeAttributes extends PlacementAttributes {
  /** In paint order: later children are drawn above earlier ones. Reading gives a copy. */
  get children(): Node[];
  set children(children: readonly Node[]);

  /** A CSS cursor, shown over the subtree unless a node further down has its own. */
  cursor: string | null;

  /** A hidden subtree is neither drawn nor hit, but still counts in the bounds. */
  visible: boolean;

  /**
   * Null: the subtree is hit where somebody listens for input, and lets pointers through elsewhere. True: it is hit
   * as if the node had a listener. False: it is never hit.
   */
  pickable: boolean | null;

  /** False keeps events from the listeners of the subtree. It is still hit, and still hides what lies behind it. */
  inputEnabled: boolean;

  /** Reading gives a copy. */
  get inputListeners(): InputListener[];
  set inputListeners(listeners: readonly InputListener[]);

  /** From 0 to 1, for the subtree as a whole. */
  opacity: number;

  /** From the local frame to the parent's. Reading gives the node's own matrix: do not change it. */
  matrix: Matrix3;

  /** Where the local origin lies in the parent's frame. */
  translation: Vector2;
  x: number;
  y: number;

  /** In radians. */
  rotation: number;

  /** Own content and children, cut to the clip area. Setting a box overrides this, and null ends the override. */
  get localBounds(): Bounds2;
  set localBounds(bounds: Bounds2 | null);

  /** Local bounds larger than this scale the node down, and it grows back when they shrink. */
  maxWidth: number | null;
  maxHeight: number | null;

  /** The renderer that the subtree prefers. */
  renderer: RendererName | null;

  /** Draws the subtree in layers of its own. */
  layerSplit: boolean;

  /** Keeps the layer that a faded node needs also at opacity 1, so that fading rebuilds nothing. */
  usesOpacity: boolean;

  /** Draws the subtree in layers of its own, and moves them by a CSS transform. */
  cssTransform: boolean;

  /** While the node is hidden, its subtree is taken off the page instead of being hidden there. */
  excludeInvisible: boolean;

  /** Multiplies the resolution of a WebGL layer that holds this node alone. */
  webglScale: number | null;

  /** The layers of the subtree cover the display instead of being fitted to their content. */
  preventFit: boolean;

  /** Where the mouse hits the node, in place of its own content. In the local frame. */
  mouseArea: PointerArea | null;

  /** The same for fingers and pens. */
  touchArea: PointerArea | null;

  /** Outside it the subtree is neither drawn nor hit. In the local frame. */
  clipArea: Shape | null;

  /** Under a rotation or a shear, `bounds` fits the content exactly instead of holding the turned local box. */
  transformBounds: boolean;
}

export interface NodeAccessors extends NodeAttributes {
  readonly id: number;
  readonly parent: Node | null;
  readonly parents: Node[];
  readonly transform: Transform3;
  readonly selfBounds: Bounds2;
  readonly safeSelfBounds: Bounds2;
  readonly childBounds: Bounds2;
  readonly bounds: Bounds2;
  readonly width: number;
  readonly height: number;
  readonly visibleLocalBounds: Bounds2;
  readonly visibleBounds: Bounds2;
  readonly safeTransformedVisibleBounds: Bounds2;
  readonly globalBounds: Bounds2;
  readonly instances: Instance[];
  readonly rootedDisplays: Display[];
}

export interface NodeOptions
  extends AccessibilityOptions,
    Partial<Omit<NodeAttributes, 'children' | 'inputListeners' | 'localBounds'>> {
  children?: readonly Node[];
  inputListeners?: readonly InputListener[];
  localBounds?: Bounds2 | null;

  /** Multiplies the scale that the node has. */
  scale?: number | Vector2;
}

// Content comes before the transform and the maxima, and these before placement, which reads the bounds.
export const OPTION_KEYS: readonly (keyof NodeOptions)[] = [
  'children',
  'cursor',
  'visible',
  'pickable',
  'inputEnabled',
  'inputListeners',
  'opacity',
  'matrix',
  'translation',
  'x',
  'y',
  'rotation',
  'scale',
  'localBounds',
  'maxWidth',
  'maxHeight',
  ...PLACEMENT_KEYS,
  'renderer',
  'layerSplit',
  'usesOpacity',
  'cssTransform',
  'excludeInvisible',
  'webglScale',
  'preventFit',
  'mouseArea',
  'touchArea',
  'clipArea',
  'transformBounds',
];

const READ_ONLY_KEYS: readonly (keyof NodeAccessors)[] = [
  'id',
  'parent',
  'parents',
  'transform',
  'selfBounds',
  'safeSelfBounds',
  'childBounds',
  'bounds',
  'width',
  'height',
  'visibleLocalBounds',
  'visibleBounds',
  'safeTransformedVisibleBounds',
  'globalBounds',
  'instances',
  'rootedDisplays',
];

export const DEFAULTS = {
  visible: true,
  opacity: 1,
  pickable: null,
  inputEnabled: true,
  clipArea: null,
  mouseArea: null,
  touchArea: null,
  cursor: null,
  transformBounds: false,
  maxWidth: null,
  maxHeight: null,
  renderer: null,
  usesOpacity: false,
  layerSplit: false,
  cssTransform: false,
  excludeInvisible: false,
  webglScale: null,
  preventFit: false,
};

const ranksByKeyList = new Map<readonly string[], Map<string, number>>();

/** Sorts the few keys that are given: looking for each of a kind's seventy and more takes twice as long. */
export function applyOptions(node: Node, options: NodeOptions, keyList: readonly string[]): void {
  const ranks = ranksOf(keyList);
  const keys = Object.keys(options).filter((key) => ranks.has(key)) as (keyof NodeOptions)[];
  for (const key of keys.sort((a, b) => ranks.get(a)! - ranks.get(b)!)) {
    const value = options[key];
    if (value === undefined) {
      continue;
    }
    if (key === 'scale') {
      node.scale(options.scale!);
    } else {
      (node as Partial<Record<keyof NodeOptions, unknown>>)[key] = value;
    }
  }
}

function ranksOf(keyList: readonly string[]): Map<string, number> {
  let ranks = ranksByKeyList.get(keyList);
  if (!ranks) {
    ranks = new Map(keyList.map((key, index) => [key, index]));
    ranksByKeyList.set(keyList, ranks);
  }
  return ranks;
}

const IRREGULAR_METHODS: Partial<Record<string, [getter: keyof Node, setter: keyof Node]>> = {
  cssTransform: ['isCSSTransformed', 'setCSSTransform'],
  webglScale: ['getWebGLScale', 'setWebGLScale'],
};

type Methods = Record<string, (value?: unknown) => unknown>;

export function defineAccessors(prototype: Node): void {
  const methods = Object.getOwnPropertyNames(prototype);
  for (const key of [...OPTION_KEYS.filter((option) => option !== 'scale'), ...READ_ONLY_KEYS]) {
    const name = key[0].toUpperCase() + key.slice(1);
    const [getter, setter] = IRREGULAR_METHODS[key] ?? [
      methods.find((method) => method === `get${name}` || method === `is${name}`)!,
      methods.find((method) => method === `set${name}`),
    ];
    defineAccessor(prototype, key, getter, setter);
  }
}

/** The accessor looks its methods up at each use, so a kind of node overrides only the method. */
export function defineAccessor(prototype: Node, key: string, getter: string, setter?: string): void {
  Object.defineProperty(prototype, key, {
    configurable: true,
    get(this: Methods) {
      return this[getter]();
    },
    ...(setter && {
      set(this: Methods, value: unknown) {
        this[setter](value);
      },
    }),
  });
}

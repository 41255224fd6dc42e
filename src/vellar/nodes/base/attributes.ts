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
import type { PlacementAttributes } from '#vellar/nodes/base/placement';
import type Node from '#vellar/nodes/Node';
import type { InputListener, PointerArea } from '#vellar/nodes/Node';

interface NodeAttributes extends PlacementAttributes {
  /** In paint order: later children are drawn above earlier ones. Reading gives a copy. */
  children: readonly Node[];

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
  inputListeners: readonly InputListener[];

  /** From 0 to 1, for the subtree as a whole. */
  opacity: number;

  /** From the local frame to the parent's. Reading gives the node's own matrix: do not change it. */
  matrix: Matrix3;

  /** Where the local origin lies in the parent's frame. Reading gives a copy. */
  translation: Readonly<Vector2>;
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

  /**
   * Outside it the subtree is neither drawn nor hit. In the local frame. It cuts neither DOM and WebGL content nor SVG
   * under a `cssTransform` below it.
   */
  clipArea: Shape | null;

  /** Under a rotation or a shear, `bounds` fits the content exactly instead of holding the turned local box. */
  transformBounds: boolean;
}

interface ReadOnlyAttributes {
  readonly id: number;
  readonly parent: Node | null;
  readonly parents: readonly Node[];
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

export interface NodeAccessors extends NodeAttributes, ReadOnlyAttributes {}

export interface NodeOptions extends AccessibilityOptions, Partial<Omit<NodeAttributes, 'localBounds'>> {
  localBounds?: Bounds2 | null;

  /** Multiplies the scale that the node has. */
  scale?: number | Vector2;
}

type Accessor<Read, Written> = [get: (node: Node) => Read, set: (node: Node, value: Written) => unknown];

type Accessors = { [Key in keyof NodeAttributes]: Accessor<NodeAttributes[Key], Required<NodeOptions>[Key]> };
type Getters = { [Key in keyof ReadOnlyAttributes]: (node: Node) => ReadOnlyAttributes[Key] };

// Each row has functions of its own, which the engine can inline. Looking the methods up by name would be shorter, and
// would make `node.x` several times slower than `node.getX()`.
//
// In the order in which options are applied: content comes before the transform and the maxima, and these before
// placement, which reads the bounds.
const ATTRIBUTES: Accessors & { scale: null } = {
  children: [(node) => node.getChildren(), (node, value) => node.setChildren(value)],
  cursor: [(node) => node.getCursor(), (node, value) => node.setCursor(value)],
  visible: [(node) => node.isVisible(), (node, value) => node.setVisible(value)],
  pickable: [(node) => node.isPickable(), (node, value) => node.setPickable(value)],
  inputEnabled: [(node) => node.isInputEnabled(), (node, value) => node.setInputEnabled(value)],
  inputListeners: [(node) => node.getInputListeners(), (node, value) => node.setInputListeners(value)],
  opacity: [(node) => node.getOpacity(), (node, value) => node.setOpacity(value)],
  matrix: [(node) => node.getMatrix(), (node, value) => node.setMatrix(value)],
  translation: [(node) => node.getTranslation(), (node, value) => node.setTranslation(value)],
  x: [(node) => node.getX(), (node, value) => node.setX(value)],
  y: [(node) => node.getY(), (node, value) => node.setY(value)],
  rotation: [(node) => node.getRotation(), (node, value) => node.setRotation(value)],
  scale: null, // A method, and so without an accessor.
  localBounds: [(node) => node.getLocalBounds(), (node, value) => node.setLocalBounds(value)],
  maxWidth: [(node) => node.getMaxWidth(), (node, value) => node.setMaxWidth(value)],
  maxHeight: [(node) => node.getMaxHeight(), (node, value) => node.setMaxHeight(value)],
  leftTop: [(node) => node.getLeftTop(), (node, value) => node.setLeftTop(value)],
  centerTop: [(node) => node.getCenterTop(), (node, value) => node.setCenterTop(value)],
  rightTop: [(node) => node.getRightTop(), (node, value) => node.setRightTop(value)],
  leftCenter: [(node) => node.getLeftCenter(), (node, value) => node.setLeftCenter(value)],
  center: [(node) => node.getCenter(), (node, value) => node.setCenter(value)],
  rightCenter: [(node) => node.getRightCenter(), (node, value) => node.setRightCenter(value)],
  leftBottom: [(node) => node.getLeftBottom(), (node, value) => node.setLeftBottom(value)],
  centerBottom: [(node) => node.getCenterBottom(), (node, value) => node.setCenterBottom(value)],
  rightBottom: [(node) => node.getRightBottom(), (node, value) => node.setRightBottom(value)],
  left: [(node) => node.getLeft(), (node, value) => node.setLeft(value)],
  right: [(node) => node.getRight(), (node, value) => node.setRight(value)],
  top: [(node) => node.getTop(), (node, value) => node.setTop(value)],
  bottom: [(node) => node.getBottom(), (node, value) => node.setBottom(value)],
  centerX: [(node) => node.getCenterX(), (node, value) => node.setCenterX(value)],
  centerY: [(node) => node.getCenterY(), (node, value) => node.setCenterY(value)],
  renderer: [(node) => node.getRenderer(), (node, value) => node.setRenderer(value)],
  layerSplit: [(node) => node.isLayerSplit(), (node, value) => node.setLayerSplit(value)],
  usesOpacity: [(node) => node.getUsesOpacity(), (node, value) => node.setUsesOpacity(value)],
  cssTransform: [(node) => node.isCSSTransformed(), (node, value) => node.setCSSTransform(value)],
  excludeInvisible: [(node) => node.isExcludeInvisible(), (node, value) => node.setExcludeInvisible(value)],
  webglScale: [(node) => node.getWebGLScale(), (node, value) => node.setWebGLScale(value)],
  preventFit: [(node) => node.isPreventFit(), (node, value) => node.setPreventFit(value)],
  mouseArea: [(node) => node.getMouseArea(), (node, value) => node.setMouseArea(value)],
  touchArea: [(node) => node.getTouchArea(), (node, value) => node.setTouchArea(value)],
  clipArea: [(node) => node.getClipArea(), (node, value) => node.setClipArea(value)],
  transformBounds: [(node) => node.getTransformBounds(), (node, value) => node.setTransformBounds(value)],
};

const READ_ONLY_ATTRIBUTES: Getters = {
  id: (node) => node.getId(),
  parent: (node) => node.getParent(),
  parents: (node) => node.getParents(),
  transform: (node) => node.getTransform(),
  selfBounds: (node) => node.getSelfBounds(),
  safeSelfBounds: (node) => node.getSafeSelfBounds(),
  childBounds: (node) => node.getChildBounds(),
  bounds: (node) => node.getBounds(),
  width: (node) => node.getWidth(),
  height: (node) => node.getHeight(),
  visibleLocalBounds: (node) => node.getVisibleLocalBounds(),
  visibleBounds: (node) => node.getVisibleBounds(),
  safeTransformedVisibleBounds: (node) => node.getSafeTransformedVisibleBounds(),
  globalBounds: (node) => node.getGlobalBounds(),
  instances: (node) => node.getInstances(),
  rootedDisplays: (node) => node.getRootedDisplays(),
};

export const OPTION_KEYS: readonly string[] = Object.keys(ATTRIBUTES);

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

/** An accessor calls the method that the node has, so a kind overrides only the method. */
export function defineAccessors(prototype: Node): void {
  for (const [key, accessor] of Object.entries<Accessor<unknown, never> | null>(ATTRIBUTES)) {
    if (accessor) {
      defineAccessor(prototype, key, ...accessor);
    }
  }
  for (const [key, get] of Object.entries(READ_ONLY_ATTRIBUTES)) {
    defineAccessor(prototype, key, get);
  }
}

export function defineAccessor<Kind extends Node, Value>(
  prototype: Kind,
  key: string,
  get: (node: Kind) => unknown,
  set?: (node: Kind, value: Value) => unknown,
): void {
  Object.defineProperty(prototype, key, {
    configurable: true,
    get(this: Kind) {
      return get(this);
    },
    ...(set && {
      set(this: Kind, value: Value) {
        set(this, value);
      },
    }),
  });
}

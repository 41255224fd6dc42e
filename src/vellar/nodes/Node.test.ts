/*
 * Checks `Node` on small graphs whose matrices and bounds can be worked out by hand. Most cases
 * build a node from options or change it through its methods, then compare rounded matrix rows or
 * sides of bounds. Others count the calls of a listener, to show that a change is announced once
 * and a step of nothing not at all. Bounds are validated when they are read, so reading `bounds`,
 * `center` or `width` is often what sets a maximum or a listener to work.
 */
import { describe, expect, test, vi } from 'vitest';
import Fennick from '#fennick/Fennick';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import BoxNode from '#tests/support/BoxNode';
import seededRandom from '#tests/support/seededRandom';
import type Display from '#vellar/display/Display';
import type Instance from '#vellar/display/Instance';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import type { PlacementAttributes } from '#vellar/nodes/base/placement';
import Node, { type NodeEvents, type NodeOptions } from '#vellar/nodes/Node';
import Plane from '#vellar/nodes/Plane';
import Spacer from '#vellar/nodes/Spacer';
import VStrut from '#vellar/nodes/VStrut';

/**
 * Selected by name from the real keys, so a new placement option joins the test below by itself;
 * the count asserted there shows when the selection changes.
 */
const PLACEMENT_KEYS = Node._mutatorKeys.filter((key) =>
  /^(left|center|right|top|bottom)/.test(key),
) as (keyof PlacementAttributes)[];

const v = (x: number, y: number) => new Vector2(x, y);
const square = (options?: NodeOptions) => new BoxNode(0, 0, 10, 10, options);
/**
 * Adding 0 turns -0 into 0, which `toEqual` would otherwise tell apart.
 */
const rounded = (...values: number[]) => values.map((value) => Math.round(value * 1e9) / 1e9 + 0);
/**
 * The upper two rows of the matrix; the third number of each is the translation.
 */
const rowsOf = ({ matrix: m }: Node) => rounded(m.m00, m.m01, m.m02, m.m10, m.m11, m.m12);
const sidesOf = ({ minX, minY, maxX, maxY }: Bounds2) => rounded(minX, minY, maxX, maxY);

describe('options', () => {
  // In most rows the options are written against the order in which they must take effect. `left:
  // 0` wins over `x: 7` because it is applied later. A square of 10 with `maxWidth: 5` is halved
  // before `right: 0` places it from -5 to 0. The clip area comes after placement, so the bounds
  // start at 4 and not at 0. Scales multiply: 2 and then (2, 3) make 40 by 60.
  test.each<[string, Node, number[]]>([
    ['placement after x', square({ left: 0, x: 7 }), [0, 0, 10, 10]],
    ['placement after children', new Node({ centerX: 0, children: [square()] }), [-5, 0, 5, 10]],
    ['placement after a maximum', square({ right: 0, maxWidth: 5 }), [-5, 0, 0, 5]],
    ['the clip area after placement', square({ clipArea: Shape.rect(4, 0, 2, 2), left: 0 }), [4, 0, 6, 2]],
    ['scale on top of the scale before', square({ scale: 2 }).mutate({ scale: v(2, 3) }), [0, 0, 40, 60]],
    ['placement after the box of a spacer', new Spacer(10, 20, { right: 0 }), [-10, 0, 0, 20]],
    ['placement after the box of a strut', new VStrut(30, { bottom: 0 }), [0, -30, 0, 0]],
    ['placement after the size of a plane', new Plane({ left: 0 }), [0, -2000, 6000, 4000]],
  ])('apply %s', (_, node, sides) => {
    expect(sidesOf(node.bounds)).toEqual(sides);
  });

  test('skip undefined and apply null', () => {
    const node = new Node({ pickable: true });
    expect(node.mutate({ pickable: undefined }).pickable).toBe(true);
    expect(node.mutate({ pickable: null }).pickable).toBe(null);
  });

  test('read back through accessors, which start at the defaults and reach the methods of a kind', () => {
    class Stubborn extends Node {
      override setVisible(): this {
        return this;
      }
    }
    // The option goes through the overridden `setVisible`, which ignores it, so `visible` still
    // reads as its default.
    expect(new Stubborn({ visible: false })).toMatchObject(Node.DEFAULT_OPTIONS);

    const options = { cssTransform: true, webglScale: 2, renderer: 'svg', cursor: 'move', tagName: 'p' } as const;
    expect(new Node(options)).toMatchObject(options);
    // Some values read back in another form: "auto" becomes null, and an opacity below 0 becomes
    // 0.
    expect(new Node({ cursor: 'auto', opacity: -1 })).toMatchObject({ cursor: null, opacity: 0, tagName: null });
    // `width` can only be read, and `Object.assign` throws when a property cannot be set.
    expect(() => Object.assign(new Node(), { width: 5 })).toThrow(TypeError);
  });

  test('of instrumentation are kept', () => {
    expect(new Node({ fennick: Fennick.optional }).qorvioType?.typeName).toBe('NodeIO');
  });

  test.each<[NodeOptions, keyof NodeEvents, unknown[]]>([
    [{ visible: false }, 'visibility', []],
    [{ opacity: -1 }, 'opacity', []],
    [{ pickable: false }, 'pickability', []],
    [{ inputEnabled: false }, 'inputEnabled', []],
    [{ clipArea: new Shape() }, 'clip', []],
    [{ x: 1 }, 'transform', []],
    [{ left: 1 }, 'transform', []],
    [{ renderer: 'svg' }, 'hint', ['renderer']],
    [{ preventFit: true }, 'hint', ['preventFit']],
  ])('set twice are announced once (%#)', (options, event, values) => {
    const node = square();
    const listener = vi.fn();
    node.on(event, listener);
    // The second round must compare with the stored value: an opacity of -1 is kept as 0, and must
    // still count as unchanged when -1 comes again.
    node.mutate(options).mutate(options);
    expect(listener.mock.calls).toEqual([values]);
  });
});

describe('transform', () => {
  // The node starts with the rows (0, -2, 3) and (2, 0, 4). An appended step acts in its own
  // turned and doubled frame, so 5 along x becomes 10 along y, and 4 turns into 14. A prepended
  // step acts in the frame of the parent, and 3 becomes 8. A zero axis has lost its direction, so
  // `setScaleMagnitude` cannot bring it back.
  test.each<[string, (node: Node) => unknown, number[]]>([
    ['translate', (node) => node.translate(5, 0), [0, -2, 3, 2, 0, 14]],
    ['translate, prepended', (node) => node.translate(v(5, 0), true), [0, -2, 8, 2, 0, 4]],
    ['scale', (node) => node.scale(2, 3), [0, -6, 3, 4, 0, 4]],
    ['scale, prepended', (node) => node.scale(2, true), [0, -4, 6, 4, 0, 8]],
    ['rotate', (node) => node.rotate(Math.PI / 2), [-2, 0, 3, 0, -2, 4]],
    ['rotate, prepended', (node) => node.rotate(Math.PI / 2, true), [-2, 0, -4, 0, -2, 3]],
    ['rotateAround', (node) => node.rotateAround(v(10, 0), Math.PI), [0, 2, 17, -2, 0, -4]],
    ['setRotation', (node) => node.setRotation(0), [2, 0, 3, 0, 2, 4]],
    ['setTranslation', (node) => node.setTranslation(v(7, 8)), [0, -2, 7, 2, 0, 8]],
    ['setScaleMagnitude', (node) => node.setScaleMagnitude(-1, 5), [0, -5, 3, -1, 0, 4]],
    ['setScaleMagnitude over a zero axis', (node) => node.scale(0, 1).setScaleMagnitude(5), [0, -5, 3, 0, 0, 4]],
  ])('%s, on a node that is moved, turned and scaled', (_, change, rows) => {
    const node = new Node({ x: 3, y: 4, rotation: Math.PI / 2, scale: 2 });
    change(node);
    expect(rowsOf(node)).toEqual(rows);
  });

  test('is announced for every whole matrix, also when set directly, and never for a step of nothing', () => {
    const node = square();
    const listener = vi.fn();
    node.on('transform', listener);

    // NaN counts as no step, like 0, a factor of 1 or a full turn.
    node
      .translate(0, Number.NaN)
      .scale(1)
      .rotate(-2 * Math.PI);
    expect(listener).not.toHaveBeenCalled();
    // The matrix is still the identity here, yet the reset is announced: a whole matrix is not
    // compared with the one before.
    node.resetTransform().transform.append(Matrix3.translation(5, 0));
    expect(listener).toHaveBeenCalledTimes(2);
    expect(node.left).toBe(5);
  });

  test('holds the very position that it is given, wherever it stood before', () => {
    const node = new Node({ x: 1000.7, y: 1e300 });
    const listener = vi.fn();
    node.on('transform', listener);

    // Moving by the difference would lose digits: at 1e300, adding 0.2 - 1e300 ends at 0 and not
    // at 0.2. The later calls repeat the position or pass NaN, so only the first is announced.
    node.setTranslation(0.1, 0.2).setX(0.1).setY(0.2).setX(Number.NaN);
    expect([node.x, node.y, listener.mock.calls.length]).toEqual([0.1, 0.2, 1]);
  });

  test('refuses a matrix that is not finite, from which it could never come back', () => {
    expect(() => new Node({ rotation: Number.NaN })).toThrow('must stay finite');
    expect(() => new Node({ y: Infinity })).toThrow('must stay finite');
  });

  test('comes to rest under a bounds listener that centers its own node', () => {
    const random = seededRandom(1);
    for (let round = 0; round < 300; round++) {
      const center = v(random.number(0, 1024), 0);
      const node = new BoxNode(random.number(-50, 0), random.number(-2000, 0), random.number(0, 300), 2000);
      // Each centering changes the bounds and so calls this listener again. It ends only if a
      // correction as small as a rounding error stops causing another; the random sizes look for a
      // case that would go on.
      node.on('bounds', () => node.setCenter(center));
      expect(node.center.distance(center)).toBeLessThan(1e-11);
    }
  });

  test('each placement attribute moves the like-named place of the bounds, and leaves an empty node alone', () => {
    expect(PLACEMENT_KEYS).toHaveLength(15);
    for (const key of PLACEMENT_KEYS) {
      // The empty bounds tell the type of each attribute: a number for a side or a center line, a
      // vector for a corner or other point.
      const target = typeof Bounds2.NOTHING[key] === 'number' ? 100 : v(100, 200);
      // The negative scale mirrors the box, so its left side comes from the local right side, and
      // a placement that mixed up the frames would show.
      const node = new BoxNode(1, 2, 5, 8, { scale: v(-2, 3), [key]: target });
      expect([key, node[key], node.bounds[key]]).toEqual([key, target, target]);
      // An empty node has no place that could be moved, so its matrix stays the identity.
      expect(rowsOf(new Node({ [key]: target }))).toEqual([1, 0, 0, 0, 1, 0]);
    }
  });
});

describe('a maximum', () => {
  const scaleOf = (node: Node) => node.getScaleVector().x;

  test('follows the content from frame to frame, until it is taken away', () => {
    const node = new BoxNode(0, 0, 200, 10, { left: 0, maxWidth: 100 });
    const root = new Node({ children: [node] });
    expect(scaleOf(node)).toBe(0.5);

    // The factors are 100 / 150, then 1, as 80 already fits and nothing is enlarged, then 100 /
    // 400. The pass over the root is enough, since a maximum counts as a watcher of bounds.
    const scales = [150, 80, 400].map((width) => {
      node.setBox(0, 0, width, 10);
      root.validateWatchedBounds();
      return scaleOf(node);
    });
    expect(rounded(...scales)).toEqual(rounded(2 / 3, 1, 0.25));

    node.maxWidth = null;
    expect([scaleOf(node), root._boundsEventCount]).toEqual([1, 0]);
  });

  // The stricter limit wins: 100 / 200 and 20 / 100 give 0.2. The maximum applies to the content
  // before the node's own scale, so 0.5 * 3 = 1.5. Limits of 0 or below do nothing, nor does any
  // limit on content of infinite width.
  test.each<[number, NodeOptions, number]>([
    [200, { maxWidth: 100, maxHeight: 20 }, 0.2],
    [200, { maxWidth: 100, scale: 3 }, 1.5],
    [200, { maxWidth: 0, maxHeight: -1 }, 1],
    [Infinity, { maxWidth: 100, maxHeight: 20 }, 1],
  ])('on content of %d by 100 with %o gives scale %d', (width, options, scale) => {
    const node = new BoxNode(0, 0, width, 100, options);
    node.validateBounds();
    expect(scaleOf(node)).toBe(scale);
  });

  test('scales once although a listener of the transform reads the bounds', () => {
    const node = new BoxNode(0, 0, 200, 10, { maxWidth: 100 });
    // This reads the bounds while the maximum is being applied; halving a second time would leave
    // a width of 50.
    node.on('transform', () => node.validateBounds());
    expect(node.width).toBe(100);
  });
});

describe('frames', () => {
  test('lead through the first parent, up to and with the matrix of the root', () => {
    const node = square({ x: 1 });
    const first = new Node({ children: [node], scale: 2 });
    const second = new Node({ children: [node], y: 50 });
    new Node({ children: [first], x: 100 });

    // From (1, 1) the node's x gives (2, 1), the scale of `first` (4, 2), and the x of the root
    // (104, 2).
    expect(node.localToGlobalPoint(v(1, 1))).toEqual(v(104, 2));
    expect(node.globalToLocalPoint(v(104, 2))).toEqual(v(1, 1));
    expect(sidesOf(node.globalBounds)).toEqual([102, 0, 122, 20]);
    // Goes up through `first` to the global frame and from there into that of `second`, which
    // takes 50 off y.
    expect(sidesOf(node.boundsTo(second))).toEqual([102, -50, 122, -30]);

    first.removeChild(node);
    // With `first` gone, `second` becomes the first parent, so its y of 50 applies instead.
    expect(node.localToGlobalPoint(v(1, 1))).toEqual(v(2, 51));
  });

  test('map a box once, not level by level', () => {
    const node = new Node({ rotation: Math.PI / 4 });
    new Node({ children: [node], rotation: Math.PI / 4 });
    // Both turns together make 90 degrees, which keeps the box at side 1. Boxing after each turn
    // would give side 2.
    expect(sidesOf(node.localToGlobalBounds(new Bounds2(0, 0, 1, 1)))).toEqual([-1, 0, 0, 1]);
  });
});

test('interruption reaches every listener of the subtree once, parents first, though they remove themselves', () => {
  const log: string[] = [];
  function listening(name: string, ...children: Node[]): Node {
    const node = new Node({ children });
    const listener = {
      interrupt() {
        log.push(name);
        // Changes both lists that are being walked: the listeners of this node and the children of
        // its parent.
        node.removeInputListener(listener).detach();
      },
    };
    // The listener is there twice and must be called once; `{}` has no `interrupt`. The last one
    // logs "+", which would be missing if the removal made the walk skip an entry.
    return node.setInputListeners([listener, {}, listener]).addInputListener({ interrupt: () => log.push('+') });
  }
  listening('R', listening('A', listening('C')), listening('B')).interruptSubtreeInput();
  expect(log.join('')).toBe('R+A+C+B+');
});

test('swapping visibility hands the focus to the node that appears', () => {
  const [shown, hidden] = [new Node(), new Node({ visible: false, focusable: true })];
  // The focus is faked through the getter, so no display is needed.
  vi.spyOn(shown, 'focused', 'get').mockReturnValue(true);
  const focus = vi.spyOn(hidden, 'focus');
  hidden.swapVisibility(shown);
  expect([shown.visible, hidden.visible, focus.mock.calls.length]).toEqual([false, true, 1]);
});

test('removing an instance, display or drawable that is not listed loses no other', () => {
  const node = new Node();
  const display = {} as Display;
  const onRemoved = vi.fn();
  node.on('removedInstance', onRemoved);
  node.addInstance({ display, visible: true } as Instance);
  node.addRootedDisplay(display);
  node.attachDrawable({} as SelfDrawable);

  // A search for an unlisted item that yields -1, passed on to `splice`, would remove the last
  // entry. Each list therefore holds one item that has to survive.
  node.removeInstance({} as Instance);
  node.removeRootedDisplay({} as Display);
  node.detachDrawable({} as SelfDrawable);
  expect([node.instances.length, node.rootedDisplays.length, node._drawables.length]).toEqual([1, 1, 1]);
  expect([node.wasDisplayed(display), node.wasDisplayed({} as Display)]).toEqual([true, false]);
  expect(onRemoved).not.toHaveBeenCalled();
});

// The SVG, Canvas and DOM drawables of the shape nodes, through a real display.
import { describe, expect, test, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import LineStyles from '#quask/util/LineStyles';
import seededRandom, { type SeededRandom } from '#tests/support/seededRandom';
import { closeScene, showScene, writesOf } from '#tests/support/showScene';
import type Display from '#vellar/display/Display';
import type { RendererName } from '#vellar/display/Renderer';
import CanvasNode from '#vellar/nodes/CanvasNode';
import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';
import Pattern from '#vellar/util/Pattern';

/**
 * Returns the first match in document order. The result is typed as an HTML element even for SVG,
 * which makes its style readable without a cast.
 */
const find = (display: Display, selector: string) => display.domElement.querySelector<HTMLElement>(selector)!;
/**
 * Gathers the definitions of all SVG blocks in the display, not just of the first.
 */
const definitionsOf = (display: Display) => [...display.domElement.querySelectorAll('defs > *')];
/**
 * Each call returns a new gradient, and tests rely on that to get distinct paints. Some add
 * another stop at 1, which then comes last.
 */
const redToBlue = () => new LinearGradient(0, 0, 40, 0).addColorStop(0, 'red').addColorStop(1, 'blue');

/**
 * As a plain record the attributes compare without regard to their order.
 */
function attributesOf(element: Element): Record<string, string> {
  return Object.fromEntries([...element.attributes].map(({ name, value }) => [name, value]));
}

function createTile(): HTMLCanvasElement {
  const canvas = Object.assign(document.createElement('canvas'), { width: 16, height: 8 });
  // Only the upper left quarter, 8 by 4 of 16 by 8, is painted; the rest stays transparent.
  canvas.getContext('2d')!.fillRect(0, 0, 8, 4);
  return canvas;
}

describe('after random changes a drawable shows what a new one would', () => {
  // The return value is ignored, so setters that return the node can be used as they are.
  type Change<N> = (node: N, random: SeededRandom) => unknown;

  // Zero and negative sizes are included on purpose of coverage: drawables must handle empty and
  // inverted shapes as well.
  const size = (random: SeededRandom) => random.integer(-2, 40);
  const point = (random: SeededRandom) => new Vector2(size(random), size(random));
  // A paint that can change by itself, without any setter of the node being called. Every run
  // below uses this one property, so each must leave it without listeners.
  const shared = new Property<string | null>('red');
  // The shared property fills two of the six places, which makes it likelier, and it also colors
  // the last stop of the gradient. Picking null removes the paint.
  const paints = [null, 'lime', Color.BLUE, shared, shared, redToBlue().addColorStop(1, shared)];

  // These suit every kind of node below. The third ignores the node and changes the shared paint
  // behind its back, whether or not the node uses it at that moment.
  const paintChanges: Change<Path>[] = [
    (node, random) => node.setFill(random.pick(paints)),
    (node, random) => node.setStroke(random.pick(paints)),
    (_, random) => shared.set(random.pick([null, 'red', 'yellow'])),
    (node, random) => node.setLineWidth(random.integer(0, 4)),
    (node, random) => node.setLineJoin(random.pick(['miter', 'round'])),
    (node, random) => node.setLineDash(random.chance(0.2) ? [2, 3] : null),
    (node, random) => node.setLineStyles(new LineStyles({ lineWidth: random.integer(1, 4), lineCap: 'round' })),
    (node, random) => node.setCachedPaints([random.pick(paints), random.pick(paints)]),
    (node, random) => node.setTranslation(point(random)),
    (node, random) => node.setVisible(random.chance(0.8)),
  ];

  // Registers one test per renderer. The random changes are applied to a node in a display that
  // stays open, and after each the picture is compared with that of a display just opened on the
  // same node.
  function kind<N extends Path>(name: string, renderers: RendererName[], create: () => N, changes: Change<N>[]) {
    test.each(renderers)(`${name} in %s`, (renderer) => {
      // The fixed seed repeats the same sequence in every run, so the step number in a failure can
      // be reproduced.
      const random = seededRandom(3);
      const node = create();
      const display = showScene(renderer, [node]);
      for (let step = 0; step < 120; step++) {
        // The list is chosen first, then the change. A circle's single change therefore still gets
        // about 60 of the 120 steps.
        random.pick(random.chance(0.5) ? changes : paintChanges)(node, random);
        display.updateDisplay();
        // The new display builds its drawables from the node's present state, so it has no earlier
        // state that could be stale.
        const fresh = showScene(renderer, [node]);
        expect(describeLook(display), `step ${step}`).toEqual(describeLook(fresh));
        closeScene(fresh);
      }
      closeScene(display);
      // The node may still have this property as its fill or stroke; with both displays closed,
      // nothing may follow it any more.
      expect(shared.hasListeners()).toBe(false);
    });
  }

  /** All that decides the picture, without the ids of blocks and the order of attributes. */
  function describeLook({ domElement }: Display): unknown[] {
    // Takes the canvases, the DOM boxes, the definitions with their stops, and the drawn SVG
    // elements, but not the groups around them.
    return [...domElement.querySelectorAll<HTMLElement>('canvas, div, defs > *, stop, g > :not(g)')].map((element) => {
      if (element instanceof HTMLCanvasElement) {
        // A canvas has no structure to compare, so its pixels are compared as encoded text.
        return element.toDataURL();
      }
      if (element instanceof HTMLDivElement) {
        // A stroke that was removed keeps its other styles.
        const names = element.style.borderStyle === 'none' ? [] : [...element.style];
        // The order of the declarations depends on the order of past changes, so the names are
        // sorted.
        const styles = names.filter((name) => name !== 'z-index').sort();
        return styles.map((name) => `${name}: ${element.style.getPropertyValue(name)}`);
      }
      const attributes = Object.entries(attributesOf(element)).sort();
      // A paint's id ends in a number that differs between displays. Cutting it turns paint12-3
      // into paint12, which still tells which paint is used.
      return attributes.map(([name, value]) => `${name}: ${value.replace(/(paint\d+)-\d+/g, '$1')}`);
    });
  }

  // The corner radii are changed separately from the size, since the limit on the radii depends on
  // both.
  kind('a rectangle', ['svg', 'canvas', 'dom'], () => new Rectangle(0, 0, 30, 20), [
    (node, random) => node.setRectX(size(random)),
    (node, random) => node.setRectY(size(random)),
    (node, random) => node.setRectWidth(size(random)),
    (node, random) => node.setRectHeight(size(random)),
    (node, random) => node.setRect(size(random), size(random), size(random), size(random), 3, 3),
    (node, random) => node.setCornerRadius(random.integer(-1, 5)),
    (node, random) => node.setCornerYRadius(random.integer(0, 1)),
  ]);

  kind('a circle', ['svg', 'canvas', 'dom'], () => new Circle(10), [(node, random) => node.setRadius(size(random))]);

  // One coordinate, one end point or the whole line may change, so that partial updates are mixed
  // with full ones.
  kind('a line', ['svg', 'canvas'], () => new Line(0, 0, 10, 10), [
    (node, random) => node.mutate({ [random.pick(['x1', 'y1', 'x2', 'y2'])]: size(random) }),
    (node, random) => node.mutate({ [random.pick(['p1', 'p2'])]: point(random) }),
    (node, random) => node.setLine(size(random), size(random), size(random), size(random)),
  ]);

  // The path starts without a shape, and then the optional calls do nothing. Adding a line alters
  // the shape in place, without setShape, so the drawable has to notice changes within the shape
  // itself.
  kind('a path', ['svg', 'canvas'], () => new Path(), [
    (node, random) => node.setShape(random.chance(0.2) ? null : new Shape().moveToPoint(point(random))),
    (node, random) => node.shape?.lineToPoint(point(random)),
    (node, random) => node.shape?.lineToPoint(point(random)),
  ]);
});

describe('SVG', () => {
  test('style texts', () => {
    const path = new Path(null, { fill: 'red' });
    const display = showScene('svg', [path]);
    // Without a shape the path still gets valid data, a bare move to the origin.
    expect(attributesOf(find(display, 'path'))).toEqual({
      d: 'M0 0',
      style: 'fill: red; stroke: none;stroke-miterlimit: 10;',
    });

    path.mutate({ fill: redToBlue(), stroke: Color.BLACK, lineWidth: 2, lineJoin: 'bevel', lineDash: [5, 3] });
    display.updateDisplay();
    // The gradient is referred to by the id of its definition. The line cap was left at its
    // default and does not appear in the text.
    expect(find(display, 'path').getAttribute('style')).toBe(
      `fill: url(#${definitionsOf(display)[0].id}); stroke: rgb(0,0,0);stroke-width: 2;stroke-linejoin: bevel;` +
        'stroke-miterlimit: 10;stroke-dasharray: 5,3;stroke-dashoffset: 0;',
    );
  });

  test('an update writes only the attributes that changed', () => {
    const rectangle = new Rectangle(0, 0, 100, 20, 30, 5, { fill: Color.RED });
    const line = new Line(0, 0, 10, 10);
    const display = showScene('svg', [rectangle, line]);
    const rect = find(display, 'rect');
    // The horizontal radius of 30 is cut to 10, half the height of 20, while the 5 fits.
    expect(attributesOf(rect)).toMatchObject({ rx: '10', ry: '5' });

    // At a height of 40 the limit rises to 20, so rx changes along with the height. The wider
    // rectangle after it leaves that limit alone, and only the width is written.
    expect(writesOf(display, rect, () => rectangle.setRectHeight(40))).toEqual(['height', 'rx']);
    expect(writesOf(display, rect, () => rectangle.setRectWidth(120))).toEqual(['width']);
    // Another color object with the same value must not cause a write.
    expect(writesOf(display, rect, () => rectangle.setFill(Color.RED.copy()))).toEqual([]);
    expect(writesOf(display, rect, () => rectangle.setLineCap('round'))).toEqual(['style']);
    // A translation is not written to the rect itself.
    expect(writesOf(display, rect, () => rectangle.translate(5, 5))).toEqual([]);
    expect(writesOf(display, find(display, 'line'), () => line.setPoint2(5, 5))).toEqual(['x2', 'y2']);
  });

  test('a paint has one definition, for as long as anything in the block uses or caches it', () => {
    const gradient = redToBlue();
    const [first, second] = [new Circle(5, { fill: gradient, stroke: gradient }), new Circle(5, { fill: gradient })];
    const display = showScene('svg', [first, second]);
    const [definition] = definitionsOf(display);

    // The uses of the gradient go from three to 2, 1, 1, 2, 3 and 1. Caching it twice counts
    // twice, so one removal in the last step still leaves it cached.
    const keepingSteps = [
      () => first.setFill('red'),
      () => second.setFill(null),
      () => first.setStroke(null).setFill(gradient),
      () => first.addCachedPaint(gradient),
      () => first.addCachedPaint(gradient),
      () => first.setFill('red').removeCachedPaint(gradient),
    ];
    for (const step of keepingSteps) {
      step();
      display.updateDisplay();
      // Comparing with the first element shows both that there is a single definition and that it
      // was never replaced by a new one.
      expect(definitionsOf(display).map((element) => element === definition)).toEqual([true]);
    }
    first.removeCachedPaint(gradient);
    display.updateDisplay();
    expect(definitionsOf(display)).toEqual([]);
  });

  test('a drawable takes its paints along to another block, and leaves none behind', () => {
    // Each circle brings two gradients of its own, one as its fill and one merely cached.
    const circles = [redToBlue(), redToBlue()].map((fill) => new Circle(5, { fill, cachedPaints: [redToBlue()] }));
    const display = showScene('svg', circles);
    // A canvas circle between the two must be painted between them, so the SVG content has to
    // split into two blocks.
    display.rootNode.insertChild(1, new Circle(5, { renderer: 'canvas' }));
    display.updateDisplay();

    const blocks = [...display.domElement.querySelectorAll('svg')];
    // Two in each block means that the moved circle took both paints with it and left no copies
    // behind.
    expect(blocks.map((block) => block.querySelectorAll('linearGradient').length)).toEqual([2, 2]);
    for (const block of blocks) {
      const [id] = block.querySelector('circle')!.style.fill.match(/paint[\d-]+/)!;
      // The fill must refer to a definition within the circle's own block.
      expect(block.getElementById(id)).not.toBeNull();
    }
  });

  test("a stop follows its property and the color in it, alone, until the definition's end", () => {
    const color = new Color(255, 0, 0, 0.5);
    const property = new Property<Color | null>(null);
    // The property is the third stop, at the same position as the blue one, and so the last
    // element of the definition.
    const circle = new Circle(5, { fill: redToBlue().addColorStop(1, property) });
    const display = showScene('svg', [circle]);
    const [definition] = definitionsOf(display);
    const lastStyle = () => definition.lastElementChild!.getAttribute('style');
    // A stop without a color is written as fully transparent black.
    expect(lastStyle()).toBe('stop-color: rgb(0,0,0); stop-opacity: 0.00000000000000000000;');

    expect(writesOf(display, definition, () => property.set(color))).toEqual(['style']);
    // The color object is altered in place while the property keeps the same value, so the stop
    // must listen to both.
    expect(writesOf(display, definition, () => color.setBlue(255))).toEqual(['style']);
    expect(lastStyle()).toBe('stop-color: rgb(255,0,255); stop-opacity: 0.50000000000000000000;');

    // This change is still pending when the fill is removed, and the update has to cope with both
    // at once.
    color.setBlue(0);
    circle.fill = null;
    display.updateDisplay();
    expect([property.hasListeners(), color.changeEmitter.hasListeners()]).toEqual([false, false]);
  });

  test('a pattern whose picture loads late takes its size, and is painted on a canvas too', async () => {
    const file = await new Promise<Blob | null>((resolve) => createTile().toBlob(resolve));
    // The picture loads asynchronously, so its size is still unknown when the pattern is made.
    const image = Object.assign(document.createElement('img'), { src: URL.createObjectURL(file!) });
    const circle = new Circle(5, { fill: new Pattern(image) });
    // The same circle appears twice, once in SVG and once below a node that asks for canvas.
    const display = showScene('svg', [circle, new Node({ renderer: 'canvas', children: [circle] })]);
    // Listeners run in the order they were added, so any that the scene has put on the image run
    // before this one. Nothing is awaited since the source was set, so the event cannot have
    // passed already.
    await new Promise((resolve) => image.addEventListener('load', resolve));
    expect(attributesOf(find(display, 'pattern'))).toMatchObject({ width: '16', height: '8' });
    expect(attributesOf(find(display, 'image'))).toMatchObject({ width: '16px', 'xlink:href': image.src });

    // The SVG attributes were right without an update, but the canvas has to be repainted by one.
    display.updateDisplay();
    const context = display.domElement.querySelector('canvas')!.getContext('2d')!;
    // The fourth byte of a pixel is its alpha, so 255 means that the picture was painted there.
    expect(context.getImageData(1, 1, 1, 1).data[3]).toBe(255);
  });
});

test("DOM: the stroke's box straddles the outline, and a new fill leaves it alone", () => {
  const rectangle = new Rectangle(0, 0, 100, 50, { stroke: 'black', lineWidth: 4, lineJoin: 'round' });
  const display = showScene('dom', [rectangle]);
  const strokeElement = find(display, ':scope > div > div');
  // The box is 100 - 4 = 96 wide inside its borders and 104 with them. Shifted by -2, it reaches 2
  // beyond the outline on either side. The round join gives a radius of half the line width.
  expect(strokeElement.style).toMatchObject({
    width: '96px',
    transform: 'translate(-2px, -2px)',
    borderWidth: '4px',
    borderRadius: '2px',
  });
  // The stroke's element lies inside the observed one, so a needless write to it would add a
  // second entry.
  expect(writesOf(display, strokeElement.parentElement!, () => rectangle.setFill('red'))).toEqual(['style']);
});

test('a CanvasNode is painted while it has bounds, when it says that it changed', () => {
  const node = new CanvasNode();
  const paintCanvas = vi.spyOn(node, 'paintCanvas').mockReturnValue();
  const display = showScene('canvas', [node]);
  // A new node has no bounds yet, and so it is not painted at all.
  expect(paintCanvas).not.toHaveBeenCalled();

  // A single point has no area but still counts as bounds.
  node.setCanvasBounds(Bounds2.point(5, 5)).invalidatePaint();
  display.updateDisplay();
  display.updateDisplay();
  // The second update found nothing changed and did not paint again.
  expect(paintCanvas).toHaveBeenCalledTimes(1);
  node.invalidatePaint();
  display.updateDisplay();
  expect(paintCanvas).toHaveBeenCalledTimes(2);
});

// Colors, paints and painted nodes on a real canvas, without a display.
import { describe, expect, test, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import seededRandom from '#tests/support/seededRandom';
import CanvasNode from '#vellar/nodes/CanvasNode';
import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import WebGLNode, { type WebGLPainter } from '#vellar/nodes/WebGLNode';
import CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';
import Pattern from '#vellar/util/Pattern';

/**
 * The colors are written as getImageData returns a pixel: red, green, blue and alpha, from 0 to
 * 255.
 */
const RED = [255, 0, 0, 255];
const BLUE = [0, 0, 255, 255];
const CLEAR = [0, 0, 0, 0];

function createContext(width = 20, height = 20): CanvasRenderingContext2D {
  return Object.assign(document.createElement('canvas'), { width, height }).getContext('2d')!;
}

/** Paints the nodes, and returns the reader of the pixels. */
function paint(...children: Node[]): (x: number, y: number) => number[] {
  // The canvas is 20 by 20, so what a test reads must lie between 0 and 19. The reader returned
  // below keeps this context, and each call of paint starts on a new, clear one.
  const context = createContext();
  new Node({ children }).renderToCanvas(context.canvas, context);
  return (x, y) => [...context.getImageData(x, y, 1, 1).data];
}

test('Color reads keywords and random color texts as the browser does', () => {
  // A fixed seed gives the same texts in each run, so a disagreement can be repeated.
  const random = seededRandom(7);
  const three = (createPart: () => string) => [createPart(), createPart(), createPart()].join(', ');
  const digits = (count: number) => Array.from({ length: count }, () => random.pick([...'0123456789abcdefABCDEF']));
  // The ranges here and below go past the limits on purpose: -20 and 300 have to be clamped to 0
  // and 255, a hue of 999 has to wrap around, and an alpha of 1.2 counts as 1.
  const numbers = () => three(() => `${random.integer(-20, 300)}`);
  const percentages = () => three(() => `${random.integer(-10, 120)}%`);
  const hsl = () => `${random.integer(0, 999)}, ${random.integer(0, 100)}%, ${random.integer(0, 100)}%`;
  const alpha = () => random.number(0, 1.2).toFixed(3);
  const forms = [
    () => `#${digits(3).join('')}`,
    () => `#${digits(6).join('')}`,
    () => `rgb(${numbers()})`,
    () => `RGB(${percentages()})`,
    () => `rgba(${numbers()}, ${alpha()})`,
    () => `hsl(${hsl()})`,
    () => `hsla(${hsl()}, ${alpha()})`,
  ];
  const texts = [...Object.keys(Color.colorKeywords), ...Array.from({ length: 5000 }, () => random.pick(forms)())];

  const context = createContext();
  const disagreements = texts.filter((text) => {
    // A canvas ignores a text that it can't parse and keeps the previous color. A new form in the
    // list must therefore be valid CSS, or the comparison is made with the wrong color.
    context.fillStyle = text;
    // The browser answers "#rrggbb" or "rgba(r, g, b, a)".
    const answer = String(context.fillStyle);
    const [r, g, b, a = 1] = answer.startsWith('#')
      ? answer.match(/\w\w/g)!.map((pair) => Number.parseInt(pair, 16))
      : answer.match(/[\d.]+/g)!.map(Number);
    const color = new Color(text);
    // Each channel may be off by 1 of 255 because the two sides may round differently. Alpha runs
    // from 0 to 1, so its error is scaled to the same measure.
    return [color.r - r, color.g - g, color.b - b, 255 * (color.a - a)].some((error) => Math.abs(error) > 1);
  });
  expect(disagreements).toEqual([]);
});

describe('gradients and patterns', () => {
  test('a canvas gradient is made anew only when the text of a stop differs', () => {
    const color = new Property<string | Color>('rgb(255,0,0)');
    const gradient = new LinearGradient(0, 0, 20, 0).addColorStop(0, color);
    const first = gradient.getCanvasStyle();
    // The property changes from a string to a Color object of the same color, so comparing the
    // values themselves would find a difference where the text has none.
    color.value = Color.RED;
    gradient.invalidateCanvasGradient();
    expect(gradient.getCanvasStyle()).toBe(first);

    // With a single stop the whole fill has that stop's color, so any pixel will do to show that
    // the cached gradient was replaced.
    color.value = 'blue';
    expect(paint(new Rectangle(0, 0, 20, 20, { fill: gradient }))(5, 5)).toEqual(BLUE);
  });

  test('a stop that is added late shows once the gradient is invalidated', () => {
    const gradient = new LinearGradient(0, 0, 10, 0).addColorStop(0, 'red');
    const first = gradient.getCanvasStyle();
    // Adding a stop does not drop a canvas gradient that was already made: the same object comes
    // back until the gradient is invalidated.
    expect(gradient.addColorStop(1, null).getCanvasStyle()).toBe(first);
    gradient.invalidateCanvasGradient();
    // A null stop is transparent. At x 15, past the gradient's end at 10, the color of the last
    // stop goes on, so the pixel is clear.
    expect(paint(new Rectangle(0, 0, 20, 20, { fill: gradient }))(15, 5)).toEqual(CLEAR);
  });

  test("a paint's matrix moves the paint, but neither the outline nor what is painted next", () => {
    // Two stops at the same offset make a hard edge, here at x 5. The matrix moves it to 13, so 11
    // is still red and 14 is blue.
    const halves = new LinearGradient(0, 0, 10, 0).addColorStop(0.5, 'red').addColorStop(0.5, 'blue');
    halves.setTransformMatrix(Matrix3.translation(8, 0));
    const pixel = paint(new Rectangle(0, 0, 16, 10, { fill: halves, stroke: 'blue', lineWidth: 2 }));
    // The stroke reaches 1 to either side of the outline, so it covers (3, 10) and ends at x 17.
    // If the matrix were still in force for it, the stroke would begin near x 7 and paint (18, 5)
    // but miss (3, 10).
    expect([pixel(3, 5), pixel(11, 5), pixel(14, 5), pixel(3, 10), pixel(18, 5)]).toEqual([
      RED,
      RED,
      BLUE,
      BLUE,
      CLEAR,
    ]);
  });

  test('a pattern paints nothing until its picture has pixels', async () => {
    const tile = createContext(2, 1);
    tile.fillStyle = 'red';
    tile.fillRect(0, 0, 1, 1);
    const image = document.createElement('img');
    // The circle leaves blue as the context's fill. A pattern that is not ready must skip its
    // fill, or the rectangle would come out blue.
    const nodes = [new Circle(1, { fill: 'blue' }), new Rectangle(0, 0, 20, 20, { fill: new Pattern(image) })];
    expect(paint(...nodes)(10, 10)).toEqual(CLEAR);

    image.src = tile.canvas.toDataURL();
    // The pattern can paint once the picture is decoded, without being made anew.
    await image.decode();
    const pixel = paint(...nodes);
    // The tile is 2 wide with a red left half and repeats, so even columns are red and odd ones
    // clear.
    expect([pixel(10, 10), pixel(11, 10)]).toEqual([RED, CLEAR]);
  });
});

// Each of these shapes would cover (10, 10) if its bad value were ignored or its sign dropped.
test.each<[string, Node]>([
  ['a fill whose property holds null', new Rectangle(0, 0, 20, 20, { fill: new Property(null) })],
  ['a stroke whose property holds null', new Line(0, 10, 20, 10, { stroke: new Property(null), lineWidth: 4 })],
  ['a stroke without width', new Line(0, 10, 20, 10, { stroke: 'red', lineWidth: 0 })],
  ['a negative radius', new Circle(-20, { fill: 'red' })],
  ['a negative corner radius', new Rectangle(0, 0, 20, 20, -2, 2, { fill: 'red' })],
  ['a negative width', new Rectangle(20, 0, -20, 20, { fill: 'red' })],
])('%s paints nothing, not even in the styles of the node before', (_, node) => {
  // The first circle sets a blue fill and a blue stroke of width 4 but stays near the corner. Blue
  // at (10, 10) would mean that the second node was painted with those leftovers.
  expect(paint(new Circle(1, { fill: 'blue', stroke: 'blue', lineWidth: 4 }), node)(10, 10)).toEqual(CLEAR);
});

test('nodes with equal styles give them to the context once', () => {
  const context = createContext();
  const setLineDash = vi.spyOn(context, 'setLineDash');
  const setFillStyle = vi.spyOn(context, 'fillStyle', 'set');
  // The wrapper remembers which styles the context has, so the three circles must share one. A
  // style set on the context directly would go unnoticed by it.
  const wrapper = new CanvasContextWrapper(context.canvas, context);
  for (let radius = 1; radius <= 3; radius++) {
    // A new Color is made for each circle, so equal styles must be recognized by what they say and
    // not by being the same object.
    new Circle(radius, { fill: new Color('red'), stroke: 'blue' }).canvasPaintSelf(wrapper, Matrix3.IDENTITY);
  }
  expect([setFillStyle.mock.calls.length, setLineDash.mock.calls.length]).toEqual([1, 1]);
});

describe('CanvasNode', () => {
  test('starts from clean styles, and leaves nothing to its children', () => {
    const found: unknown[] = [];
    class Careless extends CanvasNode {
      override paintCanvas(context: CanvasRenderingContext2D): void {
        // The styles are noted before they are changed. The parent has set red, a width of 3 and a
        // dash, and none of that may arrive here.
        found.push(context.fillStyle, context.lineWidth, context.getLineDash());
        context.globalAlpha = 0.5;
        context.translate(100, 0);
      }
    }
    const careless = new Careless({ children: [new Rectangle(0, 0, 20, 20, { fill: 'red' })] });
    const parent = new Circle(1, { fill: 'red', stroke: 'blue', lineWidth: 3, lineDash: [1, 1], children: [careless] });
    // Had the translation by 100 leaked, the child would lie off the canvas. Had the alpha leaked,
    // the pixel would be half transparent.
    expect(paint(parent)(10, 10)).toEqual(RED);
    expect(found).toEqual(['#000000', 1, []]);
  });

  test('has the bounds that it is told, is not hit in them, and needs a paint routine', () => {
    const node = new CanvasNode({ canvasBounds: new Bounds2(0, 0, 10, 10), left: 5, pickable: true });
    expect(node.bounds).toEqual(new Bounds2(5, 0, 15, 10));
    // The point lies inside the bounds and the node is pickable, so only a hit test that looks
    // beyond the bounds gives null.
    expect(node.trailUnderPointer({ point: new Vector2(8, 5), type: 'mouse' })).toBeNull();
    expect(() => paint(node)).toThrow('CanvasNode needs paintCanvas implemented');
  });
});

describe('WebGLNode on a 2D canvas', () => {
  /** Clears the square from (0, 0) to (4, 4) of the node's frame to red. */
  function createPainterType() {
    // Each call makes its own class and list, so a test counts just the painters that it caused.
    const painters: SquarePainter[] = [];
    class SquarePainter implements WebGLPainter {
      readonly gl: WebGLRenderingContext;
      readonly dispose = vi.fn();

      constructor(gl: WebGLRenderingContext) {
        this.gl = gl;
        // The node creates the painter itself, so registering here is how a test gets hold of it.
        painters.push(this);
      }

      paint(modelView: Matrix3, projection: Matrix3): number {
        const { gl } = this;
        // Scissor boxes start at the lower left, hence the corner (0, 4) of a frame whose y points
        // down. For a node at (10, 2) it lies at (10, 6), which is (0, 0.4) in clip space. Adding
        // 1 and multiplying by 10, half the canvas size, gives (10, 14), so rows 2 to 5 from the
        // top are cleared.
        const corner = projection.timesMatrix(modelView).timesVector2(new Vector2(0, 4));
        // clear() ignores the viewport but respects the scissor box; without it the whole surface
        // would turn red.
        gl.enable(gl.SCISSOR_TEST);
        gl.scissor(Math.round((corner.x + 1) * 10), Math.round((corner.y + 1) * 10), 4, 4);
        gl.clearColor(1, 0, 0, 1);
        gl.clear(gl.COLOR_BUFFER_BIT);
        return WebGLNode.PAINTED_SOMETHING;
      }
    }
    return { SquarePainter, painters };
  }

  test('is painted in its place by one painter, whose context is given back', () => {
    const { SquarePainter, painters } = createPainterType();
    const pixel = paint(
      new WebGLNode(SquarePainter, { x: 10, y: 2, children: [new Circle(1, { fill: 'blue', y: 9 })] }),
    );
    expect([pixel(10, 2), pixel(13, 5), pixel(9, 2), pixel(13, 6)]).toEqual([RED, RED, CLEAR, CLEAR]);
    // The circle covers just a part of this pixel, so its alpha is uncertain and only the blue
    // channel is compared.
    expect(pixel(10, 11)[2]).toBe(255);
    // Browsers limit how many WebGL contexts may live at once, so a context made for one painting
    // has to be released along with its painter.
    expect(painters.map(({ gl, dispose }) => [gl.isContextLost(), dispose.mock.calls.length])).toEqual([[true, 1]]);
  });

  test('paints nothing where there is no WebGL', () => {
    const { SquarePainter, painters } = createPainterType();
    // The 2D context is created before the mock, which makes every getContext call on a canvas
    // return null.
    const context = createContext();
    const getContext = vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null);
    try {
      new WebGLNode(SquarePainter).renderToCanvas(context.canvas, context);
    } finally {
      // The mock sits on the prototype that all canvases share, so it has to go even when painting
      // throws.
      getContext.mockRestore();
    }
    expect(painters).toEqual([]);
  });
});

/*
 * Runs the toolkit's page-level helpers in a real browser, because style names, canvas pixels,
 * WebGL state and full screen exist only there. The first half calls each helper directly and
 * reads the outcome back from the element, the context or the stylesheet that it touched. Several
 * tests walk a table of steps in which each step builds on the state left by the one before, so
 * the rows cannot be reordered. The last group needs a display, whose answers change only when it
 * is updated. Spies on shared objects are undone after each test.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Display from '#vellar/display/Display';
import Node from '#vellar/nodes/Node';
import DisplayedProperty from '#vellar/util/DisplayedProperty';
import { deserialize } from '#vellar/util/deserialize';
import Features from '#vellar/util/Features';
import FullScreen from '#vellar/util/FullScreen';
import ShaderProgram from '#vellar/util/ShaderProgram';
import type { DisplayRecord } from '#vellar/util/sceneRecords';
import { serialize } from '#vellar/util/serialize';
import Util from '#vellar/util/Util';
import VellarStyle from '#vellar/util/VellarStyle';

/**
 * A canvas hands out the same context on every request, so a separate context needs a canvas of
 * its own.
 */
const createWebGL = () => document.createElement('canvas').getContext('webgl')!;

// One test replaces getContext on the canvas prototype; left in place, that would break the later
// tests that need a real context.
afterEach(() => {
  vi.restoreAllMocks();
});

describe('Features', () => {
  it('finds standard names, prefixed names and missing ones', () => {
    const { transform, tapHighlightColor, toDataURLHD, passive, canvasPNGOutput, canvasICONOutput } = Features;
    expect([transform, tapHighlightColor, toDataURLHD]).toEqual(['transform', 'webkitTapHighlightColor', undefined]);
    expect([passive, canvasPNGOutput, canvasICONOutput]).toEqual([true, true, false]);

    const element = document.createElement('div');
    // The name is undefined here, and setting it must do nothing: the expected text below holds
    // the second declaration alone.
    Features.setStyle(element, toDataURLHD, 'red');
    Features.setStyle(element, tapHighlightColor, 'red');
    expect(element.style.cssText).toBe('-webkit-tap-highlight-color: red;');
  });

  it('learns which formats a canvas can read', async () => {
    const names = ['canvasPNGInput', 'canvasJPEGInput', 'canvasSVGInput', 'canvasGIFInput'] as const;
    // The flags turn true some time after loading, so they are polled. The filter keeps the order
    // of the names, which makes the comparison succeed only once all four are set.
    await expect.poll(() => names.filter((name) => Features[name]), { timeout: 30_000 }).toEqual(names);
  });
});

describe('Util', () => {
  it('places an element by a matrix, from its top-left corner', () => {
    const element = document.body.appendChild(document.createElement('div'));
    element.style.cssText = 'position: fixed; left: 0; top: 0; width: 10px; height: 10px';
    Util.prepareForTransform(element, true);
    // The matrix maps x to 2x + 5 and y to 3y + 7, so the 10 by 10 box becomes 20 by 30 at (5, 7).
    // With the CSS default origin, the centre, it would land at (0, -3) instead.
    Util.applyPreparedTransform(Matrix3.affine(2, 0, 5, 0, 3, 7), element);
    expect(element.getBoundingClientRect().toJSON()).toMatchObject({ x: 5, y: 7, width: 20, height: 30 });
    Util.unsetTransform(element);
    expect(element.getBoundingClientRect().toJSON()).toMatchObject({ x: 0, y: 0, width: 10, height: 10 });
    element.remove();
  });

  it.each([
    [new Bounds2(0, 0, 10, 5), undefined],
    [new Bounds2(-300.25, 40.5, -7.125, 900), undefined],
    [new Bounds2(-3, -12, 41.3, 4), { precision: 0.5, initialScale: 1 }],
  ])('measures %s by its pixels', (bounds, options) => {
    // Bounds are given by two corners but fillRect wants a size: from -300.25 to -7.125 is a width
    // of 293.125.
    const draw = (context: CanvasRenderingContext2D) =>
      context.fillRect(bounds.x, bounds.y, bounds.width, bounds.height);
    const measured = Util.canvasAccurateBounds(draw, options);
    // Without options the result has to be within 0.001, and must itself report a precision at
    // least that fine.
    const precision = options?.precision ?? 0.001;
    expect(measured.equalsEpsilon(bounds, precision), `${measured}`).toBe(true);
    expect([measured.isConsistent, measured.precision <= precision]).toEqual([true, true]);
  });

  it('leaves a side open that it cannot see, and measures the others', () => {
    const draw = vi.fn();
    const nothing = Util.canvasAccurateBounds(draw);
    // An empty drawing is recognised after a single call of the draw function, with no further
    // rounds to refine it.
    expect([nothing.equals(Bounds2.NOTHING), nothing.precision, draw.mock.calls.length]).toEqual([true, Infinity, 1]);

    // The right edge lies at 5001, too far out to be found, so maxX keeps its starting value of
    // -Infinity. The bottom is found at 2 + 30 = 32.
    const { minX, minY, maxX, maxY } = Util.canvasAccurateBounds((context) => context.fillRect(1, 2, 5000, 30));
    expect([minX, minY, maxX, maxY]).toEqual([expect.closeTo(1), expect.closeTo(2), -Infinity, expect.closeTo(32)]);
  });

  it('finds no WebGL support where a context or an extension is missing', () => {
    // The real context has to be made before the spy takes over getContext.
    const gl = createWebGL();
    const getContext = vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(gl as never);
    expect([Util.checkWebGLSupport(['WEBGL_lose_context']), Util.checkWebGLSupport(['none'])]).toEqual([true, false]);
    getContext.mockReturnValue(null);
    expect(Util.checkWebGLSupport()).toBe(false);
  });
});

describe('ShaderProgram', () => {
  // Both attributes and the uniform feed into the position; a GLSL compiler may drop unused ones,
  // which would leave them without a location.
  const VERTEX = 'attribute vec4 a; attribute vec4 b; uniform float u; void main() { gl_Position = a + b * u; }';
  const FRAGMENT = 'void main() { gl_FragColor = vec4(1.0); }';

  it('has the arrays of its active attributes enabled while it is in use, and starts afresh in a new context', () => {
    const program = new ShaderProgram(createWebGL(), VERTEX, FRAGMENT, { attributes: ['a', 'b'], uniforms: ['u'] });
    // Everything is read from the program at each call, because initialize gives it another
    // context with other locations.
    const enabled = () => {
      const { gl, attributeNames, attributeLocations } = program;
      return attributeNames
        .filter((name) => gl.getVertexAttrib(attributeLocations[name], gl.VERTEX_ATTRIB_ARRAY_ENABLED))
        .join('');
    };
    // Deactivating an attribute outlasts unuse and use, hence 'b' in the fourth row. Initializing
    // forgets it, so the last row has 'ab' again. Changes made while the program is not in use
    // enable nothing until the next use.
    const steps: [() => void, string][] = [
      [() => program.use(), 'ab'],
      [() => program.deactivateAttribute('a'), 'b'],
      [() => program.unuse(), ''],
      [() => program.use(), 'b'],
      [() => program.initialize(createWebGL()), ''],
      [() => program.deactivateAttribute('b'), ''],
      [() => program.activateAttribute('b'), ''],
      [() => program.use(), 'ab'],
    ];
    for (const [step, expected] of steps) {
      step();
      expect(enabled(), `${step}`).toBe(expected);
    }
    // A uniform can be set only on the program in use, which the last step has left it.
    program.gl.uniform1f(program.uniformLocations.u, 3);
    expect(program.gl.getUniform(program.program, program.uniformLocations.u!)).toBe(3);
  });

  it('reports a faulty shader on the console, and throws nothing', () => {
    const log = vi.spyOn(console, 'log').mockImplementation(() => {});
    new ShaderProgram(createWebGL(), VERTEX, 'faulty');
    const anyText = expect.any(String);
    // Only the fragment shader fails to compile, so one compile error comes before the link error.
    // The driver's own wording varies and is matched as any string.
    expect(log.mock.calls.flat()).toEqual([
      ...['GLSL compile error:', anyText, 'faulty'],
      ...['GLSL link error:', anyText, 'for vertex shader', VERTEX, 'for fragment shader', 'faulty'],
    ]);
  });
});

it('VellarStyle puts the newest rule first', () => {
  VellarStyle.addRule('.older { top: 0 }');
  VellarStyle.addRule('.newer { top: 0 }');
  const { stylesheet } = VellarStyle;
  expect([0, 1].map((index) => stylesheet.cssRules[index].cssText.split(' ')[0])).toEqual(['.newer', '.older']);
  // Removing the first rule moves the other to index 0, so the same call twice clears both.
  stylesheet.deleteRule(0);
  stylesheet.deleteRule(0);
});

it('FullScreen survives a refusal, and its property follows the page in and out', async () => {
  // The element is not in the document yet, which makes the browser refuse the request.
  const domElement = document.createElement('div');
  const warned = new Promise((resolve) => vi.spyOn(console, 'warn').mockImplementation(resolve));
  FullScreen.toggleFullScreen({ domElement });
  expect(await warned).toContain('Full screen did not change');

  const { isFullScreenProperty } = FullScreen;
  const nextChange = () => new Promise((resolve) => isFullScreenProperty.lazyLink(resolve));
  document.body.appendChild(domElement).textContent = 'Full screen';
  // Browsers grant full screen only during a user's action, hence the real click instead of a
  // direct call.
  domElement.onclick = () => FullScreen.toggleFullScreen({ domElement });
  // Listening starts before the click so that the change cannot be missed.
  const entered = nextChange();
  await userEvent.click(domElement);
  expect([await entered, document.fullscreenElement]).toEqual([true, domElement]);

  FullScreen.toggleFullScreen({ domElement });
  expect(await nextChange()).toBe(false);
  domElement.remove();
});

describe('with a display', () => {
  it('DisplayedProperty is true while any trail to the node is visible in that display', () => {
    const node = new Node();
    const [first, second] = [new Node({ children: [node] }), new Node()];
    const display = new Display(new Node({ children: [first, second] }));
    const other = new Display(new Node({ children: [node] }));
    // The node is already visible in the other display, yet the property stays false until its own
    // display is updated.
    other.updateDisplay();
    const property = new DisplayedProperty(node, display);
    expect(property.value).toBe(false);

    // The empty step shows that the first update alone makes the value true. Later the second
    // parent offers another trail while the first is hidden. After dispose the value stays frozen
    // at true, even when the node disappears.
    const steps: [() => unknown, boolean][] = [
      [() => {}, true],
      [() => first.setVisible(false), false],
      [() => second.addChild(node), true],
      [() => second.removeChild(node), false],
      [() => first.setVisible(true), true],
      [() => property.dispose(), true],
      [() => first.setVisible(false), true],
    ];
    for (const [step, expected] of steps) {
      step();
      display.updateDisplay();
      expect(property.value, `${step}`).toBe(expected);
    }
    display.dispose();
    other.dispose();
  });

  it('the record of a display holds its size and its tree', () => {
    const display = new Display(new Node({ children: [new Node({ x: 4 })] }), { width: 30, height: 20 });
    const record = serialize(display) as DisplayRecord;
    expect(record).toMatchObject({ type: 'Display', width: 30, height: 20 });
    // The child's x of 4 survives the way into the record and back.
    expect(deserialize(record.tree).children[0].x).toBe(4);
    display.dispose();
  });
});

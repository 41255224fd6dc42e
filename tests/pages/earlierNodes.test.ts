// The earlier nodes and gradients, where they differ from the newest.
import { describe, expect, test, vi } from 'vitest';
import Fennick from '#fennick/Fennick';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Property from '#pulvo/Property';
import { countDifferences, photograph } from '#tests/support/photographs';
import { filledCanvas, freshAddress, loadImage } from '#tests/support/plainPictures';
import { closeScene, showScene } from '#tests/support/showScene';
import FennickSimpleDragHandler from '#trell/earlier/FennickSimpleDragHandler';
import type Display from '#vellar/display/Display';
import Renderer from '#vellar/display/Renderer';
import EarlierCircle from '#vellar/earlier/EarlierCircle';
import EarlierImage from '#vellar/earlier/EarlierImage';
import EarlierLinearGradient from '#vellar/earlier/EarlierLinearGradient';
import EarlierPath from '#vellar/earlier/EarlierPath';
import EarlierRadialGradient from '#vellar/earlier/EarlierRadialGradient';
import EarlierRectangle from '#vellar/earlier/EarlierRectangle';
import EarlierText, { type EarlierTextOptions } from '#vellar/earlier/EarlierText';
import FennickImage from '#vellar/earlier/FennickImage';
import FennickNode from '#vellar/earlier/FennickNode';
import FennickPath from '#vellar/earlier/FennickPath';
import FennickText from '#vellar/earlier/FennickText';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Color from '#vellar/util/Color';

const RED = '255,0,0';
const BLUE = '0,0,255';

/** After an update, at y = 5. */
async function colorsAt(display: Display, ...xs: number[]): Promise<string[]> {
  display.updateDisplay();
  const { data, width } = await photograph(display.domElement);
  // A pixel takes four bytes, and the slice leaves out the fourth, alpha. In a picture 200 wide, x
  // = 36 starts at 4 * (5 * 200 + 36) = 4144.
  return xs.map((x) => 4 * (5 * width + x)).map((index) => data.slice(index, index + 3).join());
}

test('each object with a required id uses up a number, also one that is given an id', () => {
  const fennick = new Fennick('given');
  // The order of creation matters, as the objects draw on one running number.
  const ids = [
    new FennickNode(),
    new FennickNode({ fennick }),
    new FennickPath(null),
    new FennickText('a', { x: 1 }),
    new FennickImage(filledCanvas(1, 1)),
    new FennickSimpleDragHandler(),
  ].map((object) => object.fennick!.tail);
  // The count may have begun earlier, so the start is read from the first object. If that has 7,
  // the second keeps 'given' but uses up 8, and the third gets 9.
  const first = Number(ids[0].replace('requiredFennick', ''));
  expect(ids).toEqual([0, 1, 2, 3, 4, 5].map((step) => (step === 1 ? 'given' : `requiredFennick${first + step}`)));
});

describe('a painted node', () => {
  test.each(['svg', 'canvas', 'dom'] as const)('shows a color that is changed in place (%s)', async (renderer) => {
    const [fill, stroke, held] = [new Color('red'), new Color('red'), new Color('red')];
    const display = showScene(renderer, [
      new EarlierRectangle(0, 0, 10, 10, { fill }),
      new EarlierCircle(6, { stroke, lineWidth: 6, x: 30, y: 5 }),
      new EarlierRectangle(50, 0, 10, 10, { fill: new Property(held) }),
      new Rectangle(70, 0, 10, 10, { fill, layerSplit: true }),
    ]);
    // The colors are changed in place, so neither the nodes nor the property get a new value; only
    // the color itself can report the change.
    for (const color of [fill, stroke, held]) {
      color.set('blue');
    }
    // The circle's stroke covers the radii 3 to 9 around x = 30, so 36 lies in its middle. The
    // last rectangle shares the first one's fill but is of the newest kind, and stays red.
    expect(await colorsAt(display, 5, 36, 55, 75)).toEqual([BLUE, BLUE, BLUE, RED]);
  });

  test('listens only to the color that it shows, and only while it is displayed', () => {
    const colors = [new Color('red'), new Color('lime'), new Color('blue')];
    const listenerCounts = () => colors.map((color) => color.changeEmitter.getListenerCount());
    const property = new Property(colors[0]);
    const path = new EarlierPath('M0 0L9 9', { fill: property });
    expect(listenerCounts()).toEqual([0, 0, 0]);

    // The path is displayed at two places, so removing it from the root below still leaves one.
    // The counts must then be 1 for the new fill and the stroke, and 0 for the fill that was
    // replaced.
    const display = showScene('svg', [path, new Node({ children: [path] })]);
    property.value = colors[1];
    path.stroke = colors[2];
    display.rootNode.removeChild(path);
    display.updateDisplay();
    expect(listenerCounts()).toEqual([0, 1, 1]);

    // Once the display is closed, the listener on the property has to go too, or the property
    // would keep hold of the path.
    closeScene(display);
    expect([...listenerCounts(), property.hasListeners()]).toEqual([0, 0, 0, false]);
  });

  // The default parameter serves as a local variable: create is called without arguments, so the
  // node is made when its test runs.
  test.each<[string, () => [Node, () => unknown]]>([
    ['path', (node = new EarlierPath(null)) => [node, () => node.setShape('M0 0L9 9')]],
    ['circle', (node = new EarlierCircle(5)) => [node, () => node.setStroke('red')]],
    ['rectangle', (node = new EarlierRectangle(0, 0, 5, 5)) => [node, () => node.setRectWidth(9)]],
    ['text', (node = new EarlierText('a')) => [node, () => node.setText('longer')]],
  ])('announces its new self bounds before the setter returns (%s)', (_name, create) => {
    const [node, change] = create();
    const listener = vi.fn();
    node.on('selfBounds', listener);
    // No display and no update are involved, so the one announcement must come from within the
    // setter.
    change();
    expect(listener).toHaveBeenCalledOnce();
  });

  // A missing paint sets no limit of its own and gives the wider mask: 15 for the fill, 7 for the
  // stroke. Painting narrows these to 7 and 3.
  test.each([
    [{}, 15, 7],
    [{ fill: 'red' }, 7, 7],
    [{ stroke: 'red' }, 15, 3],
  ])('with %j has the fill bits %i and the stroke bits %i, and no WebGL', (options, fillBits, strokeBits) => {
    const path = new EarlierPath(null, options);
    expect([path.getFillRendererBitmask(), path.getStrokeRendererBitmask()]).toEqual([fillBits, strokeBits]);
    // The rectangle's own mask is 7 in all three cases, even with a stroke, where the path's
    // stroke mask is 3.
    expect(new EarlierRectangle(0, 0, 9, 9, options)._rendererBitmask).toBe(7);
  });

  test('paints no stroke of width 0', async () => {
    // A canvas context ignores a lineWidth of 0 and keeps the earlier one. The path of width 6
    // therefore comes first: if the second were stroked at all, it could show up red at x = 25.
    const display = showScene('canvas', [
      new EarlierPath('M5 0V10', { stroke: 'red', lineWidth: 6 }),
      new EarlierPath('M25 0V10', { stroke: 'red', lineWidth: 0 }),
    ]);
    expect(await colorsAt(display, 5, 25)).toEqual([RED, '255,255,255']);
  });

  test('writes itself as the call that makes it', () => {
    const newest = new Node();
    const text = new EarlierText("it's", { direction: 'rtl', fontSize: 12, cursor: 'pointer', x: 10 });
    const children = [new EarlierCircle(2), newest, text, new EarlierImage(filledCanvas(1, 1), { visible: false })];
    const root = new EarlierRectangle(1, 2, 3, 4, { children, opacity: 0.5, pickable: false, stroke: 'red' });
    // A node of the newest kind has no such call and is written as its name and id. The text's x
    // of 10 appears as the third number of the matrix, which is listed row by row. The text's
    // black fill is written although it was not given, and a canvas as an image becomes 'other'.
    expect(root.toString().split('\n')).toEqual([
      'new vellar.Rectangle( 1, 2, 3, 4, 0, 0, {',
      '  children: [',
      '    new vellar.Circle( 2, {} ),',
      `    Node#${newest.id},`,
      "    new vellar.Text( 'it\\&#x27;s', {",
      "      cursor: 'pointer',",
      '      matrix: mox.Matrix3.createFromPool(1, 0, 10, 0, 1, 0, 0, 0, 1 ),',
      "      fill: '#000000',",
      "      font: '12px sans-serif',",
      "      direction: 'rtl'",
      '    } ),',
      "    new vellar.Image( 'other', {",
      '      visible: false',
      '    } )',
      '  ],',
      '  pickable: false,',
      '  opacity: 0.5,',
      "  stroke: 'red'",
      '} )',
    ]);
    expect(root.toString('', false)).not.toContain('children');
  });
});

describe('a rectangle', () => {
  // Bounds2 takes the far edges, not a size: 1 + 20 = 21 and 2 + 30 = 32, the same box as the rows
  // that give a width and a height.
  const box = new Bounds2(1, 2, 21, 32);

  // In the fourth row the radii 3 and 4 are arguments, but cornerRadius is applied after them and
  // gives 5 and 5. A lone cornerXRadius leaves the other radius at 0.
  test.each([
    [EarlierRectangle.rect(1, 2, 20, 30, { cornerRadius: 5 }), 5, 5],
    [EarlierRectangle.bounds(box), 0, 0],
    [EarlierRectangle.roundedBounds(box, 3, 4), 3, 4],
    [EarlierRectangle.roundedRect(1, 2, 20, 30, 3, 4, { cornerRadius: 5 }), 5, 5],
    [new EarlierRectangle({ rectX: 1, rectY: 2, rectWidth: 20, rectHeight: 30, cornerXRadius: 3 }), 3, 0],
    [new EarlierRectangle(0, 0, 9, 9, 3, 4).setRect(1, 2, 20, 30), 0, 0],
    [new EarlierRectangle(0, 0, 9, 9, 3, 4).setRectBounds(box), 0, 0],
  ])('takes its corners from the options last, and loses them to setRect (%#)', (node, xRadius, yRadius) => {
    expect([node.rectBounds, node.cornerXRadius, node.cornerYRadius]).toEqual([box, xRadius, yRadius]);
  });

  // Corners of 50 make the square of 100 a circle, which would still be 100 wide after an eighth
  // of a turn. The expected 141.42 is 100 times the root of 2, so the corners of the box count,
  // even with transformBounds.
  test('counts with its whole box when it is turned', () => {
    const options = { rotation: Math.PI / 4, transformBounds: true };
    expect(new EarlierRectangle(0, 0, 100, 100, 50, 50, options).width).toBeCloseTo(141.42);
  });
});

describe('a text', () => {
  test('prefers its argument, and applies the line height after a font that is a record', () => {
    // lineHeight stands before font here on purpose: the result must contain "/2" although the
    // font record comes later.
    const options: EarlierTextOptions = { text: 'b', lineHeight: '2', font: { size: 20 } };
    const text = new EarlierText('a', options);
    expect([text.text, text.font]).toEqual(['a', '20px/2 sans-serif']);
    // The constructor writes into the caller's record: text becomes 'a' and the default fill is
    // added. A record that is used again carries both along.
    expect(options).toMatchObject({ text: 'a', fill: '#000000' });
  });

  test('keeps Canvas with "fastCanvas", and has the box of "fast"', () => {
    const [fast, fastCanvas] = (['fast', 'fastCanvas'] as const).map(
      (it) => new EarlierText('fj', { boundsMethod: it }),
    );
    // The two methods measure alike and differ in the renderers they allow: 'fast' gives up
    // Canvas, 'fastCanvas' keeps it.
    expect(fastCanvas.bounds).toEqual(fast.bounds);
    expect([fast, fastCanvas].map((text) => Renderer.isCanvas(text._rendererBitmask))).toEqual([false, true]);
  });

  test.each([
    ['svg', 'hybrid'],
    ['svg', 'fast'],
    ['canvas', 'hybrid'],
    ['canvas', 'accurate'],
    ['dom', 'hybrid'],
  ] as const)('has its box and its letters left of the origin with "rtl" (%s, %s)', async (renderer, boundsMethod) => {
    const text = new EarlierText('Hello', { boundsMethod, fontSize: 30, x: 150, y: 50 });
    // Measured before the direction changes, as both the expected box and the second picture are
    // derived from it.
    const width = text.approximateCanvasWidth();
    const display = showScene(renderer, [text]);
    const expectedBounds = text.selfBounds.shiftedX(-width);
    text.direction = 'rtl';
    display.updateDisplay();
    expect(text.selfBounds).toEqual(expectedBounds);
    const picture = await photograph(display.domElement);

    // Right-to-left text at 150 ends there, so left-to-right text that starts one width further
    // left must give the same pixels. With a width of 70, both would span 80 to 150.
    text.mutate({ direction: 'ltr', x: 150 - width });
    display.updateDisplay();
    expect(countDifferences(picture, await photograph(display.domElement))).toBe(0);
  });
});

describe('a gradient', () => {
  // An offset is the stop's radius divided by the greater radius. From 5 to 10, red lies at 5 / 10
  // = 0.5 and blue at 1. From 10 to 0 the order turns round: blue, at radius 0, comes first, and
  // red ends at 1.
  test.each([
    [5, 10, ['0.5 255,0,0', '1 0,0,255']],
    [10, 0, ['0 0,0,255', '1 255,0,0']],
  ])('from radius %i to %i defines the stops %j', (startRadius, endRadius, expected) => {
    const red = new Color('red');
    const gradient = new EarlierRadialGradient(0, 0, startRadius, 0, 0, endRadius);
    gradient.addColorStop(0, red).addColorStop(1, 'blue');
    // Changed after the stop was added, and yet red is expected: the gradient keeps the color as
    // it was then, and leaves no listener on its stops.
    red.set('lime');
    const stops = [...gradient.getSVGDefinition().querySelectorAll('stop')];
    const describeStop = (stop: SVGStopElement) => `${stop.offset.baseVal} ${stop.style.stopColor.match(/\d+/g)}`;
    expect(stops.map(describeStop)).toEqual(expected);
    expect(gradient.stops.some(({ color }) => (color as Color).changeEmitter.hasListeners())).toBe(false);
  });

  test.each([
    [0.4, 'red', /increasing ratios/],
    [1.1, 'red', /between 0 and 1/],
    [0.6, 'no color', /no color/],
  ])('refuses the stop %d, %s at once, and stays as it was', (ratio, color, message) => {
    // Two stops at 0.5 are accepted, so ratios may be equal but not fall. The third row has a
    // valid ratio and a bad color, and lastStopRatio must not move to 0.6 either.
    const gradient = new EarlierLinearGradient(0, 0, 9, 0).addColorStop(0.5, 'red').addColorStop(0.5, 'blue');
    expect(() => gradient.addColorStop(ratio, color)).toThrow(message);
    expect([gradient.stops.length, gradient.lastStopRatio]).toEqual([2, 0.5]);
  });
});

describe('an image', () => {
  test('prefers its argument, keeps its initial size, and takes an equal one for a change', () => {
    const address = freshAddress(filledCanvas(4, 4));
    const image = new EarlierImage(address, { image: filledCanvas(1, 1), initialWidth: 30, initialHeight: 20 });
    expect(image.getImageURL()).toBe(address);
    image.image = freshAddress(filledCanvas(4, 4));
    expect([image.width, image.height]).toEqual([30, 20]);

    const listener = vi.fn();
    image.on('mipmap', listener);
    // Both values equal the present ones, and still each setter must announce a change.
    image.setInitialWidth(30).setInitialHeight(20);
    expect(listener).toHaveBeenCalledTimes(2);
  });

  // With a bias of 0 the level matches the rounded binary logarithm of 1 / scale: 1.74 for 0.3
  // gives 2, and 1 for 0.5 gives 1. Without the option, the levels are one lower.
  test.each([
    [undefined, [1, 0, 1]],
    [0, [2, 1, 2]],
  ])('with the bias %s chooses the levels %j', (mipmapBias, expected) => {
    const image = new EarlierImage(filledCanvas(64, 64), { mipmap: true, mipmapBias });
    // A matrix is taken in units before the device pixel ratio, a number after it. Dividing by the
    // ratio makes the last scale equal to the first.
    const scales = [0.3, 0.5, Matrix3.scaling(0.3 / devicePixelRatio)];
    expect(scales.map((scale) => image.getMipmapLevel(scale))).toEqual(expected);
  });

  // At a scale of 0.25 the picture is 16 wide, so x = 5 lies inside. SVG shows the blue second
  // level, while Canvas, finding no canvas in the levels, draws the full red picture.
  test.each([
    ['svg', BLUE],
    ['canvas', RED],
  ] as const)('takes levels without a canvas, of which only SVG draws (%s)', async (renderer, expected) => {
    const pictures = await Promise.all([loadImage(filledCanvas(64, 64)), loadImage(filledCanvas(32, 32, 'blue'))]);
    const levels = pictures.map((img) => ({ img, url: img.src, width: img.width, height: img.height }));
    const display = showScene(renderer, [new EarlierImage(levels, { scale: 0.25 })]);
    // Polled because the pictures may appear some time after the update.
    await expect.poll(() => colorsAt(display, 5)).toEqual([expected]);
  });
});

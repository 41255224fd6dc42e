// The drawables of images in all four renderers, through a real display.
import { afterEach, describe, expect, test, vi } from 'vitest';
import { countDifferences, photograph } from '#tests/support/photographs';
import { freshAddress, loadImage, markedCanvas, whenLoaded } from '#tests/support/plainPictures';
import { closeScene, showScene, writesOf } from '#tests/support/showScene';
import type Display from '#vellar/display/Display';
import Renderer, { type RendererName } from '#vellar/display/Renderer';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

/**
 * Awaited before the tests are defined, so nodes made from these two have their full size from the
 * start.
 */
const wide = await loadImage(markedCanvas(40, 20));
const large = await loadImage(markedCanvas(320, 160, 'green'));

const elementOf = (display: Display) => display.domElement.querySelector<HTMLElement>('image, img')!;

afterEach(() => {
  vi.unstubAllGlobals();
});

describe.each<RendererName>(['svg', 'canvas', 'dom', 'webgl'])('through %s', (renderer) => {
  /** Compares the page with what the nodes paint into a plain canvas. */
  async function expectTruePicture(display: Display): Promise<void> {
    display.updateDisplay();
    // Without this, a display that fell back on another renderer could pass with the right
    // picture.
    expect(display.getUsedRenderersBitmask()).toBe(Renderer.fromName(renderer));
    const canvas = await new Promise<HTMLCanvasElement>((resolve) => display.canvasSnapshot(resolve));
    // Lies above everything else while it is photographed, and must be gone before the display
    // itself is, or it would be compared with itself.
    canvas.style.cssText = 'position: absolute; left: 0; top: 0; z-index: 1000';
    const painted = await photograph(document.body.appendChild(canvas));
    canvas.remove();

    // Page elements load their pictures by themselves, some time after the update.
    const countWrongValues = async () => countDifferences(await photograph(display.domElement), painted);
    await expect.poll(countWrongValues, { timeout: 10_000 }).toBe(0);
  }

  test('images show as they paint themselves, also after each kind of change', async () => {
    const nodes = [
      new Image(wide, { x: 10, y: 10 }),
      new Image(wide, { x: 90, y: 10, rotation: 0.5, imageOpacity: 0.5 }),
      new Image(wide, { x: 150, y: 10, visible: false }),
      new Image(large, { x: 10, y: 80, scale: 0.2, mipmap: true }),
      new Image(large, { x: 110, y: 80, scale: 0.25, mipmap: true }),
    ];
    const display = showScene(renderer, nodes);
    await expectTruePicture(display);

    nodes[0].imageOpacity = 0.3;
    nodes[1].mutate({ imageOpacity: 1, y: 30 });
    nodes[2].visible = true;
    nodes[3].mipmap = false;
    nodes[4].mutate({ image: wide, scale: 4 });
    await expectTruePicture(display);
  });

  test('a picture that loads late takes the place of its initial size', async () => {
    // The picture is 80 by 40 and the initial size 20 by 20, so a drawable that kept the old size
    // would show.
    const node = new Image(freshAddress(markedCanvas(80, 40)), { initialWidth: 20, initialHeight: 20, mipmap: true });
    const display = showScene(renderer, [node]);
    await whenLoaded(node.image);
    await expectTruePicture(display);
  });
});

describe('an SVG image with mipmaps', () => {
  // The pixel ratio is fixed because the level depends on it. The scale sits on the parent, so the
  // drawable has to notice a change that is not made on its own node.
  function showScaled(scale: number) {
    vi.stubGlobal('devicePixelRatio', 1);
    const node = new Image(large, { mipmap: true });
    const parent = new Node({ children: [node], scale });
    const display = showScene('svg', [parent]);
    const element = elementOf(display);
    const shown = () => ['width', 'transform', 'xlink:href'].map((name) => element.getAttribute(name));
    return { node, parent, display, element, shown };
  }

  test('shows the level that suits its scale, and is written only when the level changes', () => {
    const { node, parent, display, element, shown } = showScaled(0.2);
    // Level 2 is 320 / 4 = 80 wide, and the transform enlarges it by 4 to fill the node's own
    // width again.
    expect(shown()).toEqual(['80px', 'scale(4.00000000000000000000)', node.getMipmapURL(2)]);
    // The 0.9 multiplies the scale of 0.2 to 0.18, which still suits level 2. Neither that nor the
    // move may touch the element.
    expect(writesOf(display, element, () => parent.mutate({ x: 30, scale: 0.9 }))).toEqual([]);

    parent.setScaleMagnitude(1);
    display.updateDisplay();
    expect(shown()).toEqual(['320px', 'scale(1.00000000000000000000)', node.getMipmapURL(0)]);
  });

  test('follows its scale only while mipmaps are on', () => {
    const { node, parent, display, element, shown } = showScaled(0.2);
    node.mipmap = false;
    display.updateDisplay();
    // Without mipmaps the element holds the picture itself at full width and needs no transform.
    expect(shown()).toEqual(['320px', null, large.src]);
    expect(writesOf(display, element, () => parent.setScaleMagnitude(0.05))).toEqual([]);

    node.mipmap = true;
    display.updateDisplay();
    // The scale became 0.05 while mipmaps were off, and must be looked up anew: level 4 is 320 /
    // 16 = 20 wide.
    expect(shown()[0]).toBe('20px');
  });

  test('leaves a drawable that serves the next image as well', () => {
    // Closing the first scene frees its drawable for the second. That one must then follow its own
    // parent, to level 1 at 0.25, which is 320 / 2 = 160 wide.
    closeScene(showScaled(0.2).display);
    const { parent, display, shown } = showScaled(1);
    parent.setScaleMagnitude(0.25);
    display.updateDisplay();
    expect(shown()[0]).toBe('160px');
  });
});

test('a DOM image hands its element on without its picture and opacity', () => {
  const first = showScene('dom', [new Image(wide, { imageOpacity: 0.5 })]);
  const element = elementOf(first);
  closeScene(first);
  expect(element.getAttribute('src')).toBeNull();

  // It is the same element again, so an opacity of 0.5 left over from the first image would fade
  // the second.
  expect(elementOf(showScene('dom', [new Image(large)]))).toBe(element);
  expect([element.getAttribute('src'), element.style.opacity]).toEqual([large.src, '']);
});

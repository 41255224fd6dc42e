// What is drawn above a scene: the focus rings and the developer's overlays.
import { describe, expect, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import { showRoot } from '#tests/support/showScene';
import TestPointer from '#tests/support/TestPointer';
import type Display from '#vellar/display/Display';
import CanvasNode from '#vellar/nodes/CanvasNode';
import Node from '#vellar/nodes/Node';
import Plane from '#vellar/nodes/Plane';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';

const box = (options?: RectangleOptions) => new Rectangle(0, 0, 20, 10, { fill: 'gray', ...options });
const show = (...children: Node[]) => showRoot(new Node({ children }));

describe('the debug overlays', () => {
  /** Each as "color left top right bottom". */
  function outlinesOf(display: Display): string[] {
    display.updateDisplay();
    return [...display._overlays.at(-1)!.domElement.querySelectorAll('path')].map((path) => {
      const { x, y, width, height } = path.getBBox();
      return `${path.style.stroke} ${x} ${y} ${x + width} ${y + height}`;
    });
  }

  test('pointer areas are outlined where they are in the display, unless hidden', () => {
    const shown = box({ mouseArea: new Bounds2(0, 0, 20, 10), touchArea: Shape.rect(-5, -5, 30, 20), x: 10 });
    const hidden = new Node({ visible: false, children: [box({ touchArea: new Bounds2(0, 0, 9, 9) })] });
    const display = show(new Node({ children: [shown], scale: 2, y: 30 }), hidden);
    display.setPointerAreaDisplayVisible(true);
    expect(outlinesOf(display)).toEqual(['rgba(0, 0, 255, 0.8) 20 30 60 50', 'rgba(255, 0, 0, 0.8) 10 20 70 60']);

    shown.mouseArea = null;
    expect(outlinesOf(display)).toHaveLength(1);
  });

  test('canvas nodes are outlined, and no others', () => {
    const canvas = new (class extends CanvasNode {
      override paintCanvas(): void {}
    })({ canvasBounds: new Bounds2(0, 0, 30, 20), x: 5 });
    const display = show(box(), canvas);
    display.setCanvasNodeBoundsVisible(true);
    expect(outlinesOf(display)).toEqual(['rgba(0, 255, 0, 0.8) 5 0 35 20']);
  });

  test('fitted blocks are outlined, also inside moved layers, but none that covers the display', () => {
    const inner = new Node({ cssTransform: true, x: 10, children: [box()] });
    const outer = new Node({ cssTransform: true, x: 50, y: 40, scale: 2, children: [inner] });
    const display = show(new Plane({ fill: 'white', preventFit: true }), outer);
    display.setFittedBlockBoundsVisible(true);
    expect(outlinesOf(display)).toEqual(['rgba(255, 0, 0, 0.8) 62 32 118 68']);
  });

  test('a switch makes one overlay, which follows the size until it is switched off', () => {
    const display = show(box());
    const count = display._overlays.length;
    display.setPointerAreaDisplayVisible(false);
    display.setPointerAreaDisplayVisible(true);
    display.setPointerAreaDisplayVisible(true);
    display.setCanvasNodeBoundsVisible(false);
    expect(display._overlays).toHaveLength(count + 1);

    const { domElement } = display._overlays[count];
    display.setWidthHeight(120, 80);
    display.setPointerAreaDisplayVisible(false);
    display.setWidthHeight(50, 50);
    expect([domElement.isConnected, domElement.style.clip]).toEqual([false, 'rect(0px, 120px, 80px, 0px)']);
  });

  test('the mouse and a pen keep their markers, a finger has one while it touches', () => {
    const display = show(box());
    const mouse = new TestPointer(display).move(30, 40);
    display.setPointerDisplayVisible(true);
    const markers = () =>
      [...display._overlays.at(-1)!.domElement.querySelectorAll('circle')].map((circle) => {
        const { x, y, width, height } = circle.getBoundingClientRect();
        const origin = display.domElement.getBoundingClientRect();
        return `${x + width / 2 - origin.x},${y + height / 2 - origin.y}`;
      });
    expect(markers()).toEqual(['30,40']);

    mouse.move(35, 45);
    const [first, second] = [60, 90].map((x) => new TestPointer(display, 'touch').down(x, 20));
    second.move(95, 25);
    expect(markers()).toEqual(['35,45', '60,20', '95,25']);
    first.up();
    new TestPointer(display, 'pen').tap(7, 8);
    second.cancel();
    expect(markers()).toEqual(['35,45', '7,8']);

    display.setPointerDisplayVisible(false);
    expect(display._input!.mouse!.listeners).toEqual([]);
  });
});

// What is drawn above a scene: the focus rings and the developer's overlays.
import { describe, expect, onTestFinished, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import { closeScene, showRoot, writesOf } from '#tests/support/showScene';
import TestPointer from '#tests/support/TestPointer';
import FocusHighlightFromNode from '#vellar/accessibility/FocusHighlightFromNode';
import FocusHighlightPath from '#vellar/accessibility/FocusHighlightPath';
import Display from '#vellar/display/Display';
import CanvasNode from '#vellar/nodes/CanvasNode';
import Node from '#vellar/nodes/Node';
import Plane from '#vellar/nodes/Plane';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';
import FocusOverlay from '#vellar/overlays/FocusOverlay';

/**
 * The options come after the fill, so a test can replace the gray or give a place, a highlight or
 * pointer areas. Unless scaled or resized, the box covers 0 to 20 by 0 to 10, and the expected
 * numbers below start from that.
 */
const box = (options?: RectangleOptions) => new Rectangle(0, 0, 20, 10, { fill: 'gray', ...options });
const show = (...children: Node[]) => showRoot(new Node({ children }));

describe('the focus overlay', () => {
  const button = (options?: RectangleOptions) => box({ tagName: 'button', ...options });

  // The focused node may lie deeper in the scene than the children that are shown, so it is passed
  // apart from them. It has to be in the scene before focus() is called.
  function showFocused(focused: Node, ...children: Node[]): Display {
    const display = show(...children);
    display.initializeEvents();
    focused.focus();
    return display;
  }

  /** The strokes on the page after an update, each as "left top right bottom / width" in the display's frame. */
  function strokesOf(display: Display): string[] {
    // Node changes reach the overlay with an update, so reading the paths without this call could
    // give the rings of an earlier state.
    display.updateDisplay();
    const origin = display.domElement.getBoundingClientRect();
    return [...display._focusOverlay!.domElement.querySelectorAll('path')].map((path) => {
      const { x, y, width, height } = path.getBBox();
      // getBBox() measures in the path's own frame and leaves out the stroke. Moving the screen
      // matrix to the corner of that box makes its e and f the corner on the screen.
      const matrix = path.getScreenCTM()!.translate(x, y);
      const [left, top] = [matrix.e - origin.x, matrix.f - origin.y];
      // Only the scales a and d are used, so the result holds for rings that are neither rotated
      // nor skewed.
      const edges = [left, top, left + width * matrix.a, top + height * matrix.d].map((edge) => +edge.toFixed(2));
      return `${edges.join(' ')} / ${Number.parseFloat(path.style.strokeWidth || '1') * matrix.a}`;
    });
  }

  test('the default ring follows the node and its bounds, and rests when they do', () => {
    const node = button({ scale: 2, x: 20, y: 20 });
    const parent = new Node({ children: [node] });
    const display = showFocused(node, parent);
    // The node covers 20 to 60 by 20 to 40, and both strokes run 3 outside of that. Their widths
    // are twice the 4 and 2.5 of an unscaled node, while the gap of 3 is the same as there.
    expect(strokesOf(display)).toEqual(['17 17 63 43 / 8', '17 17 63 43 / 5']);
    parent.x = 100;
    expect(strokesOf(display)[0]).toBe('117 17 163 43 / 8');
    node.rectWidth = 30;
    expect(strokesOf(display)[0]).toBe('117 17 183 43 / 8');
    // The callback changes nothing, so a DOM write reported here would mean that an idle ring is
    // redrawn.
    expect(writesOf(display, display.domElement, () => {})).toEqual([]);
    node.blur();
    expect(strokesOf(display)).toEqual([]);
  });

  test('each new highlight of the focused node replaces the last', () => {
    const thumb = box({ x: 5 });
    // A shape is taken as it is, in the node's frame and without a gap: 0 to 8 becomes 20 to 28.
    const node = button({ x: 20, y: 20, children: [thumb], focusHighlight: Shape.rect(0, 0, 8, 8) });
    const display = showFocused(node, node);
    expect(strokesOf(display)).toEqual(['20 20 28 28 / 4', '20 20 28 28 / 2.5']);

    node.focusHighlight = new FocusHighlightFromNode(thumb);
    // The thumb moves after the highlight was set, so the ring has to follow its source and not a
    // copy of the old bounds. The thumb now spans 70 to 90, which gives 67 to 93 with the gap.
    thumb.x = 50;
    expect(strokesOf(display)).toEqual(['67 17 93 33 / 4', '67 17 93 33 / 2.5']);

    for (const source of [null, box()]) {
      const ring = new FocusHighlightFromNode(source);
      // The ring takes its shape from a box that is not in the scene, whatever source it was made
      // with. That box's 0 to 20 lands at 20 to 40 in the focused node's frame, and the gap makes
      // it 17 to 43.
      ring.setShapeFromNode(box());
      node.focusHighlight = ring;
      expect(strokesOf(display)).toEqual(['17 17 43 33 / 4', '17 17 43 33 / 2.5']);
    }

    node.focusHighlight = 'invisible';
    expect(strokesOf(display)).toEqual([]);
  });

  test('a layerable ring stays in the scene, visible while it is that of the focused node', () => {
    const rings = [0, 1].map(() => new FocusHighlightPath(Shape.circle(0, 0, 9), { visible: false }));
    // A layerable highlight is one of the scene's own nodes. The overlay therefore draws no
    // stroke, and the focus shows in the ring's visible flag alone.
    const node = button({ children: rings, focusHighlightLayerable: true, focusHighlight: rings[0] });
    const display = showFocused(node, node);
    const visible = () => rings.map((ring) => ring.visible);
    expect([strokesOf(display), visible()]).toEqual([[], [true, false]]);
    node.focusHighlight = rings[1];
    // No update runs between the new highlight and this check, so the flags have to switch at
    // once.
    expect(visible()).toEqual([false, true]);
    node.blur();
    expect(visible()).toEqual([false, false]);
  });

  test('the outermost group is outlined, by the default ring or its own', () => {
    // The node's own ring is switched off so that the paths found below belong to the group.
    const node = button({ focusHighlight: 'invisible' });
    const inner = new Node({ children: [node], groupFocusHighlight: true });
    const outer = new Node({ children: [inner, box({ x: 30 })], groupFocusHighlight: true, x: 20, y: 20 });
    const display = showFocused(node, outer);
    // The outer group spans 20 to 70 by 20 to 30, and its outline runs 7.6 outside. A second
    // outline for the inner group would add more paths.
    expect(strokesOf(display)).toEqual(['12.4 12.4 77.6 37.6 / 2', '12.4 12.4 77.6 37.6 / 2']);

    node.blur();
    // The path's own x of 99 plays no part in the result: the shape is placed in the group's
    // frame, so its left edge is at 20.
    outer.groupFocusHighlight = new FocusHighlightPath(Shape.rect(0, 0, 8, 8), { x: 99 });
    node.focus();
    outer.y = 50;
    expect(strokesOf(display)).toEqual(['20 50 28 58 / 4', '20 50 28 58 / 2.5']);
  });

  test('the ring goes with the focus to another display, in the colors of that moment', () => {
    const [first, second] = [button(), button()];
    // The second button is focused first and the first one last, so at the start the focus is in
    // displays[1].
    const displays = [showFocused(second, second), showFocused(first, first)];
    const colors = () =>
      displays.map((display) => {
        display.updateDisplay();
        return display._focusOverlay!.domElement.querySelector('path')?.style.stroke;
      });
    // The color is static and would reach the tests that follow, so it is put back even when an
    // expectation fails.
    onTestFinished(() => FocusOverlay.setOuterHilightColor(FocusHighlightPath.OUTER_FOCUS_COLOR));
    FocusOverlay.outerHighlightColor = 'green';
    // The ring was already shown when green was set, and it keeps its old color. Green appears
    // with the next focus.
    expect(colors()).toEqual([undefined, 'rgba(212, 19, 106, 0.5)']);
    second.focus();
    expect(colors()).toEqual(['green', undefined]);
  });

  test('a ring that its owner disposed, and a disposed display, leave nothing behind', () => {
    const [disposed, kept] = [new FocusHighlightPath(), new FocusHighlightPath()];
    const node = button({ focusHighlight: disposed });
    const display = showFocused(node, node);
    // The ring is disposed while the node has the focus and still refers to it, so the next
    // highlight must replace it without failing on it.
    disposed.detach().dispose();
    node.focusHighlight = kept;
    display.updateDisplay();
    closeScene(display);
    expect([kept.parents, kept.instances]).toEqual([[], []]);
    // The focus property is static and outlives a display. A listener left on it would keep the
    // closed display reachable.
    expect(Display.focusProperty.hasListeners()).toBe(false);
  });
});

describe('the debug overlays', () => {
  /** Each as "color left top right bottom". */
  function outlinesOf(display: Display): string[] {
    display.updateDisplay();
    // The newest overlay is read, so a test has to switch on the one it wants last. The path boxes
    // are used without a matrix: the expected positions must be in the path data itself.
    return [...display._overlays.at(-1)!.domElement.querySelectorAll('path')].map((path) => {
      const { x, y, width, height } = path.getBBox();
      return `${path.style.stroke} ${x} ${y} ${x + width} ${y + height}`;
    });
  }

  test('pointer areas are outlined where they are in the display, unless hidden', () => {
    // Bounds2 takes two corners, but Shape.rect takes a corner and a size. The touch area thus
    // spans -5 to 25 by -5 to 15, and with x 10, scale 2 and y 30 it becomes 10 to 70 by 20 to 60.
    const shown = box({ mouseArea: new Bounds2(0, 0, 20, 10), touchArea: Shape.rect(-5, -5, 30, 20), x: 10 });
    const hidden = new Node({ visible: false, children: [box({ touchArea: new Bounds2(0, 0, 9, 9) })] });
    const display = show(new Node({ children: [shown], scale: 2, y: 30 }), hidden);
    display.setPointerAreaDisplayVisible(true);
    expect(outlinesOf(display)).toEqual(['rgba(0, 0, 255, 0.8) 20 30 60 50', 'rgba(255, 0, 0, 0.8) 10 20 70 60']);

    shown.mouseArea = null;
    expect(outlinesOf(display)).toHaveLength(1);
  });

  test('canvas nodes are outlined, and no others', () => {
    // CanvasNode throws when paintCanvas is not overridden, so even a node that draws nothing
    // needs the empty method.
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
    // The box lands at 70 to 110 by 40 to 60 through both layers, and the outline runs 8 outside.
    // The plane's block covers the display and gets no outline.
    expect(outlinesOf(display)).toEqual(['rgba(255, 0, 0, 0.8) 62 32 118 68']);
  });

  test('a switch makes one overlay, which follows the size until it is switched off', () => {
    const display = show(box());
    // The display may have overlays of its own, so the test counts from here.
    const count = display._overlays.length;
    display.setPointerAreaDisplayVisible(false);
    display.setPointerAreaDisplayVisible(true);
    display.setPointerAreaDisplayVisible(true);
    display.setCanvasNodeBoundsVisible(false);
    expect(display._overlays).toHaveLength(count + 1);

    // The element is taken now because the overlay is gone from the list once it is switched off.
    // Its clip then still shows 120 by 80, so the later size of 50 by 50 did not reach it.
    const { domElement } = display._overlays[count];
    display.setWidthHeight(120, 80);
    display.setPointerAreaDisplayVisible(false);
    display.setWidthHeight(50, 50);
    expect([domElement.isConnected, domElement.style.clip]).toEqual([false, 'rect(0px, 120px, 80px, 0px)']);
  });

  test('the mouse and a pen keep their markers, a finger has one while it touches', () => {
    const display = show(box());
    // The mouse moves before the markers are switched on, so its marker has to start at a position
    // that is already known.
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
    // The pen has been lifted again after the tap, yet its marker stays, unlike those of the two
    // fingers.
    new TestPointer(display, 'pen').tap(7, 8);
    second.cancel();
    expect(markers()).toEqual(['35,45', '7,8']);

    new TestPointer(display, 'touch').down(60, 20);
    // A display that stops being interactive ends the touch that is still down, and the finger's
    // marker goes with it.
    display.interactive = false;
    expect(markers()).toEqual(['35,45', '7,8']);

    display.setPointerDisplayVisible(false);
    expect(display._input!.mouse!.listeners).toEqual([]);
  });
});

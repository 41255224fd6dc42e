// Sizes, pointer areas and looks. What presses do is tested on a page.
import { describe, expect, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import type Shape from '#quask/Shape';
import expectClose from '#tests/support/expectClose';
import ArrowButton, { type ArrowDirection } from '#trell/buttons/ArrowButton';
import ButtonModel from '#trell/buttons/ButtonModel';
import CarouselButton from '#trell/buttons/CarouselButton';
import RectangularButtonView from '#trell/buttons/RectangularButtonView';
import RectangularPushButton, { type RectangularPushButtonOptions } from '#trell/buttons/RectangularPushButton';
import RoundButtonView from '#trell/buttons/RoundButtonView';
import RoundPushButton, { type RoundPushButtonOptions } from '#trell/buttons/RoundPushButton';
import type Node from '#vellar/nodes/Node';
import type Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Gradient from '#vellar/util/Gradient';
import PaintDef, { type PaintValue } from '#vellar/util/PaintDef';

/**
 * Builds real buttons and views without a page, and compares their geometry, paints and cursor
 * with worked-out values. The looks are driven by a plain state property set by hand, so a state
 * need not agree with the model's flags. The helpers find paths by position: the background is the
 * button's first child, and the overlay is the background's first child.
 */
const box = (width: number, height: number) => new Rectangle(0, 0, width, height);
const backgroundOf = (button: Node) => button.children[0] as Path;
const overlayOf = (button: Node) => backgroundOf(button).children[0] as Path;

/** "r g b" of a color, or of each stop of a gradient. */
function describePaint(paint: PaintValue): string | null {
  if (paint instanceof Gradient) {
    return paint.stops.map(({ color }) => describePaint(color)).join(', ');
  }
  const { r, g, b } = PaintDef.toColor(paint);
  // A null paint stays null, which stands for "no stroke" in the tables. The line above has run by
  // then, so `toColor` has to give a color for null too.
  return paint && `${r} ${g} ${b}`;
}

describe('rectangular buttons', () => {
  // Half of the 0.5 outline lies outside, hence -0.25. Content of 30 by 12 gets margins of 8 and 5
  // on either side: 30 + 16 = 46 and 12 + 10 = 22. In the last row 2 + 16 is less than `minWidth`,
  // so 40 wins.
  test.each<[RectangularPushButtonOptions, Bounds2]>([
    [{}, new Bounds2(-0.25, -0.25, 10.25, 10.25)],
    [{ content: box(30, 12) }, new Bounds2(-0.25, -0.25, 46.25, 22.25)],
    [{ content: box(2, 2), minWidth: 40, stroke: null }, new Bounds2(0, 0, 40, 12)],
  ])('the pointer areas follow the size and the outline (%#)', (options, bounds) => {
    const button = new RectangularPushButton({ ...options, touchAreaXDilation: 5 });
    expectClose([button.bounds, button.mouseArea, button.touchArea], [bounds, bounds, bounds.dilatedX(5)]);
  });

  test('content that grows is aligned anew in a button that keeps its size and place', () => {
    const content = box(30, 12);
    const button = new RectangularPushButton({ content, minHeight: 40, xAlign: 'right', yAlign: 'bottom', right: 100 });
    // The copy holds the bounds from before the growth, so the comparison cannot be of one object
    // with itself.
    const bounds = button.bounds.copy();
    content.setRect(0, 0, 50, 20);
    // The button stays 46 by 40, so its margins put the content's corner at 46 - 8 = 38 and 40 - 5
    // = 35, although content 50 wide now sticks out on the left.
    expectClose([button.bounds, bounds.maxX, content.rightBottom], [bounds, 100, new Vector2(38, 35)]);
  });

  test('only the raised look needs 10 by 10', () => {
    const buttonAppearanceStrategy = RectangularButtonView.FlatAppearanceStrategy;
    expect(() => new RectangularPushButton({ minHeight: 9 })).toThrow('Color stops not specified in the order');
    // 9 and the 0.5 outline.
    expectClose(new RectangularPushButton({ minHeight: 9, buttonAppearanceStrategy }).height, 9.5);
  });
});

// The larger half side and its margin make the radius: 20 + 5 = 25, or 20 + 1 = 21 with
// `minYMargin` 1. A radius of 0 counts as none given, while 12 holds even though the content is
// wider.
test.each<[RoundPushButtonOptions, number]>([
  [{}, 30],
  [{ content: box(40, 10) }, 25],
  [{ content: box(10, 40), radius: 0, minYMargin: 1 }, 21],
  [{ content: box(40, 10), radius: 12 }, 12],
])('a round button takes its radius from the option or the content (%#)', (options, radius) => {
  const button = new RoundPushButton({ ...options, touchAreaDilation: 10, xContentOffset: 3 });
  // The circles are centered on the origin, so `maxX` is the radius.
  const radii = [button.mouseArea, button.touchArea, button.focusHighlight].map((area) => (area as Shape).bounds.maxX);
  expectClose(radii, [radius, radius + 10, radius + 5]);
  expectClose(options.content?.center, options.content && new Vector2(3, 0));
});

describe.each([
  { View: RectangularButtonView, complaint: 'unsupported', redFill: '255 178 178, 255 0 0, 255 0 0, 128 0 0' },
  { View: RoundButtonView, complaint: 'upsupported', redFill: '255 0 0, 255 178 178' },
])('the looks of a $View.name', ({ View, complaint, redFill }) => {
  const flat = { buttonAppearanceStrategy: View.FlatAppearanceStrategy };

  test('a new base color reaches the paints that exist, and leaves the disabled look', () => {
    const state = new Property('DISABLED');
    const button = new View(new ButtonModel(), state);
    const disabledFill = describePaint(backgroundOf(button).fill);
    state.value = 'IDLE';
    const { fill } = backgroundOf(button);

    button.baseColor = 'red';
    // The same paint object must remain, with its colors changed in place; a new one would fail
    // here even if it looked right.
    expect(backgroundOf(button).fill).toBe(fill);
    expect([fill, overlayOf(button).stroke].map(describePaint)).toEqual([redFill, '153 0 0']);
    state.value = 'DISABLED';
    expect(describePaint(backgroundOf(button).fill)).toBe(disabledFill);
  });

  // Without a stroke option the outline derives from the base color. A given one holds while
  // enabled and turns gray when disabled, but null stays null: no outline appears.
  test.each([
    { state: 'OVER', stroke: undefined, paints: ['193 225 255', '92 124 153'] },
    { state: 'PRESSED', stroke: 'black', paints: ['92 124 153', '0 0 0'] },
    { state: 'DISABLED', stroke: 'black', paints: ['220 220 220', '132 132 132'] },
    { state: 'DISABLED_PRESSED', stroke: null, paints: ['220 220 220', null] },
  ])('flat, $state with the stroke $stroke', ({ state, stroke, paints }) => {
    const background = backgroundOf(new View(new ButtonModel(), new Property(state), { ...flat, stroke }));
    expect([background.fill, background.stroke].map(describePaint)).toEqual(paints);
  });

  test('the cursor option holds in every enabled state, and only then is the content solid', () => {
    const state = new Property('DISABLED');
    const content = box(20, 20);
    const button = new View(new ButtonModel(), state, { content, cursor: 'help' });
    // One button goes through the states in this order, so both disabled states are left as well
    // as entered.
    const seen = ['DISABLED', 'IDLE', 'OVER', 'DISABLED_PRESSED', 'PRESSED'].map((next) => {
      state.value = next;
      return `${button.cursor} ${content.opacity}`;
    });
    expect(seen).toEqual(['null 0.3', 'help 1', 'help 1', 'null 0.3', 'help 1']);
  });

  test.each([{}, flat])('an unknown state is an error (%#)', (options) => {
    // The constructor itself throws, as it already paints the current state.
    expect(() => new View(new ButtonModel(), new Property('ASLEEP'), options)).toThrow(
      `${complaint} interactionState: ASLEEP`,
    );
  });

  test('dispose hands the content back', () => {
    const content = box(20, 20);
    new View(new ButtonModel(), new Property('IDLE'), { content }).dispose();
    expect([content.isDisposed, content.parents]).toEqual([false, []]);
  });
});

test('arrows lie one behind the other along their direction', () => {
  // The default triangle's depth, 20 * √3 / 2. The second starts 20 - 10 = 10 further on, so two
  // reach depth + 10. Margins of 7 and 5 on either side make that depth + 24 sideways or depth +
  // 20 upwards.
  const depth = 10 * Math.sqrt(3);
  const sizes = (['up', 'right'] as const).map((direction) => {
    const { width, height } = new ArrowButton(direction, null, { numberOfArrows: 2, stroke: null });
    return [width, height];
  });
  expectClose(sizes, [
    [34, depth + 20],
    [depth + 24, 30],
  ]);
  expect(() => new ArrowButton('in' as ArrowDirection, null)).toThrow('unsupported direction: in');
});

// `growth` is in the order left, top, right, bottom; the back's entry is 0.
test.each([
  { arrowDirection: 'up', square: ['leftBottom', 'rightBottom'], growth: [10, 4, 10, 0] },
  { arrowDirection: 'down', square: ['leftTop', 'rightTop'], growth: [10, 0, 10, 4] },
  { arrowDirection: 'left', square: ['rightTop', 'rightBottom'], growth: [10, 4, 0, 4] },
  { arrowDirection: 'right', square: ['leftTop', 'leftBottom'], growth: [0, 4, 10, 4] },
] as const)('a carousel button that points $arrowDirection is square at its back, and grows no area there', (row) => {
  const { arrowDirection, square, growth } = row;
  const button = new CarouselButton({ arrowDirection, touchAreaXDilation: 10, touchAreaYDilation: 4 });
  const shape = backgroundOf(button).shape!;
  const corners = ['leftTop', 'rightTop', 'leftBottom', 'rightBottom'] as const;
  // Probes a point 0.5 inside each corner. With radius 4 it lies 3.5 from the arc's center both
  // ways, about 4.95 away, so a rounded corner excludes it. The filter keeps the order of
  // `corners`, which `square` has to follow.
  expect(corners.filter((corner) => shape.containsPoint(shape.bounds.eroded(0.5)[corner]))).toEqual(square);
  expectClose(button.touchArea, button.localBounds.withOffsets(growth[0], growth[1], growth[2], growth[3]));
  expect(button.mouseArea).toBeNull();
});

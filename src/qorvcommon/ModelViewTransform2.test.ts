/*
 * Runs one point, one step and one box through five mappings, to the view and back. Each row of
 * the table holds the mapping, the expected view place of (1, 7) and the expected view step for
 * (1, 1), so the vector forms and the coordinate forms must agree.
 */
import { test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import mox from '#mox/mox';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import expectClose from '#tests/support/expectClose';

const { v2 } = mox;
/**
 * The boxes measure 10 by 5 and 200 by 150, so the scales are 20 and 30. Model y 7 lands at 50 +
 * (7 - 2) · 30 = 200, or at 50 when y points up.
 */
const MODEL = new Bounds2(1, 2, 11, 7);
const VIEW = new Bounds2(100, 50, 300, 200);

test.each([
  ['an offset', ModelViewTransform2.createOffsetScaleMapping(v2(10, 20), 2), v2(12, 34), v2(2, 2)],
  ['a point', ModelViewTransform2.createSinglePointScaleMapping(v2(2, 5), v2(50, 30), 10), v2(40, 50), v2(10, 10)],
  [
    'a point, y up',
    ModelViewTransform2.createSinglePointScaleInvertedYMapping(v2(2, 5), v2(50, 30), 10),
    v2(40, 10),
    v2(10, -10),
  ],
  ['two boxes', ModelViewTransform2.createRectangleMapping(MODEL, VIEW), v2(100, 200), v2(20, 30)],
  ['two boxes, y up', ModelViewTransform2.createRectangleInvertedYMapping(MODEL, VIEW), v2(100, 50), v2(20, -30)],
])('a mapping made from %s takes (1, 7) and a step of (1, 1) there and back', (_, mapping, place, step) => {
  expectClose([mapping.modelToViewPosition(v2(1, 7)), mapping.modelToViewXY(1, 7)], [place, place]);
  expectClose([mapping.viewToModelPosition(place), mapping.viewToModelXY(place.x, place.y)], [v2(1, 7), v2(1, 7)]);
  expectClose(mapping.modelToViewDelta(v2(1, 1)), step);
  expectClose(v2(mapping.modelToViewDeltaX(1), mapping.modelToViewDeltaY(1)), step);
  expectClose([mapping.viewToModelDelta(step), mapping.viewToModelDeltaXY(step.x, step.y)], [v2(1, 1), v2(1, 1)]);
  expectClose(mapping.viewToModelBounds(mapping.modelToViewBounds(MODEL)), MODEL);
});

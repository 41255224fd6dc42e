// Our matrices against the browser's own, and as the browser reads them in CSS, SVG and on a canvas.
import { expect, test } from 'vitest';
import Matrix3 from '#mox/Matrix3';
import Matrix4 from '#mox/Matrix4';
import mox from '#mox/mox';
import { toDegrees } from '#mox/scalars';
import expectClose from '#tests/support/expectClose';
import seededRandom from '#tests/support/seededRandom';

/**
 * The six numbers of a flat transform in the order of CSS `matrix()`: the x column, the y column,
 * then the translation.
 */
const sixOf = ({ a, b, c, d, e, f }: DOMMatrix) => [a, b, c, d, e, f];

// The browser reads texts in single precision.
const TEXT_DIGITS = 4;

const random = seededRandom(1);

/** The same transform made twice: by us and by the browser. */
function randomPair(): [Matrix3, DOMMatrix] {
  // `DOMMatrix.scale` rounds its factors to single precision, so both sides get numbers that need no rounding.
  const [x, y, angle] = [1, 2, 3].map(() => Math.fround(random.number(0.5, 2)) * random.pick([-1, 1]));
  const theirs = new DOMMatrix();
  // `DOMMatrix.rotate` takes degrees, ours takes radians.
  const degrees = toDegrees(angle);
  // The `DOMMatrix` methods used here return new matrices, so `theirs` stays the identity for the
  // other rows. Our `affine` takes its numbers row by row, the browser column by column, hence the
  // different order in the last row. Its determinant is 12 - xy, and as x and y are at most 2 in
  // size it stays at 8 or more, so it can be inverted.
  return random.pick<[Matrix3, DOMMatrix]>([
    [Matrix3.identity(), theirs],
    [Matrix3.translation(x, y), theirs.translate(x, y)],
    [Matrix3.scaling(x), theirs.scale(x)],
    [Matrix3.scaling(x, y), theirs.scale(x, y)],
    [Matrix3.rotation2(angle), theirs.rotate(degrees)],
    [Matrix3.translationRotation(x, y, angle), theirs.translate(x, y).rotate(degrees)],
    [Matrix3.rotationAround(angle, x, y), theirs.translate(x, y).rotate(degrees).translate(-x, -y)],
    [Matrix3.affine(3, x, angle, y, 4, 5), new DOMMatrix([3, y, x, 4, angle, 5])],
  ]);
}

test('products, inverses and mapped points agree with DOMMatrix', () => {
  for (let round = 0; round < 500; round++) {
    const [[a, theirA], [b, theirB], [c, theirC]] = [randomPair(), randomPair(), randomPair()];
    // Both sides build translation * inverse(a * b) * c. Ours adds the translation last, from the
    // left, while the browser's chain starts with it.
    const ours = a.timesMatrix(b).inverted().copy().multiplyMatrix(c).prependTranslation(1, 2);
    const theirs = new DOMMatrix().translate(1, 2).multiply(theirA.multiply(theirB).inverse()).multiply(theirC);
    expect(ours.equalsEpsilon(Matrix3.fromSVGMatrix(theirs), 1e-9), `${ours}\nis not ${theirs}`).toBe(true);

    const { x, y } = theirs.transformPoint({ x: 3, y: -7 });
    expectClose(ours.timesVector2(mox.v2(3, -7)), { x, y });
  }
});

test('CSS, SVG and a canvas all get the same transform', () => {
  const group = document.createElementNS('http://www.w3.org/2000/svg', 'g');
  const context = document.createElement('canvas').getContext('2d')!;
  for (let round = 0; round < 100; round++) {
    const [ours, theirs] = randomPair();
    group.setAttribute('transform', ours.svgTransform);
    // `consolidate` returns null for an empty transform list, so a group without a transform is
    // read as the identity.
    const readings = [
      new DOMMatrix(ours.cssTransform),
      new DOMMatrix(ours.toAffineMatrix4().cssTransform),
      group.transform.baseVal.consolidate()?.matrix ?? new DOMMatrix(),
      ours.toSVGMatrix(),
    ];
    for (const reading of readings) {
      expectClose(sixOf(reading), sixOf(theirs), TEXT_DIGITS);
    }

    // Setting replaces what the last round left in the context, and appending multiplies by the
    // same matrix again. The result is the square: a translation by (1, 2) ends as (2, 4).
    ours.canvasSetTransform(context);
    ours.canvasAppendTransform(context);
    expectClose(sixOf(context.getTransform()), sixOf(theirs.multiply(theirs)), TEXT_DIGITS);
  }
});

test('rotations in space turn the way that CSS turns', () => {
  // The length of (2, -3, 6) is 7. CSS normalizes the axis of `rotate3d` itself, whereas ours is
  // given a unit vector.
  const axis = mox.v3(2, -3, 6).normalize();
  const rotations: [string, Matrix3, Matrix4][] = [
    ['rotateX(1rad)', Matrix3.rotationX(1), Matrix4.rotationX(1)],
    ['rotateY(1rad)', Matrix3.rotationY(1), Matrix4.rotationY(1)],
    ['rotateZ(1rad)', Matrix3.rotationZ(1), Matrix4.rotationZ(1)],
    ['rotate3d(2, -3, 6, 1rad)', Matrix3.rotationAxisAngle(axis, 1), Matrix4.rotationAxisAngle(axis, 1)],
  ];
  for (const [text, matrix3, matrix4] of rotations) {
    const expected = new DOMMatrix(text).toFloat32Array();
    expectClose([matrix3.toMatrix4().entries, matrix4.entries], [expected, expected], TEXT_DIGITS);
  }
});

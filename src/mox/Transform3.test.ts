/*
 * Checks that a transform drops its derived matrices on a change, makes them again on request and
 * shares none of them with others. Small integer matrices let the expected points be worked out by
 * hand. The first cases go through the public changes and look from inside a listener. The later
 * ones count inversions, provoke a failing one, and map shapes there and back.
 */
import { expect, test, vi } from 'vitest';
import Matrix3 from '#mox/Matrix3';
import mox from '#mox/mox';
import Ray2 from '#mox/Ray2';
import Transform3 from '#mox/Transform3';
import expectClose from '#tests/support/expectClose';

const { v2 } = mox;
const SHIFT = Matrix3.translation(5, 0);

// The scaling by 2 takes (1, 1) to (2, 2). A shift put after it gives (7, 2), one put before it
// gives 2 · (6, 1) = (12, 2), so a swapped order shows.
test.each<[string, (transform: Transform3) => void, number, number]>([
  ['setMatrix', (transform) => transform.setMatrix(SHIFT), 6, 1],
  ['prepend', (transform) => transform.prepend(SHIFT), 7, 2],
  ['prependTranslation', (transform) => transform.prependTranslation(5, 0), 7, 2],
  ['append', (transform) => transform.append(SHIFT), 12, 2],
  ['prepending itself', (transform) => transform.prependTransform(transform), 4, 4],
  ['appending itself', (transform) => transform.appendTransform(transform), 4, 4],
])('after %s a listener hears one change and finds every derived matrix new', (_, change, x, y) => {
  const transform = new Transform3(Matrix3.scaling(2));
  const derived = () =>
    [transform.getInverse(), transform.getMatrixTransposed(), transform.getInverseTransposed()].map(String);
  const heard: string[][] = [];
  // Fills the three caches first. Without this the listener would compute them for the first time,
  // and a flag left valid by a change would go unnoticed.
  derived();
  transform.on('change', () => heard.push(derived()));
  change(transform);

  const { matrix } = transform;
  expect(transform.transformPosition2(v2(1, 1))).toEqual(v2(x, y));
  expect(heard).toEqual([[matrix.inverted(), matrix.transposed(), matrix.inverted().transposed()].map(String)]);
});

test('inverts only when asked, once a change and into the same matrix', () => {
  const invert = vi.spyOn(Matrix3.prototype, 'invert');
  const transform = new Transform3(SHIFT);
  transform.transformPosition2(v2());
  expect(invert).not.toHaveBeenCalled();

  const inverse = transform.getInverse();
  transform.inverseX(1);
  transform.append(SHIFT);
  expect(transform.getInverse()).toBe(inverse);
  // The first `getInverse` inverts, `inverseX` reuses that result, and `append` makes the last
  // request invert again.
  expect(invert).toHaveBeenCalledTimes(2);
  invert.mockRestore();
});

test('a singular matrix fails every request for its inverse, until it is replaced', () => {
  const transform = new Transform3(Matrix3.affine(1, 0, 0, 0, 0, 0));
  // The second round matters: the valid flag is set after a successful inversion, so a failure
  // must not leave a half-made inverse to be returned.
  for (let request = 0; request < 2; request++) {
    expect(() => transform.inversePosition2(v2())).toThrow('Matrix could not be inverted, determinant === 0');
    expect(() => transform.getInverseTransposed()).toThrow('Matrix could not be inverted, determinant === 0');
  }
  transform.setMatrix(SHIFT);
  expect(transform.inverseX(5)).toBe(0);
});

test('under a shear, normals stay perpendicular and rays keep a unit direction, both ways', () => {
  const transform = new Transform3(Matrix3.affine(2, 1, 5, 0, 4, 7));
  const ray = new Ray2(v2(1, 2), v2(0.6, 0.8));
  const mapped = transform.transformRay2(ray);
  const normal = transform.transformNormal2(ray.direction.perpendicular());

  expectClose(mapped, new Ray2(v2(9, 15), v2(2, 3.2).normalize()));
  // The determinant is 8, thus positive, so the normal also stays on the same side of the ray.
  expectClose(normal, mapped.direction.perpendicular());
  expectClose([transform.inverseRay2(mapped), transform.inverseNormal2(normal)], [ray, ray.direction.perpendicular()]);
});

test('shares no matrix with its maker or its copy', () => {
  const matrix = Matrix3.scaling(2);
  const transform = new Transform3(matrix);
  transform.copy().append(SHIFT);
  matrix.setToIdentity();
  expect(transform.transformX(1)).toBe(2);
});

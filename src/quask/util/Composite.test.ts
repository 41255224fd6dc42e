/*
 * Checks what sharing parts between shapes must not break: memory and freshness. The first test
 * derives a shape from a source that is listened to, lets go of it, forces a garbage collection
 * and looks through weak references for survivors. The second edits four shapes over the same
 * lines at random, while listeners come and go.
 */
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { expect, test, vi } from 'vitest';
import Shape from '#quask/Shape';
import type Line from '#quask/segments/Line';
import { at } from '#tests/support/curves';
import seededRandom from '#tests/support/seededRandom';
import { sketch, sketchBox } from '#tests/support/sketch';

async function collectGarbage(): Promise<void> {
  // A weak reference holds its target until the task that made it has ended.
  await new Promise((resolve) => setTimeout(resolve));
  // The flag has to be set first: only a context created after it has `gc` among its globals.
  setFlagsFromString('--expose-gc');
  runInNewContext('gc')();
}

/**
 * Makes the shape attach to its parts and detach again. A holder left behind on a shared segment
 * would keep the shape reachable from the source.
 */
function listenedToAndLeft(shape: Shape): Shape {
  const listener = () => {};
  shape.onStatic('invalidated', listener);
  shape.offStatic('invalidated', listener);
  return shape;
}

test.each<[string, (source: Shape) => Shape]>([
  ['its stroked outline', (source) => source.getStrokedShape()],
  ['a copy', (source) => source.copy()],
  ['a copy that was drawn for a while', (source) => listenedToAndLeft(source.copy())],
  ['its dashes', (source) => source.getDashedShape([50, 1], 0)],
  ['a shape of its subpaths', (source) => new Shape(source.subpaths)],
])('a lasting shape does not keep %s alive', async (_, derive) => {
  const source = new Shape('M0 0 H10 Q20 5 10 10 Z');
  source.on('invalidated', () => {});
  const derived = new WeakRef(derive(source));
  const subpath = new WeakRef(derived.deref()!.subpaths[0]);
  await collectGarbage();
  expect(derived.deref()).toBeUndefined();
  // The subpath may outlive its shape only as the source's own or as a loop of the source's cached
  // stroke.
  expect([undefined, source.subpaths[0], ...source.subpaths[0].stroked()]).toContain(subpath.deref());
});

test('shapes that share parts are up to date and hear of each change, whenever their listeners come and go', () => {
  // A shape rebuilt from its record starts with empty caches, so its summary is the reference for
  // one whose caches may be stale.
  const summaryOf = (shape: Shape) =>
    `${sketch(shape)} in ${sketchBox(shape.bounds)}, stroked ${sketchBox(shape.getStrokedShape().bounds)}`;

  for (let seed = 0; seed < 30; seed++) {
    const random = seededRandom(seed);
    const point = () => at(random.integer(0, 3), random.integer(0, 3));
    const source = Shape.polygon([at(0, 0), at(9, 0), at(9, 9)]);
    const lines = source.subpaths[0].segments as Line[];
    const shapes = [source, source.copy(), new Shape(source.subpaths), Shape.segments(lines)];
    const listeners = shapes.map(() => vi.fn());

    for (let step = 0; step < 60; step++) {
      const index = random.integer(0, shapes.length - 1);
      const [shape, listener] = [shapes[index], listeners[index]];
      random.pick([
        () => shape.hasListener('invalidated', listener) || shape.on('invalidated', listener),
        () => shape.off('invalidated', listener),
        () => shape.removeAllEventListeners(),
        () => shape.lineToPoint(point()),
        () => {
          lines[0].end.set(point());
          shape.invalidatePoints();
        },
        () => {
          // Clearing first isolates the one edit that follows: an attached listener must have run
          // exactly once, a detached one not at all.
          vi.clearAllMocks();
          random.pick(lines).setStart(at(step, -1));
          expect(listeners.map(({ mock }) => mock.calls.length)).toEqual(
            shapes.map((each, i) => Number(each.hasListener('invalidated', listeners[i]))),
          );
        },
        () => expect(summaryOf(shape)).toBe(summaryOf(Shape.deserialize(shape.serialize()))),
      ])();
    }
  }
});

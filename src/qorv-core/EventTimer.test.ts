/*
 * Drives the timer with fixed steps and scripted random numbers, and compares the time left in the
 * step after each event, which is what the callback receives.
 */
import { expect, test } from 'vitest';
import type { EventModel } from '#qorv-core/EventTimer';
import EventTimer from '#qorv-core/EventTimer';

const { ConstantEventModel, PoissonEventModel, UniformEventModel } = EventTimer;

/**
 * Hands out the given numbers one by one and then 0.5 without end, so a model can draw as often as
 * it likes.
 */
const sequence =
  (...values: number[]) =>
  () =>
    values.shift() ?? 0.5;

// At a constant rate of 2 the gap is 0.5: a step of 1.25 has events with 0.75 and 0.25 left, and
// the next is then 0.25 away, which the last step just reaches. A random 0 gives the Poisson model
// an infinite gap, so no later step has an event.
test.each<[string, EventModel, number[], number[][]]>([
  ['constant, with an event at the very end', new ConstantEventModel(2), [1.25, 0, 0.25], [[0.75, 0.25], [], [0]]],
  ['constant at a rate of 0', new ConstantEventModel(0), [1e9], [[]]],
  ['uniform, with a gap of 0', new UniformEventModel(2, sequence(0.25, 0, 0.5)), [1], [[0.75, 0.75, 0.25]]],
  ['Poisson, until the source gives 0', new PoissonEventModel(2, sequence(Math.exp(-1), 0)), [2, 1e9], [[1.5], []]],
])('%s', (_, model, steps, expected) => {
  const times: number[] = [];
  const eventTimer = new EventTimer(model, (time) => times.push(time));
  const timesPerStep = steps.map((dt) => {
    eventTimer.step(dt);
    return times.splice(0);
  });
  expect(timesPerStep).toEqual(expected);
});

test('a negative rate is an error, not an endless step', () => {
  const model = new ConstantEventModel(1);
  const eventTimer = new EventTimer(model, () => {});
  // The period of 1 drawn at construction still stands; the step uses it up and throws on drawing
  // the next one, -1.
  model.rate = -1;
  expect(() => eventTimer.step(1)).toThrow('negative');
  expect(() => new EventTimer(model, () => {})).toThrow('negative');
});

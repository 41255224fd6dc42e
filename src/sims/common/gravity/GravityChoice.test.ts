/*
 * Drives one choice from both sides, by setting the body and by setting the gravity, and reads the
 * other side after each move. The steps build on each other, so their order matters.
 */
import { expect, test } from 'vitest';
import GravityBody from '#sims/common/gravity/GravityBody';
import GravityChoice from '#sims/common/gravity/GravityChoice';

test('the custom body is chosen by the slider, and keeps a value of its own until a reset', () => {
  const bodies = (['earth', 'planetX', 'custom'] as const).map((kind) => new GravityBody(kind, kind));
  const [, planetX, custom] = bodies;
  const choice = new GravityChoice(bodies);
  // Relies on `set` returning something truthy; the gravity read after it is then the result.
  const gravityOn = (body: GravityBody) => choice.bodyProperty.set(body) && choice.gravityProperty.value;
  // Custom starts with the earth's 9.81, not with the 14.2 of the body chosen just before it.
  expect([planetX, custom, planetX].map(gravityOn)).toEqual([14.2, 9.81, 14.2]);

  // The last body was planet X. As 3 differs from its 14.2, the choice must go over to custom.
  choice.gravityProperty.value = 3;
  expect(choice.bodyProperty.value).toBe(custom);
  expect([planetX, custom].map(gravityOn)).toEqual([14.2, 3]);

  // The earth returns and its 9.81 replaces the remembered 3.
  choice.reset();
  expect([planetX, custom].map(gravityOn)).toEqual([14.2, 9.81]);
});

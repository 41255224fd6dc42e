/*
 * Checks the English texts that the describers give for a balloon at a known place and speed. Each
 * case starts from a fresh `FrizwellModel`, set up by `setUp`, and asks the describers directly,
 * with no view, announcer or speech queue between. The model is the real one, so the expected
 * texts depend on its map of columns, rows and landmarks as well as on the strings. Two tables
 * cover key moves and drags; the single tests change the model midway and ask again.
 */
import { expect, it } from 'vitest';
import Vector2 from '#mox/Vector2';
import FrizwellModel from '#sims/frizwell/model/FrizwellModel';
import BalloonDescriber from '#sims/frizwell/view/describers/BalloonDescriber';

function setUp(x: number, y: number, velocity: number[], hasWall = true) {
  const model = new FrizwellModel();
  const balloon = model.yellowBalloon;
  const describer = new BalloonDescriber(model, balloon, 'Yellow balloon');
  model.wall.isVisibleProperty.value = hasWall;
  // `x` and `y` name the balloon's center, while the location is its top left corner: (752, 270)
  // puts it at (692, 195).
  balloon.locationProperty.value = new Vector2(x - 60, y - 75);
  // In units a millisecond: 0.2 is the speed of an arrow key, and 0.05 that with Shift.
  balloon.setKeyVelocity(new Vector2(...velocity));
  return { model, balloon, describer, movement: describer.movementDescriber };
}

// At x 777 the balloon is past half of its column but not past 0.66, so only the slow move names
// the goal. A speed of exactly 0.09 counts as neither fast nor slow, and a diagonal move has no
// single goal, so both tell the place.
it.each([
  [752, 270, [0.2, 0], true, 'Near the wall, at middle height.'],
  [792, 270, [0.2, 0], true, 'Closer to the wall.'],
  [844, 270, [0.2, 0], true, 'At the wall, at middle height.'],
  [60, 270, [-0.2, 0], true, 'At the left edge, at middle height.'],
  [792, 270, [0.09, 0], true, 'Near the wall, at middle height.'],
  [792, 85, [0.2, 0.2], true, 'Near the wall, high up.'],
  [777, 270, [0.2, 0], true, 'Near the wall, at middle height.'],
  [777, 270, [0.05, 0], true, 'Closer to the wall.'],
  [792, 270, [0.2, 0], false, 'Closer to the right edge.'],
  [844, 465, [-0.2, 0], false, 'On the right side of the room, at the bottom.'],
  [964, 75, [0.2, 0], false, 'Very close to the right edge, at the top.'],
  [590, 270, [-0.2, 0], true, 'Closer to the center of the room.'],
  [450, 270, [-0.2, 0], true, 'Closer to the left side.'],
  [512, 100, [0, -0.2], true, 'Closer to the top.'],
  [512, 200, [0, 0.2], true, 'Closer to the center of the room.'],
])('tells a key move to (%d, %d) at %j, wall %s', (x, y, velocity, hasWall, text) => {
  expect(setUp(x, y, velocity, hasWall).movement.getKeyboardMovementAlert()).toBe(text);
});

// Null stands for a landmark passed in silence: leaving the sweater to the right, or coming up to
// the wall fast.
it.each([
  [400, 0.2, null],
  [400, -0.2, 'Near the sweater, at middle height.'],
  [820, 0.2, null],
  [820, 0.05, 'Very close to the wall, at middle height.'],
])('tells a drag into x %d at %d', (x, speed, text) => {
  expect(setUp(x, 270, [speed, 0]).movement.getLandmarkDragDescription()).toBe(text);
});

it('names a flying balloon only when there are two', () => {
  const { balloon, movement } = setUp(400, 270, [-0.2, 0]);
  // A function, so that the texts are asked for anew after the model has changed.
  const texts = () => [movement.getContinuousReleaseDescription(), movement.getDirectionChangedDescription()];
  expect(texts()).toEqual(['Flies left. Now near the sweater, at middle height.', 'Turns left.']);
  balloon.other.isVisibleProperty.value = true;
  // Away from any landmark, so the part about the place falls away as well.
  balloon.locationProperty.value = new Vector2(600, 0);
  expect(texts()).toEqual(['Yellow balloon flies left.', 'Yellow balloon turns left.']);
});

it('tells of charges only as far as they show', () => {
  const { model, balloon, describer, movement } = setUp(844, 150, [0.2, 0]);
  const texts = () => `${describer.getBalloonDescription()} ${movement.getMovementStopsDescription()}`;
  expect(texts()).toMatch(/neutral.*stay in place/);
  balloon.chargeProperty.value = -12;
  expect(texts()).toMatch(/negative.*12 more.*pushes the electrons/);
  model.showChargesProperty.value = 'net';
  // The end of the pattern matters: with 'net' nothing about the wall's electrons may follow the
  // place.
  expect(texts()).toMatch(/12 extra.*high up\.$/);
  model.showChargesProperty.value = 'none';
  expect(texts()).toBe(
    'The balloon is sticking at the wall, high up. Yellow balloon is sticking at the wall, high up.',
  );
});

it('tells where a balloon comes back, and keeps it hidden when only the balloons are reset', () => {
  const { model, balloon, describer } = setUp(200, 150, [0.2, 0]);
  expect(describer.getVisibilityChangedDescription()).toBe(
    'Yellow balloon added, on the right of the sweater, high up.',
  );
  balloon.isVisibleProperty.value = false;
  // Puts the hidden balloon back at its start without showing it, which is why the last text
  // speaks of the starting place.
  model.resetBalloons();
  expect(describer.getVisibilityChangedDescription()).toBe('Yellow balloon removed.');
  balloon.isVisibleProperty.value = true;
  expect(describer.getVisibilityChangedDescription()).toBe('Yellow balloon added, at its starting place.');
});

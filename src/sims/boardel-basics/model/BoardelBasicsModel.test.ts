/*
 * Tests the skater's motion and the track building through the model, mostly against values worked
 * out by hand from energy and Newton's laws. A test builds a model, may let the skater go at a
 * chosen place, and then rides it in steps of H, collecting the published state after each one.
 * Checks on energy, turns, rest and landing are made on that list of states. The building tests
 * drive the track set directly and then look at the skater again.
 */
import { describe, expect, test } from 'vitest';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import BoardelBasicsModel from '#sims/boardel-basics/model/BoardelBasicsModel';
import ControlPoint from '#sims/boardel-basics/model/ControlPoint';
import SkaterState from '#sims/boardel-basics/model/SkaterState';
import Track from '#sims/boardel-basics/model/Track';
import TrackSet from '#sims/boardel-basics/model/TrackSet';
import type { TrackShape } from '#sims/boardel-basics/model/trackShapes';
import seededRandom from '#tests/support/seededRandom';

/**
 * The step that the model also gives its clock. Dividing seconds by it gives an index into a ride:
 * 24.5 s is index 5880.
 */
const H = 1 / 240;

function createModel(shape: TrackShape = 'valley', friction = 0): BoardelBasicsModel {
  const model = new BoardelBasicsModel(true, true);
  model.trackShapeProperty.value = shape;
  model.frictionProperty.value = friction;
  return model;
}

/** From x and y in turn. */
function createTrack(...numbers: number[]): Track {
  // An even index makes a point with the number after it, and an odd one adds nothing: 0, 1, 4, 1
  // gives (0, 1) and (4, 1).
  const points = numbers.flatMap((x, index) => (index % 2 ? [] : [new ControlPoint(x, numbers[index + 1])]));
  return new Track(points, new Property(TrackSet.BOUNDS));
}

/**
 * Carrying must come first, because the release takes the current position as the place to start
 * from. It also clears his thermal energy. A track within 0.3 m catches him at once.
 */
function letGoAt(model: BoardelBasicsModel, position: Vector2): void {
  model.carrySkater(position);
  model.releaseSkater();
}

/** The state after each step. */
function ride(model: BoardelBasicsModel, seconds: number): SkaterState[] {
  return Array.from({ length: Math.round(seconds / H) }, () => {
    model.step(H);
    return model.skaterProperty.value;
  });
}

describe('on a track', () => {
  test('the valley gives √(2gh) at its bottom, its period, and the same energy after ten minutes', () => {
    const model = createModel();
    const states = ride(model, 52);
    // He starts at rest on the left, so velocity turns from negative to positive once a period,
    // when he is back there. turns[9] therefore ends the tenth period, near 51.5 s, which is why
    // the ride lasts 52 s.
    const turns = [...states.keys()].filter((i) => i > 0 && states[i - 1].velocityX < 0 && states[i].velocityX >= 0);
    expect(Math.max(...states.map((state) => state.getSpeed()))).toBeCloseTo(Math.sqrt(2 * 9.8 * 5), 2);
    expect((turns[9] * H) / 10).toBeCloseTo(5.1514, 2);
    // 550 s more, in frames far longer than a step. The energy must still be 60 · 9.8 · 5 = 2940
    // J.
    for (let frame = 0; frame < 5500; frame++) {
      model.step(0.1);
    }
    expect(model.skaterProperty.value.getTotalEnergy()).toBeCloseTo(2940, 6);
    expect(model.skaterProperty.value.thermalEnergy).toBe(0);
  });

  test.each([
    [3.7, true],
    [3.65, false],
  ])('the loop from %f m holds him: %s', (height, holds) => {
    const model = createModel('loop');
    // A level line meets the track at exactly the wanted height, so the start is on the track and
    // not merely near it.
    const [{ track, u }] = model.getPhysicalTracks()[0].getCrossings(new Vector2(-7, height), new Vector2(0, height));
    letGoAt(model, track.getPoint(u));
    expect(ride(model, 4).every((state) => state.track)).toBe(holds);
  });

  test('friction turns him lower each time, and brings him to a rest in which nothing changes', () => {
    const model = createModel('valley', 0.05);
    const states = ride(model, 30);
    expect(states.find((state) => state.velocityX < 0)!.positionY).toBeCloseTo(3.811, 2);
    // Time stops once a step hands back the state it was given, so this is the moment of rest. The
    // next check compares identity, not values.
    expect(model.timeProperty.value).toBeCloseTo(23.9, 1);
    expect(states.at(-1)).toBe(states[24.5 / H]);
    // The change of friction must clear the remembered resting state, or the model would go on
    // skipping his steps.
    model.frictionProperty.value = 0;
    expect(ride(model, 0.1).at(-1)!.getSpeed()).toBeGreaterThan(0);
  });

  // He slides only if μ is below the slope of 0.15. With 0.14 the acceleration is 9.8 · 0.01 / √(1
  // + 0.15²) ≈ 0.097 m/s².
  test.each([
    [0.16, 0],
    [0.14, (9.8 * (0.15 - 0.14)) / Math.hypot(1, 0.15)],
  ])('on a slope of 0.15 with μ = %f he has %f m/s after a second', (friction, speed) => {
    const model = createModel('valley', friction);
    model.trackSet.clear();
    model.trackSet.tracks.add(createTrack(-4, 2.6, 0, 2, 4, 1.4));
    letGoAt(model, new Vector2(0, 2.1));
    expect(ride(model, 1).at(-1)!.getSpeed()).toBeCloseTo(speed, 5);
  });

  test.each([
    [10, 0.59],
    [0, 0.05],
  ])('a search of %i steps on a level track ends at %f', (steps, u) => {
    // On a level track every place has the same energy, and a tie goes to the later one. The last
    // of ten places is 0.5 + 9 · 0.01 = 0.59.
    const state = new SkaterState().updateOnTrack(createTrack(0, 1, 1, 1, 2, 1), 0.5, true, 0);
    expect(createModel().searchSplineForEnergy(state, 0.5, 0.6, 5000, steps)).toBeCloseTo(u, 12);
  });
});

describe('off the track', () => {
  test('the jump throws him in a parabola, and the landing heats him', () => {
    const model = createModel('jump');
    const flight = ride(model, 6).filter((state) => !state.track);
    const landed = flight.find((state) => state.positionY === 0)!;
    expect(Math.max(...flight.map((state) => state.positionY))).toBeCloseTo(3.335, 2);
    expect(landed.positionX).toBeCloseTo(5.71, 1);
    expect(landed.thermalEnergy / 1961).toBeCloseTo(1, 2);

    expect(model.isSkaterGoneProperty.value).toBe(true);
    // Beyond the side of the view at x = 8 the model no longer moves him, so he stops just past
    // it.
    expect(flight.at(-1)!.positionX).toBeLessThan(8.1);
    // Thermal energy is scaled with the mass, so half the mass halves the whole total: 2940 J
    // becomes 1470 J.
    model.massProperty.value = 30;
    expect(model.skaterProperty.value.getTotalEnergy()).toBeCloseTo(1470, 6);
    model.returnSkater();
    expect(model.skaterProperty.value.getPotentialEnergy()).toBeCloseTo(1470, 3);
  });

  test('he does not fall through a track that lies just over the ground', () => {
    const model = createModel();
    for (let height = 3; height < 7.5; height += 0.25) {
      letGoAt(model, new Vector2(0.3, height));
      expect(ride(model, 1.5).at(-1)!.track).not.toBeNull();
    }
  });

  // At μ = 0.2 a step takes off 0.2 · 9.8 / 60 ≈ 0.033 m/s. Below 0.01 m/s the speed is halved
  // instead, and below 0.0001 it becomes 0. What is lost turns into heat, 25 · v² for 50 kg.
  test.each([
    [0.2, 0.02, 0],
    [0.2, -3, -3 + (0.2 * 9.8) / 60],
    [0.2, 0.008, 0.004],
    [0.2, 0.00015, 0],
    [0, 0.008, 0.008],
  ])('on the ground with μ = %f, %f m/s become %f m/s', (friction, velocityX, after) => {
    const state = createModel('valley', friction).stepGround(1 / 60, new SkaterState().update({ mass: 50, velocityX }));
    expect(state.velocityX).toBeCloseTo(after, 12);
    expect(state.thermalEnergy).toBeCloseTo(25 * (velocityX ** 2 - after ** 2), 9);
  });
});

test('on random tracks the total stays, thermal energy never falls, and he does not stick', () => {
  const random = seededRandom(7);
  for (let round = 0; round < 150; round++) {
    const model = createModel('valley', random.pick([0, 0, 0.03, 0.2]));
    const track = createTrack(...Array.from({ length: 6 }, () => [random.number(-6, 6), random.number(0, 7)]).flat());
    // A track whose bends cannot be smoothed is left out of the trial.
    if (!track.smoothPointOfHighestCurvature([])) {
      continue;
    }
    model.trackSet.tracks.add(track);
    // From 0.1 m above he is caught at once; from 1 m he may have to fall first.
    letGoAt(model, track.getPoint(random.number(0, track.maxU)).plusXY(0, random.pick([0.1, 1])));
    const states = ride(model, 6);
    const total = states[0].getTotalEnergy();
    const isSound = (state: SkaterState, index: number) => {
      const before = states[Math.max(0, index - 1)];
      // Three equal values of u in a row count as stuck, but only without friction, which may
      // rightly bring him to rest.
      const isStuck =
        model.friction === 0 && state.track && index > 1 && state.u === states[index - 2].u && state.u === before.u;
      return Math.abs(state.getTotalEnergy() - total) < 1e-5 && state.thermalEnergy >= before.thermalEnergy && !isStuck;
    };
    expect(
      states.findIndex((state, index) => !isSound(state, index)),
      `round ${round}`,
    ).toBe(-1);
  }
});

describe('building', () => {
  test('a track that doubles back is smoothed, unless its points have no room', () => {
    const track = createTrack(0, 1, 4, 1, 1, 1);
    expect(track.getMinimumRadiusOfCurvature()).toBeLessThan(0.03);
    expect(track.smooth(2)).toBe(true);
    expect(track.getMinimumRadiusOfCurvature()).toBeGreaterThanOrEqual(0.03);

    const outside = createTrack(0, 20, 4, 20, 1, 20);
    let attempts = 0;
    outside.on('smoothed', () => attempts++);
    expect(outside.smoothPointOfHighestCurvature([])).toBe(false);
    expect([attempts, outside.x, outside.y]).toEqual([3, [0, 4, 1], [20, 20, 20]]);
  });

  test('ends snap and join, the skater rides on, and the pieces come back together', () => {
    const model = createModel();
    const { trackSet } = model;
    ride(model, 1);
    const piece = trackSet.add('piece');
    trackSet.hold(piece);
    // The hand is about 0.42 m from the valley's end at (-5, 6), and the point snaps there. The
    // release then joins the two: 3 + 3 points with one shared make 5, and the joined track uses
    // up two pieces.
    trackSet.movePoint(piece, piece.controlPoints[2], new Vector2(-5.3, 6.3));
    expect(piece.getPoint(piece.maxU).distanceXY(-5, 6)).toBeLessThan(1e-9);
    trackSet.release(piece);

    const [joined] = trackSet.tracks.getArray();
    expect([trackSet.tracks.length, joined.controlPoints.length, trackSet.piecesLeftProperty.value]).toEqual([1, 5, 4]);
    const skater = ride(model, 0.1).at(-1)!;
    expect(skater.track).toBe(joined);
    expect(skater.velocityX).toBeGreaterThan(0);
    expect(skater.getTotalEnergy()).toBeCloseTo(2940, 3);
    trackSet.remove(joined);
    expect(trackSet.piecesLeftProperty.value).toBe(6);
  });

  test('a held track drops the skater, and is lifted out of the ground when the last hand lets go', () => {
    const model = createModel();
    const { trackSet } = model;
    const [valley] = trackSet.tracks.getArray();
    trackSet.hold(valley);
    // Two hands hold it, so the first release must leave it in the ground, with its middle at y =
    // -1. Meanwhile he falls 5 m in about a second.
    trackSet.hold(valley);
    trackSet.moveTrack(valley, new Vector2(-20, 5));
    trackSet.release(valley);
    expect(ride(model, 2).at(-1)!.positionY).toBe(0);
    expect(valley.y[1]).toBeCloseTo(-1, 9);
    trackSet.release(valley);
    expect(valley.getPoint(1 / 3).distanceXY(-1.5, 0)).toBeLessThan(1e-9);
  });
});

/*
 * Checks the paths and powers of light traced through prisms, by two routes. Some tests set the
 * properties of a whole PrismsModel, which traces again on each change, so the new rays can be
 * read on the next line. The others call `trace`, which sends a single ray of 589 nm through glass
 * bodies without a model. Both routes end in segments, which small helpers reduce to those that
 * run off the table and to their directions in degrees.
 */
import { describe, expect, it } from 'vitest';
import Ray2 from '#mox/Ray2';
import { toDegrees, toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import type { LightSegment } from '#sims/lumbrel/model/LumbrelModel';
import Prism from '#sims/lumbrel/model/Prism';
import PrismsModel from '#sims/lumbrel/model/PrismsModel';
import substances from '#sims/lumbrel/model/substances';
import traceLight, { type Beam } from '#sims/lumbrel/model/traceLight';
import seededRandom from '#tests/support/seededRandom';

function trace(prisms: Prism[], x: number, y: number, angle: number) {
  const source = new Ray2(new Vector2(x, y), Vector2.createPolar(1, toRadians(angle)));
  const bodies = prisms.map((prism) => prism.toBody());
  return traceLight(source, [589], bodies, substances.glass, { minPower: 0.002, maxSegments: 60 }).flatMap(toRays);
}

const toRays = ({ rays }: Beam) => rays;
const directionOf = ({ tail, tip }: LightSegment) => toDegrees(tip.minus(tail).angle());
/**
 * Told by length alone: the scenes here span some hundreds of units, so a stretch between two
 * faces stays far below 2000.
 */
const leaves = ({ tail, tip }: LightSegment) => tail.distance(tip) > 2000;
/**
 * `filter` makes a new array, so sorting does not disturb the caller's segments. The result is
 * undefined if no light leaves.
 */
const strongestLeaving = (segments: readonly LightSegment[]) =>
  segments.filter(leaves).sort((a, b) => b.power - a.power)[0];
const slabAt = (x: number) => Prism.slab(200, 100, { position: new Vector2(x, 0) });

describe('the table at the start', () => {
  // The light meets the left face at 60° and the apex angle is 60°, so the deviation, 60 + out −
  // 60, equals the angle at which it leaves the right face. At 400 nm the ray ends up at 30 −
  // 76.37 = −46.37°.
  it.each([
    [400, 76.37],
    [700, 64.87],
  ])('turns %d nm by %d°', (wavelength, deviation) => {
    const { spectrumProperty, lamp } = new PrismsModel();
    const ray = strongestLeaving(
      spectrumProperty.value.flatMap(toRays).filter((segment) => segment.wavelength === wavelength),
    );
    expect(lamp.angleProperty.value - directionOf(ray)).toBeCloseTo(deviation, 2);
  });

  it('keeps white the beams whose colors run together, and has no light when the lamp is off', () => {
    const model = new PrismsModel();
    // The lamp's beam, its reflection, and the light that leaves by the base, with all its colors parallel again.
    const [first, ...others] = model.raysProperty.value;
    const leaving = others.filter(leaves).sort((a, b) => b.power - a.power);
    // The left face runs at 60°, so the lamp's 30° is mirrored to 2 · 60 − 30 = 90°. Light
    // mirrored by the right face meets the base as if it were parallel to the left face, which is
    // why every color leaves at −150°.
    expect(
      [first, ...leaving].map((ray) => [ray.wavelength, Math.round(directionOf(ray)), ray.power.toFixed(1)]),
    ).toEqual([
      [null, 30, '1.0'],
      [null, 90, '0.3'],
      [null, -150, '0.2'],
    ]);
    model.isLightOnProperty.value = false;
    expect([...model.raysProperty.value, ...model.spectrumProperty.value]).toEqual([]);
  });
});

it('leaves no gap between the colors that part at a corner', () => {
  const { rightAngled, spectrumProperty } = new PrismsModel();
  rightAngled.angleProperty.value = 40;
  rightAngled.positionProperty.value = new Vector2(200, -120);
  rightAngled.isOutProperty.value = true;

  const corner = rightAngled.place(rightAngled.corners[2]);
  // Two beams end at this corner, one for the colors that pass on each side of it. Sorted by their
  // first wavelength, the blue one comes first.
  const [blue, red] = spectrumProperty.value
    .filter(({ rays }) => rays.some(({ tip }) => tip.distance(corner) < 0.1))
    .sort((a, b) => a.rays[0].wavelength - b.rays[0].wavelength)
    .map(toRays);
  expect([blue[0].wavelength, red[red.length - 1].wavelength]).toEqual([400, 700]);
  // The model traces wavelengths 10 nm apart, so a match within 0.05 nm shows that the beams were
  // extended to the very color that meets the corner.
  const [before, behind] = [blue[blue.length - 1], red[0]];
  expect(before.wavelength).toBeCloseTo(behind.wavelength, 1);
  expect(before.tail.distance(behind.tail)).toBeLessThan(0.01);
  expect(before.tip.distance(behind.tip)).toBeLessThan(0.1);
});

describe('tracing', () => {
  // A face met head on passes about 0.9578 of the power, and 0.9578² is 0.9174. The right prism
  // turns the light round by two total reflections, which cost nothing, and faces that touch or
  // lie inside another slab must not count.
  it.each([
    ['back from the apex of a right prism', [Prism.triangle(200, 100)], 0, -200, 90, -90],
    ['through one slab', [slabAt(0)], -300, 0, 0, 0],
    ['through two slabs end to end', [slabAt(200), slabAt(0)], -300, 0, 0, 0],
    ['through two slabs that overlap', [slabAt(0), slabAt(70)], -300, 0, 0, 0],
  ])('loses only the reflections at two faces %s', (_, prisms, x, y, angle, outAngle) => {
    const ray = strongestLeaving(trace(prisms, x, y, angle));
    expect(ray.power).toBeCloseTo(0.9174, 4);
    expect(directionOf(ray)).toBeCloseTo(outAngle, 6);
  });

  it('lets light fade that is trapped', () => {
    // From the middle at 45° the ray meets each face at 45°, beyond the critical angle of about
    // 41°, and runs in a closed loop. Only fading can bring its power down.
    const segments = trace([slabAt(0)], 0, 0, 45);
    expect(segments.filter(leaves)).toEqual([]);
    expect(segments[segments.length - 1].power).toBeLessThan(0.005);
  });

  it('makes no power, and ends no ray in the open, on round places that aim at corners and along faces', () => {
    // The fixed seed gives the same 300 scenes on each run. Coarse steps of 50 units and 45° make
    // exact hits on corners and edges common.
    const random = seededRandom(7);
    const round = (step: number, count: number) => step * random.integer(-count / 2, count / 2);
    const place = () => ({ position: new Vector2(round(50, 6), round(50, 6)), angle: round(45, 8) });
    for (let scene = 0; scene < 300; scene++) {
      const prisms = [Prism.slab(200, 100, place()), Prism.triangle(200, 100, place())];
      const outlines = prisms.map((prism) => Shape.polygon(prism.corners.map((corner) => prism.place(corner))));
      const isInside = (point: Vector2) => outlines.some((outline) => outline.containsPoint(point));
      const segments = trace(prisms, round(50, 10), round(50, 10), round(45, 8));

      // The source has power 1, and 1e-9 allows for rounding. The sum may be less, since faint
      // rays are dropped.
      expect(segments.filter(leaves).reduce((sum, { power }) => sum + power, 0)).toBeLessThan(1 + 1e-9);
      for (const { tail, tip } of segments.filter((segment) => !leaves(segment))) {
        // A segment that stays on the table must end on the outer surface of the joined bodies, so
        // points 1e-5 before and behind its tip lie on opposite sides.
        const step = tip.minus(tail).withMagnitude(1e-5);
        expect(isInside(tip.minus(step))).not.toBe(isInside(tip.plus(step)));
      }
    }
  });
});

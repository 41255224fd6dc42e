// A field line of a thin magnet with poles at x = ±l. Seen from the two poles, its points lie at angles α and β from the
// x axis with cos α − cos β = g: the same g that gives the flux (see `Coil`), so equal steps of g hold equal flux.
import Vector2 from '#mox/Vector2';

const POINTS_PER_HALF = 60;

/** From the left pole to the right one, on the side of positive y. `g` is between 0 (far out) and 2 (close in). */
export default function computeFieldLine(g: number, halfLength: number): Vector2[] {
  const angleAtMiddle = Math.acos(g / 2);
  const rightHalf = Array.from({ length: POINTS_PER_HALF + 1 }, (_, index) => {
    const alpha = angleAtMiddle * (1 - index / POINTS_PER_HALF);
    const beta = Math.acos(Math.cos(alpha) - g);
    const distanceFromLeftPole = (2 * halfLength * Math.sin(beta)) / Math.sin(beta - alpha);
    return Vector2.createPolar(distanceFromLeftPole, alpha).plusXY(-halfLength, 0);
  });
  const leftHalf = rightHalf.slice(1).map(({ x, y }) => new Vector2(-x, y));
  return [...leftHalf.reverse(), ...rightHalf];
}

// Whether the barrel or the carriage of a cannon, aimed so, covers a shot.
import { toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import type { FlightState, Launch } from '#sims/lobbit/common/model/Shot';

// In meters: a bar around the pivot, from the carriage to the muzzle.
const REAR = -1.5;
const MUZZLE = 3.3;
const HALF_WIDTH = 1.2;

/** `radius` is the shot's own, for one that must have come out whole. */
export default function isBehindCannon(
  { x, y }: FlightState,
  { height, angle }: Pick<Launch, 'height' | 'angle'>,
  radius = 0,
): boolean {
  const { x: along, y: across } = new Vector2(x, y - height).rotated(-toRadians(angle));
  return along > REAR - radius && along < MUZZLE + radius && Math.abs(across) < HALF_WIDTH + radius;
}

// The eight directions in which a balloon is said to move.
import type Vector2 from '#mox/Vector2';
import frizwell from '#sims/frizwell/frizwell';

export type BalloonDirection = (typeof CLOCKWISE)[number];

const CLOCKWISE = ['RIGHT', 'DOWN_RIGHT', 'DOWN', 'DOWN_LEFT', 'LEFT', 'UP_LEFT', 'UP', 'UP_RIGHT'] as const;

const BalloonDirectionEnum = {
  LEFT: 'LEFT',
  RIGHT: 'RIGHT',
  UP: 'UP',
  DOWN: 'DOWN',
  UP_LEFT: 'UP_LEFT',
  UP_RIGHT: 'UP_RIGHT',
  DOWN_LEFT: 'DOWN_LEFT',
  DOWN_RIGHT: 'DOWN_RIGHT',

  /** Whether it lies along an axis. */
  isRelativeDirection(direction: BalloonDirection): boolean {
    return CLOCKWISE.indexOf(direction) % 2 === 0;
  },

  /** With y pointing down. */
  nearestTo(heading: Vector2): BalloonDirection {
    return CLOCKWISE[(Math.round(heading.angle() / (Math.PI / 4)) + 8) % 8];
  },
} as const;

frizwell.register('BalloonDirectionEnum', BalloonDirectionEnum);
export default BalloonDirectionEnum;

// Random SVG path text in a drawing of 100 units, with a random stroke. Every second path lies on whole numbers, where
// rays pass through corners, touch curves and run along lines.
import Vector2 from '#mox/Vector2';
import type { LineStylesOptions } from '#quask/util/LineStyles';
import seededRandom from '#tests/support/seededRandom';

export interface RandomPath {
  text: string;
  hasArcs: boolean;
  styles: LineStylesOptions;
  /** A point of the drawing, on the same grid as the path. */
  nextPoint(): Vector2;
}

export default function randomPath(seed: number): RandomPath {
  const random = seededRandom(seed);
  const grid = seed % 2 === 0 ? 1 / 64 : random.pick([1, 10]);
  const between = (min: number, max: number) => Math.round(random.number(min, max) / grid) * grid;
  const pair = () => `${between(0, 100)} ${between(0, 100)}`;
  const flag = () => random.integer(0, 1);

  function command(from: string, to: string): string {
    return random.pick([
      () => `L${to}`,
      () => `Q${pair()} ${to}`,
      () => `C${pair()} ${pair()} ${to}`,
      () => (random.chance(0.5) ? `C${from} ${pair()} ${to}` : `C${pair()} ${to} ${to}`),
      () => `A${between(10, 60)} ${between(10, 60)} ${between(0, 360)} ${flag()} ${flag()} ${to}`,
    ])();
  }

  function subpath(): string {
    const distinctPoints = new Set<string>();
    for (const count = random.integer(2, 6); distinctPoints.size < count; ) {
      distinctPoints.add(pair());
    }
    const points = [...distinctPoints];
    if (random.chance(0.2)) {
      points.push(points[0]);
    }
    const commands = points.slice(1).map((point, index) => command(points[index], point));
    return `M${points[0]} ${commands.join(' ')}${random.chance(0.5) ? ' Z' : ''}`;
  }

  const text = Array.from({ length: random.pick([1, 1, 2]) }, subpath).join(' ');
  return {
    text,
    hasArcs: text.includes('A'),
    styles: {
      lineWidth: random.integer(1, 12),
      lineCap: random.pick(['butt', 'round', 'square'] as const),
      lineJoin: random.pick(['miter', 'round', 'bevel'] as const),
      miterLimit: random.pick([2, 4, 10]),
    },
    nextPoint: () => new Vector2(between(0, 100), between(0, 100)),
  };
}

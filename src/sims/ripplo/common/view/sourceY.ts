// Where on the square's left edge a source is drawn.
import type Scene from '#sims/ripplo/common/model/Scene';
import RipploConstants from '#sims/ripplo/common/RipploConstants';

export default function sourceY(scene: Scene, sign: number, separation: number): number {
  return (RipploConstants.WAVE_AREA_WIDTH / 2) * (1 + (sign * separation) / scene.medium.side);
}

// The background of a scene on a wooden bench: its top from `back` to `front`, and under that its face, for the panels.
// The wall is the screen's own color, and grows warmer toward the bench, unless the page sees to the wall itself.
import type SimScreenView from '#sims/common/SimScreenView';
import verticalFade from '#sims/common/verticalFade';

const EDGE_HEIGHT = 3;

export default function addWorkbench(
  view: SimScreenView,
  back: number,
  front: number,
  { warmsWall = true } = {},
): void {
  if (warmsWall) {
    view.addBackground(verticalFade(0, back, 'rgba(255, 190, 110, 0)', 'rgba(255, 190, 110, 0.42)'), { bottom: back });
  }
  view.addBackground(verticalFade(back, front, '#d9a060', '#f0c68c'), { top: back, bottom: front });
  view.addBackground(verticalFade(front, view.layoutBounds.maxY, '#a5652f', '#c4864a'), { top: front });
  view.addBackground('#fbe0b4', { top: front - EDGE_HEIGHT, bottom: front });
}

// The background of a scene on a bench: its top from `back` to `front`, and under that its face, for the panels. The
// bench is of wood, unless the page gives other colors. The wall is the screen's own color, and grows warmer toward the
// bench, unless the page sees to the wall itself.
import type SimScreenView from '#sims/common/SimScreenView';
import verticalFade from '#sims/common/verticalFade';
import type { ColorValue } from '#vellar/util/PaintDef';

/** Each pair from the top down. */
export interface WorkbenchColors {
  top: readonly [ColorValue, ColorValue];
  edge: ColorValue;
  face: readonly [ColorValue, ColorValue];
}

const WOOD: WorkbenchColors = { top: ['#d9a060', '#f0c68c'], edge: '#fbe0b4', face: ['#a5652f', '#c4864a'] };

const EDGE_HEIGHT = 3;

export default function addWorkbench(
  view: SimScreenView,
  back: number,
  front: number,
  { warmsWall = true, colors = WOOD } = {},
): void {
  if (warmsWall) {
    view.addBackground(verticalFade(0, back, 'rgba(255, 190, 110, 0)', 'rgba(255, 190, 110, 0.42)'), { bottom: back });
  }
  view.addBackground(verticalFade(back, front, ...colors.top), { top: back, bottom: front });
  view.addBackground(verticalFade(front, view.layoutBounds.maxY, ...colors.face), { top: front });
  view.addBackground(colors.edge, { top: front - EDGE_HEIGHT, bottom: front });
}

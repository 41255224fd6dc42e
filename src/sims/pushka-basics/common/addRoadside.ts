// Puts a road through the landscape behind a screen.
import addLandscape from '#sims/common/addLandscape';
import type SimScreenView from '#sims/common/SimScreenView';
import verticalFade from '#sims/common/verticalFade';

// From the line on which things stand.
const ROAD_TOP = -12;
const ROAD_BOTTOM = 42;

export default function addRoadside(view: SimScreenView, groundY: number): void {
  const top = groundY + ROAD_TOP;
  const bottom = groundY + ROAD_BOTTOM;
  addLandscape(view, groundY, { scale: 1.3, cloudScale: 0.75, hasTrees: false });
  view.addBackground('#eef1f8', { top: top - 2, bottom: bottom + 4 });
  view.addBackground(verticalFade(top, bottom, '#b3bcd8', '#7f8ab5'), { top, bottom });
}

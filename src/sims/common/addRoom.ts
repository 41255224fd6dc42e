// The background of a scene indoors: a wooden floor and a skirting board, under the screen's own color as the wall.
import type SimScreenView from '#sims/common/SimScreenView';
import verticalFade from '#sims/common/verticalFade';

const SKIRTING_HEIGHT = 24;

// Below the wall. The boards grow wider toward the eye.
const JOINTS = [14, 33, 58, 90, 130];

export default function addRoom(view: SimScreenView, floorTop: number): void {
  const skirtingTop = floorTop - SKIRTING_HEIGHT;

  view.addBackground(verticalFade(0, floorTop, 'rgba(255, 255, 255, 0.5)', 'rgba(255, 255, 255, 0)'), {
    bottom: floorTop,
  });
  view.addBackground(verticalFade(skirtingTop, floorTop, '#ffffff', '#dde2f0'), { top: skirtingTop, bottom: floorTop });
  view.addBackground(verticalFade(floorTop, floorTop + 70, '#cf9558', '#ecbf88'), { top: floorTop });
  for (const depth of JOINTS) {
    view.addBackground('rgba(122, 66, 20, 0.18)', { top: floorTop + depth, bottom: floorTop + depth + 1.5 });
  }
}

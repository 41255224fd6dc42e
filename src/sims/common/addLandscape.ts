// The background of a scene outdoors: sky, clouds, far hills and a lawn.
import sceneryImage from 'image!COMMON/scenery.svg';
import type SimScreenView from '#sims/common/SimScreenView';
import verticalFade from '#sims/common/verticalFade';
import Image from '#vellar/nodes/Image';

// From the horizon to the line on which things stand.
const DEPTH = 46;

/** A scene with a low sky takes a `scale` under 1, or its clouds are out of sight. */
export default function addLandscape(view: SimScreenView, groundY: number, scale = 1): void {
  const { centerX, maxY } = view.layoutBounds;
  const horizon = groundY - scale * DEPTH;
  view.addBackground(verticalFade(0, horizon, '#8fd0fb', '#e9f8ff'));
  const lawn = view.addBackground(verticalFade(horizon, maxY, '#b9e8ac', '#63cb80'), { top: horizon });
  lawn.addChild(new Image(sceneryImage, { scale, centerX, bottom: horizon + 1 }));
}

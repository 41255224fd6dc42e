// The background of a scene outdoors: sky, clouds, far hills, trees and a lawn.
import landscapeImage from 'image!COMMON/landscape.svg';
import treesImage from 'image!COMMON/trees.svg';
import type SimScreenView from '#sims/common/SimScreenView';
import verticalFade from '#sims/common/verticalFade';
import Image from '#vellar/nodes/Image';

// From the horizon to the line on which things stand.
const DEPTH = 46;

export interface LandscapeOptions {
  /** Under 1 for a scene with a low sky, or its clouds are out of sight. */
  scale?: number;
  /** False where the ground passes by: hills are far enough to stand still, but trees are not. */
  hasTrees?: boolean;
}

export default function addLandscape(
  view: SimScreenView,
  groundY: number,
  { scale = 1, hasTrees = true }: LandscapeOptions = {},
): void {
  const { centerX, maxY } = view.layoutBounds;
  const horizon = groundY - scale * DEPTH;
  view.addBackground(verticalFade(0, horizon, '#8fd0fb', '#e9f8ff'));
  const lawn = view.addBackground(verticalFade(horizon, maxY, '#b9e8ac', '#63cb80'), { top: horizon });
  const pictures = hasTrees ? [landscapeImage, treesImage] : [landscapeImage];
  lawn.children = pictures.map((picture) => new Image(picture, { scale, centerX, bottom: horizon + 1 }));
}

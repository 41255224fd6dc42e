// The background of a scene outdoors: sky, clouds, far hills, trees and a lawn.
import landscapeImage from 'image!COMMON/landscape.svg';
import treesImage from 'image!COMMON/trees.svg';
import type SimScreenView from '#sims/common/SimScreenView';
import verticalFade from '#sims/common/verticalFade';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

// From the horizon to the line on which things stand.
const DEPTH = 46;

const CLOUD = 'M-14 5a5 5 0 0 1 0-10 9 9 0 0 1 17-3 7 7 0 0 1 10 4 4.5 4.5 0 0 1 0 9z';

// From the middle of the horizon.
const CLOUDS = [
  { x: -330, y: -270, scale: 3.4, opacity: 0.8 },
  { x: 150, y: -296, scale: 2.6, opacity: 0.7 },
  { x: -70, y: -230, scale: 1.7, opacity: 0.55 },
  { x: 640, y: -330, scale: 3.2, opacity: 0.8 },
  { x: -760, y: -260, scale: 2.6, opacity: 0.7 },
];

export interface LandscapeOptions {
  scale?: number;
  /** Under 1 for a scene with a low sky, or its clouds are out of sight. */
  cloudScale?: number;
  /** Lifts the clouds off what stands high in a scene. */
  cloudRise?: number;
  /** False where they would be in the way, or where the ground passes by: only hills are far enough to stand still. */
  hasTrees?: boolean;
}

/** Gives the lawn, for what lies flat on it. */
export default function addLandscape(
  view: SimScreenView,
  groundY: number,
  { scale = 1, cloudScale = scale, cloudRise = 0, hasTrees = true }: LandscapeOptions = {},
): Node {
  const { centerX, maxY } = view.layoutBounds;
  const horizon = groundY - scale * DEPTH;
  view.addBackground(verticalFade(0, horizon, '#8fd0fb', '#e9f8ff'));
  const lawn = view.addBackground(verticalFade(horizon, maxY, '#b9e8ac', '#63cb80'), { top: horizon });
  const pictures = hasTrees ? [landscapeImage, treesImage] : [landscapeImage];
  const clouds = CLOUDS.map((options) => new Path(CLOUD, { fill: 'white', ...options }));
  lawn.children = [
    new Node({ children: clouds, scale: cloudScale, x: centerX, y: horizon - cloudRise }),
    ...pictures.map((picture) => new Image(picture, { scale, centerX, bottom: horizon + 1 })),
  ];
  return lawn;
}

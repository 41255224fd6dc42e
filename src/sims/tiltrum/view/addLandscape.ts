// Puts sky, far hills and a lawn behind a screen.
import sceneryImage from 'image!TILTRUM/scenery.svg';
import type SimScreenView from '#sims/common/SimScreenView';
import scene from '#sims/tiltrum/view/scene';
import Image from '#vellar/nodes/Image';

// From the horizon to the line on which things stand.
const DEPTH = 46;

export default function addLandscape(view: SimScreenView, groundY: number): void {
  const { centerX, maxY } = view.layoutBounds;
  const horizon = groundY - DEPTH;
  view.addBackground(scene.gradient(0, 0, 0, horizon, '#8fd0fb', '#e9f8ff'));
  const lawn = view.addBackground(scene.gradient(0, horizon, 0, maxY, '#b9e8ac', '#63cb80'), { top: horizon });
  lawn.addChild(new Image(sceneryImage, { centerX, bottom: horizon + 1 }));
}

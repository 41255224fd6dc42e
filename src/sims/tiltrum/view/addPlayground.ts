// The scene behind a plank: a lawn, with an oval of sand on which the apparatus and the people stand.
import Shape from '#quask/Shape';
import addLandscape from '#sims/common/addLandscape';
import type SimScreenView from '#sims/common/SimScreenView';
import Path from '#vellar/nodes/Path';

export default function addPlayground(view: SimScreenView, groundY: number): void {
  const oval = Shape.ellipse(view.layoutBounds.centerX, groundY, 600, 54);
  addLandscape(view, groundY).addChild(new Path(oval, { fill: '#f3e0b5', stroke: '#93cf86', lineWidth: 5 }));
}

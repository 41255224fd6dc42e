// The table top under a circuit: a blue cutting mat with a lamp over its middle. Its lines are zoomed with the circuit.
import type Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import createGlow from '#sims/common/createGlow';
import Path from '#vellar/nodes/Path';
import type ZAPKCScreenView from '#zappel-common/view/ZAPKCScreenView';

// Of the lamp. Higher: a bulb's rays are lost in it. Lower: the table looks flat.
const LAMP_ALPHA = 0.5;
const LAMP_RADIUS = 700;

const LINES = [
  { step: 25, lineWidth: 1, stroke: 'rgba(255, 255, 255, 0.24)' },
  { step: 125, lineWidth: 1.5, stroke: 'rgba(255, 255, 255, 0.42)' },
];

export default function addTable(view: ZAPKCScreenView): void {
  const lamp = createGlow(LAMP_RADIUS, 'white', LAMP_ALPHA);
  view.insertChild(0, lamp.setTranslation(view.layoutBounds.center));

  const { circuitLayerNode } = view;
  for (const { step, ...look } of LINES) {
    const lines = new Path(null, { ...look, pickable: false });
    circuitLayerNode.visibleBoundsInCircuitCoordinateFrameProperty.link((bounds) =>
      lines.setShape(traceLines(bounds, step)),
    );
    circuitLayerNode.addChildToBackground(lines);
  }
}

function traceLines({ minX, minY, maxX, maxY }: Bounds2, step: number): Shape {
  const lines = new Shape();
  for (let x = Math.ceil(minX / step) * step; x < maxX; x += step) {
    lines.moveTo(x, minY).lineTo(x, maxY);
  }
  for (let y = Math.ceil(minY / step) * step; y < maxY; y += step) {
    lines.moveTo(minX, y).lineTo(maxX, y);
  }
  return lines;
}

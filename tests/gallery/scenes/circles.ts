// An atom of filled, stroked and scaled circles.
import Vector2 from '#mox/Vector2';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import { AMBER, BLUE, GRAY, INK, MIST, RED } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Circle',
  description: 'Discs and rings. A stroke grows with the scale of its node.',
  renderers: ['svg', 'canvas', 'dom'],
  create() {
    // The scale of 2 draws the radius of 3 as 6 and doubles the stroke with it.
    const electron = (radius: number, angle: number) =>
      new Circle(3, { fill: BLUE, stroke: INK, scale: 2, translation: Vector2.createPolar(radius, angle) });
    // Six discs at steps of 60 degrees, red and gray in turn. Their centers lie 12 apart but their
    // radii are 10, so each overlaps its neighbors.
    const nucleons = [0, 1, 2, 3, 4, 5].map(
      (index) =>
        new Circle(10, {
          fill: index % 2 ? GRAY : RED,
          stroke: 'white',
          lineWidth: 2,
          translation: Vector2.createPolar(12, (index * Math.PI) / 3),
        }),
    );
    // The radii match those passed to electron below, so that the electrons sit on the rings.
    const shells = [42, 68].map((radius) => new Circle(radius, { stroke: GRAY, lineWidth: 2 }));
    // Listed from back to front, so the amber disc covers the middle of the nucleons. The last
    // circle is invisible; a renderer that ignored this would hide the nucleus and the inner shell
    // behind red.
    const children = [
      new Circle(68, { fill: MIST }),
      ...shells,
      ...nucleons,
      new Circle(10, { fill: AMBER }),
      electron(42, -1),
      electron(42, 2.14),
      electron(68, 0.4),
      new Circle(50, { fill: RED, visible: false }),
    ];
    return [new Node({ children, x: 120, y: 80 })];
  },
} satisfies Scene;

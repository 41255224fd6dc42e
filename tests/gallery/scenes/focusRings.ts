// The rings of the keyboard focus, laid by hand around nodes that do not have it.
import Shape from '#quask/Shape';
import FocusHighlightFromNode from '#vellar/accessibility/FocusHighlightFromNode';
import FocusHighlightPath from '#vellar/accessibility/FocusHighlightPath';
import GroupFocusHighlightFromNode from '#vellar/accessibility/GroupFocusHighlightFromNode';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import { AMBER, BLUE, GRAY, GREEN } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Focus rings',
  description: 'Around the bounds of a node, along any shape, dashed for what is being carried, and around a group.',
  renderers: ['svg', 'canvas'],
  create() {
    const key = new Rectangle(24, 26, 56, 36, 6, 6, { fill: BLUE });
    const crate = new Rectangle(176, 26, 36, 36, { fill: AMBER });
    // Shows the ring of a node that is being carried, hence the dashes added next.
    const carried = new FocusHighlightFromNode(crate);
    carried.makeDashed();
    // Plain rectangles placed by their own coordinates at x 32, 80, 128 and 176, without moving
    // any node.
    const choices = [0, 1, 2, 3].map((index) => new Rectangle(32 + 48 * index, 102, 32, 28, 6, 6, { fill: GRAY }));
    // Gathers the four so that the group ring can enclose them as one. The group has no offset, so
    // its children keep the scene's coordinates.
    const group = new Node({ children: choices });
    // Each ring is a separate node listed after the one it surrounds, so it is drawn on top. The
    // path's ring is given in the scene's coordinates and repeats the disc's center by hand, with
    // a radius of 23 against 18; moving the disc means changing both. The second choice carries a
    // ring of its own inside that of the group.
    return [
      key,
      new FocusHighlightFromNode(key),
      new Circle(18, { fill: GREEN, x: 128, y: 44 }),
      new FocusHighlightPath(Shape.circle(128, 44, 23)),
      crate,
      carried,
      group,
      new FocusHighlightFromNode(choices[1]),
      new GroupFocusHighlightFromNode(group),
    ];
  },
} satisfies Scene;

// Shows a `MovableComponent`: a tool that is dragged as a whole, and stays inside an area. The origin is the upper left
// corner of its body.
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import type Draggable from '#sims/common/drag/Draggable';
import describePlace from '#sims/common/drag/describePlace';
import live, { type Live } from '#sims/common/live';
import makeDraggable from '#sims/common/makeDraggable';
import type MovableComponent from '#sims/common/tools/MovableComponent';
import Node from '#vellar/nodes/Node';

export interface MovableNodeOptions {
  /** In view units; usually the screen's `visibleBoundsProperty`. */
  area: Live<Bounds2>;
  /** Becomes the tool's initial location. A tool that comes from a toolbox needs none. */
  location?: Vector2;
  /** For screen readers. */
  name?: string;
}

class MovableNode extends Node {
  readonly draggable: Draggable<Vector2>;

  /** `body` is what is grabbed. Buttons are added beside it. */
  constructor(tool: MovableComponent, body: Node, { area, location, name }: MovableNodeOptions & { name: string }) {
    super();
    const { cleanup } = this;
    const { width, height } = body;
    const handle = new Node({ children: [body.setLeftTop(Vector2.ZERO)] });
    this.addChild(handle);
    if (location) {
      tool.setInitialLocationValue(location);
    }

    const toCorners = ({ minX, minY, maxX, maxY }: Bounds2) => new Bounds2(minX, minY, maxX - width, maxY - height);
    const bounds = cleanup.own(new DerivedProperty([live.toProperty(area)], toCorners));

    // A window that shrinks moves the picture only, so the tool is back in its place when the window grows again.
    const positionProperty = cleanup.own(
      new DerivedProperty([tool.locationProperty, bounds], (wanted, corners) =>
        corners.closestPointTo(wanted ?? Vector2.ZERO),
      ),
    );
    positionProperty.link((position) => this.setTranslation(position));
    cleanup.link(tool.isVisibleProperty, (isVisible) => this.setVisible(isVisible));

    const moveTo = (position: Vector2) => tool.locationProperty.set(position);
    const spokenPlace = () => describePlace(positionProperty.value, bounds.value);
    this.draggable = cleanup.own(makeDraggable(handle, { name, positionProperty, bounds, moveTo, spokenPlace }));
  }
}

export default MovableNode;

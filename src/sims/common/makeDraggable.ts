// One call gives a node a name, a cursor, a touch area, limits, and dragging by pointer and by arrow keys:
//
//   makeDraggable(ball, { name, transform, positionProperty: ball.positionProperty, bounds });
//   makeDraggable(sphere, { name, transform, along: 'x', positionProperty: xProperty, moveTo: (x) => model.move(x) });
//   makeDraggable(barrel, { name, transform, around: pivot, degrees: true, positionProperty: angle, keyStep: 1 });
//
// It moves the model, never the node. `drag/Draggable.ts` explains the options that all three forms have.
import type Bounds2 from '#mox/Bounds2';
import type Range from '#mox/Range';
import type Vector2 from '#mox/Vector2';
import NumberProperty from '#pulvo/NumberProperty';
import Course from '#sims/common/drag/Course';
import Draggable, { type DraggableOptions } from '#sims/common/drag/Draggable';
import live, { type Live } from '#sims/common/live';
import Quantity from '#sims/common/Quantity';
import type Node from '#vellar/nodes/Node';

export interface PlaneDragOptions extends DraggableOptions<Vector2> {
  /** Of the position, in the model. */
  bounds?: Live<Bounds2>;
}

export interface LineDragOptions extends DraggableOptions<number> {
  along: 'x' | 'y';
  /** By default that of the property, if it has one. */
  range?: Live<Range>;
}

/**
 * The position is an angle that grows from the model's x axis toward its y axis: counterclockwise where y is up. It
 * may be 0 in any direction. The right and the up key make it larger.
 */
export interface PivotDragOptions extends DraggableOptions<number> {
  /** The pivot, in the model. */
  around: Live<Vector2>;
  /** The angle is in degrees, not in radians. */
  degrees?: boolean;
  /** By default that of the property, if it has one. */
  range?: Live<Range>;
}

function makeDraggable(node: Node, options: LineDragOptions | PivotDragOptions): Draggable<number>;
function makeDraggable(node: Node, options: PlaneDragOptions): Draggable<Vector2>;
function makeDraggable(node: Node, options: PlaneDragOptions | LineDragOptions | PivotDragOptions) {
  return 'along' in options || 'around' in options ? dragNumber(node, options) : dragPoint(node, options);
}

function dragPoint(node: Node, options: PlaneDragOptions): Draggable<Vector2> {
  const set = (position: Vector2) => {
    options.positionProperty.value = position;
  };
  return new Draggable(node, Course.plane(options.bounds), { ...options, moveTo: options.moveTo ?? set });
}

function dragNumber(node: Node, options: LineDragOptions | PivotDragOptions): Draggable<number> {
  const { positionProperty: property, range } = options;
  const getRange = () => (range ? live.get(range) : property instanceof NumberProperty ? property.range : null);
  const course =
    'along' in options
      ? Course.line(options.along, getRange)
      : Course.circle(options.around, options.degrees ? 360 : 2 * Math.PI, getRange);
  const quantity = property instanceof Quantity ? property : null;
  const set = (position: number) => {
    property.value = quantity?.constrain(position) ?? position;
  };
  return new Draggable(node, course, {
    spokenPlace: quantity ? () => quantity.spokenText : undefined,
    ...options,
    outline: null,
    moveTo: options.moveTo ?? set,
  });
}

export default makeDraggable;

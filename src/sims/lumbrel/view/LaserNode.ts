// The laser on its arc round the point of incidence. For the wave it wears a hood as wide as the beam.
import hoodImage from 'image!LUMBREL/hood.svg';
import Dimension2 from '#mox/Dimension2';
import { toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import Shape from '#quask/Shape';
import DragCue from '#sims/common/DragCue';
import type Draggable from '#sims/common/drag/Draggable';
import makeDraggable from '#sims/common/makeDraggable';
import SpokenText from '#sims/common/SpokenText';
import IntroModel from '#sims/lumbrel/model/IntroModel';
import dragBySwitch from '#sims/lumbrel/view/dragBySwitch';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import LaserPointerNode from '#vellar-qorv/LaserPointerNode';

/**
 * Sets a laser pointer on an arc about the model's origin and lets it be dragged along that arc.
 * The angle property is the shared state: the drag works on it, and its link moves and turns the
 * laser to match. In the laser's own frame the mouth is at zero and the body lies toward negative
 * x, which the hood, the cue and the rail count on.
 */
const SIZES = { bodySize: new Dimension2(112, 54), nozzleSize: new Dimension2(16, 30) };

// From the mouth back to where the laser rides on its arc.
const RAIL_OFFSET = 44;

class LaserNode extends Node {
  /** The arrows that go at the first move. */
  readonly cue = new DragCue({ along: 'y', gap: 70, length: 24, x: -RAIL_OFFSET });
  readonly switch: Node;
  readonly draggable: Draggable<number>;

  constructor(model: IntroModel, transform: ModelViewTransform2) {
    super();
    const { laserAngleProperty: angleProperty } = model;
    const origin = transform.modelToViewPosition(Vector2.ZERO);
    // Turns degrees from the normal into a view angle, where y points down: 0 gives -90°, straight
    // up, and 45 gives -135°, up and to the left. A growing angle lowers the result, so the rail
    // runs anticlockwise from min to max.
    const toLaser = (degrees: number) => -toRadians(90 + degrees);
    const { min, max } = angleProperty.range;
    const rail = new Path(
      Shape.arc(origin.x, origin.y, IntroModel.LASER_DISTANCE + RAIL_OFFSET, toLaser(min), toLaser(max), true),
      {
        stroke: 'rgba(255, 255, 255, 0.16)',
        lineWidth: 6,
        lineCap: 'round',
        pickable: false,
      },
    );

    const hood = new Image(hoodImage, { right: 0, centerY: 0 });
    const pointer = new LaserPointerNode(model.isLightOnProperty, SIZES);
    this.switch = pointer.button!;
    // The touch area is taken from the pointer alone, so neither the hood nor the cue enlarges it.
    const laser = new Node({ children: [pointer, hood, this.cue], touchArea: pointer.bounds.dilated(14) });
    this.children = [
      rail,
      laser,
      new SpokenText([angleProperty], () => `${angleProperty.label}: ${angleProperty.spokenText}`),
    ];

    model.lightViewProperty.link((view) => hood.setVisible(view === 'wave'));
    angleProperty.link((angle) => {
      laser.translation = origin.plus(Vector2.createPolar(IntroModel.LASER_DISTANCE, toLaser(angle)));
      // The half turn makes the laser face the origin: at 45 it stands at -135° and is rotated to
      // 45°, down and to the right.
      laser.rotation = toLaser(angle) + Math.PI;
    });
    this.draggable = makeDraggable(laser, {
      name: angleProperty.label,
      transform,
      around: Vector2.ZERO,
      degrees: true,
      positionProperty: angleProperty,
      // Right and up lead toward the normal.
      keyStep: -1,
      shiftKeyStep: -0.1,
      cue: this.cue,
    });
    dragBySwitch(this.draggable);
  }
}

export default LaserNode;

// The lines of equal potential, each with its volts. All labels lie over all lines.
import lineString from 'string!VOXEN/spokenLine';
import Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import type ObservableArray from '#pulvo/ObservableArray';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import followItems from '#sims/common/followItems';
import Readout from '#sims/common/Readout';
import type ElectricPotentialLine from '#sims/voxen/model/ElectricPotentialLine';
import VoxenConstants from '#sims/voxen/VoxenConstants';
import colors from '#sims/voxen/view/colors';
import look from '#sims/voxen/view/look';
import type Stage from '#sims/voxen/view/Stage';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

// Meters: from the sensor to a label, past that of a field sensor at the same point, and the room that a label takes.
const LABEL_DISTANCE = 0.25;
const LABEL_WIDTH = 0.2;
const LABEL_HEIGHT = 0.07;

// From the middle of a label to its baseline.
const BASELINE = 7;

class ElectricPotentialLinesNode extends Node {
  /** The labels keep off where the meter is when they are drawn. */
  constructor(lines: ObservableArray<ElectricPotentialLine>, stage: Stage, meterProperty: ReadOnlyProperty<Bounds2>) {
    const { transform } = stage;
    const [curves, labels] = [new Node(), new Node({ y: BASELINE })];
    super({ children: [curves, labels], pickable: false });

    followItems(lines, curves, (line) => {
      const shape = new Shape();
      for (const point of line.points) {
        shape.lineToPoint(transform.modelToViewPosition(point));
      }
      return new Path(line.isClosed ? shape.close() : shape, {
        stroke: colors.potentialLineProperty,
        lineWidth: 2.5,
        lineJoin: 'round',
        boundsMethod: 'safePadding',
      });
    });

    followItems(lines, labels, (line) => {
      if (line.points.length < 2) {
        return new Node();
      }
      const taken = labels.children.map(({ translation }) => transform.viewToModelPosition(translation));
      const labelPoint = chooseLabelPoint(line, stage, taken, meterProperty.value);
      return new Readout(new Property(line.electricPotential), {
        format: VoxenConstants.POTENTIAL_FORMAT,
        spokenLabel: lineString,
        align: 'center',
        fill: colors.potentialLineProperty,
        backing: look.panel,
        translation: transform.modelToViewPosition(labelPoint),
      });
    });
  }
}

/** Near the sensor, and rather above it; if it can be, in the window and clear of controls, meter and other labels. */
function chooseLabelPoint(
  { points, position }: ElectricPotentialLine,
  { transform, boundsProperty, isOnControl }: Stage,
  taken: Vector2[],
  meter: Bounds2,
): Vector2 {
  const bounds = boundsProperty.value;
  const room = bounds.erodedX(LABEL_WIDTH / 2);
  const isFree = (point: Vector2) => {
    const { x, y } = point;
    const label = new Bounds2(x, y, x, y).dilatedXY(LABEL_WIDTH / 2, LABEL_HEIGHT / 2);
    const place = transform.modelToViewBounds(label);
    return (
      room.containsPoint(point) &&
      taken.every((other) => Math.abs(x - other.x) > LABEL_WIDTH || Math.abs(y - other.y) > LABEL_HEIGHT) &&
      !place.intersectsBounds(meter) &&
      !isOnControl(place)
    );
  };
  const costs = points.map(
    (point) =>
      Math.abs(point.distance(position) - LABEL_DISTANCE) +
      Math.max(0, position.y - point.y) +
      (isFree(point) ? 0 : bounds.width),
  );
  return points[costs.indexOf(Math.min(...costs))];
}

export default ElectricPotentialLinesNode;

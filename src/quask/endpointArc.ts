// Path text gives an elliptical arc by its two ends; a segment wants its center and two angles.
import Vector2 from '#mox/Vector2';
import EllipticalArc from '#quask/segments/EllipticalArc';
import Line from '#quask/segments/Line';
import type Segment from '#quask/segments/Segment';

// Radii that fit the chord this closely (squared and relative) give exactly half an ellipse. Smaller: the square root
// of a rounding error moves the center of a half circle by 1e-8 of its radius.
const FIT_TOLERANCE = 1e-14;

/** The arc between two different points. Radii that are too small grow in proportion; a radius of 0 gives a line. */
export function endpointArc(
  start: Vector2,
  end: Vector2,
  radiusX: number,
  radiusY: number,
  rotation: number,
  largeArc: boolean,
  sweep: boolean,
): Segment {
  if (radiusX === 0 || radiusY === 0) {
    return new Line(start, end);
  }
  const rx = Math.abs(radiusX);
  const ry = Math.abs(radiusY);
  const cos = Math.cos(rotation);
  const sin = Math.sin(rotation);

  // In the frame where the ellipse is a unit circle, (x, y) leads from the middle of the chord to its start.
  const halfChord = start.minus(end).multiplyScalar(0.5);
  const x = (cos * halfChord.x + sin * halfChord.y) / rx;
  const y = (cos * halfChord.y - sin * halfChord.x) / ry;
  const halfLength = Math.hypot(x, y);
  const slack = 1 - halfLength * halfLength;
  const centerDistance = slack > FIT_TOLERANCE ? Math.sqrt(slack) : 0;
  const growth = centerDistance === 0 ? halfLength : 1;

  const towardsCenter = ((largeArc === sweep ? -1 : 1) * centerDistance) / halfLength;
  const centerX = y * towardsCenter;
  const centerY = -x * towardsCenter;
  const center = new Vector2(cos * rx * centerX - sin * ry * centerY, sin * rx * centerX + cos * ry * centerY);

  const startAngle = Math.atan2(y - centerY, x - centerX);
  const smallSpan = 2 * Math.atan2(halfLength, centerDistance);
  const span = largeArc ? 2 * Math.PI - smallSpan : smallSpan;
  const endAngle = sweep ? startAngle + span : startAngle - span;
  center.add(start.average(end));
  const arc = new EllipticalArc(center, rx * growth, ry * growth, rotation, startAngle, endAngle, !sweep);
  return arc.asArc() ?? arc;
}

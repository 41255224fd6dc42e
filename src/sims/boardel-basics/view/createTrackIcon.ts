// A small picture of a ready-made track, for a button or the toolbox.
import Matrix3 from '#mox/Matrix3';
import TrackSet from '#sims/boardel-basics/model/TrackSet';
import type { TrackShape } from '#sims/boardel-basics/model/trackShapes';
import RailNode from '#sims/boardel-basics/view/RailNode';
import palette from '#sims/common/palette';
import Circle from '#vellar/nodes/Circle';
import type Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

/**
 * Draws a track shape as a small Path that fits into these two measures. It builds the track in a
 * TrackSet of its own, so no scene gains a track, and takes the curve from RailNode in meters.
 */
const WIDTH = 62;
const HEIGHT = 34;

export default function createTrackIcon(shape: TrackShape, hasKnobs = false): Node {
  const track = new TrackSet().add(shape);
  const curve = RailNode.shapeOf(track);
  // The tighter side decides, which keeps the proportions: 6.2 m by 2 m allows 10 and 17, so 10 is
  // taken.
  const scale = Math.min(WIDTH / curve.bounds.width, HEIGHT / curve.bounds.height);
  // The negative y scale turns the model's upward y into the view's downward one. The knobs need
  // the same matrix to sit on the curve.
  const matrix = Matrix3.scaling(scale, -scale);
  const knobs = (hasKnobs ? track.controlPoints : []).map(
    ({ position }) => new Circle(5.5, { fill: palette.light.accent, center: matrix.timesVector2(position) }),
  );
  const stroke = hasKnobs ? '#e9a21c' : '#3a4478';
  return new Path(curve.transformed(matrix), {
    stroke,
    lineWidth: hasKnobs ? 6 : 3.5,
    lineCap: 'round',
    boundsMethod: 'unstroked',
    children: knobs,
  });
}

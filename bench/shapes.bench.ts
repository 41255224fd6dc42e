// Shapes against the paths of `paper`. Both keep their boxes, so boxes are measured on paths that have just moved.
import paper from 'paper';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import LineStyles from '#quask/util/LineStyles';
import randomPath from '../tests/randomPath.ts';
import { race, report } from './race.ts';

// A round of a few milliseconds needs many repeats before the engine has settled.
const SHORT_ROUNDS = { rounds: 101, warmUpRounds: 30 };

paper.setup(new paper.Size(100, 100));
paper.settings.insertItems = false;

// `paper` turns an arc into cubics: without arcs both sides work on the same segments.
const paths = Array.from({ length: 1500 }, (_, seed) => randomPath(seed)).filter(({ hasArcs }) => !hasArcs);

const parseOurs = () => paths.map(({ text }) => new Shape(text));
const parseTheirs = () => paths.map(({ text }) => paper.PathItem.create(text));

report('parse path text', race({ ours: parseOurs, paper: parseTheirs }, SHORT_ROUNDS));

const shapes = parseOurs();
const items = parseTheirs();

const points = Array.from({ length: 50 }, paths[0].nextPoint);
const theirPoints = points.map(({ x, y }) => new paper.Point(x, y));

report(
  'containsPoint',
  race({
    ours: () => shapes.map((shape) => points.filter((point) => shape.containsPoint(point))),
    paper: () => items.map((item) => theirPoints.filter((point) => item.contains(point))),
  }),
);

const step = new Vector2(1e-3, 0);
const theirStep = new paper.Point(step.x, step.y);

function moved(shape: Shape): Shape {
  shape.subpaths[0].points[0].add(step);
  shape.invalidatePoints();
  return shape;
}

function movedItem(item: paper.PathItem): paper.PathItem {
  for (const path of (item.children ?? [item]) as paper.Path[]) {
    path.firstSegment.point = path.firstSegment.point.add(theirStep);
  }
  return item;
}

report(
  'move a point, then bounds',
  race(
    {
      ours: () => shapes.map((shape) => moved(shape).bounds),
      paper: () => items.map((item) => movedItem(item).bounds),
    },
    SHORT_ROUNDS,
  ),
);

const styles = paths.map((path) => new LineStyles(path.styles));
items.forEach((item, index) => {
  const { lineWidth: strokeWidth, lineCap: strokeCap, lineJoin: strokeJoin, miterLimit } = styles[index];
  item.set({ strokeColor: new paper.Color(0), strokeWidth, strokeCap, strokeJoin, miterLimit });
});

report(
  'move a point, then stroked bounds',
  race(
    {
      ours: () => shapes.map((shape, index) => moved(shape).getStrokedBounds(styles[index])),
      paper: () => items.map((item) => movedItem(item).strokeBounds),
    },
    SHORT_ROUNDS,
  ),
);

// Each shape is combined with the next one.
const UNION_COUNT = 100;

report(
  'union',
  race(
    {
      ours: () => shapes.slice(0, UNION_COUNT).map((shape, index) => shape.shapeUnion(shapes[index + 1])),
      paper: () => items.slice(0, UNION_COUNT).map((item, index) => item.unite(items[index + 1])),
    },
    { rounds: 9, warmUpRounds: 3 },
  ),
);

// Shapes against the paths of `paper`. Both keep their boxes, so boxes are measured on paths that have just moved.
// Both get the same text: `paper` turns each arc into up to four cubics, and a shape keeps it whole.
import paper from 'paper';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import LineStyles from '#quask/util/LineStyles';
import randomPath from '#tests/support/randomPath';
import { race, report } from './race.ts';

// A round of a few milliseconds needs many repeats before the engine has settled.
const SHORT_ROUNDS = { rounds: 101, warmUpRounds: 30 };

paper.setup(new paper.Size(100, 100));
paper.settings.insertItems = false;

const paths = Array.from({ length: 800 }, (_, seed) => randomPath(seed));

const parseOurs = () => paths.map(({ text }) => new Shape(text));
const parseTheirs = () => paths.map(({ text }) => paper.PathItem.create(text));

report('parse path text', race({ ours: parseOurs, paper: parseTheirs }, SHORT_ROUNDS));

// Both sides put off some work until a path is first read.
report(
  'parse, then bounds',
  race(
    {
      ours: () => parseOurs().map(({ bounds }) => bounds),
      paper: () => parseTheirs().map(({ bounds }) => bounds),
    },
    SHORT_ROUNDS,
  ),
);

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
  for (const subpath of shape.subpaths) {
    subpath.points[0].add(step);
  }
  shape.invalidatePoints();
  return shape;
}

function movedItem(item: paper.PathItem): paper.PathItem {
  for (const path of (item.children ?? [item]) as paper.Path[]) {
    path.firstSegment.point = path.firstSegment.point.add(theirStep);
  }
  return item;
}

function raceBounds(title: string, movingShapes: Shape[]): void {
  const ours = () => movingShapes.map((shape) => moved(shape).bounds);
  report(title, race({ ours, paper: () => items.map((item) => movedItem(item).bounds) }, SHORT_ROUNDS));
}

raceBounds('move a point, then bounds', shapes);

// A shape that is drawn also passes each change on to its node. The other side tells nobody.
const drawnShapes = parseOurs();
for (const shape of drawnShapes) {
  shape.onStatic('invalidated', () => {});
}
raceBounds('the same with a listener', drawnShapes);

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

// What shows that the stack moves: numbered posts and the road's grit, which pass by. More friction, more grit.
import Shape from '#quask/Shape';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import MotionConstants from '#sims/pushka-basics/motion/MotionConstants';
import type MotionModel from '#sims/pushka-basics/motion/model/MotionModel';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';

const { POSITION_SCALE, MAX_FRICTION } = MotionConstants;

// Meters from post to post, and the same in the view. The road repeats itself after it.
const POST_DISTANCE = 5;
const PERIOD = POST_DISTANCE * POSITION_SCALE;

// In periods from the stack. They reach the edges of a window three times as wide as high.
const PLACES = [-3, -2, -1, 0, 1, 2, 3];

const GRAINS = 46;
const SIGN_Y = -36;

// One for all screens: it has 322 grains.
const GRIT = createGrit();

/** The origin is on the ground under the stack. */
class RoadNode extends Node {
  constructor(model: MotionModel) {
    super({ pickable: false });
    const grit = new Path(GRIT, { lineWidth: 3, lineCap: 'round' });
    model.staticFrictionProperty.link((mu) => grit.setStroke(`rgba(30, 36, 72, ${(0.8 * mu) / MAX_FRICTION})`));

    const numbers = PLACES.map(() => new Text('', { font: palette.font, fill: palette.light.text, maxWidth: 62 }));
    const sections = PLACES.map((place, index) => createSection(numbers[index]).setX(place * PERIOD));
    const road = new Node({ children: [grit, ...sections] });
    this.addChild(road);

    let shownPost = Number.NaN;
    model.positionProperty.link((position) => {
      const post = Math.round(position / POST_DISTANCE);
      road.x = post * PERIOD - position * POSITION_SCALE;
      if (post !== shownPost) {
        shownPost = post;
        for (const [index, number] of numbers.entries()) {
          number.text = format.text((post + PLACES[index]) * POST_DISTANCE, { unit: 'm' });
          number.mutate({ centerX: 0, centerY: SIGN_Y });
        }
      }
    });
  }
}

/** A post, and a stripe on the road for each meter. */
function createSection(number: Node): Node {
  const stripes = new Shape();
  for (let x = -PERIOD / 2; x < PERIOD / 2; x += POSITION_SCALE) {
    stripes.rect(x + 22, 33, POSITION_SCALE - 44, 4);
  }
  return new Node({
    children: [
      new Path(stripes, { fill: 'rgba(255, 255, 255, 0.7)' }),
      new Rectangle(-3, SIGN_Y, 6, 23, { fill: '#9c6128' }),
      new Rectangle(-35, SIGN_Y - 12, 70, 24, { fill: '#fff8e8', stroke: '#c48a48', lineWidth: 2, cornerRadius: 5 }),
      number,
    ],
  });
}

function createGrit(): Shape {
  const shape = new Shape();
  for (const place of PLACES) {
    for (let grain = 0; grain < GRAINS; grain++) {
      // Squares of irrational steps scatter the grains, and alike in every period.
      const x = (place - 0.5 + grain / GRAINS) * PERIOD;
      const y = -8 + 37 * ((grain * grain * Math.SQRT2) % 1);
      shape.moveTo(x, y).lineTo(x + 1 + (grain % 3), y);
    }
  }
  return shape;
}

export default RoadNode;

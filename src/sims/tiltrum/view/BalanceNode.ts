// The apparatus: fulcrum, columns, plank, the places that light up, and the weights. It is drawn around the pivot.
import Matrix3 from '#mox/Matrix3';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import Shape from '#quask/Shape';
import followItems from '#sims/common/followItems';
import palette from '#sims/common/palette';
import SpokenText from '#sims/common/SpokenText';
import verticalFade from '#sims/common/verticalFade';
import type BalanceModel from '#sims/tiltrum/model/BalanceModel';
import Plank from '#sims/tiltrum/model/Plank';
import describe from '#sims/tiltrum/view/describe';
import PlankNode from '#sims/tiltrum/view/PlankNode';
import scene from '#sims/tiltrum/view/scene';
import WeightNode from '#sims/tiltrum/view/WeightNode';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import RadialGradient from '#vellar/util/RadialGradient';
import ShadedSphereNode from '#vellar-qorv/ShadedSphereNode';

const { SCALE } = scene;

// In meters. Between two places, so that no weight's arrow runs down a column.
const COLUMN_X = 1.625;
/**
 * A column thus covers 1.545 to 1.705 m, which keeps it clear of the places at 1.5 and 1.75.
 */
const COLUMN_WIDTH = 0.16;

class BalanceNode extends Node {
  constructor(model: BalanceModel, transform: ModelViewTransform2) {
    const { plank, fulcrum, columnStateProperty } = model;
    // In view units below the pivot, which is the origin of everything inside the apparatus; y
    // grows downward there.
    const groundY = plank.pivotPoint.y * SCALE;

    // Stands on the right only: at the greatest tilt the left end is on the ground and the right
    // one is up.
    const singleColumn = createColumn(COLUMN_X, plank.maxTiltAngle, groundY);
    const doubleColumns = new Node({ children: [-COLUMN_X, COLUMN_X].map((x) => createColumn(x, 0, groundY)) });
    columnStateProperty.link((state) => {
      singleColumn.visible = state === 'singleColumn';
      doubleColumns.visible = state === 'doubleColumns';
    });

    // The shape is in meters with y up, hence the negative factor; moving it by groundY then sets
    // its zero height on the ground.
    const frame = new Path(fulcrum.shape.transformed(Matrix3.scaling(SCALE, -SCALE)), {
      fill: scene.gradient(-40, -groundY, 40, 0, '#7580bd', '#272e60'),
      y: groundY,
    });
    // Children are painted in order: the shadows lie beneath, the plank with its pointer covers
    // the columns and the dial, and the frame and the ball at the pivot cover the plank.
    const apparatus = new Node({
      translation: transform.modelToViewPosition(plank.pivotPoint),
      children: [
        createShadow(0, groundY, 2.15 * SCALE, 13),
        createShadow(0, groundY, 0.55 * SCALE, 12),
        singleColumn,
        doubleColumns,
        createDial(plank.maxTiltAngle),
        new PlankNode(plank),
        frame,
        new ShadedSphereNode(13, { mainColor: '#e4e9f5', highlightColor: 'white', shadowColor: '#8792b5' }),
      ],
    });

    const lights = new Node();
    // The rotation is read once, when a light is made. The lights still follow a moving plank,
    // because Plank refills the list when the points have shifted.
    followItems(plank.activeDropLocations, lights, (point) =>
      createLight().mutate({ translation: transform.modelToViewPosition(point), rotation: -plank.tiltAngle }),
    );

    const weights = new Node();
    // Hiding the parent also covers arrows that are added later, as masses land on the plank.
    model.showWeightsProperty.link((isShown) => weights.setVisible(isShown));
    followItems(plank.forceVectors, weights, (force) => new WeightNode(force, transform));

    const spokenTilt = new SpokenText([plank.tiltAngleProperty], () => describe.tilt(plank.tiltAngle));
    super({ pickable: false, children: [apparatus, lights, weights, spokenTilt] });
  }
}

/** Its top lies against the underside of a plank that has this tilt. */
function createColumn(x: number, tilt: number, groundY: number): Node {
  const [left, right] = [(x - COLUMN_WIDTH / 2) * SCALE, (x + COLUMN_WIDTH / 2) * SCALE];
  // A vertical cut through a tilted plank is longer than its thickness, hence the division by the
  // cosine. Tilt 0 gives THICKNESS * SCALE at both edges; with the left end down, a larger x gives
  // a smaller y, so a higher top.
  const topAt = (viewX: number) => (Plank.THICKNESS * SCALE) / Math.cos(tilt) - viewX * Math.tan(tilt);
  const shaft = new Shape()
    .moveTo(left, groundY)
    .lineTo(left, topAt(left))
    .lineTo(right, topAt(right))
    .lineTo(right, groundY);
  const fill = scene.gradient(left, 0, right, 0, '#e3e9f4', '#8794ad');
  const foot = new Rectangle(left - 7, groundY - 11, right - left + 14, 12, {
    fill,
    stroke: scene.stone,
    cornerRadius: 3,
  });
  return new Node({ children: [createShadow(x * SCALE, groundY, 40, 9), new Path(shaft.close(), { fill }), foot] });
}

/** The arc that the pointer's tip runs along, with a mark for level. */
function createDial(maxTilt: number): Node {
  const radius = PlankNode.POINTER_LENGTH;
  // The angle π/2 points straight down, since y grows downward. Going half as far again as the
  // greatest tilt on either side keeps the band under the tip at both stops.
  const arc = Shape.arc(0, 0, radius + 4, Math.PI / 2 - 1.5 * maxTilt, Math.PI / 2 + 1.5 * maxTilt);
  const mark = new Shape()
    .moveTo(0, radius - 1)
    .lineTo(7, radius + 12)
    .lineTo(-7, radius + 12)
    .close();
  return new Node({
    children: [new Path(arc, { stroke: 'white', lineWidth: 17 }), new Path(mark, { fill: palette.light.text })],
  });
}

/** A ring around the mark of a place, and a glow over it. */
function createLight(): Node {
  const fill = verticalFade(0, -64, 'rgba(255, 214, 51, 0.95)', 'rgba(255, 214, 51, 0)');
  const ring = { stroke: palette.light.accent, lineWidth: 3, cornerRadius: 6 };
  return new Node({
    children: [
      new Rectangle(-22, -64, 44, 64, { fill }),
      new Rectangle(-24, -2, 48, Plank.THICKNESS * SCALE + 4, ring),
    ],
  });
}

function createShadow(x: number, y: number, xRadius: number, yRadius: number): Node {
  // Made for a circle of radius 1 and stretched with it into an ellipse, so the shade is full up
  // to 0.4 of the way out, whatever the radii.
  const fill = new RadialGradient(0, 0, 0, 0, 0, 1)
    .addColorStop(0.4, palette.shadow)
    .addColorStop(1, 'rgba(28, 43, 63, 0)');
  return new Circle(1, { fill, x, y }).setScaleMagnitude(xRadius, yRadius);
}

export default BalanceNode;

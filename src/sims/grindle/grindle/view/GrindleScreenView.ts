// Two books on a table, the thermometer at the right, and under them the account of work and energy.
import lowerBookImage from 'image!GRINDLE/lower-book.svg';
import shelfImage from 'image!GRINDLE/shelf.svg';
import upperBookImage from 'image!GRINDLE/upper-book.svg';
import bookString from 'string!GRINDLE/book';
import helpString from 'string!GRINDLE/book.help';
import leftPattern from 'string!GRINDLE/book.left';
import liftedPattern from 'string!GRINDLE/book.lifted';
import rightPattern from 'string!GRINDLE/book.right';
import distanceString from 'string!GRINDLE/distance';
import frictionForceString from 'string!GRINDLE/frictionForce';
import summaryString from 'string!GRINDLE/summary';
import thermalEnergyString from 'string!GRINDLE/thermalEnergy';
import workString from 'string!GRINDLE/work';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import Shape from '#quask/Shape';
import addWorkbench from '#sims/common/addWorkbench';
import createShadow from '#sims/common/createShadow';
import type Draggable from '#sims/common/drag/Draggable';
import format from '#sims/common/format';
import makeDraggable from '#sims/common/makeDraggable';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import SimPanel from '#sims/common/SimPanel';
import SimScreenView from '#sims/common/SimScreenView';
import verticalFade from '#sims/common/verticalFade';
import grindle from '#sims/grindle/grindle';
import GrindleModel from '#sims/grindle/grindle/model/GrindleModel';
import BookNode from '#sims/grindle/grindle/view/BookNode';
import CoverThermometerNode from '#sims/grindle/grindle/view/CoverThermometerNode';
import CueArrow from '#sims/grindle/grindle/view/CueArrow';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

// View units a meter.
const SCALE = 2000;
/** The middle of the lower book's upper cover. */
const ORIGIN = new Vector2(452, 350);
/**
 * The view's y where the wall ends and the table begins.
 */
const TABLE_BACK = 412;
const TABLE_FRONT = 498;

// Meters that a pointer may rise before the book lifts. Less: no thumb rubs level enough. More: the book sticks.
const LIFT_SLACK = 30 / SCALE;
/**
 * The model's 0.3 m/s in view units: 600. At that speed the rubbing yields 3 W.
 */
const KEY_SPEED = 0.3 * SCALE;

const READOUTS_WIDTH = 856;
const METERS = { unit: 'm', decimals: 2 };

/**
 * Input takes one path: the draggable hands each wanted position to the model's moveBook, and
 * books, halos, thermometer and readouts follow the model's properties.
 */
class GrindleScreenView extends SimScreenView {
  private readonly draggable: Draggable<Vector2>;

  constructor(model: GrindleModel) {
    super(model, { summary: summaryString });
    this.addWallAndTable();
    const transform = ModelViewTransform2.createSinglePointScaleInvertedYMapping(Vector2.ZERO, ORIGIN, SCALE);

    // Placed once, since only the upper book moves. Both books are linked to the same warming, so
    // their covers glow alike.
    const lowerBook = new BookNode(lowerBookImage, 'lower', model.warmingProperty).setTranslation(ORIGIN);
    const upperBook = new BookNode(upperBookImage, 'upper', model.warmingProperty);
    const { width, height } = upperBookImage;
    // The upper book's origin is at the middle of its lower face, so its outline spans y from
    // -height to 0, with 6 units to spare on every side.
    upperBook.focusHighlight = Shape.bounds(new Bounds2(-width / 2, -height, width / 2, 0).dilated(6));
    // The halo is not a child of its book but lies behind both, so it has to be moved along here.
    // A position of (0.05, 0.08) lands at (552, 190) in the view.
    model.positionProperty.link((position) => {
      upperBook.translation = transform.modelToViewPosition(position);
      upperBook.halo.translation = upperBook.translation;
    });

    const cueX = width / 2 + 20;
    // Stands at half the height of the resting upper book, with an arrow starting 20 units beyond
    // each side. It is placed once and does not follow the book.
    const cue = new Node({
      translation: ORIGIN.plusXY(0, -height / 2),
      children: [
        new CueArrow({ stroke: 'white', x: cueX }),
        new CueArrow({ stroke: 'white', x: -cueX, rotation: Math.PI }),
      ],
    });

    // Meters, shared by the two callbacks below: start chooses it for each drag, and moveTo
    // compares every height with it.
    let slack = 0;
    this.draggable = makeDraggable(upperBook, {
      name: bookString,
      helpText: helpString,
      transform,
      cue,
      positionProperty: model.positionProperty,
      bounds: GrindleModel.BOOK_BOUNDS,
      isHeldProperty: model.isHeldProperty,
      keySpeed: KEY_SPEED,
      keyDelay: 0,
      keepHeld: true,
      spokenPlace: () => describePlace(model.positionProperty.value),
      start: ({ byKey }) => {
        // Keys need only enough to hide the rounding of as many steps down as up.
        slack = byKey ? 1 / SCALE : LIFT_SLACK;
      },
      // Heights under the slack count as 0, which keeps the covers in touch and the rubbing going:
      // a pointer at 0.01 m still rubs, one at 0.02 m lifts the book to the full 0.02. It must go
      // through moveBook, as setting the position directly would add neither distance nor heat.
      moveTo: ({ x, y }) => model.moveBook(new Vector2(x, y < slack ? 0 : y)),
    });

    // Later children cover earlier ones, so both halos come before both books. The shadow's place
    // under the lower book is measured with the upper image's height, which relies on the two
    // images being equally high.
    this.playArea.children = [
      createShadow(0.57 * width, 15, { x: ORIGIN.x, y: ORIGIN.y + height }),
      lowerBook.halo.setTranslation(ORIGIN),
      upperBook.halo,
      lowerBook,
      upperBook,
      cue,
      new CoverThermometerNode(model.temperatureProperty).setRightTop(
        this.layoutBounds.eroded(palette.margin).rightTop,
      ),
    ];
    this.addPanels('leftBottom', createReadouts(model));
  }

  protected override resetView(): void {
    this.draggable.reset();
  }

  private addWallAndTable(): void {
    const wall = this.addBackground(verticalFade(0, TABLE_BACK, '#c4ece8', '#7fcbcb'));
    wall.addChild(new Image(shelfImage, { x: 40, y: 14 }));
    addWorkbench(this, TABLE_BACK, TABLE_FRONT, { warmsWall: false });
  }
}

/**
 * Height goes before side: (-0.05, 0.02) is told as lifted by 0.02, and (-0.05, 0) as 0.05 to the
 * left. With y at 0, the || falls through to the sideways distance.
 */
function describePlace({ x, y }: Vector2): string {
  const pattern = y > 0 ? liftedPattern : x < 0 ? leftPattern : rightPattern;
  return StringUtils.fillIn(pattern, { distance: format.spoken(y || Math.abs(x), METERS) });
}

function createReadouts(model: GrindleModel): Node {
  // Work and thermal energy share one format so that they can be compared: they rise together at
  // first, then the energy falls behind as the covers cool.
  const joules = { unit: 'J', decimals: 1 };
  const columns = [
    { x: 85, label: frictionForceString, property: model.frictionForceProperty, format: { unit: 'N' } },
    { x: 280, label: distanceString, property: model.distanceProperty, format: METERS },
    { x: 475, label: workString, property: model.workProperty, format: joules },
    { x: 715, label: thermalEnergyString, property: model.thermalEnergyProperty, format: joules },
  ];
  // The format taken from each column hides the imported helper of the same name inside this
  // callback.
  const children = columns.flatMap(({ x, label, property, format }) => [
    new Text(label, { font: palette.font, fill: palette.light.text, centerX: x, y: 23 }),
    new Readout(property, { format, spokenLabel: label, font: palette.largeFont, align: 'center', x, y: 55 }),
  ]);
  // Fixed bounds keep the content's size independent of how wide the changing numbers are.
  return new SimPanel(new Node({ children, localBounds: new Bounds2(0, 0, READOUTS_WIDTH, 66) }));
}

grindle.register('GrindleScreenView', GrindleScreenView);
export default GrindleScreenView;

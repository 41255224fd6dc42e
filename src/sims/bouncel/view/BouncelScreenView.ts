// What both screens show: the room with its beam and scale, springs and masses, and the settings at the right.
import cabinetImage from 'image!BOUNCEL/cabinet.svg';
import windowImage from 'image!COMMON/window.svg';
import BouncelConstants from '#sims/bouncel/BouncelConstants';
import type BouncelModel from '#sims/bouncel/model/BouncelModel';
import type Mass from '#sims/bouncel/model/Mass';
import MassNode from '#sims/bouncel/view/MassNode';
import SpringNode from '#sims/bouncel/view/SpringNode';
import StretchPanel from '#sims/bouncel/view/StretchPanel';
import WallScaleNode from '#sims/bouncel/view/WallScaleNode';
import addRoom from '#sims/common/addRoom';
import ControlPanel, { type ControlRow } from '#sims/common/ControlPanel';
import createShadow from '#sims/common/createShadow';
import GravityControlNode from '#sims/common/gravity/GravityControlNode';
import palette from '#sims/common/palette';
import SimScreenView from '#sims/common/SimScreenView';
import TimeControls from '#sims/common/TimeControls';
import Circle from '#vellar/nodes/Circle';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import LinearGradient from '#vellar/util/LinearGradient';

const { TRANSFORM, BEAM_HEIGHT } = BouncelConstants;
const FLOOR = TRANSFORM.modelToViewY(0);
/**
 * The underside of the beam, not its middle: the upper ends of the springs sit at BEAM_HEIGHT, and
 * `createBeam` builds upward from here.
 */
const BEAM = TRANSFORM.modelToViewY(BEAM_HEIGHT);
const BEAM_THICKNESS = 24;

// In meters above the floor.
const SHADOW_REACH = 0.6;

class BouncelScreenView extends SimScreenView {
  /** On the wall, behind springs and masses. */
  protected readonly wallLayer = new Node({ children: [new WallScaleNode()] });

  /**
   * Kept for `resetView`, which has to reach the draggable of each mass.
   */
  private readonly massNodes: MassNode[];

  /** `springRows` follow the springs' sliders in their panel. */
  constructor(model: BouncelModel, summary: string, springRows: readonly ControlRow[] = []) {
    super(model, { summary });
    const { springs, masses, bodies, dampingProperty } = model;
    const { gravityProperty, bodyProperty } = model.gravityChoice;

    this.addBackground('#6fcfcb');
    addRoom(this, FLOOR - 14);

    // A mass is carried over the panels, and in front of the others.
    this.massNodes = masses.map((mass) => new MassNode(model, mass));
    // The list is given twice because a MassNode moves itself to the front when it is grabbed.
    // From then on the order of children is no longer that of the masses.
    this.toolLayer.mutate({ children: this.massNodes, accessibleOrder: this.massNodes });
    // From back to front. A subclass can still fill `wallLayer` after this constructor, and what
    // it adds stays behind beam, springs and shadows.
    this.playArea.children = [
      new Image(windowImage, { maxWidth: 170, right: -26, top: 110 }),
      new Image(cabinetImage, { left: 764, bottom: FLOOR }),
      this.wallLayer,
      createBeam(),
      ...springs.map((spring) => new SpringNode(spring)),
      ...masses.map(createFloorShadow),
    ];
    this.playArea.preventFit = true;
    this.toolLayer.preventFit = true;

    // This assignment replaces the whole list of children, so the time controls have to be added
    // after it or they would be lost.
    this.controlArea.children = springs.map((spring) => new StretchPanel(spring, this.resetButton.centerY));
    this.addPanels(
      'rightTop',
      new ControlPanel([...springs.map((spring) => spring.springConstantProperty), ...springRows]),
      new ControlPanel([
        new GravityControlNode(gravityProperty, gravityProperty.range, bodyProperty, bodies),
        dampingProperty,
      ]),
    );
    const { left, centerY } = this.resetButton;
    this.controlArea.addChild(new TimeControls(model.clock, { right: left - palette.margin, centerY }));
  }

  /**
   * The positions of the masses and whether they are held belong to the model. Here only the
   * draggables are put back.
   */
  protected override resetView(): void {
    for (const { draggable } of this.massNodes) {
      draggable.reset();
    }
  }
}

/** On the floor under a mass. It shrinks away as the mass rises. */
function createFloorShadow({ positionProperty, height }: Mass): Node {
  // A Mass has no width of its own, so the shadow takes its size from the height: a taller weight
  // gets a wider shadow.
  const shadow = createShadow(0.75 * TRANSFORM.modelToViewDeltaX(height), 6, {
    fill: 'rgba(90, 55, 15, 0.3)',
    y: FLOOR,
  });
  positionProperty.link(({ x, y }) => {
    // The position is that of the hook's top, so `y - height` is the gap under the mass. On the
    // floor the size is 1, at 0.3 m it is 0.5, and from 0.54 m up the shadow is hidden. Above 0.6
    // m the size would be negative, which must not reach the scale.
    const size = 1 - (y - height) / SHADOW_REACH;
    shadow.visible = size > 0.1;
    if (shadow.visible) {
      shadow.setX(TRANSFORM.modelToViewX(x)).setScaleMagnitude(size);
    }
  });
  return shadow;
}

function createBeam(): Node {
  // View y grows downward, so the top edge is the smaller number.
  const top = BEAM - BEAM_THICKNESS;
  const fill = new LinearGradient(0, top, 0, BEAM)
    .addColorStop(0, '#c5cee6')
    .addColorStop(0.28, '#ffffff')
    .addColorStop(1, '#7683ad');
  const bar = { rectX: 4, rectY: top, rectWidth: 732, rectHeight: BEAM_THICKNESS, cornerRadius: 8 };
  // The bar runs from 4 to 736, and the bolts mirror each other on it: 18 and 48 units in from
  // either end.
  const bolts = [22, 52, 688, 718].map((x) => new Circle(4, { fill: '#59629a', x, y: top + BEAM_THICKNESS / 2 }));
  // The dark copy comes first and sits 4 units lower, so that it shows as a shadow under the bar.
  return new Node({
    children: [
      new Rectangle({ ...bar, fill: 'rgba(4, 32, 52, 0.25)', y: 4 }),
      new Rectangle({ ...bar, fill }),
      ...bolts,
    ],
  });
}

export default BouncelScreenView;

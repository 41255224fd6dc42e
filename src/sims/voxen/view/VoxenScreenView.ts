// The field fills the window. The toolbox and the check boxes stand in a row at its bottom.
import fieldArrowsString from 'string!VOXEN/fieldArrows';
import fieldSensorString from 'string!VOXEN/fieldSensor';
import negativeString from 'string!VOXEN/negativeNanocoulomb';
import sensorPattern from 'string!VOXEN/numberedFieldSensor';
import positiveString from 'string!VOXEN/positiveNanocoulomb';
import potentialMapString from 'string!VOXEN/potentialMap';
import potentialSensorString from 'string!VOXEN/potentialSensor';
import summaryString from 'string!VOXEN/summary';
import tapeString from 'string!VOXEN/tape';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import ControlPanel from '#sims/common/ControlPanel';
import followItems from '#sims/common/followItems';
import SimScreenView from '#sims/common/SimScreenView';
import Toolbox, { type ToolboxItem } from '#sims/common/Toolbox';
import MeasuringTapeNode from '#sims/common/tools/MeasuringTapeNode';
import type ChargedParticle from '#sims/voxen/model/ChargedParticle';
import VoxenModel from '#sims/voxen/model/VoxenModel';
import VoxenConstants from '#sims/voxen/VoxenConstants';
import ChargedParticleNode from '#sims/voxen/view/ChargedParticleNode';
import ElectricFieldGridNode from '#sims/voxen/view/ElectricFieldGridNode';
import ElectricFieldSensorNode from '#sims/voxen/view/ElectricFieldSensorNode';
import ElectricPotentialCanvasNode from '#sims/voxen/view/ElectricPotentialCanvasNode';
import ElectricPotentialLinesNode from '#sims/voxen/view/ElectricPotentialLinesNode';
import ElectricPotentialSensorNode from '#sims/voxen/view/ElectricPotentialSensorNode';
import ElectricPotentialWebGLNode from '#sims/voxen/view/ElectricPotentialWebGLNode';
import look from '#sims/voxen/view/look';
import Stage from '#sims/voxen/view/Stage';
import voxen from '#sims/voxen/voxen';
import Node from '#vellar/nodes/Node';

/**
 * At this scale the landing point at x = 0.5 lies 200 view units right of the layout's center, and
 * ELBOW_ROOM comes to 0.1 m.
 */
const UNITS_PER_METER = 400;

// Where Enter puts things from the toolbox, in meters, the first choice first. From each the arrow keys lead to round
// distances from the first charge.
const LANDING_POINTS = [
  ...createGrid([0.5, -0.5, 1, -1], [0, 0.5]),
  ...createGrid([0.25, -0.25, 0.75, -0.75], [0.25, -0.25, 0, 0.5]),
];

// View units that stay clear round such a place.
const ELBOW_ROOM = 40;

class VoxenScreenView extends SimScreenView {
  /** What the window shows of the model's `enlargedBounds`. */
  readonly availableModelBoundsProperty: Property<Bounds2>;

  private readonly model: VoxenModel;
  private readonly stage: Stage;
  /**
   * Empty until `showCharges` puts the map of `followItems` here. The charge supplies are built
   * before that, so they must read this field when a charge is taken out, not when they are made.
   */
  private chargeNodes: ReadonlyMap<ChargedParticle, ChargedParticleNode> = new Map();

  constructor(model: VoxenModel) {
    super(model, { summary: summaryString });
    this.model = model;
    const { center } = this.layoutBounds;
    const transform = ModelViewTransform2.createSinglePointScaleInvertedYMapping(Vector2.ZERO, center, UNITS_PER_METER);
    // The layout's own bounds serve until `layout` puts in what the window really shows.
    this.availableModelBoundsProperty = new Property(transform.viewToModelBounds(this.layoutBounds));
    // Positions stay one charge radius inside the visible field, so a charge at the very edge is
    // still seen whole. The last argument reads the controls anew at each call, so it also counts
    // those that join `controlArea` after the stage is made.
    this.stage = new Stage(
      transform,
      new DerivedProperty([this.availableModelBoundsProperty], (bounds) => bounds.eroded(VoxenConstants.CHARGE_RADIUS)),
      (place) => [...this.controlArea.children, this.resetButton].some(({ bounds }) => bounds.intersectsBounds(place)),
    );
    // Lazy, since nothing has to move at the start. Later, when the window shrinks, the model
    // learns of the smaller bounds here.
    this.stage.boundsProperty.lazyLink((bounds) => model.keepWithin(bounds));

    // This must come before `createToolbox`: it assigns the whole list of the play area's
    // children, and would throw out the lines and sensor arrows that the toolbox step adds.
    this.addField();
    this.addPanels(
      'rightBottom',
      this.createToolbox(),
      new ControlPanel(
        [
          { flag: model.isElectricFieldVisibleProperty, label: fieldArrowsString },
          { flag: model.isElectricPotentialVisibleProperty, label: potentialMapString },
        ],
        { look },
      ),
    );
  }

  /** In a tall window the layout stands at the bottom, so that all the room that is gained lies above the toolbox. */
  override layout(width: number, height: number): void {
    // If the width sets the scale, the spare height goes above the layout; otherwise the spare
    // width is shared between left and right. A layout of 1000 by 600 in a window of 1000 by 800,
    // at scale 1, gets dy = 200, and the visible bounds run from y = -200 to 600.
    const scale = this.getLayoutScale(width, height);
    // The comparison is exact, so it counts on `getLayoutScale` returning this very quotient when
    // the width is the limit.
    const isTall = scale === width / this.layoutBounds.width;
    const dx = isTall ? 0 : (width / scale - this.layoutBounds.width) / 2;
    const dy = isTall ? height / scale - this.layoutBounds.height : 0;
    // The shift is applied before the scaling, which is why dx and dy are in view units and the
    // window's size is divided by the scale above.
    this.matrix = Matrix3.scaling(scale).timesMatrix(Matrix3.translation(dx, dy));

    // The window's rectangle taken back through the matrix: its top left corner is at (-dx, -dy)
    // in the view.
    const visibleBounds = new Bounds2(0, 0, width / scale, height / scale).shift(-dx, -dy);
    this.visibleBoundsProperty.value = visibleBounds;
    // Setting this also updates the stage's bounds, and through them `model.keepWithin`. The
    // intersection holds things inside the model's own limit however large the window is.
    this.availableModelBoundsProperty.value = this.stage.transform
      .viewToModelBounds(visibleBounds)
      .intersection(this.model.enlargedBounds);
  }

  private addField(): void {
    const { model, stage } = this;
    const MapNode = ElectricPotentialWebGLNode.isSupported() ? ElectricPotentialWebGLNode : ElectricPotentialCanvasNode;
    const map = new MapNode(model.activeChargedParticles, stage.transform, model.isElectricPotentialVisibleProperty);
    const arrows = new ElectricFieldGridNode(model, stage.transform);
    // `link` also calls back at once, so both nodes have their bounds before the first resize. New
    // bounds need a new painting.
    this.visibleBoundsProperty.link((bounds) => {
      map.setCanvasBounds(bounds).invalidatePaint();
      arrows.setCanvasBounds(bounds).invalidatePaint();
    });
    this.playArea.children = [map, arrows];
  }

  /** Also puts what comes out of it on the screen. */
  private createToolbox(): Toolbox {
    // The potential sensor's node is made first because its `meterProperty` is handed on to the
    // field sensors' nodes and to the potential lines.
    const { model, stage } = this;
    const { measuringTape, electricPotentialSensor, electricFieldSensors } = model;
    const chargeLayer = new Node();
    const potentialSensorNode = new ElectricPotentialSensorNode(model, stage);
    const { meterProperty } = potentialSensorNode;
    const fieldSensorNodes = electricFieldSensors.map((sensor, index) => {
      const name = StringUtils.fillIn(sensorPattern, { number: index + 1 });
      return new ElectricFieldSensorNode(sensor, name, stage, meterProperty);
    });
    const tapeNode = new MeasuringTapeNode(measuringTape, {
      transform: stage.transform,
      area: this.visibleBoundsProperty,
      format: { unit: 'cm', scale: 100, decimals: 1 },
      look,
    });
    // Added after the map and the grid of arrows, so the lines are drawn over both, and the
    // sensors' arrows over the lines.
    this.playArea.addChild(new ElectricPotentialLinesNode(model.electricPotentialLines, stage, meterProperty));
    this.playArea.addChild(new Node({ children: fieldSensorNodes.map(({ arrow }) => arrow) }));
    // The small things lie on top, where the large ones cannot bury them.
    this.toolLayer.children = [tapeNode, potentialSensorNode, chargeLayer, ...fieldSensorNodes];
    // The order for keyboard and screen reader is set apart from the drawing order: charges first,
    // though they are not the topmost, and the tape last, though it lies at the bottom.
    this.toolLayer.accessibleOrder = [chargeLayer, ...fieldSensorNodes, potentialSensorNode, tapeNode];

    // These flags and `fieldSensorNodes` come from the same list, so one index means the same
    // sensor in both. Taking out and putting back rely on that.
    const areOutProperties = electricFieldSensors.map((sensor) => sensor.isActiveProperty);
    const tools = [...fieldSensorNodes, potentialSensorNode, tapeNode];
    const toolbox = new Toolbox(
      [
        this.createChargeSupply(1, positiveString),
        this.createChargeSupply(-1, negativeString),
        {
          name: fieldSensorString,
          icon: ElectricFieldSensorNode.createIcon(),
          isEmptyProperty: DerivedProperty.and(areOutProperties),
          // Takes the first sensor that is still inside: with flags true, false, true it is the
          // one at index 1, whose name carries number 2. It must not be called when all are out,
          // as `findIndex` would give -1; `isEmptyProperty` is true in just that case.
          create: () => {
            const index = areOutProperties.findIndex(({ value }) => !value);
            areOutProperties[index].value = true;
            return fieldSensorNodes[index].draggable;
          },
        },
        {
          name: potentialSensorString,
          icon: ElectricPotentialSensorNode.createIcon(),
          isOutProperty: electricPotentialSensor.isActiveProperty,
          parts: [potentialSensorNode.draggable],
        },
        {
          name: tapeString,
          icon: MeasuringTapeNode.createIcon(),
          isOutProperty: measuringTape.isActiveProperty,
          parts: [tapeNode.draggable],
          prepare: () => measuringTape.reset(),
        },
      ],
      {
        look,
        captions: true,
        cellWidth: 126,
        cellHeight: 88,
        landingPoint: ({ name }) => {
          const place = this.findFreePlace([
            ...chargeLayer.children,
            ...tools.filter(({ visible }) => visible).map(({ draggable }) => draggable.node),
          ]);
          // The toolbox aims with a thing's middle, but this one measures at its crosshairs.
          const { center, translation } = potentialSensorNode.draggable.node;
          // The origin is what has to land on the free place. If the middle lies 30 units below
          // the origin, the aim goes 30 units below the place, and the origin ends up on it.
          return name === potentialSensorString ? place.add(center).subtract(translation) : place;
        },
      },
    );
    // Putting a sensor back clears its flag, so that `create` can hand out the same node again.
    for (const [index, { draggable }] of fieldSensorNodes.entries()) {
      toolbox.accept(draggable, () => areOutProperties[index].set(false));
    }
    // Needs the finished toolbox, since every charge's node is registered with it.
    this.showCharges(chargeLayer, toolbox);
    return toolbox;
  }

  /**
   * Gives the first landing point that lies in no thing's bounds, widened by ELBOW_ROOM. With one
   * charge at (0.5, 0) that is (-0.5, 0). If all are taken it falls back on the first, and things
   * overlap.
   */
  private findFreePlace(things: readonly Node[]): Vector2 {
    // The things sit in other layers, so their bounds are brought into this view's coordinates,
    // which the places are in.
    const taken = things.map((node) => this.globalToLocalBounds(node.globalBounds).dilated(ELBOW_ROOM));
    const places = LANDING_POINTS.map((point) => this.stage.transform.modelToViewPosition(point));
    return places.find((place) => !taken.some((bounds) => bounds.containsPoint(place))) ?? places[0];
  }

  /**
   * The limit counts charges of both signs together, so the two supplies run empty at the same
   * moment.
   */
  private createChargeSupply(charge: number, name: string): ToolboxItem {
    const { lengthProperty } = this.model.activeChargedParticles;
    return {
      name,
      icon: ChargedParticleNode.createIcon(charge),
      isEmptyProperty: new DerivedProperty([lengthProperty], (count) => count >= VoxenModel.MAX_CHARGES),
      // The lookup relies on `followItems` having made the node by the time `addCharge` returns.
      create: () => this.chargeNodes.get(this.model.addCharge(charge))!.draggable,
    };
  }

  /**
   * The list of particles is the source: nodes are made for its items, and putting a charge back
   * only removes its particle. That also lowers the count on which the supplies' emptiness
   * depends.
   */
  private showCharges(layer: Node, toolbox: Toolbox): void {
    const particles = this.model.activeChargedParticles;
    this.chargeNodes = followItems(particles, layer, (particle) => {
      const node = new ChargedParticleNode(particle, this.stage);
      toolbox.accept(node.draggable, () => particles.remove(particle));
      return node;
    });
  }
}

/**
 * Row by row, with x changing fastest. The first grid thus starts (0.5, 0), (-0.5, 0), (1, 0),
 * (-1, 0) before it goes on to y = 0.5, and this order is the order of preference.
 */
function createGrid(columns: number[], rows: number[]): Vector2[] {
  return rows.flatMap((y) => columns.map((x) => new Vector2(x, y)));
}

voxen.register('VoxenScreenView', VoxenScreenView);
export default VoxenScreenView;

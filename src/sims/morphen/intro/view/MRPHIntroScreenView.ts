// The table with its things. The thermometers hang at the upper left, and the controls stand in front of the table.
import energyChunksString from 'string!MORPHEN/energyChunks';
import fastString from 'string!MORPHEN/fast';
import linkBurnersString from 'string!MORPHEN/linkBurners';
import normalString from 'string!MORPHEN/normal';
import Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import NumberProperty from '#pulvo/NumberProperty';
import StringUtils from '#qorvcommon/StringUtils';
import ControlPanel from '#sims/common/ControlPanel';
import DragCue from '#sims/common/DragCue';
import format from '#sims/common/format';
import makeDraggable from '#sims/common/makeDraggable';
import palette from '#sims/common/palette';
import SimPanel from '#sims/common/SimPanel';
import SimScreenView from '#sims/common/SimScreenView';
import SpokenText from '#sims/common/SpokenText';
import TimeControls from '#sims/common/TimeControls';
import MRPHA11yStrings from '#sims/morphen/common/MRPHA11yStrings';
import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import MRPHQueryParameters from '#sims/morphen/common/MRPHQueryParameters';
import Beaker from '#sims/morphen/common/model/Beaker';
import colors from '#sims/morphen/common/view/colors';
import createChunkIcon from '#sims/morphen/common/view/createChunkIcon';
import MRPHIntroModel from '#sims/morphen/intro/model/MRPHIntroModel';
import type Thing from '#sims/morphen/intro/model/RectangularThermalMovableModelElement';
import type { Support } from '#sims/morphen/intro/model/RectangularThermalMovableModelElement';
import rectangles from '#sims/morphen/intro/model/rectangles';
import BeakerView from '#sims/morphen/intro/view/BeakerView';
import BlockNode from '#sims/morphen/intro/view/BlockNode';
import BurnerControl from '#sims/morphen/intro/view/BurnerControl';
import BurnerNode from '#sims/morphen/intro/view/BurnerNode';
import createOutlines from '#sims/morphen/intro/view/createOutlines';
import IntroChunksNode from '#sims/morphen/intro/view/IntroChunksNode';
import introLayout from '#sims/morphen/intro/view/introLayout';
import SensorRack from '#sims/morphen/intro/view/SensorRack';
import morphen from '#sims/morphen/morphen';
import Node from '#vellar/nodes/Node';

/**
 * Builds the scene from the model: first the bands of wall and table, then the movable things,
 * then the controls. A drag passes through constrainDrag to model.moveThing. The new position
 * comes back through links, which place the nodes and have layerBlocks or layerBeakers settle what
 * is in front. The constructor makes the views before addThings puts them into the scene. The
 * beaker views keep the order of model.beakers, on which layerBeakers relies.
 */
const { transform, names, TABLE_Y } = introLayout;
const { look } = colors;

// From the line on which things stand to the table's far and near edge, and the height of that edge.
const TABLE_DEPTH = 30;
const EDGE_HEIGHT = 14;

// Over the layout. An upright window shows what rises there.
const STEAM_ROOM = 160;

const SPEEDS = [
  { value: 1, label: normalString },
  { value: MRPHIntroModel.FAST_SPEED, label: fastString },
];

class MRPHIntroScreenView extends SimScreenView {
  private readonly model: MRPHIntroModel;
  private readonly ironNode: BlockNode;
  private readonly brickNode: BlockNode;
  private readonly beakerViews: BeakerView[];
  private readonly rack: SensorRack;
  private readonly cue = new DragCue({ along: 'both', length: 24 });
  /**
   * Lent to the bounds calculation at each step of a drag. The result is converted to view
   * coordinates at once and not kept.
   */
  private readonly scratchBounds = Bounds2.NOTHING.copy();

  constructor(model: MRPHIntroModel) {
    super(model, { summary: MRPHA11yStrings.introSummary.value });
    this.model = model;
    this.ironNode = new BlockNode(model.ironBlock);
    this.brickNode = new BlockNode(model.brick);
    this.beakerViews = model.beakers.map((beaker) => new BeakerView(beaker));
    this.rack = new SensorRack(model.temperatureAndColorSensors, this.layoutBounds);

    this.addBackground(colors.createWall(TABLE_Y));
    // Measured from TABLE_Y, the table top starts 30 above, its front edge 30 below, and the space
    // under it 30 + 14 = 44 below.
    this.addBackground(colors.tableTop, { top: TABLE_Y - TABLE_DEPTH });
    this.addBackground(colors.tableEdge, { top: TABLE_Y + TABLE_DEPTH });
    this.addBackground(colors.underTable, { top: TABLE_Y + TABLE_DEPTH + EDGE_HEIGHT });
    this.addThings();
    this.addControls();
  }

  protected override resetView(): void {
    // The one cue is shared by all the draggable things, so showing it again here serves them all.
    this.cue.visible = true;
    this.rack.reset();
  }

  private addThings(): void {
    const { model, beakerViews, rack, cue } = this;
    // Puts the same layer of all beakers into one node, so that the blocks fit between the backs
    // and the fronts. When a BeakerView moves to the front, its nodes change places only with
    // those of other beakers in the same layer.
    const layerOf = (key: 'backNode' | 'grabNode' | 'frontNode') =>
      new Node({ children: beakerViews.map((view) => view[key]) });
    const canvasBounds = this.layoutBounds.withMinY(-STEAM_ROOM).withMaxY(TABLE_Y + TABLE_DEPTH);
    const descriptions = model.things.map((thing) => describe(thing, model));
    // The iron's node is already in place, because BlockNode links to the position in its
    // constructor.
    cue.center = this.ironNode.centerTop.plusXY(0, -32);
    // Drawn from back to front. The names of the blocks follow the beakers' fronts and the chunks,
    // so that neither covers them, and the sensors come after the steam and the outlines.
    this.playArea.children = [
      rack.rackNode,
      ...model.burners.map((burner) => new BurnerNode(burner, model.timeProperty)),
      layerOf('backNode'),
      layerOf('grabNode'),
      new Node({ children: [this.ironNode, this.brickNode] }),
      layerOf('frontNode'),
      new IntroChunksNode(model, canvasBounds),
      this.ironNode.nameNode,
      this.brickNode.nameNode,
      ...beakerViews[0].createBoiling(model.timeProperty, canvasBounds),
      ...createOutlines(model),
      cue,
      rack.sensorLayer,
      ...descriptions,
    ];

    // Has to list the handles in the order of model.things, since the loop below pairs them by
    // index.
    const handles = [this.ironNode, this.brickNode, ...beakerViews.map(({ grabNode }) => grabNode)];
    this.playArea.accessibleOrder = [...handles, null];
    model.things.forEach((thing, index) => {
      makeDraggable(handles[index], {
        name: names[thing.id],
        transform,
        positionProperty: thing.positionProperty,
        isHeldProperty: thing.userControlledProperty,
        // The proposal is first pulled to a place that is allowed, and only then given to the
        // model.
        moveTo: (proposal) => model.moveThing(thing, this.constrainDrag(thing, proposal)),
        keepHeld: true,
        spokenPlace: () => describeHeld(thing, model),
        cue,
      });
      const updateLayers = () => (thing instanceof Beaker ? this.layerBeakers() : this.layerBlocks());
      // This link runs updateLayers at once, so the nodes must already be in the scene. The
      // support is linked lazily, as the first layering is done by then, but a later change of
      // support can alter a stack without a move.
      thing.positionProperty.link(updateLayers);
      thing.supportProperty.lazyLink(updateLayers);
    });
  }

  private addControls(): void {
    const { model } = this;
    const bottom = this.layoutBounds.maxY - palette.margin;
    for (const burner of model.burners) {
      const centerX = transform.modelToViewX(burner.bounds.centerX);
      this.controlArea.addChild(new BurnerControl(burner).mutate({ centerX, bottom }));
    }

    // The scale turns joules into kilojoules, so that 1000 would read as 1.
    const energy = format.text(MRPHConstants.ENERGY_PER_CHUNK, { unit: 'kJ', scale: 1e-3 });
    const flags = new ControlPanel(
      [
        {
          flag: model.energyChunksVisibleProperty,
          label: StringUtils.fillIn(energyChunksString, { energy }),
          icon: createChunkIcon('THERMAL'),
        },
        { flag: model.linkedHeatersProperty, label: linkBurnersString },
      ],
      { look, yMargin: 10 },
    );
    this.addPanels('leftBottom', flags);

    const speeds = MRPHQueryParameters.showSpeedControls ? SPEEDS : [];
    const timeControls = new TimeControls(model.clock, { speeds, orientation: 'vertical', spacing: 0, look });
    // Takes its height from the panel of flags, which therefore has to be built first.
    this.addPanels('rightBottom', new SimPanel(timeControls, { look }).stretchTo(flags.height));
  }

  /** Where a dragged thing comes to be: within the layout, over the table, and out of other things. */
  private constrainDrag(thing: Thing, proposal: Vector2): Vector2 {
    const { minX, minY, maxX } = this.layoutBounds;
    const view = transform.modelToViewBounds(thing.getCompositeBoundsForPosition(proposal, this.scratchBounds));
    // The right edge is tested first, and the left one only if the right is not reached. With maxX
    // at 1000, a box that ends at 1012 gives a shift of -12 in the view, and a box within both
    // edges gives 0.
    const dx = transform.viewToModelDeltaX(view.maxX >= maxX ? maxX - view.maxX : Math.max(0, minX - view.minX));
    // View y grows downward, so a box that rises past the top is pushed down by the excess.
    // Otherwise a y below the table's line, which is 0 in the model, is lifted to it: -0.02 gives
    // a dy of 0.02.
    const dy = view.minY <= minY ? transform.viewToModelDeltaY(minY - view.minY) : Math.max(0, -proposal.y);
    // The other things come last, so the model judges a place that is already within the layout.
    return this.model.constrainPosition(thing, proposal.plusXY(dx, dy));
  }

  /** They are seen from the upper right, so what lies there is in front. */
  private layerBlocks(): void {
    const { ironBlock, brick } = this.model;
    // The tolerance lets blocks that touch side by side count as apart despite rounding: a minX of
    // 0.05 still passes against a maxX of 0.05 + 1e-10.
    const isRightOrAbove = (a: Thing, b: Thing) => a.bounds.minX >= b.bounds.maxX - rectangles.EPSILON || isAbove(a, b);
    // A stack decides first, and its lower block goes to the back. If no case applies, as when one
    // block is in front of neither side nor top of the other, the last order stays.
    if (ironBlock.isStackedUpon(brick)) {
      this.brickNode.moveToBack();
    } else if (brick.isStackedUpon(ironBlock)) {
      this.ironNode.moveToBack();
    } else if (isRightOrAbove(ironBlock, brick)) {
      this.ironNode.moveToFront();
    } else if (isRightOrAbove(brick, ironBlock)) {
      this.brickNode.moveToFront();
    }
  }

  private layerBeakers(): void {
    const { waterBeaker, oliveOilBeaker } = this.model;
    // Relies on model.beakers listing the water first and the olive oil second.
    const [waterView, oliveOilView] = this.beakerViews;
    // Only height matters here. Beakers side by side keep the order they had.
    if (isAbove(waterBeaker, oliveOilBeaker)) {
      waterView.moveToFront();
    } else if (isAbove(oliveOilBeaker, waterBeaker)) {
      oliveOilView.moveToFront();
    }
  }
}

/**
 * Compares heights alone, so a thing far off to the side can count as above. Resting exactly on
 * the other's top counts too, even if rounding puts it up to 1e-9 lower.
 */
function isAbove(thing: Thing, other: Thing): boolean {
  return thing.bounds.minY >= other.bounds.maxY - rectangles.EPSILON;
}

function nameOf(support: Support | null): string {
  // A missing support is named as air, which is what the "in" pattern of describe needs. The names
  // are put in lower case to stand within a sentence.
  return support === 'table' ? MRPHA11yStrings.table.value : names[support?.id ?? 'air'].toLowerCase();
}

function describeHeld(thing: Thing, model: MRPHIntroModel): string {
  const { overPattern, overTablePattern, leftOf, between, rightOf } = MRPHA11yStrings;
  const support = model.findSupportUnder(thing);
  // Counts the burners whose centre lies strictly to the left, and uses the count as an index: 0
  // gives leftOf, 1 between, 2 rightOf. The list of places thus fits two burners, and a third
  // would need another entry.
  const passed = model.burners.filter(({ bounds }) => bounds.centerX < thing.position.x).length;
  return StringUtils.fillIn((support === 'table' ? overTablePattern : overPattern).value, {
    name: names[thing.id],
    support: nameOf(support),
    place: [leftOf, between, rightOf][passed].value,
  });
}

/** For screen readers: where a thing has come to rest, and how many chunks it holds. */
function describe(thing: Thing, model: MRPHIntroModel): Node {
  const { thingPattern, onPattern, inPattern } = MRPHA11yStrings;
  // The count is held in a Property so that the spoken text can depend on it just as on the
  // support. It starts from the present number and is counted again whenever the model reports
  // moved chunks.
  const countProperty = new NumberProperty(thing.getNumEnergyChunksInElement());
  model.chunksMovedEmitter.addListener(() => countProperty.set(thing.getNumEnergyChunksInElement()));

  return new SpokenText([thing.supportProperty, countProperty], () => {
    const support = thing.supportProperty.value;
    // A thing is "in" a beaker or, without support, in the air. On the table or on a block it is
    // "on".
    const pattern = support === null || support instanceof Beaker ? inPattern : onPattern;
    const place = StringUtils.fillIn(pattern.value, { name: nameOf(support) });
    return StringUtils.fillIn(thingPattern.value, { name: names[thing.id], place, count: countProperty.value });
  });
}

morphen.register('MRPHIntroScreenView', MRPHIntroScreenView);
export default MRPHIntroScreenView;

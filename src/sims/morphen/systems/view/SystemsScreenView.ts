// Source, generator and bulb in a row, under each its powers, and under those what chooses and sets them.

import kettleImage from 'image!MORPHEN/kettle.png';
import waterIconImage from 'image!MORPHEN/waterIcon.png';
import chemicalString from 'string!MORPHEN/chemical';
import cyclistString from 'string!MORPHEN/cyclist';
import electricalString from 'string!MORPHEN/electrical';
import energyChunksString from 'string!MORPHEN/energyChunksInTwoLines';
import fluorescentString from 'string!MORPHEN/fluorescent';
import hiddenString from 'string!MORPHEN/hidden';
import incandescentString from 'string!MORPHEN/incandescent';
import kettleString from 'string!MORPHEN/kettle';
import lightString from 'string!MORPHEN/light';
import mechanicalString from 'string!MORPHEN/mechanical';
import thermalString from 'string!MORPHEN/thermal';
import waterString from 'string!MORPHEN/water';
import Bounds2 from '#mox/Bounds2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import ChoiceControl from '#sims/common/ChoiceControl';
import ControlPanel from '#sims/common/ControlPanel';
import createSharpImage from '#sims/common/createSharpImage';
import DragCue from '#sims/common/DragCue';
import FlagControl from '#sims/common/FlagControl';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import SimPanel from '#sims/common/SimPanel';
import SimScreenView from '#sims/common/SimScreenView';
import showOnly from '#sims/common/showOnly';
import MRPHA11yStrings from '#sims/morphen/common/MRPHA11yStrings';
import type EnergyType from '#sims/morphen/common/model/EnergyType';
import colors from '#sims/morphen/common/view/colors';
import createChunkIcon from '#sims/morphen/common/view/createChunkIcon';
import EnergyChunksNode from '#sims/morphen/common/view/EnergyChunksNode';
import PuffsNode from '#sims/morphen/common/view/PuffsNode';
import morphen from '#sims/morphen/morphen';
import type EnergySystemElement from '#sims/morphen/systems/model/EnergySystemElement';
import type SystemsModel from '#sims/morphen/systems/model/SystemsModel';
import scene from '#sims/morphen/systems/model/scene';
import WheelDriver from '#sims/morphen/systems/model/WheelDriver';
import BeltNode from '#sims/morphen/systems/view/BeltNode';
import CyclistFigure from '#sims/morphen/systems/view/CyclistFigure';
import MoveFadeModelElementNode from '#sims/morphen/systems/view/MoveFadeModelElementNode';
import machines from '#sims/morphen/systems/view/machines';
import PowerPanel from '#sims/morphen/systems/view/PowerPanel';
import WaterDropsNode from '#sims/morphen/systems/view/WaterDropsNode';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';

const { look } = colors;

/**
 * The scene is laid out in the units of the screen already, so model positions are used as they
 * are.
 */
const IDENTITY = ModelViewTransform2.createIdentity();

const CHUNK_SIZE = 22;
/**
 * Pictures of different sizes are scaled to this height, to stand level in the choices.
 */
const ICON_HEIGHT = 54;

// Of the panels under source, generator and bulb.
const COLUMN_X = [200, 510, 820];
const POWERS_TOP = 410;

// In the row of the slider, clear of the thumb at its lower end.
const CUE_X = 90;

/**
 * The order is that of reading: the first three fill the upper row, the others the lower one.
 */
const LEGEND: [EnergyType, string][] = [
  ['CHEMICAL', chemicalString],
  ['THERMAL', thermalString],
  ['MECHANICAL', mechanicalString],
  ['ELECTRICAL', electricalString],
  ['LIGHT', lightString],
  ['HIDDEN', hiddenString],
];
const LEGEND_COLUMNS = 3;
const LEGEND_CELL = { width: 124, height: 27 };

// The check box stands beside the legend: a higher panel would hide the bulb's rays and the chunks that rise from it.
const FLAG_WIDTH = 116;

/**
 * Builds the whole screen in the constructor and then leaves it to listeners: nodes follow the
 * model's properties, and the controls write to them. There is no step of its own here.
 */
class SystemsScreenView extends SimScreenView {
  constructor(model: SystemsModel) {
    super(model, { summary: MRPHA11yStrings.systemsSummary.value });
    this.addBackground(colors.createWall(scene.floorY));
    // The bands of the table begin at 374, 418 and 432. The floor line of 396 lies within the
    // first, so the machines stand on the table top and not at its edge.
    this.addBackground(colors.tableTop, { top: scene.floorY - 22 });
    this.addBackground(colors.tableEdge, { top: scene.floorY + 22 });
    this.addBackground(colors.underTable, { top: scene.floorY + 36 });

    // The wrapper follows the element's position and opacity, so the drawings inside can keep to
    // fixed places while a carousel moves and fades them.
    const nodeOf = (element: EnergySystemElement, children: Node[]) =>
      new MoveFadeModelElementNode(element, IDENTITY).setChildren(children);
    // Jet, drops and chunks are painted within these bounds. They end at the floor, y = 396, above
    // the power panels that begin at 410.
    const canvasBounds = this.layoutBounds.withMaxY(scene.floorY);
    // Later children are painted over earlier ones, so the chunks come last to be seen in front of
    // the machines. They are not inside an element's node, because their positions are already
    // those of the scene.
    this.playArea.children = [
      nodeOf(model.cyclist, machines.drawCyclist(model)),
      nodeOf(model.teaKettle, machines.drawKettle(model)),
      nodeOf(model.fallingWater, machines.drawFaucet(model)),
      nodeOf(model.generator, machines.drawGenerator(model)),
      ...model.bulbs.elements.map((bulb) => nodeOf(bulb, machines.drawBulb(bulb))),
      new BeltNode(model.belt, IDENTITY, { stroke: '#1b1f33', lineWidth: 5 }),
      createJet(model, canvasBounds),
      new WaterDropsNode(model.fallingWater, model.timeProperty, canvasBounds),
      createChunks(model, canvasBounds),
    ];
    // This has to follow the assignment above: it adds to the play area, and setting `children`
    // afterwards would throw the panels out.
    this.addPowerPanels(model);
    this.addControls(model);
    this.addPanels('rightTop', createLegend(model));
  }

  private addPowerPanels({ sources, generator, bulbs }: SystemsModel): void {
    // The generator has no alternative. PowerPanel still asks for a chosen element, so it gets a
    // property that holds the generator for good.
    const panels = [
      new PowerPanel(MRPHA11yStrings.source.value, sources.elements, sources.chosenProperty),
      new PowerPanel(MRPHA11yStrings.generator.value, [generator], new Property(generator)),
      new PowerPanel(MRPHA11yStrings.bulb.value, bulbs.elements, bulbs.chosenProperty),
    ];
    panels.forEach((panel, index) => {
      this.playArea.addChild(panel.mutate({ centerX: COLUMN_X[index], top: POWERS_TOP }));
    });
  }

  /**
   * Fills the row at the bottom: the choice of source on the left, the setting of the chosen
   * source in the middle, the choice of bulb on the right.
   */
  private addControls(model: SystemsModel): void {
    const { sources, bulbs } = model;
    const bottom = this.layoutBounds.maxY - palette.margin;
    // The scale goes on a wrapper, so that the picture keeps its own. One that is 108 high gets 54
    // / 108 = 0.5. A picture needs a height above 0 by now, or the division fails.
    const icon = (picture: Node) => new Node({ children: [picture], scale: ICON_HEIGHT / picture.height });

    const sourceChoice = new ChoiceControl(sources.chosenProperty, {
      label: MRPHA11yStrings.source.value,
      look,
      captions: true,
      items: [
        { value: model.cyclist, label: cyclistString, picture: icon(new CyclistFigure()) },
        { value: model.teaKettle, label: kettleString, picture: icon(createSharpImage(kettleImage)) },
        { value: model.fallingWater, label: waterString, picture: icon(createSharpImage(waterIconImage)) },
      ],
    });
    const bulbChoice = new ChoiceControl(bulbs.chosenProperty, {
      label: MRPHA11yStrings.bulb.value,
      look,
      items: bulbs.elements.map((bulb) => {
        // The caption hangs on the filament alone, so a further bulb in the carousel would get one
        // of these two names as well.
        const caption = new Text(bulb.hasFilament ? incandescentString : fluorescentString, {
          font: palette.tickFont,
          fill: look.text,
        });
        // The label is the bulb's accessible name, while the short caption is part of the picture.
        // It is stacked under the icon after scaling, so the text keeps its size.
        return {
          value: bulb,
          label: bulb.a11yName,
          picture: new VBox({ spacing: 2, children: [icon(bulb.iconImage), caption] }),
        };
      }),
    });
    // Built before the settings, which take their height from it.
    const sourcePanel = new SimPanel(sourceChoice, { look, centerX: COLUMN_X[0], bottom });
    // There is a single cue, and it belongs to the cyclist's slider, as she is the source that a
    // new model starts with.
    const cue = new DragCue({ length: 18, x: CUE_X });
    this.invite(cue, model.cyclist.settingProperty);
    // Each source gets a panel for its own quantity, all in the same place, and the choice decides
    // which one shows. Settings are thus kept apart: turning up the flame leaves the cyclist's
    // slider alone.
    const settings = sources.elements.map((source) => {
      const row = { quantity: source.settingProperty, cue: source === model.cyclist ? cue : undefined };
      const panel = new ControlPanel([row], { look }).stretchTo(sourcePanel.height);
      // Placed after stretching, because where the panel's top ends up depends on its final
      // height.
      panel.mutate({ centerX: COLUMN_X[1], bottom });
      showOnly(sources.chosenProperty, source, panel);
      return panel;
    });
    this.controlArea.children = [
      sourcePanel,
      ...settings,
      new SimPanel(bulbChoice, { look, centerX: COLUMN_X[2], bottom }),
    ];
  }
}

function createJet({ teaKettle, timeProperty }: SystemsModel, canvasBounds: Bounds2): Node {
  // The flame's highest setting, 1000 W, is the measure for a jet at full strength.
  const { max } = teaKettle.settingProperty.range;
  // A quarter longer than the way from spout to paddles: (174, −22) becomes (217.5, −27.5), so the
  // steam ends beyond the paddles and not right at them.
  const way = scene.jetEnd.minus(scene.kettleSpout).times(1.25);
  // The strength is the square root of the share of full power, so that a small flame still gives
  // a jet to be seen: 250 W of 1000 W make 0.5, not 0.25. At 0 W it is 0.
  const stream = {
    count: 30,
    life: 0.6,
    // Each puff gets the same start and the same way, as the kettle does not move while it steams.
    getStart: () => scene.kettleSpout,
    getWay: () => way,
    width: [4, 40],
    radius: [10, 30],
    opacity: 0.6,
    softness: 0.9,
    strengthProperty: new DerivedProperty([teaKettle.powerProperty], (power) => Math.sqrt(power / max)),
  } as const;
  return new PuffsNode(stream, timeProperty, canvasBounds);
}

function createChunks(model: SystemsModel, canvasBounds: Bounds2): Node {
  // Takes the lists of all the sources and bulbs, chosen or not, so nothing has to be linked anew
  // when the choice changes. It holds on to the lists themselves, so an element has to keep its
  // list and change what is in it.
  const lists = [...model.sources.elements, model.generator, ...model.bulbs.elements].map(
    ({ energyChunkList }) => energyChunkList,
  );
  const node = new EnergyChunksNode(
    CHUNK_SIZE,
    (stamp) => {
      // Read at the time of painting, so the positions are the latest. The lists go from source to
      // bulb, which is also the order of stamping.
      for (const list of lists) {
        for (const chunk of list.getArray()) {
          stamp(chunk, chunk.position.x, chunk.position.y);
        }
      }
    },
    { canvasBounds },
  );
  const repaint = () => node.invalidatePaint();
  // Without chunks there is nothing that moves, and the canvas is left alone.
  model.timeProperty.lazyLink(() => lists.some(({ length }) => length > 0) && repaint());
  for (const list of lists) {
    // Once the last chunk is removed the lists are empty, and the listener above no longer
    // repaints. Without this one, that chunk would stay on the canvas.
    list.addItemRemovedListener(repaint);
  }
  return node;
}

function createLegend({ energyChunksVisibleProperty }: SystemsModel): Node {
  const { width, height } = LEGEND_CELL;
  // Filled row by row: the entry with index 4 goes to column 4 % 3 = 1 and row 1, so to x = 124
  // and y = 27.
  const entries = LEGEND.map(([form, name], index) => {
    // The text starts at 27 to clear the icon, and is at most 124 − 31 = 93 wide. It ends at 120,
    // 4 short of the next cell, however long a translation is.
    const text = new Text(name, { font: palette.font, fill: look.text, x: 27, y: 17, maxWidth: width - 31 });
    return new Node({
      children: [createChunkIcon(form), text],
      x: (index % LEGEND_COLUMNS) * width,
      y: Math.floor(index / LEGEND_COLUMNS) * height,
    });
  });
  // Moved right by the width of the check box, and down by 4; the panel below adds the same 4
  // under it.
  const legend = new Node({ children: entries, x: FLAG_WIDTH, y: 4 });
  // The label takes the very constant by which WheelDriver counts out its chunks, so the two
  // cannot drift apart.
  const energy = format.text(WheelDriver.ENERGY_PER_CHUNK, { unit: 'J' });
  // The box is bound to the property that the model hands to each element. It is centered on the
  // legend, which therefore has to be placed first.
  const flag = new FlagControl(energyChunksVisibleProperty, {
    label: StringUtils.fillIn(energyChunksString, { energy }),
    look,
    centerY: legend.centerY,
  });
  // The bounds are set by hand, 116 + 3 × 124 = 488 wide, so that the panel does not depend on how
  // long the names turn out.
  return new SimPanel(
    new Node({
      children: [flag, legend],
      localBounds: new Bounds2(0, 0, FLAG_WIDTH + LEGEND_COLUMNS * width, legend.bottom + 4),
    }),
    { look },
  );
}

morphen.register('SystemsScreenView', SystemsScreenView);
export default SystemsScreenView;

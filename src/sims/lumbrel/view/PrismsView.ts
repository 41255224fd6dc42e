// The black table, with the light on it and the lamp, the prisms and the protractor over the light.
import equilateralString from 'string!LUMBREL/equilateral';
import lampString from 'string!LUMBREL/lamp';
import lampSwitchString from 'string!LUMBREL/lampSwitch';
import lightString from 'string!LUMBREL/light';
import materialString from 'string!LUMBREL/material';
import oneColorString from 'string!LUMBREL/oneColor';
import summaryString from 'string!LUMBREL/prisms.summary';
import protractorString from 'string!LUMBREL/protractor';
import rightAngledString from 'string!LUMBREL/rightAngled';
import slabString from 'string!LUMBREL/slab';
import whiteString from 'string!LUMBREL/white';
import Dimension2 from '#mox/Dimension2';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import ControlPanel from '#sims/common/ControlPanel';
import palette from '#sims/common/palette';
import SpectrumControl from '#sims/common/SpectrumControl';
import type { SingleItem } from '#sims/common/Toolbox';
import lumbrel from '#sims/lumbrel/lumbrel';
import type Prism from '#sims/lumbrel/model/Prism';
import PrismsModel from '#sims/lumbrel/model/PrismsModel';
import substances from '#sims/lumbrel/model/substances';
import dragBySwitch from '#sims/lumbrel/view/dragBySwitch';
import GlassNode from '#sims/lumbrel/view/GlassNode';
import LumbrelView, { type Tool } from '#sims/lumbrel/view/LumbrelView';
import PieceNode from '#sims/lumbrel/view/PieceNode';
import ProtractorNode from '#sims/lumbrel/view/ProtractorNode';
import WhiteLightNode from '#sims/lumbrel/view/WhiteLightNode';
import wordChoice from '#sims/lumbrel/view/wordChoice';
import Node from '#vellar/nodes/Node';
import LaserPointerNode from '#vellar-qorv/LaserPointerNode';

/**
 * Builds the screen in layers: a black background, the light, the panel, and over them the prisms,
 * the lamp and the protractor. Every movable thing is a `PieceNode` placed through the stage,
 * whose transform enlarges positions by the scale but not the pictures themselves, so each picture
 * has to bring its own size. The prisms and the protractor also yield toolbox items, whose order
 * must match that of the landing points.
 */
const ORIGIN = new Vector2(410, 215);

// Larger: three bodies no longer fit one behind the other.
const SCALE = 1.4;

// Of the three bodies and the protractor.
const LANDING_POINTS = [new Vector2(410, 180), new Vector2(330, 420), new Vector2(650, 400), new Vector2(200, 190)];

const { LAMP_REACH } = PrismsModel;
const NOZZLE_SIZE = new Dimension2(14, 24);
/**
 * Body and nozzle together are twice the reach. With a reach of 60, for instance, the body would
 * be 120 - 14 = 106 long.
 */
const BODY_SIZE = new Dimension2(2 * LAMP_REACH - NOZZLE_SIZE.width, 40);

class PrismsView extends LumbrelView<PrismsModel> {
  constructor(model: PrismsModel) {
    super(model, ORIGIN, summaryString, SCALE);
    this.addBackground('black');
    this.playArea.addChild(this.lightLayer);
    this.addLightNodes();
    this.addPanels('rightTop', createPanel(model));

    // All of them lie over the panels, so that none gets lost under one.
    const prisms = [
      this.createPrism(model.equilateral, equilateralString),
      this.createPrism(model.rightAngled, rightAngledString),
      this.createPrism(model.slab, slabString),
    ];
    // Bringing a prism to the front reorders the children, while this array keeps the order for
    // the keyboard and screen readers as it was.
    const nodes = prisms.map(({ node }) => node);
    // The one that is held comes to the front, or its knob could stay hidden behind another.
    this.toolLayer.addChild(new Node({ children: nodes, accessibleOrder: nodes }));
    // The order of the calls is the order of stacking: the lamp lies over the prisms, and the
    // protractor, added while the next line's arguments are evaluated, over the lamp.
    this.addLamp();
    this.addToolbox([...prisms.map(({ item }) => item), this.addProtractor()], LANDING_POINTS);
  }

  /**
   * The white light is added before the parent adds the ray layer, so the rays are painted over
   * it. This needs the model and the stage, so it can run only after `super` has returned in the
   * constructor.
   */
  override addLightNodes(): void {
    this.lightLayer.addChild(
      this.fillWindow(new WhiteLightNode(this.lumbrelModel.spectrumProperty, this.stage.transform)),
    );
    super.addLightNodes();
  }

  private createPrism(prism: Prism, name: string): Tool {
    const { substanceProperty } = this.lumbrelModel;
    // The stage sets only the picture's position, so the picture is scaled here to agree with the
    // rays, which go through the transform.
    const picture = new GlassNode(prism, substanceProperty).setScaleMagnitude(SCALE);
    const node = new PieceNode(prism, picture, this.stage, {
      name,
      knobAt: prism.corners[2],
      // It is passed on to the picture's drag and runs when one starts, by which time `node` has
      // been assigned.
      start: () => node.moveToFront(),
    });
    // The icon is a second picture, unscaled and with its own line width, as the first one belongs
    // to the piece.
    return { node, item: node.toToolboxItem(new GlassNode(prism, substanceProperty, { lineWidth: 4 })) };
  }

  /**
   * Unlike the other pieces, the lamp gives no item to the toolbox.
   */
  private addLamp(): void {
    const { lamp, isLightOnProperty } = this.lumbrelModel;
    // The pointer's origin is at its mouth. Shifted by the reach, it extends equally far to both
    // sides of zero, so the lamp turns about its middle and the knob at the negative reach sits at
    // the back end.
    const look = { bodySize: BODY_SIZE, nozzleSize: NOZZLE_SIZE, buttonName: lampSwitchString, x: LAMP_REACH };
    const picture = new Node({ children: [new LaserPointerNode(isLightOnProperty, look)], scale: SCALE });
    const node = new PieceNode(lamp, picture, this.stage, { name: lampString, knobAt: new Vector2(-LAMP_REACH, 0) });
    dragBySwitch(node.draggable);
    this.toolLayer.addChild(node);
  }

  private addProtractor(): SingleItem {
    // The protractor is not scaled, but the knob's foot goes through the transform, so the radius
    // is divided first: 156 / 1.4 is about 111.4 in the model and 156 again in the view. The foot
    // starts at the upper right.
    const knobAt = Vector2.createPolar(ProtractorNode.RADIUS / SCALE, Math.PI / 4);
    const node = new PieceNode(this.lumbrelModel.protractor, new ProtractorNode(), this.stage, {
      name: protractorString,
      knobAt,
    });
    this.toolLayer.addChild(node);
    return node.toToolboxItem(new ProtractorNode({ isIcon: true }));
  }
}

function createPanel(model: PrismsModel): Node {
  // The opposite of `isWhite`, so that the wavelength can be set only for light of one color.
  const enabledProperty = new BooleanProperty(false);
  model.isWhiteProperty.link((isWhite) => enabledProperty.set(!isWhite));
  const lights = [
    { value: true, label: whiteString },
    { value: false, label: oneColorString },
  ];
  const materials = [substances.water, substances.glass, substances.flint].map(
    (substance) => [substance, substance.name] as const,
  );
  return new ControlPanel(
    [
      { choice: model.isWhiteProperty, label: lightString, items: lights, columns: 2 },
      new SpectrumControl(model.wavelengthProperty, {
        rowWidth: LumbrelView.ROW_WIDTH,
        look: palette.dark,
        enabledProperty,
      }),
      'separator',
      wordChoice(model.substanceProperty, materialString, materials),
    ],
    { panelWidth: LumbrelView.PANEL_WIDTH, look: palette.dark },
  );
}

lumbrel.register('PrismsView', PrismsView);
export default PrismsView;

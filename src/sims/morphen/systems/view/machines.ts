// The drawings of the elements, each as the children of its node, in the frame of the scene.
import appleImage from 'image!MORPHEN/apple.png';
import fluorescentImage from 'image!MORPHEN/fluorescent.png';
import fluorescentLitImage from 'image!MORPHEN/fluorescentLit.png';
import generatorImage from 'image!MORPHEN/generator.png';
import incandescentImage from 'image!MORPHEN/incandescent.png';
import incandescentLitImage from 'image!MORPHEN/incandescentLit.png';
import kettleImage from 'image!MORPHEN/kettle.png';
import lampImage from 'image!MORPHEN/lamp.png';
import magnetImage from 'image!MORPHEN/magnet.png';
import paddleWheelImage from 'image!MORPHEN/paddleWheel.png';
import stoveImage from 'image!MORPHEN/stove.png';
import tankImage from 'image!MORPHEN/tank.svg';
import troughImage from 'image!MORPHEN/trough.png';
import eatString from 'string!MORPHEN/eat';
import foodString from 'string!MORPHEN/food';
import Bounds2 from '#mox/Bounds2';
import BooleanProperty from '#pulvo/BooleanProperty';
import ControlPanel from '#sims/common/ControlPanel';
import createGlow from '#sims/common/createGlow';
import createSharpImage from '#sims/common/createSharpImage';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import SimButton from '#sims/common/SimButton';
import colors from '#sims/morphen/common/view/colors';
import FlameNode from '#sims/morphen/common/view/FlameNode';
import Cyclist from '#sims/morphen/systems/model/Cyclist';
import FallingWater from '#sims/morphen/systems/model/FallingWater';
import type LightBulb from '#sims/morphen/systems/model/LightBulb';
import type SystemsModel from '#sims/morphen/systems/model/SystemsModel';
import scene from '#sims/morphen/systems/model/scene';
import CyclistFigure from '#sims/morphen/systems/view/CyclistFigure';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import ArrowNode from '#vellar-qorv/ArrowNode';
import FaucetNode from '#vellar-qorv/FaucetNode';
import LightRaysNode from '#vellar-qorv/LightRaysNode';

// The watts of light that give the longest rays: the most that any source gets out of the better bulb.
const BRIGHTEST = 22.5;

/**
 * Sets the size of both the track and the bar within it, and through its width that of the panel.
 */
const FOOD_BAR = new Bounds2(0, 0, 136, 12);

/**
 * The nodes are returned from back to front. The functions link to the model and nothing here
 * unlinks, so a second call for the same model would leave two sets of listeners at work.
 */
const machines = {
  drawCyclist({ cyclist, generator, sources }: SystemsModel): Node[] {
    const figure = new CyclistFigure({ translation: scene.bicycle, pickable: false });
    // Mirrors the figure left to right about its own origin, so it stays at the place of the
    // bicycle.
    figure.scale(-1, 1);
    // The same length of belt runs over both pulleys, so the wheel turns by the generator's angle
    // times the ratio of the radii. With a rear pulley twice as large, a full turn of the
    // generator would give half a turn here. The sign comes from the cyclist's turn direction.
    const followBelt = () => {
      // Another source may be turning the generator. The bicycle then keeps the angle it had.
      if (sources.chosenProperty.value === cyclist) {
        const beltTravel = cyclist.turnDirection * generator.angleProperty.value * scene.pulleyRadius;
        figure.setWheelAngle(beltTravel / scene.rearPulleyRadius);
      }
    };
    generator.angleProperty.lazyLink(followBelt);
    // The generator may have moved on under another source. This brings the wheel up to its angle
    // as soon as the cyclist is chosen, rather than at the next turn.
    sources.chosenProperty.lazyLink(followBelt);

    const bar = new Rectangle(FOOD_BAR, { fill: colors.chemicalEnergy, cornerRadius: 6 });
    const eatButton = new SimButton(eatString, {
      look: colors.look,
      icon: createSharpImage(appleImage),
      listener: () => cyclist.eat(),
    });
    // The width leaves just the padding on either side of the bar. The readout scales the store to
    // kilojoules, so 12,340 shows as 12.3.
    const panel = new ControlPanel(
      [
        { readout: cyclist.storeProperty, label: foodString, format: { unit: 'kJ', scale: 1e-3, decimals: 1 } },
        new Rectangle(FOOD_BAR, {
          fill: colors.look.track,
          cornerRadius: 6,
          children: [bar],
          localBounds: FOOD_BAR.withOffsets(0, 0, 0, 10),
        }),
        eatButton,
      ],
      {
        look: colors.look,
        panelWidth: FOOD_BAR.width + 2 * palette.panelPadding,
        yMargin: 8,
        left: 290,
        top: palette.margin,
      },
    );

    // The link also runs at once, so the bar and the face fit the store before the nodes are
    // returned.
    cyclist.storeProperty.link((store) => {
      const share = store / Cyclist.FULL_STORE;
      const { FACE_COUNT } = CyclistFigure;
      bar.rectWidth = share * FOOD_BAR.width;
      // The loss is cut into equal steps, one for each face. With five faces, a half-full store
      // gives floor(0.5 · 5) = 2. An empty store gives 5, one past the last index, which the
      // minimum brings back to 4.
      figure.setTiredness(Math.min(FACE_COUNT - 1, Math.floor((1 - share) * FACE_COUNT)));
    });
    return [figure, panel];
  },

  drawKettle({ teaKettle: { powerProperty, settingProperty }, timeProperty }: SystemsModel): Node[] {
    const flame = new FlameNode(powerProperty, settingProperty.range.max, timeProperty, { y: -44, scale: 0.8 });
    // The flame comes first so that the stove and the kettle cover the parts of it that lie behind
    // them.
    const children = [
      flame,
      createSharpImage(stoveImage, { x: -100, y: -108 }),
      createSharpImage(kettleImage, { x: -84, y: -290 }),
    ];
    return [new Node({ children, translation: scene.stove })];
  },

  drawFaucet({ fallingWater: { settingProperty } }: SystemsModel): Node[] {
    const { faucetSpout: spout, floorY, unitsPerMeter } = scene;
    // The knob works on the setting itself, so no listener is needed to carry the flow to the
    // model. The flow stays as it was left when the knob is let go.
    const faucet = new FaucetNode(settingProperty.range.max, settingProperty, new BooleanProperty(true), {
      horizontalPipeLength: 500,
      verticalPipeLength: 12,
      knobScale: 0.8,
      tapToDispenseEnabled: false,
      closeOnRelease: false,
      // Passes the knob's flow through the setting's own rule, so a drag cannot leave a value that
      // the setting would not take.
      constrainValue: (flow) => settingProperty.constrain(flow),
      // The slider of the panel does the same.
      accessibleVisible: false,
      scale: 0.45,
      translation: spout,
    });
    const x = spout.x - 62;
    // Drawn with the same units per meter as the drops, so the arrow spans the true height of the
    // fall in the scene. A change of the height moves its lower head and the label's number
    // together.
    const arrow = new ArrowNode(x, spout.y, x, spout.y + FallingWater.HEIGHT * unitsPerMeter, {
      doubleHead: true,
      fill: 'white',
      stroke: null,
      tailWidth: 2,
    });
    const height = new Text(format.text(FallingWater.HEIGHT, { unit: 'm' }), {
      font: palette.boldFont,
      fill: 'white',
      rightCenter: arrow.leftCenter.plusXY(-4, 0),
    });
    // The tank is painted after the faucet and hides whatever part of the long pipe lies under it.
    return [
      faucet,
      new Image(tankImage, { x: 40, y: 8 }),
      createSharpImage(troughImage, { x: spout.x - 84, y: floorY - 40 }),
      arrow,
      height,
    ];
  },

  drawGenerator({ generator }: SystemsModel): Node[] {
    // A node turns about its own origin. The picture is therefore shifted inside the node, and the
    // node is placed at the hub; shifting the node instead would make the wheel swing around a
    // wrong point.
    const wheel = new Node({
      children: [createSharpImage(paddleWheelImage, { x: -92, y: -92 })],
      translation: scene.hub,
    });
    const magnet = new Node({ children: [createSharpImage(magnetImage, { x: -22, y: -9 })], translation: scene.rotor });
    // Wheel and magnet get the same angle, as if on one shaft, and have it from the start because
    // the link runs at once.
    generator.angleProperty.link((angle) => {
      wheel.rotation = angle;
      magnet.rotation = angle;
    });
    // The housing lies at the back, so the magnet shows in front of it and the wheel in front of
    // both.
    return [createSharpImage(generatorImage, { translation: scene.hub.plusXY(-56, -36) }), magnet, wheel];
  },

  drawBulb(bulb: LightBulb): Node[] {
    // The order matters: the dark picture comes first and the lit one second, as they are taken
    // apart by position below.
    const pictures = bulb.hasFilament
      ? [incandescentImage, incandescentLitImage]
      : [fluorescentImage, fluorescentLitImage];
    const [dark, lit] = pictures.map((picture) => createSharpImage(picture, { x: -62, y: -66 }));
    const glow = createGlow(165, colors.light);
    const rays = new LightRaysNode(66, {
      raysStroke: colors.light,
      minRays: 10,
      maxRays: 28,
      maxRayLength: 76,
      shortRayLineWidth: 2,
      longRayLineWidth: 3,
      lineCap: 'round',
    });

    // The eye, too, makes much of a little light.
    bulb.powerProperty.link(() => {
      // Light beyond the brightest counts as 1, which keeps the opacities in range. At 2.25 W the
      // brightness is 0.1: the rays get 0.1, the glow an opacity of about 0.32 and the lit picture
      // about 0.63. At zero all three are 0 and the dark picture shows alone.
      const brightness = Math.min(1, bulb.usefulPower / BRIGHTEST);
      rays.setBrightness(brightness);
      glow.opacity = brightness ** 0.5;
      lit.opacity = brightness ** 0.2;
    });
    // The lit picture lies exactly over the dark one, so its opacity blends from one to the other.
    // Glow and rays stay behind the bulb.
    const children = [glow, rays, dark, lit, createSharpImage(lampImage, { x: -132, y: -66 })];
    return [new Node({ children, translation: scene.bulbCenter })];
  },
};

export default machines;

// The tug of war: the cart on its road with the forces over it, and below it the two teams and the controls.
import golfClap from 'audio!PUSHKA_BASICS/golf-clap.mp3';
import speedString from 'string!PUSHKA_BASICS/speed';
import sumString from 'string!PUSHKA_BASICS/sum';
import cartBackString from 'string!PUSHKA_BASICS/tug.cartBack';
import goString from 'string!PUSHKA_BASICS/tug.go';
import hintString from 'string!PUSHKA_BASICS/tug.hint';
import pauseString from 'string!PUSHKA_BASICS/tug.pause';
import resultPattern from 'string!PUSHKA_BASICS/tug.result';
import summaryString from 'string!PUSHKA_BASICS/tug.summary';
import Sound from '#audrel/Sound';
import Fennick from '#fennick/Fennick';
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import ControlPanel from '#sims/common/ControlPanel';
import DragCue from '#sims/common/DragCue';
import format from '#sims/common/format';
import Hint from '#sims/common/Hint';
import palette from '#sims/common/palette';
import SimButton from '#sims/common/SimButton';
import SimScreenView from '#sims/common/SimScreenView';
import addRoadside from '#sims/pushka-basics/common/addRoadside';
import VectorNode from '#sims/pushka-basics/common/VectorNode';
import NetForceModel from '#sims/pushka-basics/netforce/model/NetForceModel';
import CartNode from '#sims/pushka-basics/netforce/view/CartNode';
import CartStopperNode from '#sims/pushka-basics/netforce/view/CartStopperNode';
import PullerNode from '#sims/pushka-basics/netforce/view/PullerNode';
import teams from '#sims/pushka-basics/netforce/view/teams';
import pushkaBasics from '#sims/pushka-basics/pushkaBasics';
import soundManager from '#tonsk/soundManager';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import VStrut from '#vellar/nodes/VStrut';
import ariaHerald from '#vellar-qorv/accessibility/ariaHerald';

// View units a meter, and a newton. Larger: the last puller of the winners, or their arrow, leaves the screen.
const SCALE = 76;
/**
 * A full team pulls with 600 N, which makes an arrow of 330 units. With the cart at the left
 * stopper, at 512 - 152 = 360, that arrow ends near x = 30.
 */
const FORCE_SCALE = 0.55;

/**
 * Where the middle of the track lies on the ground. The model's zero point maps to it, and the
 * roadside, cart and stoppers take their height from it.
 */
const ORIGIN = new Vector2(512, 355);
const GO_COLOR = '#9fe6b0';
/**
 * Shared by the readout, the written result and the spoken one, so that they round the speed
 * alike.
 */
const SPEED_FORMAT = { unit: 'm/s', decimals: 2 };

/**
 * The cart node carries the rope and the arrows, and moves as one piece. The pullers are not its
 * children: they also stand at home and under the pointer, so each places itself through the same
 * transform and follows the cart by its knot.
 */
class NetForceScreenView extends SimScreenView {
  /**
   * One cue for all pullers: each PullerNode hides it when its puller takes or leaves a knot. The
   * drag cue stands beside the small puller of the left team, whose home is at x = 512 - 2.8 × 76,
   * about 299.
   */
  private readonly cue = new Node({
    pickable: false,
    children: [
      new DragCue({ along: 'y', x: 342, y: 505 }),
      // Points at a knot of the left team.
      new Hint(hintString, { textWidth: 240, translation: ORIGIN.plusXY(-3 * SCALE, -82) }),
    ],
  });

  constructor(model: NetForceModel) {
    super(model, { summary: summaryString });
    addRoadside(this, ORIGIN.y);
    // Up is positive in the model and negative in the view. Home at y = -2.85 m thus lands 216.6
    // units below the road, at about 572.
    const transform = ModelViewTransform2.createSinglePointScaleInvertedYMapping(Vector2.ZERO, ORIGIN, SCALE);

    const cart = new Node({ children: [new CartNode(model, SCALE), ...createArrows(model)], y: ORIGIN.y });
    model.positionProperty.link((x) => cart.setX(transform.modelToViewX(x)));

    const pullers = model.pullers.map((puller) => new PullerNode(puller, model, transform, this.cue));
    // A puller taken by a pointer moves to the front, which reorders the children. The accessible
    // order is given separately, by team and size.
    const pullerLayer = new Node({ children: pullers, accessibleOrder: pullers });
    // From back to front: the pullers come after the cue, so it does not cover them.
    this.playArea.children = [createTrack(), cart, this.cue, pullerLayer, createResultText(model)];
    const bottom = this.layoutBounds.maxY - palette.margin;
    this.controlArea.addChild(createPanel(model).mutate({ centerX: ORIGIN.x, bottom }));

    const applause = new Sound(golfClap);
    // Lazy, as there is nothing to cheer at the start. A result that goes back to null, when the
    // cart returns or the model resets, cuts the applause short.
    model.resultProperty.lazyLink((result) => (result && soundManager.enabled ? applause.play() : applause.stop()));
    // Switching the sound on again does not resume the applause of an earlier win.
    soundManager.enabledProperty.lazyLink(() => applause.stop());
  }

  /**
   * Pullers who leave the rope in a model reset hide the cue, so it shows again only if this runs
   * after that reset.
   */
  protected override resetView(): void {
    this.cue.visible = true;
  }
}

/** The stoppers, and a mark for the middle. */
function createTrack(): Node {
  // The cart's middle stops at 2 × 76 = 152 units and its edge is 64 further, so the upright sides
  // stand 216 units from the middle.
  const x = NetForceModel.TRAVEL * SCALE + CartNode.HALF_WIDTH;
  const fill = '#c92f3e';
  return new Node({
    translation: ORIGIN,
    children: [
      new Line(0, -8, 0, 36, { stroke: 'white', lineWidth: 4, lineCap: 'round' }),
      new CartStopperNode(11, 30, 32, Fennick.optional, { direction: 'right', fill, x: -x }),
      new CartStopperNode(11, 30, 32, Fennick.optional, { direction: 'left', fill, x }),
    ],
  });
}

/**
 * Heights count from the ground under the cart, upward negative. With 300 N left against 200 N
 * right the arrows measure 165 and 110 units, and the sum 55 to the left. The sum also shows a
 * zero, so that balanced teams can be told from a missing arrow.
 */
function createArrows(model: NetForceModel): Node[] {
  const teamOptions = { unitLength: FORCE_SCALE, y: -208, gap: 3, labelY: -31 };
  return [
    new VectorNode(model.leftForceProperty, { ...teamOptions, label: teams.left.name }),
    new VectorNode(model.rightForceProperty, { ...teamOptions, label: teams.right.name }),
    new VectorNode(model.netForceProperty, { label: sumString, unitLength: FORCE_SCALE, y: -270, showsZero: true }),
  ];
}

function createResultText(model: NetForceModel): Node {
  const text = new Text('', { font: palette.largeFont, fill: palette.light.text, tagName: 'p', y: 31 });
  // The sentence is built twice, once with the speed as written and once as spoken. The text has
  // to be set before it is centered, because its width depends on the words.
  model.resultProperty.link((result) => {
    text.visible = result !== null;
    if (result) {
      const { name } = teams[result.winner];
      const sentence = (speed: string) => StringUtils.fillIn(resultPattern, { team: name, speed });
      const spoken = sentence(format.spoken(result.speed, SPEED_FORMAT));
      text.setText(sentence(format.text(result.speed, SPEED_FORMAT)));
      text.mutate({ centerX: ORIGIN.x, innerContent: spoken });
      ariaHerald.announcePolite(spoken);
    }
  });
  return text;
}

function createPanel(model: NetForceModel): Node {
  const { runningProperty } = model;
  const minWidth = palette.rowWidth;
  const goButton = new SimButton(goString, {
    minWidth,
    baseColor: GO_COLOR,
    listener: () => runningProperty.set(!runningProperty.value),
  });
  runningProperty.link((isRunning) => goButton.setLabel(isRunning ? pauseString : goString));
  // Off from the arrival until the result is cleared. A cart started at rest on the stopper has
  // distance and speed 0, so the model would get 0 / 0 as arrival time and let the cart pass.
  model.resultProperty.link((result) => {
    goButton.enabled = result === null;
  });
  // Works during a run too: the model stops the cart, puts it in the middle and leaves the pullers
  // on their knots.
  const backButton = new SimButton(cartBackString, { minWidth, listener: () => model.returnCart() });
  return new ControlPanel(
    [
      { readout: model.speedProperty, label: speedString, format: SPEED_FORMAT },
      new VStrut(6),
      new VBox({ spacing: 8, children: [goButton, backButton] }),
    ],
    { yMargin: palette.panelPadding },
  );
}

pushkaBasics.register('NetForceScreenView', NetForceScreenView);
export default NetForceScreenView;

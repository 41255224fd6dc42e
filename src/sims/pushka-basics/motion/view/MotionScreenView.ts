// The pushed stack. It stays in the middle while the road moves; the waiting items and the controls lie below.
import skateboardImage from 'image!PUSHKA_BASICS/skateboard.svg';
import accelerationString from 'string!PUSHKA_BASICS/acceleration';
import appliedForceString from 'string!PUSHKA_BASICS/appliedForce';
import frictionString from 'string!PUSHKA_BASICS/friction';
import kineticFrictionString from 'string!PUSHKA_BASICS/kineticFriction';
import noForceString from 'string!PUSHKA_BASICS/noForce';
import outrunString from 'string!PUSHKA_BASICS/outrun';
import speedString from 'string!PUSHKA_BASICS/speed';
import speedometerString from 'string!PUSHKA_BASICS/speedometer';
import sumString from 'string!PUSHKA_BASICS/sum';
import totalMassString from 'string!PUSHKA_BASICS/totalMass';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import ControlPanel, { type ControlRow } from '#sims/common/ControlPanel';
import createShadow from '#sims/common/createShadow';
import createSharpImage from '#sims/common/createSharpImage';
import DragCue from '#sims/common/DragCue';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import SimButton from '#sims/common/SimButton';
import SimScreenView from '#sims/common/SimScreenView';
import showOnly from '#sims/common/showOnly';
import TimeControls from '#sims/common/TimeControls';
import addRoadside from '#sims/pushka-basics/common/addRoadside';
import createTag from '#sims/pushka-basics/common/createTag';
import PushkaBasicsIconFactory from '#sims/pushka-basics/common/PushkaBasicsIconFactory';
import VectorNode from '#sims/pushka-basics/common/VectorNode';
import MotionConstants from '#sims/pushka-basics/motion/MotionConstants';
import Item from '#sims/pushka-basics/motion/model/Item';
import type MotionModel from '#sims/pushka-basics/motion/model/MotionModel';
import type { StackSizes } from '#sims/pushka-basics/motion/model/MotionModel';
import ItemNode from '#sims/pushka-basics/motion/view/ItemNode';
import itemLooks from '#sims/pushka-basics/motion/view/itemLooks';
import PusherNode from '#sims/pushka-basics/motion/view/PusherNode';
import RoadNode from '#sims/pushka-basics/motion/view/RoadNode';
import pushkaBasics from '#sims/pushka-basics/pushkaBasics';
import HBox from '#vellar/nodes/HBox';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import ariaHerald from '#vellar-qorv/accessibility/ariaHerald';
import GaugeNode from '#vellar-qorv/GaugeNode';

/**
 * The summary goes on to SimScreenView; showsAcceleration adds one more arrow.
 */
export interface MotionScreenViewOptions {
  summary: string;
  showsAcceleration?: boolean;
}

const { GROUND_Y, DECK_Y, MAX_SPEED, PICTURE_SCALE } = MotionConstants;

// View units a newton, and for 1 m/s². Larger: the longest arrows, 1027 N and 24 m/s², leave the screen or cover the
// speed.
const FORCE_SCALE = 0.44;
/**
 * The longest: the trash can alone, 20 kg, braked by 400 N and the greatest friction, has 20 + 0.4
 * · 9.8 = 23.92 m/s², or 311 units. The 1027 N are those of 160 kg, the adult on both crates: 0.4
 * · 160 · 9.8 + 400.
 */
const ACCELERATION_SCALE = 13;

// From the middle of the stack to the tail of an arrow beside it.
const ARROW_GAP = 52;

/**
 * The view is also the model's source of sizes. The model keeps a reference to it and asks again
 * whenever the stack changes or is reset, so the bounds, topOfStack and getSize must stay valid
 * after construction.
 */
class MotionScreenView extends SimScreenView implements StackSizes {
  readonly topOfStack: number = 0;
  readonly itemNodes: ItemNode[];

  constructor(model: MotionModel, { summary, showsAcceleration = false }: MotionScreenViewOptions) {
    super(model, { summary });
    addRoadside(this, GROUND_Y);
    this.topOfStack = model.skateboard ? DECK_Y : GROUND_Y;
    // Must come after topOfStack is set, as the model reads it at once to place the first crate.
    // With the initial 0 the crate would lie above the screen's upper edge.
    model.viewInitialized(this);

    // Shared by the road's group and the arrows, so both have their origin on the ground under the
    // stack.
    const translation = new Vector2(this.layoutBounds.centerX, GROUND_Y);
    const shadow = createShadow(62, 6);
    // An empty stack casts no shadow, but the skateboard stays and keeps its own.
    model.massProperty.link((mass) => shadow.setVisible(mass > 0 || model.skateboard));
    const skateboard = model.skateboard ? [new Image(skateboardImage, { centerX: 0, bottom: 0 })] : [];
    this.playArea.preventFit = true;
    this.playArea.children = [
      new Node({ translation, children: [new RoadNode(model), shadow, new PusherNode(model), ...skateboard] }),
      createSpeedometer(model).setRightTop(this.layoutBounds.eroded(palette.margin).rightTop),
      createOutrunNote(model),
      ...model.items.map(createVacancy),
      new Node({ translation, children: createArrows(model, showsAcceleration) }),
    ];

    // An ItemNode moves itself to the front when it is taken. The explicit accessibleOrder keeps
    // the items in the order of model.items for keys and speech.
    this.itemNodes = model.items.map((item) => new ItemNode(item, model));
    this.toolLayer.mutate({ children: this.itemNodes, accessibleOrder: this.itemNodes });

    // Round the thumb of the force's slider.
    const cue = new DragCue({ gap: 34, length: 26, x: palette.rowWidth / 2 });
    // The same cue goes to invite, together with the force it points out, and to the panel's row,
    // which holds the slider.
    this.invite(cue, model.appliedForceProperty);
    this.addPanels('rightBottom', ...createPanels(model, cue));
  }

  /**
   * The size on the stack even while the item still waits at a smaller scale: 1/2 · 1.3 = 0.65 of
   * the picture, so 200 wide becomes 130. ItemNode draws stacked items at this same scale; if the
   * two differed, the stack would show gaps or overlaps.
   */
  getSize(item: Item): { width: number; height: number } {
    const { width, height } = itemLooks[item.name].sitting;
    const scale = PICTURE_SCALE * Item.ACTIVE_SCALE;
    return { width: width * scale, height: height * scale };
  }
}

/** Their origin is on the ground under the stack. */
function createArrows(model: MotionModel, showsAcceleration: boolean): Node[] {
  // One scale for all forces makes their arrows comparable: 400 N gives 176 units.
  const force = { unitLength: FORCE_SCALE, gap: ARROW_GAP };
  const arrows = [new VectorNode(model.appliedForceProperty, { ...force, label: appliedForceString, y: -70 })];
  // On the skateboard friction is 0 and the sum equals the applied force, so these two arrows
  // would add nothing.
  if (!model.skateboard) {
    // The push moves in steps of 10 N, but friction doesn't: 94.08 N reads as 94.1.
    const format = { unit: 'N', decimals: 1 };
    arrows.push(
      new VectorNode(model.frictionForceProperty, { ...force, format, label: frictionString, y: 12, labelY: 31 }),
      new VectorNode(model.sumOfForcesProperty, { ...force, format, label: sumString, y: -172, showsZero: true }),
    );
  }
  if (showsAcceleration) {
    arrows.push(
      new VectorNode(model.accelerationProperty, {
        label: accelerationString,
        format: { unit: 'm/s²', decimals: 2 },
        unitLength: ACCELERATION_SCALE,
        fill: palette.acceleration,
        gap: ARROW_GAP,
        y: -238,
        showsZero: true,
      }),
    );
  }
  return arrows;
}

/**
 * The dial ends at MAX_SPEED, where the model ends the push, so the needle stays within its range.
 * It shows the speed without direction: −5 m/s reads as 5.
 */
function createSpeedometer({ speedProperty, showSpeedProperty }: MotionModel): Node {
  const gauge = new GaugeNode(
    speedProperty,
    '',
    { min: 0, max: MAX_SPEED },
    { backgroundStroke: palette.velocity, backgroundLineWidth: 5, updateEnabledProperty: showSpeedProperty },
  );
  // Below the dial's middle, where the needle never comes.
  const label = new Text(speedString, { font: palette.font, fill: palette.light.text, centerX: 0, y: 31 });
  const format = { unit: 'm/s', decimals: 1 };
  const readout = new Readout(speedProperty, { format, spokenLabel: speedString, align: 'center', y: 51 });
  const speedometer = new Node({ children: [gauge, label, readout] });
  showOnly(showSpeedProperty, true, speedometer);
  return speedometer;
}

/** What an item leaves in the place where it waits. */
function createVacancy({ name, home, positionProperty }: Item): Node {
  const picture = createSharpImage(itemLooks[name].standing, {
    translation: home,
    opacity: 0.22,
    pickable: false,
  });
  // The faint picture shows only while the item is away. An exact comparison works because
  // Item.step ends a glide by setting the goal itself, not a point close to it.
  positionProperty.link((position) => picture.setVisible(!position.equals(home)));
  return picture;
}

/**
 * The model raises the flag when it ends a push at the greatest speed, and lowers it at the next
 * push or when the stack stands.
 */
function createOutrunNote({ isPusherOutrunProperty }: MotionModel): Node {
  const note = createTag(outrunString, palette.light.text).mutate({ left: 24, top: 24 });
  showOnly(isPusherOutrunProperty, true, note);
  // Lazy, so that nothing is announced on start; the return to false is passed over in silence.
  isPusherOutrunProperty.lazyLink((isOutrun) => isOutrun && ariaHerald.announcePolite(outrunString));
  return note;
}

function createPanels(model: MotionModel, cue: Node): Node[] {
  const { appliedForceProperty } = model;
  // With nothing on the stack there is nothing to push. The model sets the force to 0 when the
  // last item leaves, so the slider is disabled at zero.
  const enabledProperty = new DerivedProperty([model.massProperty], (mass) => mass > 0);
  const zeroButton = new SimButton(noForceString, { listener: () => appliedForceProperty.set(0) });
  const timeControls = new TimeControls({
    isPlayingProperty: model.playProperty,
    // stepModel and not step, which skips the motion while playProperty is false. At 10 m/s one
    // such step moves the stack by 1/6 m, about 13 view units.
    stepOnce: () => model.stepModel(1 / 60),
  });
  const forceRows: ControlRow[] = [
    { quantity: appliedForceProperty, color: palette.force, enabledProperty, cue },
    new HBox({ spacing: 18, children: [zeroButton, timeControls] }),
  ];
  const massRow = { readout: model.massProperty, label: totalMassString, format: { unit: 'kg' } };
  // Only the static value can be set; the kinetic one follows as 0.8 of it, so 0.35 gives 0.28.
  // Steps of 0.05 become steps of 0.04, for which two decimals are enough.
  const frictionRows: ControlRow[] = [
    model.staticFrictionProperty,
    { readout: model.kineticFrictionProperty, label: kineticFrictionString, format: { decimals: 2 } },
    'separator',
  ];
  const icon = PushkaBasicsIconFactory.speedometerIcon();
  const speedRow = { flag: model.showSpeedProperty, label: speedometerString, icon };
  // The mass stands where there is more room.
  const [underForce, overSpeed]: ControlRow[][] = model.skateboard ? [[], [massRow]] : [[massRow], frictionRows];
  // The skateboard has no friction rows, so its mass goes above the speed in the second panel.
  // Elsewhere that panel holds friction, and the mass stands under the force.
  return [new ControlPanel([...forceRows, ...underForce]), new ControlPanel([...overSpeed, speedRow])];
}

pushkaBasics.register('MotionScreenView', MotionScreenView);
export default MotionScreenView;

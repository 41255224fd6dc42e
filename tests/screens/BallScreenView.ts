// The ball over its ground, and the controls.
import ballString from 'string!SCREENS/ball';
import gravityString from 'string!SCREENS/gravity';
import gravityPattern from 'string!SCREENS/gravityPattern';
import summaryString from 'string!SCREENS/summary';
import ScreenView from '#garrow/ScreenView';
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import ResetAllSoundGenerator from '#tonsk/sound-generators/ResetAllSoundGenerator';
import soundManager from '#tonsk/soundManager';
import Panel from '#trell/Panel';
import DragListener from '#vellar/listeners/DragListener';
import HBox from '#vellar/nodes/HBox';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import KeyboardDragListener from '#vellar-qorv/accessibility/listeners/KeyboardDragListener';
import PlayPauseButton from '#vellar-qorv/buttons/PlayPauseButton';
import ResetAllButton from '#vellar-qorv/buttons/ResetAllButton';
import StepButton from '#vellar-qorv/buttons/StepButton';
import NumberControl from '#vellar-qorv/NumberControl';
import QorvFont from '#vellar-qorv/QorvFont';
import ShadedSphereNode from '#vellar-qorv/ShadedSphereNode';
import BallModel from './BallModel.ts';

/**
 * Draws the ball above a strip of ground and lays the gravity, time and reset controls around it.
 * The model's position property is the meeting point: dragging writes it in metres, and a link
 * moves the ball's node to the matching place in view units. A drag also tells the model that the
 * ball is held, which stops its motion until the release.
 */
const GROUND_Y = 510;
const UNITS_PER_METRE = 100;
const MARGIN = 12;
const FONT = new QorvFont(20);

/**
 * Turns y over, as the model's y points up and the view's points down: the ball's first position
 * (4, 4) lands at x = 4 * 100 = 400 and y = 510 - 4 * 100 = 110.
 */
const transform = ModelViewTransform2.createSinglePointScaleInvertedYMapping(
  Vector2.ZERO,
  new Vector2(0, GROUND_Y),
  UNITS_PER_METRE,
);

export default class BallScreenView extends ScreenView {
  constructor(model: BallModel, groundColor: string) {
    super({ addScreenSummaryNode: true });
    this.screenSummaryNode!.addChild(new Node({ tagName: 'p', innerContent: summaryString }));
    const { centerX, rightTop, rightBottom } = this.layoutBounds.eroded(MARGIN);

    const ground = new Rectangle({ fill: groundColor });
    // The strip is fitted again when the visible bounds change, so that it reaches their sides and
    // bottom; its top stays at the ground's height.
    this.visibleBoundsProperty.link((bounds) => ground.setRectBounds(bounds.withMinY(GROUND_Y)));

    const gravityControl = new NumberControl(gravityString, model.gravityProperty, BallModel.GRAVITY_RANGE, {
      delta: 0.1,
      decimalPlaces: 1,
      valuePattern: gravityPattern,
      titleFont: FONT,
      titleMaxWidth: 110,
      valueFont: FONT,
      valueMaxWidth: 120,
    });

    const { isPlayingProperty } = model;
    // Calls `advance` and not `step`, which does nothing while the model is paused.
    const stepButton = new StepButton({ isPlayingProperty, listener: () => model.advance(1 / 30) });
    const timeControls = new HBox({ children: [new PlayPauseButton(isPlayingProperty), stepButton], spacing: MARGIN });

    const resetAllButton = new ResetAllButton({
      listener: () => {
        // A drag still going on would put the ball back under the pointer after the reset, so it
        // is ended first. The listener may name `ball` before its declaration, because it runs on
        // a later press.
        ball.interruptInput();
        model.reset();
      },
    });
    soundManager.addSoundGenerator(new ResetAllSoundGenerator(resetAllButton.isFiringProperty));

    const ball = createBall(model);
    // Later children lie in front: the ball passes before the ground but behind the panel and the
    // buttons.
    this.addChild(ground);
    this.addChild(ball);
    this.addChild(new Panel(gravityControl, { xMargin: MARGIN, yMargin: MARGIN, rightTop }));
    this.addChild(timeControls.mutate({ centerX, bottom: rightBottom.y }));
    this.addChild(resetAllButton.mutate({ rightBottom }));
  }
}

function createBall(model: BallModel): Node {
  const ball = new ShadedSphereNode(2 * BallModel.RADIUS * UNITS_PER_METRE, {
    mainColor: 'tomato',
    cursor: 'pointer',
    tagName: 'div',
    ariaRole: 'application',
    ariaLabel: ballString,
    focusable: true,
  });
  model.positionProperty.link((position) => ball.setTranslation(transform.modelToViewPosition(position)));

  // Shared by pointer and keyboard, so both hold the ball in the same way. Letting go sets the
  // velocity to 0 again, and the ball falls from rest.
  const dragging = {
    transform,
    locationProperty: model.positionProperty,
    start: () => model.setHeld(true),
    end: () => model.setHeld(false),
  };
  // The lower bound is the ball's radius, which keeps the height under the square root in
  // `advance` from going negative. This listener takes its bounds as a property, for which an
  // object with a `value` is enough.
  ball.addInputListener(new DragListener({ ...dragging, dragBoundsProperty: { value: BallModel.BOUNDS } }));
  ball.addInputListener(new KeyboardDragListener({ ...dragging, dragBounds: BallModel.BOUNDS }));
  return ball;
}

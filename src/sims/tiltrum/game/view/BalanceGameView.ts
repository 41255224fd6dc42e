// The plank under the question, and on the lawn the control for the answer. Once a problem is solved, its sum takes the
// place of the question.
import summaryString from 'string!TILTRUM/game.summary';
import level1String from 'string!TILTRUM/level.1';
import level2String from 'string!TILTRUM/level.2';
import level3String from 'string!TILTRUM/level.3';
import balancePattern from 'string!TILTRUM/question.balance';
import massQuestionString from 'string!TILTRUM/question.mass';
import tiltQuestionString from 'string!TILTRUM/question.tilt';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import GameScreenView from '#sims/common/game/GameScreenView';
import type BalanceGameModel from '#sims/tiltrum/game/model/BalanceGameModel';
import type Challenge from '#sims/tiltrum/game/model/Challenge';
import MassEntryChallenge from '#sims/tiltrum/game/model/MassEntryChallenge';
import TiltPredictionChallenge from '#sims/tiltrum/game/model/TiltPredictionChallenge';
import MassValueEntryNode from '#sims/tiltrum/game/view/MassValueEntryNode';
import TiltPredictionSelectorNode from '#sims/tiltrum/game/view/TiltPredictionSelectorNode';
import tiltrum from '#sims/tiltrum/tiltrum';
import addPlayground from '#sims/tiltrum/view/addPlayground';
import BalanceNode from '#sims/tiltrum/view/BalanceNode';
import describe from '#sims/tiltrum/view/describe';
import MassLayer from '#sims/tiltrum/view/MassLayer';
import PlankIcon, { type PlankIconOptions } from '#sims/tiltrum/view/PlankIcon';
import scene from '#sims/tiltrum/view/scene';

/**
 * The point of the view where the model has (0, 0); the ground is drawn at its height.
 */
const ORIGIN = new Vector2(388, 510);
/**
 * Shared by the answer controls and the button, to keep them in one row.
 */
const ANSWER_Y = 566;
const PANEL_WIDTH = 320;

/**
 * In the order of the levels in BalanceGameChallengeFactory; a level added there needs an entry
 * here.
 */
const LEVELS: readonly ({ name: string } & PlankIconOptions)[] = [
  {
    name: level1String,
    stacks: [
      [-12, 2],
      [24, 1],
    ],
  },
  {
    name: level2String,
    stacks: [
      [-16, 3],
      [24, 2],
    ],
  },
  {
    name: level3String,
    stacks: [
      [-24, 2],
      [-12, 3],
      [12, 1],
      [24, 3],
    ],
  },
];

/**
 * Builds its nodes once and then follows the model: a new problem poses the question and shows the
 * fitting control, a change of the answer updates the button, and the end of a problem writes the
 * sum.
 */
class BalanceGameView extends GameScreenView<BalanceGameModel> {
  readonly tiltPredictionSelectorNode: TiltPredictionSelectorNode;
  readonly massValueEntryNode: MassValueEntryNode;

  constructor(model: BalanceGameModel) {
    super(model, {
      summary: summaryString,
      levels: LEVELS.map(({ name, stacks }) => ({ name, icon: new PlankIcon({ stacks }).setScaleMagnitude(3) })),
      buttonCenter: new Vector2(846, ANSWER_Y),
    });
    // The model's y points up and the view's down, hence the inverted mapping. The plank and the
    // masses share this transform, or they would not meet.
    const transform = ModelViewTransform2.createSinglePointScaleInvertedYMapping(Vector2.ZERO, ORIGIN, scene.SCALE);
    const center = new Vector2(ORIGIN.x, ANSWER_Y);
    // Both controls are made at once and put on the same center; pose shows one of them at most.
    this.tiltPredictionSelectorNode = new TiltPredictionSelectorNode(model.tiltPredictionProperty, PANEL_WIDTH);
    this.massValueEntryNode = new MassValueEntryNode(model.massValueProperty, PANEL_WIDTH);

    addPlayground(this, ORIGIN.y);
    this.answerLayer.children = [
      new MassLayer(model.balance, transform),
      this.tiltPredictionSelectorNode.setCenter(center),
      this.massValueEntryNode.setCenter(center),
    ];

    const { problemProperty, plank, tiltPredictionProperty, massValueProperty } = model;
    // Without a challenge the nodes stay as they are, and the next challenge poses them again.
    problemProperty.link((challenge) => {
      if (challenge) {
        // The plank is made for the first challenge, so that the page starts sooner.
        if (!this.problemLayer.hasChildren()) {
          // Added only once: the node follows the balance model, which is the same for all
          // problems.
          this.problemLayer.addChild(new BalanceNode(model.balance, transform));
        }
        this.pose(challenge);
      }
    });
    model.gameStateProperty.lazyLink((state) => {
      if (state === 'right' || state === 'showingAnswer') {
        // The sum is written from the challenge and not from the plank, so it does not matter
        // whether the model has already moved the masses. In these two states there is a problem,
        // hence the assertion.
        this.explain(writeSum(problemProperty.value!));
      }
    });
    const answers = [plank.massesOnSurface.lengthProperty, tiltPredictionProperty, massValueProperty];
    // hasAnswer is a method and cannot be observed, so it is asked again when the problem, the
    // number of masses on the plank, the prediction or the entered mass changes.
    Property.multilink([problemProperty, ...answers], () => this.updateCheckAnswerButtonEnabled());
  }

  updateCheckAnswerButtonEnabled(): void {
    // An answer is enough, right or wrong.
    this.checkAnswerButton.enabled = this.model.hasAnswer();
  }

  protected isAnswerRight(): boolean {
    return this.model.isAnswerRight();
  }

  private pose(challenge: Challenge): void {
    const isTilt = challenge instanceof TiltPredictionChallenge;
    const isMassEntry = challenge instanceof MassEntryChallenge;
    this.tiltPredictionSelectorNode.visible = isTilt;
    this.massValueEntryNode.visible = isMassEntry;
    // What remains is a balance problem, and create1Fixed1Movable gives each of those a movable
    // mass, so the assertion below holds.
    if (isTilt || isMassEntry) {
      this.ask(isTilt ? tiltQuestionString : massQuestionString);
    } else {
      this.ask(StringUtils.fillIn(balancePattern, { mass: describe.kilograms(challenge.movableMass!.mass.massValue) }));
    }
  }
}

/** "20 kg × 1.5 m  =  30 kg × 1 m", with the left of the plank on the left. */
function writeSum(challenge: Challenge): string {
  // With 20 kg at −1.5 m and 30 kg at 1 m, sign −1 picks the first and sign 1 the second. The side
  // already tells the sign, so distances are written without it. Several masses on a side are
  // joined by plus signs, from left to right.
  const [left, right] = [-1, 1].map((sign) =>
    challenge.solution
      .filter(({ distance }) => Math.sign(distance) === sign)
      .map(({ mass, distance }) => `${describe.kilograms(mass.massValue)} × ${Math.abs(distance)}\u2009m`)
      .join(' + '),
  );
  // Only a prediction can be unequal; in the other kinds the movable mass has the distance that
  // balances the fixed one.
  const tilt = challenge instanceof TiltPredictionChallenge ? challenge.answer : 'level';
  // The heavier side has the greater sum: 10 kg at −1 m against 10 kg at 0.5 m tilts left and is
  // written with ">".
  return [left, { left: '>', level: '=', right: '<' }[tilt], right].join('\u2003');
}

tiltrum.register('BalanceGameView', BalanceGameView);
export default BalanceGameView;

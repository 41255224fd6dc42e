// The game's screen. Once a problem is solved or given up, its sum takes the place of the question.
import backdropImage from 'image!PROTIVA/gameBackdrop.svg';
import summaryString from 'string!PROTIVA/game.summary';
import level1String from 'string!PROTIVA/level.1';
import level2String from 'string!PROTIVA/level.2';
import level3String from 'string!PROTIVA/level.3';
import level4String from 'string!PROTIVA/level.4';
import chargeQuestion from 'string!PROTIVA/question.charge';
import countsQuestion from 'string!PROTIVA/question.counts';
import elementQuestion from 'string!PROTIVA/question.element';
import massNumberQuestion from 'string!PROTIVA/question.massNumber';
import symbolQuestion from 'string!PROTIVA/question.symbol';
import Fennick from '#fennick/Fennick';
import GameModel from '#sims/common/game/GameModel';
import GameScreenView from '#sims/common/game/GameScreenView';
import type AtomGameModel from '#sims/protiva/game/model/AtomGameModel';
import type PRVGameProblem from '#sims/protiva/game/model/PRVGameProblem';
import writeWorking from '#sims/protiva/game/model/writeWorking';
import createLevelIcons from '#sims/protiva/game/view/createLevelIcons';
import ParticleRainNode from '#sims/protiva/game/view/ParticleRainNode';
import colors from '#sims/protiva/view/colors';
import Image from '#vellar/nodes/Image';
import '#sims/protiva/game/view/problemViews';

/**
 * Matched to the icons by position, so both must keep the order of the levels.
 */
const LEVEL_NAMES = [level1String, level2String, level3String, level4String];

const QUESTIONS = {
  element: elementQuestion,
  massNumber: massNumberQuestion,
  charge: chargeQuestion,
  symbol: symbolQuestion,
  counts: countsQuestion,
};

class AtomGameView extends GameScreenView<AtomGameModel> {
  /**
   * Fields are set once the base constructor has returned, so the visible bounds exist by then.
   */
  private readonly rain = new ParticleRainNode(this.visibleBoundsProperty);

  constructor(model: AtomGameModel) {
    // Prepared before the base constructor is called, and so without using "this".
    const levels = createLevelIcons().map((icon, index) => ({ name: LEVEL_NAMES[index], icon }));
    super(model, { summary: summaryString, levels, look: colors.look });
    const backdrop = new Image(backdropImage, { center: this.layoutBounds.center, pickable: false });
    // At index 0 the backdrop lies behind all else in the play area. The rain is added last, in
    // front.
    this.playArea.insertChild(0, backdrop);
    this.playArea.addChild(this.rain);

    model.problemProperty.link((problem) => this.pose(problem));
    // Not run for the initial state: the backdrop starts out visible, and hides only once a change
    // of state finds a level being played.
    model.gameStateProperty.lazyLink((state) => {
      backdrop.visible = !model.isPlaying;
      // Solved and given up end alike. After a right answer the reveal changes nothing; after
      // giving up it replaces the player's entries, so that they agree with the sum.
      if (state === 'right' || state === 'showingAnswer') {
        const problem = model.problemProperty.value!;
        problem.reveal();
        this.explain(writeWorking(problem));
      }
      // Any other state stops the rain, so it ends early when the player moves on, and a level
      // completed with a lower score gets none.
      if (state === 'levelCompleted' && model.score === GameModel.MAX_POSSIBLE_SCORE) {
        this.rain.start();
      } else {
        this.rain.stop();
      }
    });
  }

  /**
   * Called for every frame; the rain ignores the time while it is hidden.
   */
  override step(dt: number): void {
    this.rain.step(dt);
  }

  protected isAnswerRight(): boolean {
    // Only to be asked while a problem is posed, since the value is null otherwise.
    return this.model.problemProperty.value!.isAnswerRight();
  }

  /**
   * Without a problem both layers are emptied. With one, the new view's halves replace the old
   * ones, so no view outlives its problem on screen.
   */
  private pose(problem: PRVGameProblem | null): void {
    const view = problem?.createView(this.layoutBounds, Fennick.optional);
    this.problemLayer.children = view ? [view.problemPresentationNode] : [];
    this.answerLayer.children = view ? [view.answerNode] : [];
    if (problem) {
      this.ask(QUESTIONS[problem.asked]);
      // Linking also sets the button at once. A problem that asks for a charge can be checked
      // right away, as 0 may be the answer; the others wait for the first change of an entry.
      problem.isTouchedProperty.link(() => this.checkAnswerButton.setEnabled(problem.canBeChecked));
    }
  }
}

export default AtomGameView;

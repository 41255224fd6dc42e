// The screen of a game, but for its problems: the choice of levels, the status bar, the question, the buttons that lead
// from try to try, the sounds and the results. A page follows `model.problemProperty`, fills the two layers, calls `ask`,
// and enables `checkAnswerButton` once there is an answer to check.
import checkString from 'string!COMMON/game.check';
import nextString from 'string!COMMON/game.next';
import rightPattern from 'string!COMMON/game.right';
import showAnswerString from 'string!COMMON/game.showAnswer';
import tryAgainString from 'string!COMMON/game.tryAgain';
import wrongString from 'string!COMMON/game.wrong';
import Vector2 from '#mox/Vector2';
import GameAudioPlayer from '#prizo/GameAudioPlayer';
import GameButton from '#prizo/GameButton';
import LevelCompletedNode from '#prizo/LevelCompletedNode';
import timer from '#qorv-core/timer';
import StringUtils from '#qorvcommon/StringUtils';
import format from '#sims/common/format';
import GameModel, { type AnyGame, type GameState } from '#sims/common/game/GameModel';
import LevelChoiceNode, { type Level } from '#sims/common/game/LevelChoiceNode';
import StatusBar from '#sims/common/game/StatusBar';
import VerdictNode from '#sims/common/game/VerdictNode';
import palette, { type Look } from '#sims/common/palette';
import SimScreenView, { type SimScreenViewOptions } from '#sims/common/SimScreenView';
import soundManager from '#tonsk/soundManager';
import type Event from '#vellar/input/Event';
import pageInput from '#vellar/input/pageInput';
import Node from '#vellar/nodes/Node';
import RichText from '#vellar/nodes/RichText';
import utteranceQueue from '#vellar-qorv/accessibility/utteranceQueue';

export interface GameScreenViewOptions extends SimScreenViewOptions {
  levels: readonly Level[];
  /** Of "Check" and the buttons that take its place; the verdict stands to its left. By default at the bottom. */
  buttonCenter?: Vector2;
  /** Of the level choice, the status bar and the question. */
  look?: Look;
}

const { PROBLEMS_PER_LEVEL, MAX_POSSIBLE_SCORE } = GameModel;

const QUESTION_BASELINE = 98;
const BUTTON_CENTER = new Vector2(512, 578);

// Milliseconds in which a second tap belongs to the first. More: a quick child's next tap is lost.
const DOUBLE_TAP_TIME = 300;

abstract class GameScreenView<Model extends AnyGame> extends SimScreenView {
  readonly model: Model;

  /** What a problem shows. Both layers are hidden outside a level, and have the room from y = 115 to 540. */
  readonly problemLayer = new Node();
  /** What the player answers with. Keys reach it while an answer is awaited, and pointers also after a wrong try. */
  readonly answerLayer = new Node();
  /** Holds all that this class draws. */
  readonly rootNode = new Node();

  readonly checkAnswerButton: GameButton;
  levelCompletedNode: LevelCompletedNode | null = null;

  private readonly audioPlayer = new GameAudioPlayer(soundManager.enabledProperty);
  private readonly question = new RichText('', {
    font: palette.largeFont.copy({ size: 28 }),
    y: QUESTION_BASELINE,
    tagName: 'h3',
    focusable: true,
  });
  private readonly levelChoice: LevelChoiceNode;
  private readonly statusLayer = new Node();
  private readonly verdictLayer = new Node();
  private readonly buttons: Partial<Record<GameState, GameButton>>;

  constructor(
    model: Model,
    { levels, buttonCenter = BUTTON_CENTER, look = palette.light, ...options }: GameScreenViewOptions,
  ) {
    super(model, options);
    this.model = model;
    const room = this.layoutBounds.eroded(palette.margin);
    this.question.mutate({ fill: look.text, maxWidth: room.width });
    this.levelChoice = new LevelChoiceNode(model, levels, look).setCenter(room.center);

    // The bar is made for the first level, so that the page starts sooner.
    model.gameStateProperty.link(() => {
      if (model.isPlaying && !this.statusLayer.hasChildren()) {
        this.statusLayer.addChild(new StatusBar(model, room.width, look).setCenterTop(room.centerTop));
      }
    });

    const createButton = (label: string, listener: () => void) =>
      new GameButton(label, { listener: () => this.takeTap(listener), center: buttonCenter });
    const nextButton = createButton(nextString, () => model.next());
    this.checkAnswerButton = createButton(checkString, () => this.check());
    this.buttons = {
      answering: this.checkAnswerButton,
      wrong: createButton(tryAgainString, () => model.tryAgain()),
      outOfTries: createButton(showAnswerString, () => model.showAnswer()),
      right: nextButton,
      showingAnswer: nextButton,
    };

    const buttons = new Set(Object.values(this.buttons));
    this.rootNode.children = [this.levelChoice, this.statusLayer, this.verdictLayer, ...buttons];
    this.playArea.children = [this.question, this.problemLayer, this.answerLayer];
    this.controlArea.addChild(this.rootNode);
    model.gameStateProperty.link((state) => this.showState(state));
    this.letPressesTryAgain();
  }

  showLevelResultsNode(): void {
    const { model } = this;
    this.levelCompletedNode = new LevelCompletedNode(
      model.level,
      model.score,
      MAX_POSSIBLE_SCORE,
      PROBLEMS_PER_LEVEL,
      model.timerEnabled,
      model.elapsedTime,
      model.bestTimes[model.level],
      model.newBestTime,
      () => this.takeTap(() => model.gameStateProperty.set('choosingLevel')),
      { center: this.layoutBounds.center },
    );
    this.rootNode.addChild(this.levelCompletedNode);
    utteranceQueue.addToBack(this.levelCompletedNode.spokenText);
  }

  /** Asked when "Check" is pressed. */
  protected abstract isAnswerRight(): boolean;

  /** Rich text, in one line under the status bar. */
  protected ask(question: string): void {
    this.question.mutate({ text: question, innerContent: format.plain(question), centerX: this.layoutBounds.centerX });
  }

  /** Puts the working of a solved problem in the place of its question, and announces it. */
  protected explain(working: string): void {
    this.ask(working);
    utteranceQueue.addToBack(format.plain(working));
  }

  /** After a wrong try, the next one also begins when a pointer takes hold of something in the answer. */
  private letPressesTryAgain(): void {
    const { model } = this;
    const tryAgain = ({ pointer }: Event) => {
      if (model.gameState === 'wrong' && pointer.listeners.length > 0) {
        model.tryAgain();
      }
    };
    // Some things are also taken by a finger that slides onto them.
    this.answerLayer.addInputListener({ down: tryAgain, touchmove: tryAgain });
  }

  /** Another button takes the place of the one that was tapped, and a double tap must not press both. */
  private takeTap(act: () => void): void {
    this.rootNode.pickable = false;
    timer.setTimeout(() => this.rootNode.setPickable(null), DOUBLE_TAP_TIME);
    act();
  }

  private check(): void {
    // A second finger must not go on changing an answer that has been judged.
    this.answerLayer.interruptSubtreeInput();
    this.model.submit(this.isAnswerRight());
  }

  private showState(state: GameState): void {
    // The button that led here goes away, and whoever pressed it by key needs the focus elsewhere.
    const { focusedNode } = pageInput;
    const hadFocus = focusedNode !== null && this.rootNode.getSubtreeNodes().includes(focusedNode);

    for (const node of [this.statusLayer, this.question, this.problemLayer, this.answerLayer]) {
      node.visible = this.model.isPlaying;
    }
    this.levelChoice.visible = state === 'choosingLevel';
    this.answerLayer.pickable = state === 'answering' || state === 'wrong' ? null : false;
    this.answerLayer.accessibleVisible = state === 'answering';
    for (const button of Object.values(this.buttons)) {
      button.visible = button === this.buttons[state];
    }
    this.removeResults();
    this.verdictLayer.removeAllChildren();

    if (state === 'levelCompleted') {
      this.showLevelResultsNode();
      this.playLevelSound();
    } else if (state === 'right' || state === 'wrong' || state === 'outOfTries') {
      this.giveVerdict(state === 'right');
    }
    if (hadFocus) {
      this.firstStopOf(state)?.focus();
    }
  }

  private firstStopOf(state: GameState): Node | undefined {
    if (state === 'choosingLevel') {
      return this.levelChoice.levelButtons[this.model.level];
    }
    return state === 'answering' ? this.question : (this.levelCompletedNode?.continueButton ?? this.buttons[state]);
  }

  private giveVerdict(isRight: boolean): void {
    const words = isRight ? StringUtils.fillIn(rightPattern, { points: this.model.points }) : wrongString;
    const rightCenter = this.checkAnswerButton.leftCenter.plusXY(-palette.margin, 0);
    this.verdictLayer.addChild(new VerdictNode(isRight, words).setRightCenter(rightCenter));
    utteranceQueue.addToBack(words);
    this.audioPlayer[isRight ? 'correctAnswer' : 'wrongAnswer']();
  }

  private playLevelSound(): void {
    const { score } = this.model;
    if (score === MAX_POSSIBLE_SCORE) {
      this.audioPlayer.gameOverPerfectScore();
    } else if (score > 0) {
      this.audioPlayer.gameOverImperfectScore();
    } else {
      this.audioPlayer.gameOverZeroScore();
    }
  }

  private removeResults(): void {
    if (this.levelCompletedNode) {
      this.rootNode.removeChild(this.levelCompletedNode);
      this.levelCompletedNode.dispose();
      this.levelCompletedNode = null;
    }
  }
}

export default GameScreenView;

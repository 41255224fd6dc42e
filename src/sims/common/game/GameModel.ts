// The rules that the games share: levels of five problems, two tries at each, a score and a clock. A page gives the
// problems, which may be anything, and judges the answers.
//
//   choosingLevel → answering → right ──────────────────────→ answering (the next problem), or
//                      ↑  ↓  ↘                              ↗ levelCompleted → choosingLevel
//                      wrong  outOfTries → showingAnswer ──
import Property from '#pulvo/Property';
import PropertySet from '#pulvo/PropertySet';

export type GameState =
  'choosingLevel' | 'answering' | 'right' | 'wrong' | 'outOfTries' | 'showingAnswer' | 'levelCompleted';

/** A game with any kind of problem, as the shared views see it. */
export type AnyGame = Omit<GameModel<unknown>, 'problemProperty'>;

interface GameValues {
  gameState: GameState;
  /** From 0, as is the index. */
  level: number;
  problemIndex: number;
  score: number;
  timerEnabled: boolean;
  /** Whole seconds. */
  elapsedTime: number;
}

const POINTS_BY_TRY = [2, 1];
const PROBLEMS_PER_LEVEL = 5;
const MAX_POSSIBLE_SCORE = PROBLEMS_PER_LEVEL * POINTS_BY_TRY[0];

class GameModel<Problem> extends PropertySet<GameValues> {
  static readonly PROBLEMS_PER_LEVEL = PROBLEMS_PER_LEVEL;
  static readonly MAX_POSSIBLE_SCORE = MAX_POSSIBLE_SCORE;

  /** Null outside a level. It is set before the state becomes "answering". */
  readonly problemProperty = new Property<Problem | null>(null);

  /** For each level the shortest time of a full score with the timer on, or null. */
  readonly bestTimes: (number | null)[];
  /** Whether the level that has just ended set one. */
  newBestTime = false;

  private readonly createProblems: (level: number) => readonly Problem[];
  private problems: readonly Problem[] = [];
  private wrongTries = 0;
  private clock = 0;

  /** `createProblems` is asked at each start of a level, for `PROBLEMS_PER_LEVEL` of them. */
  constructor(levelCount: number, createProblems: (level: number) => readonly Problem[]) {
    super({
      gameState: 'choosingLevel',
      level: 0,
      problemIndex: 0,
      score: 0,
      timerEnabled: false,
      elapsedTime: 0,
    });
    this.bestTimes = Array(levelCount).fill(null);
    this.createProblems = createProblems;
  }

  get isPlaying(): boolean {
    return this.gameState !== 'choosingLevel' && this.gameState !== 'levelCompleted';
  }

  /** What a right answer to this try earns. */
  get points(): number {
    return POINTS_BY_TRY[this.wrongTries] ?? 0;
  }

  startLevel(level: number): void {
    this.problems = this.createProblems(level);
    this.clock = 0;
    this.newBestTime = false;
    this.setValues({ level, score: 0, elapsedTime: 0 });
    this.pose(0);
  }

  submit(isRight: boolean): void {
    if (isRight) {
      this.score += this.points;
      this.gameState = 'right';
    } else {
      this.wrongTries++;
      this.gameState = this.wrongTries < POINTS_BY_TRY.length ? 'wrong' : 'outOfTries';
    }
  }

  tryAgain(): void {
    this.gameState = 'answering';
  }

  showAnswer(): void {
    this.gameState = 'showingAnswer';
  }

  next(): void {
    if (this.problemIndex + 1 < this.problems.length) {
      this.pose(this.problemIndex + 1);
    } else {
      this.completeLevel();
    }
  }

  step(dt: number): void {
    if (this.timerEnabled && this.isPlaying) {
      this.clock += dt;
      this.elapsedTime = Math.floor(this.clock);
    }
  }

  override reset(): void {
    super.reset();
    this.problemProperty.reset();
    this.bestTimes.fill(null);
    this.newBestTime = false;
  }

  private pose(problemIndex: number): void {
    this.wrongTries = 0;
    this.problemIndex = problemIndex;
    this.problemProperty.value = this.problems[problemIndex];
    this.gameState = 'answering';
  }

  private completeLevel(): void {
    const { level, elapsedTime, bestTimes } = this;
    this.newBestTime =
      this.timerEnabled && this.score === MAX_POSSIBLE_SCORE && elapsedTime < (bestTimes[level] ?? Infinity);
    if (this.newBestTime) {
      bestTimes[level] = elapsedTime;
    }
    this.gameState = 'levelCompleted';
    this.problemProperty.value = null;
  }
}

export default GameModel;

// The game on the plank: sets each challenge up, holds the player's answer, judges it, and lets the plank show the truth.
// An answer is judged by Σ m·d, which is exact, and never by the angle, which takes seconds to settle.
import crateMassString from 'string!TILTRUM/crateMass';
import garrow from '#garrow/garrow';
import type Random from '#mox/Random';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import GameModel, { type GameState } from '#sims/common/game/GameModel';
import Quantity from '#sims/common/Quantity';
import BalanceChallenge from '#sims/tiltrum/game/model/BalanceChallenge';
import BalanceGameChallengeFactory from '#sims/tiltrum/game/model/BalanceGameChallengeFactory';
import type Challenge from '#sims/tiltrum/game/model/Challenge';
import MassEntryChallenge from '#sims/tiltrum/game/model/MassEntryChallenge';
import TiltPredictionChallenge, { type Tilt } from '#sims/tiltrum/game/model/TiltPredictionChallenge';
import BalanceModel from '#sims/tiltrum/model/BalanceModel';
import tiltrum from '#sims/tiltrum/tiltrum';

const MOVABLE_HOME = new Vector2(2.65, 0);

/**
 * Two properties of the base class drive it: a new problem calls setUp, and a new state calls
 * follow, which moves the columns and, at the end, calls solve. The view writes the player's
 * choice into the two answer properties.
 */
class BalanceGameModel extends GameModel<Challenge> {
  readonly balance = new BalanceModel();
  /**
   * Must stay below balance, since fields are set in order.
   */
  readonly plank = this.balance.plank;

  readonly tiltPredictionProperty = new Property<Tilt | 'none'>('none');
  /**
   * Zero stands for "nothing entered yet" in hasAnswer, so no crate may weigh 0.
   */
  readonly massValueProperty = new Quantity(0, { label: crateMassString, unit: 'kg', range: [0, 100], step: 5 });

  /**
   * A seeded source makes the problems repeatable.
   */
  constructor(random: Random = garrow.random) {
    // A local constant, because "this" cannot be used before super returns. The fields above are
    // also set only then, so the listeners that need them are linked last.
    const factory = new BalanceGameChallengeFactory(random);
    super(BalanceGameChallengeFactory.LEVEL_COUNT, (level) => factory.generateLevel(level));
    this.problemProperty.lazyLink((challenge) => this.setUp(challenge));
    this.gameStateProperty.lazyLink((state) => this.follow(state));
  }

  getCurrentChallenge(): Challenge | null {
    return this.problemProperty.value;
  }

  /** Whether there is anything to check. */
  hasAnswer(): boolean {
    const challenge = this.getCurrentChallenge();
    if (challenge instanceof TiltPredictionChallenge) {
      return this.tiltPredictionProperty.value !== 'none';
    }
    if (challenge instanceof MassEntryChallenge) {
      return this.massValueProperty.value !== 0;
    }
    // Fixed masses of a balance problem are on the left, so a mass right of the center is the
    // player's. The center is asked for anew because x is measured in the scene, not along the
    // plank.
    const center = this.plank.getPlankSurfaceCenter();
    return this.plank.massesOnSurface.some(({ position }) => position.x > center.x);
  }

  isAnswerRight(): boolean {
    const challenge = this.getCurrentChallenge();
    if (challenge instanceof TiltPredictionChallenge) {
      return this.tiltPredictionProperty.value === challenge.answer;
    }
    if (challenge instanceof MassEntryChallenge) {
      return this.massValueProperty.value === challenge.crate.massValue;
    }
    return this.plank.isBalanced();
  }

  override step(dt: number): void {
    super.step(dt);
    this.balance.step(dt);
  }

  private setUp(challenge: Challenge | null): void {
    const { balance } = this;
    // The reset comes first, even when there is no next problem, so that nothing set below is
    // undone and no old answer is carried over.
    balance.reset();
    this.tiltPredictionProperty.reset();
    this.massValueProperty.reset();
    if (!challenge) {
      return;
    }
    balance.columnStateProperty.value = challenge.initialColumnState;
    for (const { mass, distance } of challenge.fixedMasses) {
      balance.addFixedMass(mass, distance);
    }
    if (challenge.movableMass) {
      balance.addMass(challenge.movableMass.mass, MOVABLE_HOME);
    }
  }

  private follow(state: GameState): void {
    const challenge = this.getCurrentChallenge();
    if (!challenge || !this.isPlaying) {
      return;
    }
    // A plank that tilted after the first wrong prediction would answer the second.
    const isHeld = state === 'answering' || (state === 'wrong' && !(challenge instanceof BalanceChallenge));
    // After a wrong try at balancing the plank is let go, and trying again brings the column back.
    // A second wrong prediction leads to a state other than "wrong", which frees the plank.
    this.balance.columnStateProperty.value = isHeld ? challenge.initialColumnState : 'noColumns';
    // A right answer is solved too, so that both ways end in the same picture; for a crate this
    // puts the known mass where it balances.
    if (state === 'right' || state === 'showingAnswer') {
      this.solve(challenge);
    }
  }

  private solve(challenge: Challenge): void {
    if (challenge.movableMass) {
      this.balance.place(challenge.movableMass.mass, challenge.movableMass.distance);
    }
    if (challenge instanceof TiltPredictionChallenge) {
      this.tiltPredictionProperty.value = challenge.answer;
    } else if (challenge instanceof MassEntryChallenge) {
      // The true value replaces the player's, so isAnswerRight holds once the answer is shown.
      this.massValueProperty.value = challenge.crate.massValue;
      challenge.crate.isMystery = false;
    }
  }
}

tiltrum.register('BalanceGameModel', BalanceGameModel);
export default BalanceGameModel;

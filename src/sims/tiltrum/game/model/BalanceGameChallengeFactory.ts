// Draws the game's problems. Each has a solution on the plank's places, and a mass that is to be balanced is on the left.
import type Random from '#mox/Random';
import GameModel from '#sims/common/game/GameModel';
import BalanceChallenge from '#sims/tiltrum/game/model/BalanceChallenge';
import type Challenge from '#sims/tiltrum/game/model/Challenge';
import MassEntryChallenge from '#sims/tiltrum/game/model/MassEntryChallenge';
import TiltPredictionChallenge from '#sims/tiltrum/game/model/TiltPredictionChallenge';
import Boy from '#sims/tiltrum/model/Boy';
import BrickStack from '#sims/tiltrum/model/BrickStack';
import Girl from '#sims/tiltrum/model/Girl';
import Man from '#sims/tiltrum/model/Man';
import type Mass from '#sims/tiltrum/model/Mass';
import Plank from '#sims/tiltrum/model/Plank';
import Woman from '#sims/tiltrum/model/Woman';
import tiltrum from '#sims/tiltrum/tiltrum';

type Generator = (factory: BalanceGameChallengeFactory) => Challenge;

const SPACING = Plank.INTER_SNAP_TO_MARKER_DISTANCE;
const MAX_DISTANCE = Plank.LENGTH / 2 - SPACING;

const EASY_RATIOS = [1, 2, 1 / 2];
const MODERATE_RATIOS = [3, 1 / 3, 1.5, 2 / 3, 4, 0.25];

// Of the easy predictions, those that are made to balance. Others do by chance.
const MIRRORED_SHARE = 0.2;

const LEVELS: readonly Record<'balance' | 'tilt' | 'mass', Generator>[] = [
  {
    balance: (factory) => factory.generateBalanceChallenge(EASY_RATIOS),
    tilt: (factory) => factory.generateEasyTiltPredictionChallenge(),
    mass: (factory) => factory.generateMassEntryChallenge(EASY_RATIOS),
  },
  {
    balance: (factory) => factory.generateModerateBalanceChallenge(),
    tilt: (factory) => factory.generateModerateTiltPredictionChallenge(),
    mass: (factory) => factory.generateMassEntryChallenge([1.5, 3]),
  },
  {
    balance: (factory) => factory.generateModerateBalanceChallenge(),
    tilt: (factory) => factory.generateHardTiltPredictionChallenge(),
    mass: (factory) => factory.generateHardMassEntryChallenge(),
  },
];
const KINDS = ['balance', 'tilt', 'balance', 'tilt', 'mass'] as const;

class BalanceGameChallengeFactory {
  static readonly LEVEL_COUNT = LEVELS.length;

  private readonly random: Random;
  private readonly candidates: readonly Mass[] = [
    ...[1, 2, 3, 4].map((count) => new BrickStack(count)),
    ...[Boy, Girl, Woman, Man].map((Person) => new Person()),
  ];

  constructor(random: Random) {
    this.random = random;
  }

  /** No sum comes twice. */
  generateLevel(level: number): Challenge[] {
    const challenges = new Map<string, Challenge>();
    while (challenges.size < GameModel.PROBLEMS_PER_LEVEL) {
      const challenge = LEVELS[level][KINDS[challenges.size]](this);
      if (!challenges.has(`${challenge}`)) {
        challenges.set(`${challenge}`, challenge);
      }
    }
    return [...challenges.values()];
  }

  /** The ratios are of the movable mass to the fixed one. */
  generateBalanceChallenge(ratios: readonly number[]): BalanceChallenge {
    const [fixed, movable] = this.drawSolvablePair(ratios);
    const distance = this.chooseRandomValidFixedMassDistance(fixed.massValue, movable.massValue);
    return BalanceChallenge.create1Fixed1Movable(fixed, distance, movable);
  }

  generateModerateBalanceChallenge(): BalanceChallenge {
    return this.generateBalanceChallenge(MODERATE_RATIOS);
  }

  /** Two equal stacks of bricks. */
  generateEasyTiltPredictionChallenge(): TiltPredictionChallenge {
    const drawDistance = () => this.generateRandomValidPlankDistanceRange(2 * SPACING, Plank.LENGTH / 2 - 2 * SPACING);
    const count = 1 + this.randInt(4);
    const right = drawDistance();
    const left = this.random.nextDouble() > MIRRORED_SHARE ? drawDistance() : right;
    return TiltPredictionChallenge.create(new BrickStack(count), right, new BrickStack(count), -left);
  }

  /** Two different masses, near enough to each other that either can win. */
  generateModerateTiltPredictionChallenge(): TiltPredictionChallenge {
    const [left, right] = this.drawSolvablePair([2, 1 / 2, ...MODERATE_RATIOS]);
    const drawDistance = () => this.generateRandomValidPlankDistanceRange(SPACING, MAX_DISTANCE);
    return TiltPredictionChallenge.create(left, -drawDistance(), right, drawDistance());
  }

  /** On each side any mass, and farther out a stack of bricks, which nobody's legs can reach. */
  generateHardTiltPredictionChallenge(): TiltPredictionChallenge {
    const loadSide = (sign: number) => {
      const inner = this.generateRandomValidPlankDistanceRange(2 * SPACING, MAX_DISTANCE - SPACING);
      const outer = this.generateRandomValidPlankDistanceRange(inner + SPACING, MAX_DISTANCE);
      return [
        { mass: this.pick(this.candidates).createCopy(), distance: sign * inner },
        { mass: new BrickStack(1 + this.randInt(4)), distance: sign * outer },
      ];
    };
    return new TiltPredictionChallenge([-1, 1].flatMap(loadSide));
  }

  /** The ratios are of the crate to the known mass. */
  generateMassEntryChallenge(ratios: readonly number[]): MassEntryChallenge {
    const [known, { massValue }] = this.drawSolvablePair(ratios);
    return this.createMassEntry(massValue, known);
  }

  generateHardMassEntryChallenge(): MassEntryChallenge {
    for (;;) {
      const crateValue = this.pick([25, 35, 50]);
      const known = this.pick([new BrickStack(4), new Girl()]);
      if (this.isChallengeSolvable(crateValue, known.massValue, SPACING, MAX_DISTANCE)) {
        return this.createMassEntry(crateValue, known);
      }
    }
  }

  /** From 0 to n − 1. */
  randInt(n: number): number {
    return this.random.nextInt(n);
  }

  /** Null if no ratio leads to one of the game's masses. */
  createMassByRatio(massValue: number, ratios: readonly number[]): Mass | null {
    const fitting = this.candidates.filter((mass) => ratios.includes(mass.massValue / massValue));
    return this.random.sample(fitting)?.createCopy() ?? null;
  }

  isChallengeSolvable(fixedValue: number, movableValue: number, spacing: number, maxDistance: number): boolean {
    return findFixedDistances(fixedValue, movableValue, spacing, maxDistance).length > 0;
  }

  /** Negative. The pair must be solvable. */
  chooseRandomValidFixedMassDistance(fixedValue: number, movableValue: number): number {
    return -this.pick(findFixedDistances(fixedValue, movableValue, SPACING, MAX_DISTANCE));
  }

  generateRandomValidPlankDistanceRange(least: number, greatest: number): number {
    return this.pick(Plank.PLACES.filter((place) => place >= least && place <= greatest));
  }

  /** The second is the first times one of the ratios. */
  private drawSolvablePair(ratios: readonly number[]): [Mass, Mass] {
    for (;;) {
      const first = this.pick(this.candidates);
      const second = this.createMassByRatio(first.massValue, ratios);
      if (second && this.isChallengeSolvable(first.massValue, second.massValue, SPACING, MAX_DISTANCE)) {
        return [first.createCopy(), second];
      }
    }
  }

  private createMassEntry(crateValue: number, known: Mass): MassEntryChallenge {
    const distance = this.chooseRandomValidFixedMassDistance(crateValue, known.massValue);
    return MassEntryChallenge.create(crateValue, distance, known);
  }

  private pick<T>(list: readonly T[]): T {
    return list[this.randInt(list.length)];
  }
}

/** The distances of the fixed mass at which the movable one has a place that balances it. */
function findFixedDistances(fixedValue: number, movableValue: number, spacing: number, maxDistance: number): number[] {
  const numbers = Array.from({ length: Math.floor(maxDistance / spacing) }, (_, index) => index + 1);
  return numbers
    .filter((fixed) => numbers.some((movable) => fixed * fixedValue === movable * movableValue))
    .map((number) => number * spacing);
}

tiltrum.register('BalanceGameChallengeFactory', BalanceGameChallengeFactory);
export default BalanceGameChallengeFactory;

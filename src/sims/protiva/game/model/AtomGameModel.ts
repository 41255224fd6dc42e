// The four levels of the game, and how their problems are drawn.
import Fennick from '#fennick/Fennick';
import garrow from '#garrow/garrow';
import type Random from '#mox/Random';
import GameModel from '#sims/common/game/GameModel';
import AtomValuePool from '#sims/protiva/game/model/AtomValuePool';
import type PRVGameProblem from '#sims/protiva/game/model/PRVGameProblem';
import problemKinds from '#sims/protiva/game/model/problemKinds';

type Kind = keyof typeof problemKinds;

interface Level {
  kinds: readonly Kind[];
  /** Only one of a symbol's numbers is asked. */
  isSymbolPartial?: boolean;
}

const LEVELS: readonly Level[] = [
  { kinds: ['CountsToElementProblem', 'SchematicToElementProblem'] },
  {
    kinds: [
      'CountsToMassNumberProblem',
      'SchematicToMassNumberProblem',
      'CountsToChargeProblem',
      'SchematicToChargeProblem',
    ],
  },
  { kinds: ['CountsToSymbolProblem', 'SchematicToSymbolProblem'], isSymbolPartial: true },
  { kinds: ['CountsToSymbolProblem', 'SchematicToSymbolProblem', 'SymbolToCountsProblem'] },
];

const MOST_PROTONS = 10;

// With more, a schematic problem is a test of patient counting.
const MOST_SCHEMATIC_PROTONS = 6;

class AtomGameModel extends GameModel<PRVGameProblem> {
  constructor(random: Random = garrow.random) {
    const pool = new AtomValuePool(random);
    super(LEVELS.length, (level) => createProblems(LEVELS[level], pool, random));
  }
}

function createProblems({ kinds, isSymbolPartial }: Level, pool: AtomValuePool, random: Random): PRVGameProblem[] {
  pool.refill();
  let chargeProblems = 0;
  return drawKinds(kinds, random).map((kind) => {
    const mostProtons = kind.startsWith('Schematic') ? MOST_SCHEMATIC_PROTONS : MOST_PROTONS;
    // Most atoms of the pool are neutral: left to chance, 0 would nearly always be right.
    const chargedOnly = kind.endsWith('ChargeProblem') && ++chargeProblems % 2 === 0;
    const atom = pool.getRandomAtomValue(1, mostProtons + 1, chargedOnly);
    pool.markAsUsed(atom);
    const configurable = isSymbolPartial ? random.shuffle([true, false, false]) : [];
    const Problem: new (answerAtom: typeof atom, fennick: Fennick, ...flags: boolean[]) => PRVGameProblem =
      problemKinds[kind];
    return new Problem(atom, Fennick.optional, ...configurable);
  });
}

/** None comes again before all have come. */
function drawKinds(kinds: readonly Kind[], random: Random): Kind[] {
  const drawn: Kind[] = [];
  while (drawn.length < GameModel.PROBLEMS_PER_LEVEL) {
    drawn.push(...random.shuffle(kinds));
  }
  return drawn.slice(0, GameModel.PROBLEMS_PER_LEVEL);
}

export default AtomGameModel;

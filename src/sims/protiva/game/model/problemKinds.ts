// The nine kinds of problem. They differ only in what is shown and what is asked.
import PRVGameProblem from '#sims/protiva/game/model/PRVGameProblem';
import ToElementProblem from '#sims/protiva/game/model/ToElementProblem';
import ToSymbolProblem from '#sims/protiva/game/model/ToSymbolProblem';
import protiva from '#sims/protiva/protiva';

/**
 * The keys are more than labels: the game model limits protons for those that start with
 * "Schematic" and counts those that end with "ChargeProblem" to mix in ions. A renamed key can
 * change which atoms are drawn.
 */
const problemKinds = {
  CountsToElementProblem: class extends ToElementProblem {
    /**
     * Set only after the base constructors have run, so those must not read it.
     */
    readonly shown = 'counts';
  },
  CountsToMassNumberProblem: class extends PRVGameProblem {
    readonly shown = 'counts';
    readonly asked = 'massNumber';
  },
  CountsToChargeProblem: class extends PRVGameProblem {
    readonly shown = 'counts';
    readonly asked = 'charge';
  },
  CountsToSymbolProblem: class extends ToSymbolProblem {
    readonly shown = 'counts';
  },
  SchematicToElementProblem: class extends ToElementProblem {
    readonly shown = 'schematic';
  },
  SchematicToMassNumberProblem: class extends PRVGameProblem {
    readonly shown = 'schematic';
    readonly asked = 'massNumber';
  },
  SchematicToChargeProblem: class extends PRVGameProblem {
    readonly shown = 'schematic';
    readonly asked = 'charge';
  },
  SchematicToSymbolProblem: class extends ToSymbolProblem {
    readonly shown = 'schematic';
  },
  SymbolToCountsProblem: class extends PRVGameProblem {
    /**
     * Here the mass number and charge are given, and the player works back to the neutrons and
     * electrons.
     */
    readonly shown = 'symbol';
    readonly asked = 'counts';
  },
};

// Each class is registered under its key, so a new kind needs no further entry.
for (const [name, kind] of Object.entries(problemKinds)) {
  protiva.register(name, kind);
}
export default problemKinds;

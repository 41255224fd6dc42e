// The namespace of the simulation in which atoms are built.
import Namespace from '#qorv-core/Namespace';
import type ProblemView from '#sims/protiva/game/view/ProblemView';

/** A problem makes its view through these, so that the model loads no node. */
interface ViewClasses {
  ProblemView: typeof ProblemView;
  ToElementProblemView: typeof ProblemView;
}

export default new Namespace('protiva') as Namespace & ViewClasses;

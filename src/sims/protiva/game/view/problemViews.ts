// Puts the two view classes on the namespace, where `createView` finds them, and names each kind's view after it.
import problemKinds from '#sims/protiva/game/model/problemKinds';
import ToElementProblem from '#sims/protiva/game/model/ToElementProblem';
import ProblemView from '#sims/protiva/game/view/ProblemView';
import protiva from '#sims/protiva/protiva';
import type Node from '#vellar/nodes/Node';

class ToElementProblemView extends ProblemView {
  readonly periodicTable: Node = this.controls.children[0];
}

protiva.register('ProblemView', ProblemView);
protiva.register('ToElementProblemView', ToElementProblemView);
for (const [name, { prototype }] of Object.entries(problemKinds)) {
  protiva.register(`${name}View`, prototype instanceof ToElementProblem ? ToElementProblemView : ProblemView);
}

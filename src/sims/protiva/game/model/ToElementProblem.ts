// A problem that is answered in the periodic table.
import PRVGameProblem from '#sims/protiva/game/model/PRVGameProblem';
import protiva from '#sims/protiva/protiva';

abstract class ToElementProblem extends PRVGameProblem {
  readonly asked = 'element';

  protected override get View() {
    return protiva.ToElementProblemView;
  }
}

protiva.register('ToElementProblem', ToElementProblem);
export default ToElementProblem;

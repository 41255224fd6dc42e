// Keeps a node for each mass of a model.
import type Vector2 from '#mox/Vector2';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import followItems from '#sims/common/followItems';
import type BalanceModel from '#sims/tiltrum/model/BalanceModel';
import HumanMass from '#sims/tiltrum/model/HumanMass';
import type Mass from '#sims/tiltrum/model/Mass';
import MassNode from '#sims/tiltrum/view/MassNode';
import Node from '#vellar/nodes/Node';

class MassLayer extends Node {
  private readonly modelViewTransform: ModelViewTransform2;
  private readonly nodes: ReadonlyMap<Mass, MassNode>;

  constructor(model: BalanceModel, transform: ModelViewTransform2) {
    // A person's legs would hide the bricks on the next place.
    const [people, things] = [new Node(), new Node()];
    // Later children are painted on top, so things lie over people.
    super({ children: [people, things] });
    this.modelViewTransform = transform;
    const layerOf = (mass: Mass) => (mass instanceof HumanMass ? people : things);
    this.nodes = followItems(model.masses, layerOf, (mass) => new MassNode(mass, model, transform));
  }

  /**
   * The mass must be one that model.masses holds; the `!` asserts this to the type checker and
   * tests nothing at run time.
   */
  nodeOf(mass: Mass): MassNode {
    return this.nodes.get(mass)!;
  }

  /**
   * Goes from the screen to this layer's own frame first, since that is the frame the transform's
   * view side refers to.
   */
  globalToModelPoint(point: Vector2): Vector2 {
    return this.modelViewTransform.viewToModelPosition(this.globalToLocalPoint(point));
  }
}

export default MassLayer;

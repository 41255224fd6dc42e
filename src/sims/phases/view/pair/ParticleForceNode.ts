// One of the two atoms, with the forces on it. The arrows are a node of their own, which its maker puts above both
// atoms, since these may overlap.
import { clamp } from '#mox/scalars';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type CNDAtom from '#sims/phases/model/atoms/CNDAtom';
import phases from '#sims/phases/phases';
import atomLook from '#sims/phases/view/atomLook';
import ForceArrow from '#sims/phases/view/pair/ForceArrow';
import forceColors from '#sims/phases/view/pair/forceColors';
import Node from '#vellar/nodes/Node';

// Between two arrows that reach past each other.
const ROW_HEIGHT = 24;

class ParticleForceNode extends Node {
  readonly arrowsNode: Node;

  private readonly particle: CNDAtom;
  private readonly modelViewTransform: ModelViewTransform2;
  /** Away from the other atom. */
  private readonly outward: 1 | -1;
  private readonly attraction: ForceArrow;
  private readonly repulsion: ForceArrow;
  private readonly total: ForceArrow;
  private drawnRadius = 0;

  constructor(particle: CNDAtom, modelViewTransform: ModelViewTransform2, isFixed: boolean) {
    super();
    this.particle = particle;
    this.modelViewTransform = modelViewTransform;
    this.outward = isFixed ? -1 : 1;

    // The two attractions reach past each other, so each has a row of its own. The tags stand only beside the free
    // atom, where there is room; those of the pinned one would say the same.
    const createArrow = (color: string, y: number, tagY: number) =>
      new ForceArrow({ color, y, tagY: isFixed ? null : tagY });
    this.attraction = createArrow(forceColors.attraction, isFixed ? -34 : -34 - ROW_HEIGHT, 0);
    this.total = createArrow(forceColors.total, 0, 25);
    this.repulsion = createArrow(forceColors.repulsion, 62, 25);
    this.arrowsNode = new Node({ children: [this.attraction, this.total, this.repulsion] });
    this.followParticle();
  }

  followParticle(): void {
    const { particle, modelViewTransform } = this;
    if (particle.radius !== this.drawnRadius) {
      this.drawnRadius = particle.radius;
      const radius = modelViewTransform.modelToViewDeltaX(particle.radius);
      this.children = [atomLook.createNode(radius, particle.color)];
      for (const arrow of [this.attraction, this.total, this.repulsion]) {
        arrow.placeTagBeyond(radius);
      }
    }
    this.translation = modelViewTransform.modelToViewPosition(particle.getPositionReference());
    this.arrowsNode.translation = this.translation;
  }

  /** Both are sizes. Hidden arrows are left as they are. `room` is the way to the other atom, in view units. */
  setForces(attraction: number, repulsion: number, unitsPerPiconewton: number, room: number): void {
    const show = (arrow: ForceArrow, push: number) => {
      if (arrow.visible) {
        arrow.show(this.outward * push, unitsPerPiconewton);
      }
    };
    show(this.attraction, -attraction);
    show(this.repulsion, repulsion);
    show(this.total, repulsion - attraction);
    if (this.outward < 0) {
      // Between small atoms in a deep well the two total pulls would lie on each other: the pinned atom's makes way.
      this.total.y = clamp(2 * (attraction - repulsion) * unitsPerPiconewton - room, 0, ROW_HEIGHT);
    }
  }

  setShowAttractiveForces(isShown: boolean): void {
    this.attraction.visible = isShown;
  }

  setShowRepulsiveForces(isShown: boolean): void {
    this.repulsion.visible = isShown;
  }

  setShowTotalForces(isShown: boolean): void {
    this.total.visible = isShown;
  }

  override dispose(): void {
    this.arrowsNode.disposeSubtree();
    super.dispose();
  }
}

phases.register('ParticleForceNode', ParticleForceNode);
export default ParticleForceNode;

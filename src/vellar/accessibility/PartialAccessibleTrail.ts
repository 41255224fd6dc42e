// One way by which a display reaches a node: the nearest accessible instance at or above it, and the rest of the path.
import type AccessibleInstance from '#vellar/accessibility/AccessibleInstance';
import Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

class PartialAccessibleTrail {
  readonly accessibleInstance: AccessibleInstance;

  /** From the instance's node, or for a root instance from the display's root node. */
  readonly trail: Trail;
  readonly isRoot: boolean;

  /** The whole accessible trail. */
  readonly fullTrail: Trail;

  constructor(accessibleInstance: AccessibleInstance, trail: Trail, isRoot: boolean) {
    this.accessibleInstance = accessibleInstance;
    this.trail = trail;
    this.isRoot = isRoot;
    this.fullTrail = new Trail([...accessibleInstance.trail.nodes, ...trail.nodes.slice(isRoot ? 0 : 1)]);
  }
}

vellar.register('PartialAccessibleTrail', PartialAccessibleTrail);
export default PartialAccessibleTrail;

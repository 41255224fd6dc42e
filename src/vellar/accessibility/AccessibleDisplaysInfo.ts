// Which displays may show a node's accessible content. Displays flow down from their root nodes, and stop at a node
// that is hidden or has nothing accessible below it. Each change is announced by the node's "accessibleDisplays"
// event, children first.
import arrayRemove from '#qorv-core/arrayRemove';
import keepFocus from '#vellar/accessibility/keepFocus';
import type Display from '#vellar/display/Display';
import Renderer from '#vellar/display/Renderer';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

class AccessibleDisplaysInfo {
  /** Shared by the nodes that never had anything accessible below them. It stays empty. */
  static readonly NO_DISPLAYS = new AccessibleDisplaysInfo(null!);

  readonly node: Node;

  /** A display stands here once for each way by which it reaches the node. */
  readonly accessibleDisplays: Display[] = [];

  constructor(node: Node) {
    this.node = node;
  }

  canHaveAccessibleDisplays(): boolean {
    if (this === AccessibleDisplaysInfo.NO_DISPLAYS) {
      return false;
    }
    const { node } = this;
    return node._visible && node.accessibleVisible && !node._rendererSummary.isNotAccessible();
  }

  onAddChild({ _accessibleDisplaysInfo: info }: Node): void {
    if (info.canHaveAccessibleDisplays()) {
      info.addAccessibleDisplays(this.accessibleDisplays);
    }
  }

  onRemoveChild({ _accessibleDisplaysInfo: info }: Node): void {
    if (info.canHaveAccessibleDisplays()) {
      info.removeAccessibleDisplays(this.accessibleDisplays);
    }
  }

  onSummaryChange(oldBitmask: number, newBitmask: number): void {
    if ((oldBitmask ^ newBitmask) & Renderer.bitmaskNotAccessible) {
      this.onConditionChange();
    }
  }

  onVisibilityChange(): void {
    this.onConditionChange();
  }

  onAccessibleVisibilityChange(): void {
    this.onConditionChange();
  }

  onAddedRootedDisplay(display: Display): void {
    if (display._accessible && this.canHaveAccessibleDisplays()) {
      this.addAccessibleDisplays([display]);
    }
  }

  onRemovedRootedDisplay(display: Display): void {
    if (display._accessible && this.canHaveAccessibleDisplays()) {
      this.removeAccessibleDisplays([display]);
    }
  }

  addAllAccessibleDisplays(): void {
    this.addAccessibleDisplays([
      ...this.node._parents.flatMap((parent) => parent._accessibleDisplaysInfo.accessibleDisplays),
      ...this.node._rootedDisplays.filter((display) => display._accessible),
    ]);
  }

  removeAllAccessibleDisplays(): void {
    if (this.accessibleDisplays.length > 0) {
      keepFocus(() => this.removeAccessibleDisplays([...this.accessibleDisplays]));
    }
  }

  addAccessibleDisplays(displays: readonly Display[]): void {
    if (displays.length === 0) {
      return;
    }
    this.accessibleDisplays.push(...displays);
    for (const { _accessibleDisplaysInfo: info } of this.node._children) {
      if (info.canHaveAccessibleDisplays()) {
        info.addAccessibleDisplays(displays);
      }
    }
    this.node.trigger('accessibleDisplays');
  }

  removeAccessibleDisplays(displays: readonly Display[]): void {
    if (displays.length === 0) {
      return;
    }
    for (const display of displays) {
      arrayRemove(this.accessibleDisplays, display);
    }
    for (const { _accessibleDisplaysInfo: info, _isGettingRemovedFromParent: isLeaving } of this.node._children) {
      // A child that is leaving has given up this node's displays already.
      if (!isLeaving && info.canHaveAccessibleDisplays()) {
        info.removeAccessibleDisplays(displays);
      }
    }
    this.node.trigger('accessibleDisplays');
  }

  /** One of the three conditions changed. If all hold now, one did not before, and the list is empty. */
  private onConditionChange(): void {
    if (this.canHaveAccessibleDisplays()) {
      this.addAllAccessibleDisplays();
    } else {
      this.removeAllAccessibleDisplays();
    }
  }
}

vellar.register('AccessibleDisplaysInfo', AccessibleDisplaysInfo);
export default AccessibleDisplaysInfo;

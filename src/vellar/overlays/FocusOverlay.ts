// Draws the ring of the node that has the keyboard focus, and that of its group. The rings are the scene of a second
// display above the first, so nothing covers them, and they change neither the bounds nor the hit tests of the scene.
import Shape from '#quask/Shape';
import type Focus from '#vellar/accessibility/Focus';
import FocusHighlightFromNode from '#vellar/accessibility/FocusHighlightFromNode';
import FocusHighlightPath from '#vellar/accessibility/FocusHighlightPath';
import GroupFocusHighlightFromNode from '#vellar/accessibility/GroupFocusHighlightFromNode';
import type Display from '#vellar/display/Display';
import type { Overlay } from '#vellar/display/Display';
import pageInput from '#vellar/input/pageInput';
import Node from '#vellar/nodes/Node';
import type { PaintValue } from '#vellar/util/PaintDef';
import type Trail from '#vellar/util/Trail';
import TransformTracker from '#vellar/util/TransformTracker';
import vellar from '#vellar/vellar';

class FocusOverlay implements Overlay {
  // The colors of the overlays' own rings, for the whole page. A change shows when the focus next moves.
  static innerHighlightColor: PaintValue = FocusHighlightPath.INNER_FOCUS_COLOR;
  static outerHighlightColor: PaintValue = FocusHighlightPath.OUTER_FOCUS_COLOR;
  static innerGroupHighlightColor: PaintValue = FocusHighlightPath.INNER_LIGHT_GROUP_FOCUS_COLOR;
  static outerGroupHighlightColor: PaintValue = FocusHighlightPath.OUTER_LIGHT_GROUP_FOCUS_COLOR;

  readonly display: Display;
  readonly focusRootNode: Node;
  readonly focusDisplay: Display;
  readonly domElement: HTMLElement;

  /** Has the frame of the focused node, and the ring as its child. */
  readonly highlightNode = new Node();

  // Each is in the scene only while it is shown, so that without a focus the second display has nothing to draw.
  readonly shapeFocusHighlightPath = new FocusHighlightPath();
  readonly boundsFocusHighlightPath = new FocusHighlightFromNode();
  readonly groupFocusHighlightPath = new GroupFocusHighlightFromNode();

  /** To the focused node, while that is in this display. */
  trail: Trail | null = null;

  /** The nodes that take their matrix from a trail of the main scene. */
  private readonly followers: { node: Node; tracker: TransformTracker }[] = [];

  /** Sets the line widths of the ring after it has moved. */
  private afterTransform: (() => void) | null = null;
  private transformDirty = false;

  /** The steps that take back all that the activation did. */
  private readonly undoSteps: (() => void)[] = [];

  private readonly onFocusChange = (focus: Focus | null) => {
    this.deactivateHighlight();
    if (focus?.display === this.display) {
      this.activateHighlight(focus.trail);
    }
  };

  private readonly onFocusHighlightChange = () => this.onFocusChange(pageInput.focusProperty.value);

  private readonly onTransformChange = () => {
    this.transformDirty = true;
  };

  constructor(display: Display, focusRootNode: Node = new Node()) {
    this.display = display;
    this.focusRootNode = focusRootNode.addChild(this.highlightNode);
    this.focusDisplay = new vellar.Display(focusRootNode, {
      allowWebGL: display._allowWebGL,
      allowCSSHacks: false,
      accessibility: false,
      interactive: false,
    });
    this.domElement = this.focusDisplay.domElement;
    this.domElement.style.pointerEvents = 'none';
    pageInput.focusProperty.link(this.onFocusChange);
  }

  update(): void {
    // The trackers follow the nodes below the root.
    const rootMatrix = this.display.rootNode.getMatrix();
    if (!rootMatrix.equals(this.focusRootNode.getMatrix())) {
      this.focusRootNode.setMatrix(rootMatrix);
    }
    if (this.transformDirty) {
      this.transformDirty = false;
      for (const { node, tracker } of this.followers) {
        node.setMatrix(tracker.matrix);
      }
      this.afterTransform?.();
    }
    this.focusDisplay.setSize(this.display.size).updateDisplay();
  }

  /** Also true for a node whose highlight is "invisible". */
  hasHighlight(): boolean {
    return this.trail !== null;
  }

  dispose(): void {
    this.deactivateHighlight();
    pageInput.focusProperty.unlink(this.onFocusChange);
    this.focusDisplay.dispose();
  }

  static setInnerHighlightColor(color: PaintValue): void {
    FocusOverlay.innerHighlightColor = color;
  }

  static getInnerHighlightColor(): PaintValue {
    return FocusOverlay.innerHighlightColor;
  }

  static setOuterHilightColor(color: PaintValue): void {
    FocusOverlay.outerHighlightColor = color;
  }

  static getOuterHighlightColor(): PaintValue {
    return FocusOverlay.outerHighlightColor;
  }

  static setInnerGroupHighlightColor(color: PaintValue): void {
    FocusOverlay.innerGroupHighlightColor = color;
  }

  static getInnerGroupHighlightColor(): PaintValue {
    return FocusOverlay.innerGroupHighlightColor;
  }

  static setOuterGroupHighlightColor(color: PaintValue): void {
    FocusOverlay.outerGroupHighlightColor = color;
  }

  static getOuterGroupHighlightColor(): PaintValue {
    return FocusOverlay.outerGroupHighlightColor;
  }

  private activateHighlight(trail: Trail): void {
    this.trail = trail;
    const node = trail.lastNode();
    const highlight = node.focusHighlight;
    if (highlight instanceof Node) {
      this.showCustomRing(highlight, node);
    } else if (highlight instanceof Shape) {
      this.showOwnRing(this.shapeFocusHighlightPath.setShape(highlight));
    } else if (highlight !== 'invisible') {
      this.showBoundsRing(node);
    }
    this.listen(node, 'focusHighlightChanged', this.onFocusHighlightChange);

    // A source that is not in this scene has no place of its own to be outlined at.
    const sourceTrail = highlight instanceof FocusHighlightFromNode ? highlight.getUniqueHighlightTrail() : null;
    this.follow(this.highlightNode, sourceTrail?.rootNode() === trail.rootNode() ? sourceTrail : trail);
    this.showGroupRing(trail);
    this.transformDirty = true;
  }

  private deactivateHighlight(): void {
    for (const undo of this.undoSteps.splice(0)) {
      undo();
    }
    for (const { tracker } of this.followers.splice(0)) {
      tracker.dispose();
    }
    this.trail = this.afterTransform = null;
  }

  /** A layerable ring lies in the main scene, where its owner put it. */
  private showCustomRing(ring: Node, node: Node): void {
    ring.setVisible(true);
    if (node.focusHighlightLayerable) {
      this.undoSteps.push(() => ring.setVisible(false));
    } else {
      this.attach(ring, this.highlightNode);
    }
    if (ring instanceof FocusHighlightPath) {
      this.afterTransform = () => ring.updateLineWidth(node);
    }
  }

  private showBoundsRing(node: Node): void {
    const fit = () => {
      this.boundsFocusHighlightPath.setShapeFromNode(node);
      // That has set the line widths too, and they must not differ from those after a move.
      this.transformDirty = true;
    };
    fit();
    this.listen(node, 'localBounds', fit);
    this.showOwnRing(this.boundsFocusHighlightPath);
  }

  private showOwnRing(ring: FocusHighlightPath): void {
    ring.innerHighlightColor = FocusOverlay.innerHighlightColor;
    ring.outerHighlightColor = FocusOverlay.outerHighlightColor;
    this.attach(ring, this.highlightNode);
    this.afterTransform = () => ring.updateLineWidth();
    // A path listens to its shape, and this one may be the node's.
    this.undoSteps.push(() => ring.setShape(null));
  }

  /** Of nested groups the outermost counts. The ring keeps its size until the focus moves. */
  private showGroupRing(trail: Trail): void {
    const group = trail.nodes.find((node) => node.groupFocusHighlight);
    if (!group) {
      return;
    }
    const ring = group.groupFocusHighlight instanceof Node ? group.groupFocusHighlight : this.outlineGroup(group);
    this.attach(ring, this.focusRootNode);
    this.follow(ring, trail.subtrailTo(group));
  }

  private outlineGroup(group: Node): Node {
    const ring = this.groupFocusHighlightPath;
    ring.innerHighlightColor = FocusOverlay.innerGroupHighlightColor;
    ring.outerHighlightColor = FocusOverlay.outerGroupHighlightColor;
    ring.setShapeFromNode(group);
    return ring;
  }

  /** The ring's owner may have disposed or detached it by the time that it is taken out. */
  private attach(ring: Node, parent: Node): void {
    parent.addChild(ring);
    this.undoSteps.push(() => parent.hasChild(ring) && parent.removeChild(ring));
  }

  private follow(node: Node, trail: Trail): void {
    const tracker = new TransformTracker(trail, { isStatic: true });
    tracker.addListener(this.onTransformChange);
    this.followers.push({ node, tracker });
  }

  private listen(node: Node, event: 'localBounds' | 'focusHighlightChanged', listener: () => void): void {
    node.onStatic(event, listener);
    this.undoSteps.push(() => node.offStatic(event, listener));
  }
}

vellar.register('FocusOverlay', FocusOverlay);
export default FocusOverlay;

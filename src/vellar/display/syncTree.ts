// The first pass of a display's update: brings the instances in step with their nodes, along the marked roads only.
// Each visited instance chooses its renderers, matches its children to the node's, links the drawables of its subtree
// into one run and tells its parent where that run changed. An instance with a layer has the changes stitched into
// that layer's blocks instead, and is a single drawable to its parent.
import BackboneDrawable from '#vellar/display/BackboneDrawable';
import ChangeInterval from '#vellar/display/ChangeInterval';
import ChangeList from '#vellar/display/ChangeList';
import Drawable from '#vellar/display/Drawable';
import Instance from '#vellar/display/Instance';
import Renderer from '#vellar/display/Renderer';
import { chooseSelfRenderer, DEFAULT_ORDER, preferredOrder } from '#vellar/display/renderState';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import SVGGroup from '#vellar/display/SVGGroup';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

type Changes = readonly ChangeInterval[];

const NO_CHANGES: Changes = [];
const wholeRun = (): Changes => [new ChangeInterval(null, null)];

/** Returns where the instance's run differs from that of the last frame. */
function syncTree(instance: Instance, parentOrder = DEFAULT_ORDER): Changes {
  const { node } = instance;
  const order = preferredOrder(node, parentOrder);
  if (!instance.syncDirty && order === instance.preferredRenderers) {
    return NO_CHANGES;
  }
  instance.syncDirty = false;
  if (isYetToBeShown(instance)) {
    return NO_CHANGES;
  }
  instance.preferredRenderers = order;
  instance.fittability.setSelfFittable(!node._hints.preventFit);
  const hasLayer = instance.wantsLayer();

  const changes = new ChangeList();
  const oldChildCount = instance.children.length;
  updateSelfDrawable(instance, changes);
  updateChildren(instance);
  linkChildren(instance, oldChildCount, changes);
  return updateLayer(instance, hasLayer, changes.intervals);
}

/** A subtree that has been excluded from the start, as every screen but one is, is unfolded only when it first shows. */
function isYetToBeShown(instance: Instance): boolean {
  return instance.preferredRenderers === 0 && !instance.isDisplayRoot && !instance.shouldIncludeInParentDrawables();
}

function updateSelfDrawable(instance: Instance, changes: ChangeList): void {
  const { node, display } = instance;
  const renderer = chooseSelfRenderer(node, instance.preferredRenderers, display._allowWebGL);
  if (renderer === instance.selfRenderer) {
    changes.addPart(instance.selfDrawable, instance.selfDrawable, NO_CHANGES);
    return;
  }
  instance.selfDrawable?.markForDisposal(display);
  instance.selfDrawable = renderer ? createSelfDrawable(instance, renderer) : null;
  changes.addChange();
}

/** A kind that cannot make its drawable is left out, and its error waits until the pass is through. */
function createSelfDrawable(instance: Instance, renderer: number): SelfDrawable | null {
  try {
    return Renderer.createSelfDrawable(instance, instance.node, renderer);
  } catch (error) {
    instance.display.announceLater(() => {
      throw error;
    });
    return null;
  }
}

/** A node that is still a child, or is one again, keeps its instance, and with it its drawables and page elements. */
function updateChildren(instance: Instance): void {
  if (!instance.childrenDirty && instance.children.every(isUsable)) {
    return;
  }
  instance.childrenDirty = false;

  const { display, trail } = instance;
  const unclaimed = new Map<Node, Instance>();
  for (const child of instance.children) {
    unclaimed.set(child.node, child);
  }
  instance.children = instance.node.getChildren().map((node, index) => {
    const child = unclaimed.get(node);
    if (child && isUsable(child)) {
      unclaimed.delete(node);
      return child;
    }
    return Instance.createFromPool(display, trail.copy().addDescendant(node, index), instance);
  });
  for (const child of unclaimed.values()) {
    display.markInstanceRootForDisposal(child);
  }
  instance.markSVGGroupsDirty(SVGGroup.ORDER);
}

// Everything below an instance is drawn relative to its transform root, so a new root takes a new subtree.
function isUsable(child: Instance): boolean {
  return child.isTransformed === child.node._hints.cssTransform;
}

/**
 * Syncs the children and links their runs behind the self drawable. Children whose old places still rise count as
 * staying; a place that they skip is a gap; any other child is new or has moved.
 */
function linkChildren(instance: Instance, oldChildCount: number, changes: ChangeList): void {
  const { children, display } = instance;
  let first: Drawable | null = instance.selfDrawable;
  let last = first;
  let nextOldIndex = 0;

  for (let index = 0; index < children.length; index++) {
    const child = children[index];
    const childChanges = syncTree(child, instance.preferredRenderers);
    const isIncluded = child.shouldIncludeInParentDrawables();
    const isStaying = child.syncedIndex >= nextOldIndex;

    if (child.syncedIndex !== nextOldIndex || isIncluded !== child.wasIncluded) {
      changes.addChange();
    }
    if (isStaying && isIncluded && child.wasIncluded) {
      changes.addPart(child.firstDrawable, child.lastDrawable, childChanges);
    }
    if (isIncluded && child.firstDrawable) {
      if (last) {
        Drawable.connectDrawables(last, child.firstDrawable, display);
      }
      first ??= child.firstDrawable;
      last = child.lastDrawable;
    }

    nextOldIndex = isStaying ? child.syncedIndex + 1 : nextOldIndex;
    child.syncedIndex = index;
    child.wasIncluded = isIncluded;
  }
  if (nextOldIndex < oldChildCount) {
    changes.addChange();
  }
  instance.firstDrawable = first;
  instance.lastDrawable = last;
}

/** Opens, stitches or closes the instance's layer. Returns the changes that are left for the parent to see. */
function updateLayer(instance: Instance, hasLayer: boolean, changes: Changes): Changes {
  const isLayerChanged = hasLayer !== instance.isBackbone;
  if (isLayerChanged) {
    instance.groupDrawable?.markForDisposal(instance.display);
    instance.groupDrawable = hasLayer ? BackboneDrawable.createFromPool(instance) : null;
    instance.markVisibilityDirty();
  }

  const layer = instance.groupDrawable;
  if (layer) {
    layer.stitch(instance.firstDrawable, instance.lastDrawable, isLayerChanged ? wholeRun() : changes);
    instance.firstDrawable = instance.lastDrawable = layer;
  }
  if (isLayerChanged) {
    return wholeRun();
  }
  return layer ? NO_CHANGES : changes;
}

vellar.register('syncTree', syncTree);
export default syncTree;

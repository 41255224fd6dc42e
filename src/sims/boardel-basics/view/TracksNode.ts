// All tracks of a scene: their ramps at the back, then the lines of height, the rails, and handles if they can be dragged.
import pieceString from 'string!BOARDEL_BASICS/track.piece';
import { rangeInclusive } from '#mox/scalars';
import DerivedProperty from '#pulvo/DerivedProperty';
import Shape from '#quask/Shape';
import type BoardelBasicsModel from '#sims/boardel-basics/model/BoardelBasicsModel';
import type TrackSet from '#sims/boardel-basics/model/TrackSet';
import createTrackIcon from '#sims/boardel-basics/view/createTrackIcon';
import RailNode from '#sims/boardel-basics/view/RailNode';
import RampNode from '#sims/boardel-basics/view/RampNode';
import scene from '#sims/boardel-basics/view/scene';
import TrackHandlesNode from '#sims/boardel-basics/view/TrackHandlesNode';
import followItems from '#sims/common/followItems';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import Toolbox from '#sims/common/Toolbox';
import withBacking from '#sims/common/withBacking';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';

/**
 * Keeps the ramps, rails and handles in step with the tracks of the model's TrackSet, each kind in
 * a layer of its own. followItems makes the node for a track, and the maps it returns lead from a
 * track to its node. Rails redraw themselves, but ramps are hidden, shown and rebuilt from here.
 * Handles and toolbox exist only where tracks can be dragged.
 */
class TracksNode extends Node {
  /** Gives more tracks, where they can be dragged. The screen places it. */
  readonly toolbox: Toolbox | null;

  constructor({ trackSet, hasDraggableTracks }: BoardelBasicsModel) {
    const [rampLayer, railLayer, handleLayer] = [new Node(), new Node(), new Node()];
    // The order is the stacking: a track's handles lie above the rails of every track, not just
    // above its own.
    super({ children: [rampLayer, createHeightLines(), railLayer, handleLayer] });
    const ramps = followItems(trackSet.tracks, rampLayer, (track) => new RampNode(track));
    followItems(trackSet.tracks, railLayer, (track) => new RailNode(track));
    this.toolbox = hasDraggableTracks ? addHandles(trackSet, handleLayer) : null;

    // A track in a hand carries nobody, and stands on nothing.
    trackSet.changedEmitter.addListener(() => {
      const physical = trackSet.getPhysicalTracks();
      for (const [track, ramp] of ramps) {
        ramp.visible = physical.includes(track);
        // A hidden ramp keeps its old shape. That does no harm, since the pass that shows it again
        // also rebuilds it.
        if (ramp.visible) {
          ramp.rebuild();
        }
      }
    });
  }
}

/** Returns the toolbox that gives more tracks and takes them back. */
function addHandles(trackSet: TrackSet, layer: Node): Toolbox {
  const item = {
    name: pieceString,
    icon: createTrackIcon('piece', true),
    isEmptyProperty: new DerivedProperty([trackSet.piecesLeftProperty], (count) => count < 1),
    // The map is declared further down, so this may run only after addHandles has got there. It
    // also needs the handles to exist as soon as add returns.
    create: () => handles.get(trackSet.add('piece'))!.draggable,
  };
  // In view units (376, 158), from 496 - 6.5 · 52.
  const landingPoint = scene.transform.modelToViewXY(0, 6.5);
  const toolbox = new Toolbox([item], { cellWidth: 96, cellHeight: 64, captions: true, landingPoint });

  const handles = followItems(trackSet.tracks, layer, (track) => {
    const taken = layer.children.map((other) => (other as TrackHandlesNode).number);
    // The lowest free number, so that numbers of removed tracks are used again. With 1 and 3 taken
    // the candidates are 1 to 3, and 2 is found. One candidate more than there are taken numbers
    // means that one is always free.
    const number = rangeInclusive(1, taken.length + 1).find((candidate) => !taken.includes(candidate))!;
    const node = new TrackHandlesNode(track, trackSet, number);
    toolbox.accept(node.draggable, () => trackSet.remove(track));
    return node;
  });
  trackSet.joinedEmitter.addListener((joined, parts) => {
    // Without this, keyboard users would lose their place when a join replaces the track they are
    // on. Both the parts and the joined track must still have their handles at this moment.
    if (parts.some((part) => handles.get(part)!.hasFocusInside)) {
      handles.get(joined)!.draggable.node.focus();
    }
  });
  return toolbox;
}

function createHeightLines(): Node {
  const { transform } = scene;
  const [left, right] = [transform.modelToViewX(-7), transform.modelToViewX(7)];
  const lines = new Shape();
  const labels = rangeInclusive(1, 8).map((height) => {
    const y = transform.modelToViewY(height);
    // The line starts 28 units in from the left edge, which leaves room for its label. The edges
    // are at 12 and 740.
    lines.moveTo(left + 28, y).lineTo(right, y);
    const text = format.text(height, { unit: 'm', decimals: 0 });
    const label = new Text(text, { font: palette.tickFont, fill: palette.light.text, left: left - 6, centerY: y });
    return withBacking(label, 'rgba(255, 255, 255, 0.8)');
  });
  return new Node({
    children: [new Path(lines, { stroke: 'rgba(120, 150, 200, 0.5)', boundsMethod: 'safePadding' }), ...labels],
    pickable: false,
  });
}

export default TracksNode;

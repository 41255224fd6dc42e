// All tracks of a scene: their ramps at the back, then the lines of height, the rails, and handles if they can be dragged.
import pieceString from 'string!BOARDEL_BASICS/track.piece';
import { rangeInclusive } from '#mox/scalars';
import DerivedProperty from '#pulvo/DerivedProperty';
import Shape from '#quask/Shape';
import type BoardelBasicsModel from '#sims/boardel-basics/model/BoardelBasicsModel';
import type Track from '#sims/boardel-basics/model/Track';
import type TrackSet from '#sims/boardel-basics/model/TrackSet';
import createTrackIcon from '#sims/boardel-basics/view/createTrackIcon';
import RailNode from '#sims/boardel-basics/view/RailNode';
import RampNode from '#sims/boardel-basics/view/RampNode';
import scene from '#sims/boardel-basics/view/scene';
import TrackHandlesNode from '#sims/boardel-basics/view/TrackHandlesNode';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import Toolbox from '#sims/common/Toolbox';
import withBacking from '#sims/common/withBacking';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';

interface TrackView {
  ramp: RampNode;
  rail: Node;
  handles?: TrackHandlesNode;
  /** The lowest that no other track had when this one came. */
  number: number;
}

class TracksNode extends Node {
  /** Gives more tracks, where they can be dragged. The screen places it. */
  readonly toolbox: Toolbox | null;

  private readonly trackSet: TrackSet;
  private readonly views = new Map<Track, TrackView>();
  private readonly rampLayer = new Node();
  private readonly railLayer = new Node();
  private readonly handleLayer = new Node();

  constructor({ trackSet, hasDraggableTracks }: BoardelBasicsModel) {
    super();
    this.trackSet = trackSet;
    this.children = [this.rampLayer, createHeightLines(), this.railLayer, this.handleLayer];
    this.toolbox = hasDraggableTracks ? this.createToolbox() : null;

    trackSet.tracks.forEach((track) => {
      this.addTrack(track);
    });
    trackSet.tracks.addItemAddedListener((track) => this.addTrack(track));
    trackSet.tracks.addItemRemovedListener((track) => this.removeTrack(track));
    trackSet.joinedEmitter.addListener((joined, parts) => {
      if (parts.some((part) => this.views.get(part)!.handles!.hasFocusInside)) {
        this.views.get(joined)!.handles!.draggable.node.focus();
      }
    });
    // A track in a hand carries nobody, and stands on nothing.
    trackSet.changedEmitter.addListener(() => {
      const physical = trackSet.getPhysicalTracks();
      for (const [track, { ramp }] of this.views) {
        ramp.visible = physical.includes(track);
        if (ramp.visible) {
          ramp.rebuild();
        }
      }
    });
  }

  private addTrack(track: Track): void {
    const { trackSet, toolbox } = this;
    const taken = [...this.views.values()].map(({ number }) => number);
    const number = rangeInclusive(1, taken.length + 1).find((candidate) => !taken.includes(candidate))!;
    const view: TrackView = { ramp: new RampNode(track), rail: new RailNode(track), number };
    this.views.set(track, view);
    this.rampLayer.addChild(view.ramp);
    this.railLayer.addChild(view.rail);
    if (toolbox) {
      view.handles = new TrackHandlesNode(track, trackSet, number);
      this.handleLayer.addChild(view.handles);
      toolbox.accept(view.handles.draggable, () => trackSet.remove(track));
    }
  }

  private removeTrack(track: Track): void {
    const { ramp, rail, handles } = this.views.get(track)!;
    this.views.delete(track);
    for (const node of [ramp, rail, handles]) {
      node?.dispose();
    }
  }

  private createToolbox(): Toolbox {
    const { trackSet } = this;
    const item = {
      name: pieceString,
      icon: createTrackIcon('piece', true),
      isEmptyProperty: new DerivedProperty([trackSet.piecesLeftProperty], (count) => count < 1),
      create: () => this.views.get(trackSet.add('piece'))!.handles!.draggable,
    };
    const landingPoint = scene.transform.modelToViewXY(0, 6.5);
    return new Toolbox([item], { cellWidth: 96, cellHeight: 64, captions: true, landingPoint });
  }
}

function createHeightLines(): Node {
  const { transform } = scene;
  const [left, right] = [transform.modelToViewX(-7), transform.modelToViewX(7)];
  const lines = new Shape();
  const labels = rangeInclusive(1, 8).map((height) => {
    const y = transform.modelToViewY(height);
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

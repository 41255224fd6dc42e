// What makes a track draggable: a band along it that moves the whole, and a knob on each control point.
import namePattern from 'string!BOARDEL_BASICS/track.namePattern';
import pointPattern from 'string!BOARDEL_BASICS/track.pointPattern';
import Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import StringUtils from '#qorvcommon/StringUtils';
import type Track from '#sims/boardel-basics/model/Track';
import TrackSet from '#sims/boardel-basics/model/TrackSet';
import describePlace from '#sims/boardel-basics/view/describePlace';
import scene from '#sims/boardel-basics/view/scene';
import type Draggable from '#sims/common/drag/Draggable';
import makeDraggable from '#sims/common/makeDraggable';
import palette from '#sims/common/palette';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

/**
 * Turns drags of a track and of its control points into calls to the TrackSet. Every drag is
 * framed by hold and release, with moveTrack or movePoint between them. The nodes do not move
 * themselves: knobs follow their point's positionProperty, and the band follows the track's
 * 'changed' event. The band is hit by distance to the track's search points, not by an outline.
 */
const KNOB_RADIUS = 11;
const SNAPPED_COLOR = '#12a150';

class TrackHandlesNode extends Node {
  /** Of the whole track. */
  readonly draggable: Draggable<Vector2>;

  /** Tells it from the other tracks, for screen readers. */
  readonly number: number = 0;

  private readonly pointDraggables: Draggable<Vector2>[];

  constructor(track: Track, trackSet: TrackSet, number: number) {
    super();
    this.number = number;
    const { transform } = scene;
    // Shared by band and knobs, so that a track counts as held whichever of them is dragged.
    const shared = {
      transform,
      keepHeld: true,
      start: () => trackSet.hold(track),
      end: () => trackSet.release(track),
    };

    // The first control point stands for the whole track: its source position is what the drag
    // moves, and its shown position is what is spoken.
    this.draggable = makeDraggable(new Band(track), {
      ...shared,
      name: StringUtils.fillIn(namePattern, { track: number }),
      positionProperty: track.controlPoints[0].sourcePositionProperty,
      moveTo: (position) => trackSet.moveTrack(track, position),
      spokenPlace: () => describePlace(track.controlPoints[0].positionProperty.value),
    });

    this.pointDraggables = track.controlPoints.map((point, index) => {
      // The ends, which can be joined, are rings.
      const isEnd = track.ends.includes(point);
      const knob = new Circle(KNOB_RADIUS, { stroke: 'white', lineWidth: 3 });
      knob.children = isEnd ? [new Circle(KNOB_RADIUS / 3, { fill: 'white' })] : [];
      point.positionProperty.link((position) => knob.setTranslation(transform.modelToViewPosition(position)));
      // Green while the point has a snap target, and the accent color as soon as it has none.
      point.snapTargetProperty.link((target) => knob.setFill(target ? SNAPPED_COLOR : palette.light.accent));
      // The drag works from sourcePositionProperty, whereas the knob is drawn and described at
      // positionProperty. Keep the two apart, since the knob must show where the point really is.
      return makeDraggable(knob, {
        ...shared,
        name: StringUtils.fillIn(pointPattern, { point: index + 1, track: number }),
        positionProperty: point.sourcePositionProperty,
        bounds: TrackSet.BOUNDS,
        moveTo: (position) => trackSet.movePoint(track, point, position),
        spokenPlace: () => describePlace(point.positionProperty.value),
      });
    });
    // The band comes first, so that the knobs lie above it and can be reached where both overlap.
    this.children = [this.draggable, ...this.pointDraggables].map(({ node }) => node);
  }

  /**
   * TracksNode asks this when tracks are joined, to hand the focus on to the joined track.
   */
  get hasFocusInside(): boolean {
    return this.children.some((child) => child.focused);
  }

  override dispose(): void {
    for (const draggable of [this.draggable, ...this.pointDraggables]) {
      draggable.dispose();
    }
    super.dispose();
  }
}

/** Unseen, and a finger wide. It measures the distance to the track, since an outline would be slow to make at each move. */
class Band extends Rectangle {
  private readonly track: Track;

  constructor(track: Track) {
    super();
    this.track = track;
    const update = () => {
      const { xSearchPoints: x, ySearchPoints: y } = track;
      const bounds = new Bounds2(Math.min(...x), Math.min(...y), Math.max(...x), Math.max(...y));
      // The margin equals the reach in containsPointSelf, so the rectangle encloses every point
      // that is accepted there.
      this.rectBounds = scene.transform.modelToViewBounds(bounds).dilated(palette.touchSize / 2);
    };
    track.on('changed', update);
    update();
  }

  override containsPointSelf(point: Vector2): boolean {
    const { xSearchPoints: xs, ySearchPoints: ys } = this.track;
    const place = scene.transform.viewToModelPosition(point);
    // Half a finger in meters. At 52 units to the meter, 26 units would be 0.5 m.
    const reach = scene.transform.viewToModelDeltaX(palette.touchSize / 2);
    // Compares squares, which spares a root for each point. Only the search points count, not the
    // lines between them, so the band has no gaps as long as neighbors lie close together compared
    // with the reach.
    return xs.some((x, index) => place.distanceSquaredXY(x, ys[index]) <= reach ** 2);
  }
}

export default TrackHandlesNode;

// The tracks of a scene, and what hands can do to them: move a point or a whole track, and join two at their ends.
// A track that is let go is made fit to ride, or put back as it was.
import Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import ObservableArray from '#pulvo/ObservableArray';
import Property from '#pulvo/Property';
import ControlPoint from '#sims/boardel-basics/model/ControlPoint';
import Track from '#sims/boardel-basics/model/Track';
import trackShapes, { type TrackShape } from '#sims/boardel-basics/model/trackShapes';

interface Hold {
  hands: number;
  /** The positions of the track's points before the first hand came. */
  before: Vector2[];
  /** The points that the last move has moved. */
  moved: readonly ControlPoint[];
}

// The valley and five more.
const PIECES = 6;

// Meters.
const SNAP_DISTANCE = 0.5;

// How far under the ground a whole track can be carried, in meters: down to the toolbox.
const CARRYING_DEPTH = 2;

class TrackSet {
  /** Where control points can stand. */
  static readonly BOUNDS = new Bounds2(-6.5, 0, 6.8, 8);

  readonly tracks = new ObservableArray<Track>();
  readonly piecesLeftProperty = new NumberProperty(PIECES);

  /** The tracks that can be landed on, or their shapes, have changed. */
  readonly changedEmitter = new Emitter<[]>();
  /** Comes when the joined track is there, and before its two parts go. */
  readonly joinedEmitter = new Emitter<[joined: Track, parts: Track[]]>();

  private readonly boundsProperty = new Property(TrackSet.BOUNDS);
  private readonly holds = new Map<Track, Hold>();

  /** A track in a hand carries nobody. */
  getPhysicalTracks(): Track[] {
    return this.tracks.getArray().filter((track) => !this.holds.has(track));
  }

  add(shape: TrackShape): Track {
    const points = trackShapes[shape].map(([x, y]) => new ControlPoint(x, y));
    const track = new Track(points, this.boundsProperty);
    this.tracks.add(track);
    this.finishChange();
    return track;
  }

  remove(track: Track): void {
    this.holds.delete(track);
    this.tracks.remove(track);
    this.finishChange();
  }

  clear(): void {
    this.holds.clear();
    this.tracks.clear();
    this.finishChange();
  }

  hold(track: Track): void {
    const before = track.controlPoints.map(({ position }) => position);
    const hold = this.holds.get(track) ?? { hands: 0, before, moved: [] };
    hold.hands++;
    this.holds.set(track, hold);
    this.finishChange();
  }

  /** Of a held track. */
  movePoint(track: Track, point: ControlPoint, position: Vector2): void {
    point.sourcePosition = TrackSet.BOUNDS.closestPointTo(position);
    this.holds.get(track)!.moved = [point];
    this.snap(track);
  }

  /** Brings the first point of a held track to a position, or as near to it as the bounds let all its points go. */
  moveTrack(track: Track, position: Vector2): void {
    const points = track.controlPoints;
    const room = TrackSet.BOUNDS.withMinY(-CARRYING_DEPTH);
    let shift = position.minus(points[0].sourcePosition);
    for (const { sourcePosition } of points) {
      shift = room.closestPointTo(sourcePosition.plus(shift)).minus(sourcePosition);
    }
    shiftPoints(track, shift.x, shift.y);
    this.holds.get(track)!.moved = points;
    this.snap(track);
  }

  release(track: Track): void {
    const hold = this.holds.get(track);
    if (!hold || --hold.hands > 0) {
      return;
    }
    const end = track.ends.find(({ snapTarget }) => snapTarget);
    const other = end && this.tracks.find(({ ends }) => ends.some((point) => point === end.snapTarget));
    const { result, index } = other
      ? this.join(track, end, other)
      : { result: track, index: Math.max(0, track.controlPoints.indexOf(hold.moved[0])) };
    this.holds.delete(track);

    if (!result.smooth(index) && !result.smoothPointOfHighestCurvature([index])) {
      track.controlPoints.forEach((point, i) => {
        point.setValues({ snapTarget: null, sourcePosition: hold.before[i] });
      });
      track.updateSplines();
    } else {
      lift(result);
      if (other) {
        this.tracks.add(result);
        this.joinedEmitter.emit(result, [track, other]);
        this.tracks.removeAll([track, other]);
      }
    }
    this.finishChange();
  }

  /** One track through the points of both, and the index of the point that they share. */
  private join(track: Track, end: ControlPoint, other: Track): { result: Track; index: number } {
    const first = [...other.controlPoints];
    const second = [...track.controlPoints];
    if (first[0] === end.snapTarget) {
      first.reverse();
    }
    if (second[0] !== end) {
      second.reverse();
    }
    const points = [...first, ...second.slice(1)].map((point) => point.copy());
    return { result: new Track(points, this.boundsProperty), index: first.length - 1 };
  }

  /** Of the ends that were moved, the one nearest to the end of a standing track snaps to it. */
  private snap(track: Track): void {
    const { moved } = this.holds.get(track)!;
    const targets = this.getPhysicalTracks().flatMap(({ ends }) => ends);
    const [nearest] = track.ends
      .filter((end) => moved.includes(end))
      .flatMap((end) => targets.map((target) => ({ end, target, gap: end.sourcePosition.distance(target.position) })))
      .filter(({ gap }) => gap <= SNAP_DISTANCE)
      .sort((a, b) => a.gap - b.gap);
    for (const end of track.ends) {
      end.snapTarget = end === nearest?.end ? nearest.target : null;
    }
    track.updateSplines();
  }

  private finishChange(): void {
    // Another hand may have taken away what a held track had snapped to.
    for (const track of this.holds.keys()) {
      this.snap(track);
    }
    // A piece has three points, and each joint makes one of two.
    const used = this.tracks.getArray().reduce((sum, { controlPoints }) => sum + (controlPoints.length - 1) / 2, 0);
    this.piecesLeftProperty.value = PIECES - used;
    this.changedEmitter.emit();
  }
}

function shiftPoints(track: Track, x: number, y: number): void {
  for (const point of track.controlPoints) {
    point.sourcePosition = point.sourcePosition.plusXY(x, y);
  }
}

/** Out of the ground, as far as there is room above. */
function lift(track: Track): void {
  const rise = Math.min(-track.ySpline.getMinimum(), TrackSet.BOUNDS.maxY - Math.max(...track.y));
  if (rise > 0) {
    shiftPoints(track, 0, rise);
    track.updateSplines();
  }
}

export default TrackSet;

// A marker for each extra electron. It runs up the leg to its place, and at a spark out through the finger. The markers
// only picture the model's count: nothing waits for them.
import ChargeSign from '#sims/common/ChargeSign';
import type ZapfootModel from '#sims/zapfoot/model/ZapfootModel';
import Skeleton, { type Spot } from '#sims/zapfoot/view/Skeleton';
import SparkNode from '#sims/zapfoot/view/SparkNode';
import Node from '#vellar/nodes/Node';

// Units a second. Each marker has a speed of its own, or those of one flick would run on top of each other.
const SLOWEST_CLIMB = 420;
const CLIMB_SPREAD = 70;

class Marker extends ChargeSign {
  /** It is `along` units past the first spot. With one spot left it has arrived. */
  private way: Spot[];
  private along = 0;
  private speed = 0;

  constructor(way: Spot[], speed: number) {
    super('-', { radius: Skeleton.MARKER_RADIUS });
    this.way = way;
    this.speed = speed;
    this.advance(0);
  }

  get hasArrived(): boolean {
    return this.way.length === 1;
  }

  /** Heads for the fingertip, fast enough to be there when the spark ends. */
  leave(skeleton: Skeleton): void {
    const [last, ahead] = this.way;
    this.way = ahead ? [last, ...skeleton.getWayOut(ahead)] : skeleton.getWayOut(last);
    const points = this.way.map(Skeleton.locate);
    const length = points.slice(1).reduce((sum, point, index) => sum + point.distance(points[index]), 0);
    this.speed = Math.max(SLOWEST_CLIMB, (length - this.along) / SparkNode.DURATION);
  }

  advance(dt: number): void {
    this.along += this.speed * dt;
    while (!this.hasArrived) {
      const from = Skeleton.locate(this.way[0]);
      const to = Skeleton.locate(this.way[1]);
      const length = from.distance(to);
      if (this.along < length) {
        this.translation = from.blend(to, this.along / length);
        return;
      }
      this.along -= length;
      this.way.shift();
    }
    this.along = 0;
    this.translation = Skeleton.locate(this.way[0]);
  }
}

class ElectronsNode extends Node {
  private readonly staying: Marker[] = [];
  private readonly leaving = new Set<Marker>();
  private isAtRest = true;

  constructor(model: ZapfootModel) {
    super({ pickable: false });
    const skeleton = new Skeleton(model);

    model.sparkEmitter.addListener(() => {
      for (const marker of this.staying.splice(0)) {
        marker.leave(skeleton);
        this.leaving.add(marker);
      }
    });
    model.electronCountProperty.link((count) => {
      for (let index = this.staying.length; index < count; index++) {
        this.staying.push(new Marker(skeleton.getWayIn(index), SLOWEST_CLIMB + CLIMB_SPREAD * (index % 5)));
        this.addChild(this.staying[index]);
      }
      for (const marker of this.staying.splice(count)) {
        this.removeChild(marker);
      }
    });
    for (const property of [model.electronCountProperty, model.leg.angleProperty, model.arm.angleProperty]) {
      property.lazyLink(() => {
        this.isAtRest = false;
      });
    }
  }

  step(dt: number): void {
    if (this.isAtRest) {
      return;
    }
    for (const marker of this.staying) {
      marker.advance(dt);
    }
    for (const marker of this.leaving) {
      marker.advance(dt);
      if (marker.hasArrived) {
        this.leaving.delete(marker);
        this.removeChild(marker);
      }
    }
    this.isAtRest = this.leaving.size === 0 && this.staying.every(({ hasArrived }) => hasArrived);
  }

  /** After the model's reset, which has taken those that stay. */
  reset(): void {
    this.leaving.clear();
    this.removeAllChildren();
  }
}

export default ElectronsNode;

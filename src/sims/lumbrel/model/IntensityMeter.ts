// Reads the power of the one beam whose middle line is nearest to its probe.
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type { LightView } from '#sims/lumbrel/model/IntroModel';
import type LightRay from '#sims/lumbrel/model/LightRay';
import Reading from '#sims/lumbrel/model/Reading';

// How far from a ray the probe still catches it.
const REACH = 20;

// Two beams that are this equally far lie on one line, and the stronger one counts.
const SAME_DISTANCE = 1e-6;

class IntensityMeter {
  readonly isOutProperty = new BooleanProperty(false);
  readonly bodyPositionProperty = new Property(Vector2.ZERO);
  readonly probePositionProperty = new Property(new Vector2(190, 40));
  readonly readingProperty: ReadOnlyProperty<Reading>;

  constructor(raysProperty: ReadOnlyProperty<readonly LightRay[]>, viewProperty: ReadOnlyProperty<LightView>) {
    this.readingProperty = new DerivedProperty([this.probePositionProperty, raysProperty, viewProperty], read);
  }

  reset(): void {
    this.isOutProperty.reset();
    this.bodyPositionProperty.reset();
    this.probePositionProperty.reset();
  }
}

function read(point: Vector2, rays: readonly LightRay[], view: LightView): Reading {
  const caught = rays.filter((ray) => (view === 'wave' ? ray.covers(point) : ray.distanceTo(point) <= REACH));
  const least = Math.min(...caught.map((ray) => ray.distanceTo(point)));
  const nearest = caught.filter((ray) => ray.distanceTo(point) <= least + SAME_DISTANCE);
  return nearest.length > 0 ? new Reading(Math.max(...nearest.map(({ power }) => power))) : Reading.MISS;
}

export default IntensityMeter;

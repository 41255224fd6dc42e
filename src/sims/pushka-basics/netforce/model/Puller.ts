// A member of a team, who waits at home, is carried by the student, or holds a knot and pulls with a steady force.
import type Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import type Knot from '#sims/pushka-basics/netforce/model/Knot';
import type { Team } from '#sims/pushka-basics/netforce/model/Knot';
import pushkaBasics from '#sims/pushka-basics/pushkaBasics';
import { TKnot } from '#sims/pushka-basics/wrapperTypes';

export type PullerSize = 'small' | 'medium' | 'large';

const FORCES = { small: 100, medium: 200, large: 300 };

class Puller {
  readonly type: Team;
  readonly size: PullerSize;
  /** In newtons, without a sign. */
  readonly force: number = 0;

  /** Of the feet while not on the rope, in meters. The cart's track is at y = 0, and home is below it. */
  readonly positionProperty: Property<Vector2>;
  readonly knotProperty = new Property<Knot | null>(null, { qorvioType: TKnot });
  /** The knot that is lit for this puller, who will take it when let go. */
  readonly targetKnotProperty = new Property<Knot | null>(null);

  constructor(type: Team, size: PullerSize, home: Vector2) {
    this.type = type;
    this.size = size;
    this.force = FORCES[size];
    this.positionProperty = new Property(home);
  }

  goHome(): void {
    this.targetKnotProperty.reset();
    this.positionProperty.reset();
    this.knotProperty.reset();
  }
}

pushkaBasics.register('Puller', Puller);
export default Puller;

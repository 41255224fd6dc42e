// A blade that joins the top plate to the battery, to nothing or to the bulb. Its angle is in degrees, clockwise from
// upright.
import Range from '#mox/Range';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import plattorBasics from '#sims/plattor-basics/plattorBasics';

export type Connection = 'battery' | 'open' | 'bulb';

const CONTACT_ANGLE = 55;
const ANGLES = { battery: -CONTACT_ANGLE, open: 0, bulb: CONTACT_ANGLE };

// Within so many degrees the blade's tip overlaps a contact.
const TOUCHING_ANGLE = 12;

class CircuitSwitch {
  static readonly CONTACT_ANGLE = CONTACT_ANGLE;

  readonly connectionProperty = new Property<Connection>('battery');
  readonly angleProperty = new NumberProperty(ANGLES.battery, { range: new Range(ANGLES.battery, ANGLES.bulb) });

  constructor() {
    this.connectionProperty.lazyLink((connection) => this.angleProperty.set(ANGLES[connection]));
  }

  /** In a hand. Between the contacts the circuit is open. */
  turnTo(angle: number): void {
    const connection = connectionAt(angle, TOUCHING_ANGLE);
    this.connectionProperty.value = connection;
    this.angleProperty.value = connection === 'open' ? angle : ANGLES[connection];
  }

  /** To the nearest of its three places. */
  snap(): void {
    this.turnTo(ANGLES[connectionAt(this.angleProperty.value, CONTACT_ANGLE / 2)]);
  }

  reset(): void {
    this.connectionProperty.reset();
  }
}

function connectionAt(angle: number, reach: number): Connection {
  if (Math.abs(angle) < CONTACT_ANGLE - reach) {
    return 'open';
  }
  return angle < 0 ? 'battery' : 'bulb';
}

plattorBasics.register('CircuitSwitch', CircuitSwitch);
export default CircuitSwitch;

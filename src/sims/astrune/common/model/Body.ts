// A star, a planet, a moon or a station in one mode: its state, the mass that the student sets, and its path.
import massPattern from 'string!ASTRUNE/massPattern';
import moonString from 'string!ASTRUNE/moon';
import planetString from 'string!ASTRUNE/planet';
import starString from 'string!ASTRUNE/star';
import stationString from 'string!ASTRUNE/station';
import timesString from 'string!ASTRUNE/times';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import StringUtils from '#qorvcommon/StringUtils';
import BodyPath from '#sims/astrune/common/model/BodyPath';
import BodyState from '#sims/astrune/common/model/BodyState';
import type BodyConfiguration from '#sims/astrune/common/module/BodyConfiguration';
import Quantity from '#sims/common/Quantity';

/**
 * The keys also define BodyKind, so a new kind needs its string here before a mode can use it.
 */
const NAMES = { star: starString, planet: planetString, moon: moonString, station: stationString };

export type BodyKind = keyof typeof NAMES;

class Body {
  readonly kind: BodyKind;
  readonly name: string;
  readonly configuration: BodyConfiguration;
  /** As a multiple of the configuration's, however it is shown. */
  readonly massFactorProperty: Quantity;
  readonly isHeldProperty = new BooleanProperty(false);
  readonly path = new BodyPath();
  /**
   * Rewinding puts a new object here, so a reference kept from before goes stale. Between rewinds
   * the integrator writes into the same position and velocity vectors.
   */
  state: BodyState;

  constructor(kind: BodyKind, configuration: BodyConfiguration, showsKilograms: boolean) {
    this.kind = kind;
    this.name = NAMES[kind];
    this.configuration = configuration;
    this.massFactorProperty = new Quantity(1, {
      label: StringUtils.fillIn(massPattern, { body: this.name }),
      range: [0.25, 3],
      step: 0.01,
      ...(showsKilograms
        ? { unit: 'kg', scale: configuration.mass, powerOfTen: true }
        : { unit: '×', spokenUnit: timesString }),
    });
    // Reads the configuration and the mass factor, so both must be set by now.
    this.state = this.createStartingState();
    // Lazy, as the state made above already has its mass. A factor of 3 on a moon of 7.346e22 kg
    // sets 2.2038e23 kg. The velocities are left to Mode, whose own listener is linked later.
    this.massFactorProperty.lazyLink((factor) => {
      this.state.mass = factor * configuration.mass;
    });
  }

  /** With the mass as it is set now. */
  createStartingState(): BodyState {
    // The configuration is only read and the vectors are new each time, so motion cannot spoil the
    // starting values.
    const { mass, x, y, vx, vy, rotationPeriod } = this.configuration;
    const setMass = this.massFactorProperty.value * mass;
    return new BodyState(new Vector2(x, y), new Vector2(vx, vy), new Vector2(0, 0), setMass, false, 0, rotationPeriod);
  }
}

export default Body;

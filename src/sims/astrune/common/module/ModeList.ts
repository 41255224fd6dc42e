// The modes that a screen offers, and the four configurations to make them from. Every orbit starts as a circle, and
// runs counterclockwise.
import planetMoonString from 'string!ASTRUNE/mode.planetMoon';
import planetStationString from 'string!ASTRUNE/mode.planetStation';
import starPlanetString from 'string!ASTRUNE/mode.starPlanet';
import starPlanetMoonString from 'string!ASTRUNE/mode.starPlanetMoon';
import Vector2 from '#mox/Vector2';
import Line from '#quask/segments/Line';
import astrune from '#sims/astrune/astrune';
import AstruneConstants from '#sims/astrune/common/AstruneConstants';
import BodyConfiguration from '#sims/astrune/common/module/BodyConfiguration';
import ModeConfig from '#sims/astrune/common/module/ModeConfig';
import type ModeListParameterList from '#sims/astrune/common/module/ModeListParameterList';

/**
 * Builds each mode's bodies so that the first orbit is a circle, then lets the ModeConfig
 * constructor derive scale, period, force scale and tape from them. The central body starts at
 * rest at the origin, so the speeds worked out here are relative to it. They are computed before
 * super(), which needs the finished bodies. What a mode sets differently from the base is assigned
 * after super(), or the base would overwrite it. ModeList then ties finished configurations to the
 * properties that they share.
 */
const { G, SUN_MASS, SUN_RADIUS, EARTH_MASS, EARTH_RADIUS, EARTH_ORBIT_RADIUS } = AstruneConstants;
const { MOON_MASS, MOON_RADIUS, MOON_ORBIT_RADIUS } = AstruneConstants;
const { SPACE_STATION_MASS, SPACE_STATION_RADIUS, SPACE_STATION_ORBIT_RADIUS } = AstruneConstants;

// View units a newton.
const BASE_FORCE_SCALE = 1e-20;
const METERS_PER_KILOMETER = 1000;

interface MoonOptions {
  moonRotationPeriod?: number | null;
}

interface SunEarthMoonOptions extends MoonOptions {
  /** The moon has the same share of it as ours. */
  planetMass?: number;
  /**
   * Between the centers of planet and moon, not from the pair's center of mass.
   */
  moonDistance?: number;
  /**
   * A fixed sun is not pulled along, so the pair's mass then stays out of the circle speed.
   */
  isSunFixed?: boolean;
}

class SunEarthModeConfig extends ModeConfig {
  constructor() {
    const speed = findCircleSpeed(SUN_MASS + EARTH_MASS, EARTH_ORBIT_RADIUS);
    // The orbit is 440 view units wide, so the planet starts 220 from the star at zoom 1.
    super(starPlanetString, 440, [
      ['star', createAtRest(SUN_MASS, SUN_RADIUS)],
      ['planet', new BodyConfiguration(EARTH_MASS, EARTH_RADIUS, EARTH_ORBIT_RADIUS, 0, 0, speed)],
    ]);
  }
}

class SunEarthMoonModeConfig extends ModeConfig {
  constructor(options: SunEarthMoonOptions = {}) {
    const { planetMass = EARTH_MASS, moonDistance = MOON_ORBIT_RADIUS, isSunFixed = false } = options;
    // Since the moon's mass grows with the planet's, the two shares below stay the same for any
    // planetMass.
    const moonMass = (planetMass * MOON_MASS) / EARTH_MASS;
    const pairMass = planetMass + moonMass;
    const sun = createAtRest(SUN_MASS, SUN_RADIUS);
    sun.fixed = isSunFixed;

    // It is the pair's center of mass that starts on the circle. With the planet on it, the orbit would bulge.
    const pairSpeed = findCircleSpeed(SUN_MASS + (isSunFixed ? 0 : pairMass), EARTH_ORBIT_RADIUS);
    const moonSpeed = findCircleSpeed(pairMass, moonDistance);
    // A share is a body's signed part of the moon's distance and speed, measured from the pair's
    // center of mass. The shares differ by 1, which gives the full moonDistance and moonSpeed
    // between the two. Weighted by mass they cancel: masses 3 and 1 get -0.25 and 0.75, and 3 *
    // -0.25 + 1 * 0.75 = 0.
    const create = (mass: number, radius: number, share: number, rotationPeriod?: number | null) =>
      new BodyConfiguration(
        mass,
        radius,
        EARTH_ORBIT_RADIUS + share * moonDistance,
        0,
        0,
        pairSpeed + share * moonSpeed,
        { rotationPeriod },
      );
    // The base takes the mass-weighted mean distance of planet and moon as the orbit's radius,
    // which is EARTH_ORBIT_RADIUS again because of the shares.
    super(starPlanetMoonString, 440, [
      ['star', sun],
      ['planet', create(planetMass, EARTH_RADIUS, -moonMass / pairMass)],
      ['moon', create(moonMass, MOON_RADIUS, planetMass / pairMass, options.moonRotationPeriod)],
    ]);

    // At zoom 1 the true moon is 0.6 view units from its planet.
    this.mostZoom = 128;
  }
}

class EarthMoonModeConfig extends ModeConfig {
  readonly earth: BodyConfiguration;
  readonly moon: BodyConfiguration;

  constructor({ moonRotationPeriod: rotationPeriod = null }: MoonOptions = {}) {
    const speed = findCircleSpeed(EARTH_MASS + MOON_MASS, MOON_ORBIT_RADIUS);
    const earth = createAtRest(EARTH_MASS, EARTH_RADIUS);
    // It starts straight above the planet and moves left, which is counterclockwise with y
    // pointing up.
    const moon = new BodyConfiguration(MOON_MASS, MOON_RADIUS, 0, MOON_ORBIT_RADIUS, -speed, 0, { rotationPeriod });
    super(planetMoonString, 400, [
      ['planet', earth],
      ['moon', moon],
    ]);
    this.earth = earth;
    this.moon = moon;
    // Replaces the scale at which the base makes the first arrow 90 view units long. As a fixed
    // number it does not follow the masses.
    this.forceScale = 45 * BASE_FORCE_SCALE;

    // In meters, with y up: below the planet by 0.7 of the orbit's radius. At an orbit 400 wide
    // that is 140 view units.
    const start = new Vector2(earth.x + 2 * earth.radius, -0.7 * moon.y);
    this.initialMeasuringTapeLocation = new Line(start, start.plusXY(100000 * METERS_PER_KILOMETER, 0));
  }
}

class EarthSpaceStationModeConfig extends ModeConfig {
  constructor() {
    const speed = findCircleSpeed(EARTH_MASS + SPACE_STATION_MASS, SPACE_STATION_ORBIT_RADIUS);
    super(planetStationString, 440, [
      ['planet', createAtRest(EARTH_MASS, EARTH_RADIUS)],
      [
        'station',
        new BodyConfiguration(SPACE_STATION_MASS, SPACE_STATION_RADIUS, SPACE_STATION_ORBIT_RADIUS, 0, 0, speed),
      ],
    ]);
  }
}

class ModeList {
  static readonly SunEarthModeConfig = SunEarthModeConfig;
  static readonly SunEarthMoonModeConfig = SunEarthMoonModeConfig;
  static readonly EarthMoonModeConfig = EarthMoonModeConfig;
  static readonly EarthSpaceStationModeConfig = EarthSpaceStationModeConfig;

  readonly parameterList: ModeListParameterList;
  readonly configs: readonly ModeConfig[];

  /**
   * The array is kept as given, not copied, so its order is the order of the modes.
   */
  constructor(parameterList: ModeListParameterList, configs: readonly ModeConfig[]) {
    this.parameterList = parameterList;
    this.configs = configs;
  }
}

function createAtRest(mass: number, radius: number): BodyConfiguration {
  return new BodyConfiguration(mass, radius, 0, 0, 0, 0);
}

/** Of one body as seen from the other. */
function findCircleSpeed(totalMass: number, distance: number): number {
  // Gravity must equal the pull needed for the circle: G * M / d² = v² / d. Four times the
  // distance halves the speed.
  return Math.sqrt((G * totalMass) / distance);
}

astrune.register('ModeList', ModeList);
export default ModeList;

// The places where the pendulums can swing.
import customString from 'string!SWINGAL/custom';
import earthString from 'string!SWINGAL/earth';
import jupiterString from 'string!SWINGAL/jupiter';
import moonString from 'string!SWINGAL/moon';
import planetXString from 'string!SWINGAL/planetX';
import GravityBody from '#sims/common/gravity/GravityBody';
import swingal from '#sims/swingal/swingal';

/**
 * The shared instances for the places, each made from an identifier and a translated name; no
 * gravity is given here.
 */
class Body extends GravityBody {
  static readonly MOON = new Body('moon', moonString);
  static readonly EARTH = new Body('earth', earthString);
  static readonly JUPITER = new Body('jupiter', jupiterString);
  static readonly PLANET_X = new Body('planetX', planetXString);
  static readonly CUSTOM = new Body('custom', customString);

  /**
   * Static fields are set from top to bottom, so this list has to stay below the bodies. Higher up
   * it would hold undefined entries.
   */
  static readonly BODIES: readonly Body[] = [Body.MOON, Body.EARTH, Body.JUPITER, Body.PLANET_X, Body.CUSTOM];
}

swingal.register('Body', Body);
export default Body;

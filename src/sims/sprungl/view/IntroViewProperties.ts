// What the intro screen shows.
import Property from '#pulvo/Property';
import sprungl from '#sims/sprungl/sprungl';
import ViewProperties from '#sims/sprungl/view/ViewProperties';

class IntroViewProperties extends ViewProperties {
  /**
   * Starts with one spring. The stand, the positions, the numbers and the panels of `IntroView`
   * all derive from this one value.
   */
  readonly numberOfSystemsProperty = new Property<1 | 2>(1);
  readonly springForceVectorVisibleProperty = ViewProperties.createFlag();
}

sprungl.register('IntroViewProperties', IntroViewProperties);
export default IntroViewProperties;

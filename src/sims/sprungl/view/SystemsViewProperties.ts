// What the systems screen shows.
import Property from '#pulvo/Property';
import sprungl from '#sims/sprungl/sprungl';
import ViewProperties from '#sims/sprungl/view/ViewProperties';

/**
 * Adds the choice of scene and the display of spring forces to the common settings. The inherited
 * `reset` walks through all own fields, so each field added here must be a property with a
 * `reset`.
 */
class SystemsViewProperties extends ViewProperties {
  readonly seriesParallelProperty = new Property<'series' | 'parallel'>('parallel');
  readonly springForceVectorVisibleProperty = ViewProperties.createFlag();
  readonly springForceRepresentationProperty = new Property<'total' | 'components'>('total');
}

sprungl.register('SystemsViewProperties', SystemsViewProperties);
export default SystemsViewProperties;

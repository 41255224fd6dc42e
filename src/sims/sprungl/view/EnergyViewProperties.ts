// What the energy screen shows.
import Property from '#pulvo/Property';
import sprungl from '#sims/sprungl/sprungl';
import ViewProperties from '#sims/sprungl/view/ViewProperties';

class EnergyViewProperties extends ViewProperties {
  /**
   * `EnergyView` looks up the function that builds the graph by this value, so a new value needs
   * an entry in its `GRAPHS` and in its radio buttons.
   */
  readonly graphProperty = new Property<'energyBar' | 'energyPlot' | 'forcePlot'>('energyBar');
  readonly energyOnForcePlotVisibleProperty = ViewProperties.createFlag();
}

sprungl.register('EnergyViewProperties', EnergyViewProperties);
export default EnergyViewProperties;

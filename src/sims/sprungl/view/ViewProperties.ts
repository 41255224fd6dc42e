// What every screen can show beside its springs. Each screen adds settings of its own.
import BooleanProperty from '#pulvo/BooleanProperty';
import type Property from '#pulvo/Property';
import SprunglQueryParameters from '#sims/sprungl/SprunglQueryParameters';
import sprungl from '#sims/sprungl/sprungl';

class ViewProperties {
  readonly appliedForceVectorVisibleProperty = ViewProperties.createFlag();
  readonly displacementVectorVisibleProperty = ViewProperties.createFlag();
  readonly equilibriumPositionVisibleProperty = ViewProperties.createFlag();
  readonly valuesVisibleProperty = ViewProperties.createFlag();

  /** Also the settings that a subclass adds. */
  reset(): void {
    for (const property of Object.values(this) as Property<unknown>[]) {
      property.reset();
    }
  }

  protected static createFlag(): BooleanProperty {
    return new BooleanProperty(SprunglQueryParameters.DEV);
  }
}

sprungl.register('ViewProperties', ViewProperties);
export default ViewProperties;

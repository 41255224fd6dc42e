// The base of the components that can be disabled through a property: their caller's, or else one of their own.
import Fennick from '#fennick/Fennick';
import BooleanProperty from '#pulvo/BooleanProperty';
import type Property from '#pulvo/Property';
import type { PropertyOptions } from '#pulvo/Property';
import trell from '#trell/trell';
import withEnabled from '#trell/withEnabled';
import Node from '#vellar/nodes/Node';

abstract class Control extends withEnabled(Node) {
  readonly enabledProperty: Property<boolean>;
  readonly ownsEnabledProperty: boolean;

  /** `propertyOptions` describe the property that is made if none is given. */
  constructor(
    enabledProperty: Property<boolean> | null | undefined,
    fennick = Fennick.required,
    propertyOptions?: PropertyOptions<boolean> | null,
  ) {
    super();
    this.ownsEnabledProperty = !enabledProperty;
    this.enabledProperty =
      enabledProperty ??
      this.cleanup.own(
        new BooleanProperty(true, { fennick: fennick.createFennick('enabledProperty'), ...propertyOptions }),
      );
    this.cleanup.link(this.enabledProperty, (enabled) => this.setAccessibleAttribute('aria-disabled', !enabled));
  }
}

trell.register('Control', Control);
export default Control;

// The five properties that all modes of a screen share.
import type Property from '#pulvo/Property';
import astrune from '#sims/astrune/astrune';

/**
 * Hands the same property objects to whatever holds the bundle, so that a change made through one
 * holder is seen by the others.
 */
export type SharedProperties = [
  playButtonPressedProperty: Property<boolean>,
  gravityEnabledProperty: Property<boolean>,
  steppingProperty: Property<boolean>,
  rewindingProperty: Property<boolean>,
  timeSpeedScaleProperty: Property<number>,
];

class ModeListParameterList {
  readonly playButtonPressedProperty: Property<boolean>;
  readonly gravityEnabledProperty: Property<boolean>;
  readonly steppingProperty: Property<boolean>;
  readonly rewindingProperty: Property<boolean>;
  readonly timeSpeedScaleProperty: Property<number>;

  constructor(...properties: SharedProperties) {
    // Position alone decides which field gets which property. The first four have the same type,
    // so the compiler does not notice two that are swapped.
    [
      this.playButtonPressedProperty,
      this.gravityEnabledProperty,
      this.steppingProperty,
      this.rewindingProperty,
      this.timeSpeedScaleProperty,
    ] = properties;
  }
}

astrune.register('ModeListParameterList', ModeListParameterList);
export default ModeListParameterList;

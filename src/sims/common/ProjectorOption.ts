// The check box of the Options dialog that turns a dark page white:
//
//   launch(createScreens, { optionsNode: () => new ProjectorOption(colors) });
//
// It switches the profile between "default" and "projector", and starts checked on a page opened with
// `colorProfile=projector`. Reset leaves it alone.
import projectorModeString from 'string!GARROW/projectorMode';
import BooleanProperty from '#pulvo/BooleanProperty';
import type Property from '#pulvo/Property';
import FlagControl from '#sims/common/FlagControl';
import type ColorProfile from '#vellar-qorv/ColorProfile';

export interface ProjectorOptionOptions {
  /** For a page that keeps this setting itself. */
  property?: Property<boolean>;
  label?: string;
}

class ProjectorOption extends FlagControl {
  constructor(
    { profileNameProperty }: Pick<ColorProfile, 'profileNameProperty'>,
    { property = new BooleanProperty(false), label = projectorModeString }: ProjectorOptionOptions = {},
  ) {
    super(property, { label });
    property.value ||= qorv.brolt.queryParameters?.colorProfile === 'projector';
    property.link((isProjector) => profileNameProperty.set(isProjector ? 'projector' : 'default'));
  }
}

export default ProjectorOption;

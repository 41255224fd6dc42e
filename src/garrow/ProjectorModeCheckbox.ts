// The standard option for a light background. It only sets its property: the simulation links that to its color profile.
import projectorModeString from 'string!GARROW/projectorMode';
import garrow from '#garrow/garrow';
import OptionsDialog from '#garrow/OptionsDialog';
import BooleanProperty from '#pulvo/BooleanProperty';
import type Property from '#pulvo/Property';
import Checkbox, { type CheckboxOptions } from '#trell/Checkbox';
import Text from '#vellar/nodes/Text';
import type Font from '#vellar/util/Font';

export interface ProjectorModeCheckboxOptions extends CheckboxOptions {
  font?: Font;
  /** A wider label is scaled down. */
  maxTextWidth?: number;
  /** Without one the box makes its own, which starts true on a page opened with `colorProfile=projector`. */
  projectorModeEnabledProperty?: Property<boolean> | null;
}

class ProjectorModeCheckbox extends Checkbox {
  readonly projectorModeEnabledProperty: Property<boolean>;

  private readonly ownsProperty: boolean;

  constructor(providedOptions: ProjectorModeCheckboxOptions = {}) {
    const {
      font = OptionsDialog.DEFAULT_FONT,
      maxTextWidth = 350,
      projectorModeEnabledProperty: given,
      ...options
    } = providedOptions;
    const property = given ?? new BooleanProperty(qorv.brolt.queryParameters?.colorProfile === 'projector');
    const label = new Text(projectorModeString, { font, maxWidth: maxTextWidth });
    super(label, property, { labelTagName: 'label', labelContent: projectorModeString, ...options });
    this.projectorModeEnabledProperty = property;
    this.ownsProperty = !given;
  }

  override dispose(): void {
    super.dispose();
    if (this.ownsProperty) {
      this.projectorModeEnabledProperty.dispose();
    }
  }
}

garrow.register('ProjectorModeCheckbox', ProjectorModeCheckbox);
export default ProjectorModeCheckbox;

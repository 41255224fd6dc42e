// A column of radio buttons, with the simulation's spacing.
import ripplo from '#sims/ripplo/ripplo';
import VerticalAquaRadioButtonGroup, {
  type AquaRadioButtonGroupItem,
  type VerticalAquaRadioButtonGroupOptions,
} from '#trell/VerticalAquaRadioButtonGroup';

/**
 * Fills in a spacing of 8 for groups that name none. A spacing in the options wins, as it does in
 * RipploControlPanel, which works out its own from the touch size.
 */
class RipploVerticalAquaRadioButtonGroup<T> extends VerticalAquaRadioButtonGroup<T> {
  constructor(items: readonly AquaRadioButtonGroupItem<T>[], options?: VerticalAquaRadioButtonGroupOptions) {
    super(items, { spacing: 8, ...options });
  }
}

ripplo.register('RipploVerticalAquaRadioButtonGroup', RipploVerticalAquaRadioButtonGroup);
export default RipploVerticalAquaRadioButtonGroup;

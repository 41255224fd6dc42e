// Chooses between springs side by side and springs in a row.
import parallelString from 'string!SPRUNGL/parallel';
import seriesString from 'string!SPRUNGL/series';
import type Property from '#pulvo/Property';
import sprungl from '#sims/sprungl/sprungl';
import SprunglIconFactory from '#sims/sprungl/view/SprunglIconFactory';
import sceneControlOptions from '#sims/sprungl/view/sceneControlOptions';
import RadioButtonGroup, { type RadioButtonGroupOptions } from '#trell/buttons/RadioButtonGroup';

/**
 * A pair of picture buttons that writes 'parallel' or 'series' to the property it is given. It
 * holds no state of its own, so whatever else is linked to that property changes with it.
 */
class SystemsSceneControl extends RadioButtonGroup<'parallel' | 'series'> {
  constructor(seriesParallelProperty: Property<'parallel' | 'series'>, options?: RadioButtonGroupOptions) {
    // Later options win: the margin here over the shared look, and those of the caller over both.
    super(
      seriesParallelProperty,
      [
        { value: 'parallel', node: SprunglIconFactory.createParallelSystemIcon(), labelContent: parallelString },
        { value: 'series', node: SprunglIconFactory.createSeriesSystemIcon(), labelContent: seriesString },
      ],
      { ...sceneControlOptions, buttonContentXMargin: 5, ...options },
    );
  }
}

sprungl.register('SystemsSceneControl', SystemsSceneControl);
export default SystemsSceneControl;

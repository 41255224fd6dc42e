// Chooses between one spring and two.
import oneSpringString from 'string!SPRUNGL/oneSpring';
import twoSpringsString from 'string!SPRUNGL/twoSprings';
import type Property from '#pulvo/Property';
import sprungl from '#sims/sprungl/sprungl';
import SprunglIconFactory from '#sims/sprungl/view/SprunglIconFactory';
import sceneControlOptions from '#sims/sprungl/view/sceneControlOptions';
import RadioButtonGroup, { type RadioButtonGroupOptions } from '#trell/buttons/RadioButtonGroup';

/**
 * Writes 1 or 2 into the property it is given and does nothing else. `IntroView` links the stand,
 * the springs and the panels to the same property, so they follow the choice.
 */
class IntroSceneControl extends RadioButtonGroup<1 | 2> {
  constructor(numberOfSystemsProperty: Property<1 | 2>, options?: RadioButtonGroupOptions) {
    // Later spreads win: the shared scene options come first, then the margin of this control,
    // then what the caller asks for.
    super(
      numberOfSystemsProperty,
      [
        { value: 1, node: SprunglIconFactory.createSingleSpringIcon(), labelContent: oneSpringString },
        { value: 2, node: SprunglIconFactory.createTwoSpringsIcon(), labelContent: twoSpringsString },
      ],
      { ...sceneControlOptions, buttonContentXMargin: 20, ...options },
    );
  }
}

sprungl.register('IntroSceneControl', IntroSceneControl);
export default IntroSceneControl;

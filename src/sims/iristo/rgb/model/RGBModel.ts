// A red, a green and a blue flashlight, which give the screen's own pure primaries.
import blueString from 'string!IRISTO/color.blue';
import greenString from 'string!IRISTO/color.green';
import redString from 'string!IRISTO/color.red';
import garrow from '#garrow/garrow';
import DerivedProperty from '#pulvo/DerivedProperty';
import Quantity from '#sims/common/Quantity';
import Beam, { type RandomSource } from '#sims/iristo/common/model/Beam';
import IristoModel from '#sims/iristo/common/model/IristoModel';
import Light from '#sims/iristo/common/model/Light';

const DISTANCE = 240;

/**
 * Angles are seen from the eye, with y downward: red stands at the upper right, green level with
 * the eye, blue at the lower right. At the start only red shines.
 */
const FLASHLIGHTS = [
  { kind: 'red', label: redString, direction: -Math.PI / 4, strength: 1 },
  { kind: 'green', label: greenString, direction: 0, strength: 0 },
  { kind: 'blue', label: blueString, direction: Math.PI / 4, strength: 0 },
] as const;

class RGBModel extends IristoModel {
  /** Red, green and blue, as the beams are. */
  readonly strengthProperties = FLASHLIGHTS.map(
    ({ label, strength }) => new Quantity(strength, { label, unit: '%', scale: 100, range: [0, 1], step: 0.01 }),
  );

  constructor(random: RandomSource = garrow.random) {
    super();
    FLASHLIGHTS.forEach(({ kind, direction }, index) => {
      // At strength 0 this is still a light of its own kind, not a common dark one. The view
      // depends on that when it tints a dark lens and colors the sliders.
      const sourceProperty = new DerivedProperty(
        [this.strengthProperties[index]],
        (strength) => new Light(kind, strength),
      );
      this.addBeam(new Beam(sourceProperty, DISTANCE, direction, random));
    });
  }

  override reset(): void {
    for (const property of this.strengthProperties) {
      property.reset();
    }
    // By now the sources derived from the strengths are back at red 1, green 0 and blue 0.
    super.reset();
  }
}

export default RGBModel;

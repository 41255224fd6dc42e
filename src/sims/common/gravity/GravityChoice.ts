// Keeps a gravity and a chosen body in step: a body brings its gravity, and any other value chooses the custom body.
// That one remembers a value of its own, so choosing it never gives away a secret one.
import gravityString from 'string!COMMON/gravity';
import Property from '#pulvo/Property';
import type GravityBody from '#sims/common/gravity/GravityBody';
import Quantity from '#sims/common/Quantity';

class GravityChoice {
  readonly bodyProperty: Property<GravityBody>;
  readonly gravityProperty: Quantity;

  private customGravity = 0;

  /** The list holds the earth, which is chosen at first. Without the custom body, only the choice may set the gravity. */
  constructor(bodies: readonly GravityBody[]) {
    const [earth, custom] = ['earth', 'custom'].map((wanted) => bodies.find(({ kind }) => kind === wanted)!);
    this.customGravity = earth.gravity!;
    this.bodyProperty = new Property(earth);
    this.gravityProperty = new Quantity(earth.gravity!, {
      label: gravityString,
      unit: 'm/s²',
      range: [1, 25],
      step: 0.01,
    });

    this.bodyProperty.lazyLink((body) => this.gravityProperty.set(body.gravity ?? this.customGravity));
    this.gravityProperty.lazyLink((gravity) => {
      if (gravity !== this.bodyProperty.value.gravity) {
        this.customGravity = gravity;
        this.bodyProperty.value = custom;
      }
    });
  }

  reset(): void {
    this.bodyProperty.reset();
    this.customGravity = this.gravityProperty.value;
  }
}

export default GravityChoice;

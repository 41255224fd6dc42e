// An atom of which only the counts matter. It has the same properties for them as a `ParticleAtom`.
import nuklo from '#nuklo/nuklo';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';

export type AtomNumber = 'protonCount' | 'neutronCount' | 'electronCount' | 'massNumber' | 'charge';

/** Either kind of atom, for whoever only reads its numbers. */
export type AtomNumbers = { readonly [Name in AtomNumber as `${Name}Property`]: ReadOnlyProperty<number> };

class NumberAtom implements AtomNumbers {
  readonly protonCountProperty: Property<number>;
  readonly neutronCountProperty: Property<number>;
  readonly electronCountProperty: Property<number>;
  readonly massNumberProperty: ReadOnlyProperty<number>;
  /** In elementary charges. */
  readonly chargeProperty: ReadOnlyProperty<number>;

  constructor(protonCount: number, neutronCount: number, electronCount: number) {
    this.protonCountProperty = new Property(protonCount);
    this.neutronCountProperty = new Property(neutronCount);
    this.electronCountProperty = new Property(electronCount);
    this.massNumberProperty = new DerivedProperty(
      [this.protonCountProperty, this.neutronCountProperty],
      (protons, neutrons) => protons + neutrons,
    );
    this.chargeProperty = new DerivedProperty(
      [this.protonCountProperty, this.electronCountProperty],
      (protons, electrons) => protons - electrons,
    );
  }
}

nuklo.register('NumberAtom', NumberAtom);
export default NumberAtom;

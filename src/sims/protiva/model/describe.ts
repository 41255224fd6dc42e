// An atom in words, for labels and for screen readers.
import oneElectronString from 'string!PROTIVA/count.electron';
import electronsPattern from 'string!PROTIVA/count.electrons';
import oneNeutronString from 'string!PROTIVA/count.neutron';
import neutronsPattern from 'string!PROTIVA/count.neutrons';
import oneProtonString from 'string!PROTIVA/count.proton';
import protonsPattern from 'string!PROTIVA/count.protons';
import isotopePattern from 'string!PROTIVA/isotope';
import negativeIonString from 'string!PROTIVA/negativeIon';
import neutralAtomString from 'string!PROTIVA/neutralAtom';
import notStableString from 'string!PROTIVA/notStable';
import positiveIonString from 'string!PROTIVA/positiveIon';
import type { AtomNumbers } from '#nuklo/model/NumberAtom';
import Particle, { type ParticleType } from '#nuklo/model/Particle';
import StringUtils from '#qorvcommon/StringUtils';
import elements from '#sims/protiva/model/elements';
import MathSymbols from '#vellar-qorv/MathSymbols';

/**
 * Turns the numbers of an atom into phrases and joins them into one description. Everything reads
 * the current values when called and nothing listens, so a caller has to ask again after a change.
 * The functions refer to `describe` by name and not to `this`, which lets `atom` pass them around
 * as plain functions.
 */
const COUNT_PATTERNS = {
  proton: [oneProtonString, protonsPattern],
  neutron: [oneNeutronString, neutronsPattern],
  electron: [oneElectronString, electronsPattern],
};

/** What does not apply to an atom is an empty text. */
const describe = {
  /** "8 protons" */
  count(atom: AtomNumbers, type: ParticleType): string {
    // The type is the first part of the property's name: 'proton' reads protonCountProperty.
    const count = atom[`${type}CountProperty`].value;
    // Only a count of exactly 1 takes the singular; 0 takes the plural, as in "0 protons".
    return StringUtils.fillIn(COUNT_PATTERNS[type][count === 1 ? 0 : 1], { count });
  },

  counts: (atom: AtomNumbers): string => Particle.TYPES.map((type) => describe.count(atom, type)).join(', '),

  /** "Carbon-14" */
  name({ protonCountProperty, massNumberProperty }: AtomNumbers): string {
    // With 0 protons, or more than the table holds, there is no element and so no name.
    const element = elements.of(protonCountProperty.value)?.name;
    return element ? StringUtils.fillIn(isotopePattern, { element, massNumber: massNumberProperty.value }) : '';
  },

  ion({ protonCountProperty, chargeProperty }: AtomNumbers): string {
    // The order matters, as the sign plus 1 is the index: a charge of -2 gives 0, the negative
    // ion, 0 gives 1 and +3 gives 2. Electrons without a proton are not called an ion.
    const kinds = [negativeIonString, neutralAtomString, positiveIonString];
    return protonCountProperty.value > 0 ? kinds[Math.sign(chargeProperty.value) + 1] : '';
  },

  // Neutrons without a proton count as not stable, while an empty nucleus gives no text.
  stability: ({ protonCountProperty, massNumberProperty }: AtomNumbers): string =>
    elements.isUnstable(protonCountProperty.value, massNumberProperty.value) ? notStableString : '',

  /** As a symbol carries it: "2−", "+". */
  charge(charge: number): string {
    // The sign is written after the size, and a size of 1 is left out: -2 gives "2−" and 1 gives
    // "+".
    const size = Math.abs(charge);
    return size === 0 ? '' : `${size === 1 ? '' : size}${charge > 0 ? '+' : MathSymbols.MINUS}`;
  },

  // Empty parts are dropped before joining, so no stray commas remain. With an empty nucleus only
  // the counts are left.
  atom: (atom: AtomNumbers): string =>
    [describe.name, describe.ion, describe.stability, describe.counts]
      .map((part) => part(atom))
      .filter(Boolean)
      .join(', '),
};

export default describe;

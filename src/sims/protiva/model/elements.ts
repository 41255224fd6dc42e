// The first two periods of the periodic table, with the mass numbers of each element's stable nuclei.
import boronString from 'string!PROTIVA/element.B';
import berylliumString from 'string!PROTIVA/element.Be';
import carbonString from 'string!PROTIVA/element.C';
import fluorineString from 'string!PROTIVA/element.F';
import hydrogenString from 'string!PROTIVA/element.H';
import heliumString from 'string!PROTIVA/element.He';
import lithiumString from 'string!PROTIVA/element.Li';
import nitrogenString from 'string!PROTIVA/element.N';
import neonString from 'string!PROTIVA/element.Ne';
import oxygenString from 'string!PROTIVA/element.O';

/**
 * Holds a fixed table of elements and answers two questions about it: which element has a given
 * number of protons, and whether a nucleus is missing from the stable ones. Both go by position in
 * the table, so its order is part of its meaning. The periodic table, the symbol and the
 * descriptions all read from here.
 */
export interface ChemicalElement {
  protonCount: number;
  symbol: string;
  name: string;
  /**
   * Protons and neutrons together: 6 and 7 for lithium mean 3 or 4 neutrons beside its 3 protons.
   */
  stableMassNumbers: readonly number[];
}

/**
 * Must run from 1 proton upward without gaps, because an element is found at index protonCount - 1
 * and the periodic table places its cells by the same index.
 */
const ALL: readonly ChemicalElement[] = [
  { protonCount: 1, symbol: 'H', name: hydrogenString, stableMassNumbers: [1, 2] },
  { protonCount: 2, symbol: 'He', name: heliumString, stableMassNumbers: [3, 4] },
  { protonCount: 3, symbol: 'Li', name: lithiumString, stableMassNumbers: [6, 7] },
  { protonCount: 4, symbol: 'Be', name: berylliumString, stableMassNumbers: [9] },
  { protonCount: 5, symbol: 'B', name: boronString, stableMassNumbers: [10, 11] },
  { protonCount: 6, symbol: 'C', name: carbonString, stableMassNumbers: [12, 13] },
  { protonCount: 7, symbol: 'N', name: nitrogenString, stableMassNumbers: [14, 15] },
  { protonCount: 8, symbol: 'O', name: oxygenString, stableMassNumbers: [16, 17, 18] },
  { protonCount: 9, symbol: 'F', name: fluorineString, stableMassNumbers: [19] },
  { protonCount: 10, symbol: 'Ne', name: neonString, stableMassNumbers: [20, 21, 22] },
];

/**
 * A nucleus is unstable when its mass number is not listed: 6 protons with mass 14 is, 8 with 16
 * is not. An unknown element has no list, so any mass above 0 counts as unstable, and a mass of 0
 * never does.
 */
const elements = {
  ALL,

  /** None without a proton. */
  of: (protonCount: number): ChemicalElement | undefined => ALL[protonCount - 1],

  /** Neutrons alone are not stable either. */
  isUnstable: (protonCount: number, massNumber: number): boolean =>
    massNumber > 0 && !elements.of(protonCount)?.stableMassNumbers.includes(massNumber),
};

export default elements;

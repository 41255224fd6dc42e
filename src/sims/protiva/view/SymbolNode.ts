// An atom's symbol on a card that is centered on the origin: the letters, the mass number and the proton count before
// them, and the charge after them.
import spokenPattern from 'string!PROTIVA/spokenSymbol';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import type { AtomNumber, AtomNumbers } from '#nuklo/model/NumberAtom';
import StringUtils from '#qorvcommon/StringUtils';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import SpokenText from '#sims/common/SpokenText';
import describe from '#sims/protiva/model/describe';
import elements from '#sims/protiva/model/elements';
import colors from '#sims/protiva/view/colors';
import FollowingText from '#sims/protiva/view/FollowingText';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

/**
 * Draws the symbol from the atom's properties and only reads them; buttons elsewhere do the
 * setting. The letters follow the proton count, and each number follows its own property, with a
 * field behind it if the player may set it. One spoken text follows all three properties and puts
 * the same facts into a sentence.
 */
const CARD = new Bounds2(-130, -130, 130, 130);
const FIELD = new Bounds2(-44, -31, 44, 31);

/**
 * Each key is also the first part of a property's name, and a number is made for every key, so a
 * new key needs a matching property on the atom. Negative y is above the letters.
 */
const PLACES = {
  massNumber: new Vector2(-76, -86),
  protonCount: new Vector2(-76, 86),
  charge: new Vector2(76, -86),
};

export type SymbolNumber = keyof typeof PLACES;

const { panel, text, track, accent } = palette.light;

class SymbolNode extends Node {
  /** The middle of each number. */
  static readonly PLACES = PLACES;

  /** The numbers that are `settable` stand in a field, and show a 0 too. */
  constructor(atom: AtomNumbers, settable: readonly AtomNumber[] = []) {
    const { protonCountProperty, massNumberProperty, chargeProperty } = atom;
    // Gives an empty text when there is no element. The card then shows "?" instead.
    const getLetters = () => elements.of(protonCountProperty.value)?.symbol ?? '';
    const getSpoken = () => {
      const values = {
        letters: getLetters(),
        massNumber: massNumberProperty.value,
        protonCount: protonCountProperty.value,
        charge: format.spoken(chargeProperty.value, { signed: true }),
      };
      // Without letters the empty text itself is returned, so no sentence is spoken about a
      // missing element.
      return values.letters && StringUtils.fillIn(spokenPattern, values);
    };

    // Uses only the constructor's arguments and not `this`, so it can run before `super` has been
    // called.
    const createNumber = (name: SymbolNumber) => {
      const property = atom[`${name}Property`];
      const isSettable = settable.includes(name);
      // A charge of 0 gives an empty text, which a real symbol leaves blank, but a field that the
      // player sets shows "0" so that it does not look unanswered. The other two numbers are
      // written as they are, 0 included.
      const getText = () =>
        name === 'charge' ? describe.charge(property.value) || (isSettable ? '0' : '') : `${property.value}`;
      // The field is made for every number and only hidden where nothing can be set, so the text
      // has the same place in both cases.
      const children = [
        new Rectangle(FIELD, {
          fill: colors.entry,
          stroke: accent,
          lineWidth: 2,
          cornerRadius: 10,
          visible: isSettable,
        }),
        new FollowingText([property], getText, { size: 46, fill: text, y: 16 }),
      ];
      // Field and text are laid out around 0, and the translation carries both to the number's
      // place.
      return new Node({ children, translation: PLACES[name] });
    };

    // The card comes first because later children are drawn over it.
    super({
      children: [
        new Rectangle(CARD, { fill: panel, stroke: track, lineWidth: 2, cornerRadius: 18 }),
        new FollowingText([protonCountProperty], () => getLetters() || '?', { size: 106, fill: text, y: 38 }),
        ...(Object.keys(PLACES) as SymbolNumber[]).map(createNumber),
        new SpokenText([protonCountProperty, massNumberProperty, chargeProperty], getSpoken),
      ],
    });
  }
}

export default SymbolNode;

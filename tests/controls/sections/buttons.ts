/*
 * Builds the exhibits for push, toggle, sticky and radio buttons. Push buttons go through
 * `counting`, so their property is a number of firings; two-state buttons go through `flipping`,
 * with a flag that starts false; radio groups hold the name of a color. The first two helpers hand
 * a listener or a property to a callback, which must pass it to the button, or the value under the
 * caption stays as it was.
 */
import Property from '#pulvo/Property';
import ArrowButton from '#trell/buttons/ArrowButton';
import BooleanRectangularToggleButton from '#trell/buttons/BooleanRectangularToggleButton';
import BooleanRoundStickyToggleButton from '#trell/buttons/BooleanRoundStickyToggleButton';
import BooleanRoundToggleButton from '#trell/buttons/BooleanRoundToggleButton';
import CarouselButton from '#trell/buttons/CarouselButton';
import RadioButtonGroup, { type RadioButtonGroupOptions } from '#trell/buttons/RadioButtonGroup';
import RectangularPushButton from '#trell/buttons/RectangularPushButton';
import RectangularStickyToggleButton from '#trell/buttons/RectangularStickyToggleButton';
import RoundPushButton from '#trell/buttons/RoundPushButton';
import TextPushButton from '#trell/buttons/TextPushButton';
import FontAwesomeNode, { type GlyphName } from '#trell/FontAwesomeNode';
import Circle from '#vellar/nodes/Circle';
import Text from '#vellar/nodes/Text';
import { AMBER, BLUE, GREEN, INK, RED } from '../../gallery/palette.ts';
import { counting, flipping } from '../exhibits.ts';
import type { Exhibit, Section } from '../Section.ts';

const FONT = '16px Arial';
/**
 * A key is the radio button's value, its label and its accessible label at once, and the order of
 * the entries is the order of the buttons. 'red', the starting value below, must remain a key.
 */
const COLORS = { red: RED, green: GREEN, blue: BLUE };

/**
 * Each call makes a new node, so no two buttons hold the same icon.
 */
const icon = (name: GlyphName) => new FontAwesomeNode(name, { fill: INK, scale: 0.6 });

function choosingColor(options: RadioButtonGroupOptions): Exhibit {
  const property = new Property('red');
  const items = Object.entries(COLORS).map(([value, fill]) => ({
    value,
    node: new Circle(10, { fill }),
    label: new Text(value, { fontSize: 14, fill: INK }),
    labelContent: value,
  }));
  // `as const` keeps 'horizontal' a literal type instead of widening it to string. The caller's
  // options are spread after these and win.
  const style = { orientation: 'horizontal', baseColor: 'white', buttonContentXMargin: 12, labelSpacing: 2 } as const;
  return { node: new RadioButtonGroup(property, items, { ...style, ...options }), property };
}

export default {
  title: 'Buttons',
  // The disabled ones are expected to stay at 0 and 'red'; the word "disabled" in their names
  // exempts them from the rule that random input must change the property.
  create: () => ({
    'rectangular push': counting(
      (listener) => new RectangularPushButton({ content: icon('camera'), innerContent: 'Photograph', listener }),
    ),
    'round push': counting(
      (listener) =>
        new RoundPushButton({ content: icon('undo'), radius: 22, baseColor: AMBER, innerContent: 'Undo', listener }),
    ),
    'text push': counting((listener) => new TextPushButton('Launch', { font: FONT, listener })),
    'disabled push': counting((listener) => new TextPushButton('Erase', { font: FONT, enabled: false, listener })),
    arrow: counting((listener) => new ArrowButton('right', listener, { innerContent: 'More' })),
    'carousel button': counting(
      (listener) => new CarouselButton({ arrowDirection: 'right', innerContent: 'Onward', listener }),
    ),
    'rectangular toggle': flipping(
      (flag) => new BooleanRectangularToggleButton(icon('eye_open'), icon('eye_close'), flag, { innerContent: 'Show' }),
    ),
    'round toggle': flipping(
      (flag) => new BooleanRoundToggleButton(icon('link'), icon('unlink'), flag, { innerContent: 'Join' }),
    ),
    'rectangular sticky': flipping(
      (flag) => new RectangularStickyToggleButton(false, true, flag, { content: icon('lock'), innerContent: 'Lock' }),
    ),
    'round sticky': flipping(
      (flag) => new BooleanRoundStickyToggleButton(flag, { radius: 18, baseColor: RED, innerContent: 'Laser' }),
    ),
    'radio button group': choosingColor({ labelContent: 'Light' }),
    'disabled radio button group': choosingColor({ labelContent: 'Filter', enabledProperty: new Property(false) }),
  }),
} satisfies Section;

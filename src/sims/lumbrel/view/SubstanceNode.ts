// What tells one medium from another at a glance: its name, and a faint picture that takes no part in the optics.
import airImage from 'image!LUMBREL/air.svg';
import diamondImage from 'image!LUMBREL/diamond.svg';
import glassImage from 'image!LUMBREL/glass.svg';
import mysteryImage from 'image!LUMBREL/mystery.svg';
import waterImage from 'image!LUMBREL/water.svg';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import palette from '#sims/common/palette';
import substances, { type Substance } from '#sims/lumbrel/model/substances';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

const PICTURES = new Map([
  [substances.air, airImage],
  [substances.water, waterImage],
  [substances.glass, glassImage],
  [substances.diamond, diamondImage],
]);

const PICTURE_CENTER_X = 140;

// At the upper left of each medium, where no beam ever comes.
const NAME_LEFT = -360;
const NAME_BASELINES = { above: -268, below: 34 };

class SubstanceNode extends Node {
  /** The origin is the point of incidence. */
  constructor(substanceProperty: ReadOnlyProperty<Substance>, side: 'above' | 'below') {
    const picture = new Image(mysteryImage, { centerX: PICTURE_CENTER_X, [side === 'above' ? 'bottom' : 'top']: 0 });
    const name = new Text('', {
      font: palette.largeFont.copy({ size: 24 }),
      fill: palette.dark.text,
      maxWidth: 160,
      y: NAME_BASELINES[side],
    });
    super({ children: [picture, name], pickable: false });
    substanceProperty.link((substance) => {
      picture.image = PICTURES.get(substance) ?? mysteryImage;
      name.mutate({ text: substance.name, left: NAME_LEFT });
    });
  }
}

export default SubstanceNode;

// Two rows of buttons: the light as a beam or as photons, and the person as a head or as a silhouette.
import headImage from 'image!IRISTO/head-front.svg';
import silhouetteImage from 'image!IRISTO/silhouette-front.svg';
import beamString from 'string!IRISTO/beam';
import headString from 'string!IRISTO/head';
import lightViewString from 'string!IRISTO/lightView';
import personViewString from 'string!IRISTO/personView';
import photonsString from 'string!IRISTO/photons';
import silhouetteString from 'string!IRISTO/silhouette';
import Bounds2 from '#mox/Bounds2';
import type Property from '#pulvo/Property';
import palette from '#sims/common/palette';
import IristoConstants from '#sims/iristo/common/IristoConstants';
import type IristoModel from '#sims/iristo/common/model/IristoModel';
import RadioButtonGroup from '#trell/buttons/RadioButtonGroup';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';

const { RADIO_BUTTON_OPTIONS } = IristoConstants;

/**
 * Wider at its left end, 40 units high against 16, since an unturned flashlight shines to the left
 * and its light spreads on the way.
 */
const BEAM_SIGN = 'M-34 -20L34 -8V8L-34 20z';
/**
 * Each h.1 is a stroke only a tenth of a unit long. The round caps and the line width of 6 that
 * the constructor adds swell it into a dot; with flat caps it would be a mere sliver.
 */
const PHOTONS_SIGN =
  'M-31 -16h.1M-27 1h.1M-32 17h.1M-17 -9h.1M-15 12h.1M-6 1h.1M-2 -12h.1M4 10h.1M12 -3h.1M20 7h.1M23 -7h.1M31 1h.1';
const SIGN_COLOR = '#fff3b0';

// A button's face has room for a picture over a word. Two buttons are as wide as a panel.
const FACE_WIDTH = (palette.panelWidth - RADIO_BUTTON_OPTIONS.spacing) / 2 - 12;
/**
 * The picture is centered on the origin, and the baseline at 46 leaves 4 units under it for
 * letters that hang down.
 */
const FACE = new Bounds2(-FACE_WIDTH / 2, -26, FACE_WIDTH / 2, 50);
const BASELINE = 46;

// Any fainter, and a button that is not chosen looks disabled on black.
const LEGIBLE = { deselectedButtonOpacity: 0.7, deselectedContentOpacity: 0.7, overContentOpacity: 0.9 };

class ViewChoices extends VBox {
  constructor({ lightViewProperty, personViewProperty }: IristoModel) {
    const photons = new Path(PHOTONS_SIGN, { stroke: SIGN_COLOR, lineWidth: 6, lineCap: 'round' });
    const children = [
      createRow(lightViewProperty, lightViewString, [
        ['beam', beamString, new Path(BEAM_SIGN, { fill: SIGN_COLOR })],
        ['photons', photonsString, photons],
      ]),
      createRow(personViewProperty, personViewString, [
        ['head', headString, new Image(headImage)],
        ['silhouette', silhouetteString, new Image(silhouetteImage)],
      ]),
    ];
    super({ children, spacing: palette.margin });
  }
}

/**
 * T is inferred from the property alone, because NoInfer keeps the choices out of it. A misspelled
 * value is therefore a type error and not a further member of T.
 */
function createRow<T>(
  property: Property<T>,
  name: string,
  choices: [value: NoInfer<T>, word: string, picture: Node][],
): Node {
  const items = choices.map(([value, word, picture]) => {
    const caption = new Text(word, { font: palette.font, fill: palette.dark.text, centerX: 0, y: BASELINE });
    // Fixed local bounds make all faces equally large, whatever the picture's size or the word's
    // length. A word wider than FACE_WIDTH is not shrunk and sticks out.
    const node = new Node({ children: [picture.mutate({ centerX: 0, centerY: 0 }), caption], localBounds: FACE });
    return { value, node, labelContent: word };
  });
  return new RadioButtonGroup(property, items, {
    ...RADIO_BUTTON_OPTIONS,
    ...LEGIBLE,
    cornerRadius: 9,
    labelContent: name,
  });
}

export default ViewChoices;

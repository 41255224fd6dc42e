// Chooses the substance on one side of the boundary, and shows its index at the laser's wavelength.
import indexPattern from 'string!LUMBREL/indexPattern';
import spokenPattern from 'string!LUMBREL/indexSpokenPattern';
import unknownString from 'string!LUMBREL/unknownIndex';
import unknownSpokenString from 'string!LUMBREL/unknownIndexSpoken';
import Bounds2 from '#mox/Bounds2';
import { toFixed } from '#mox/scalars';
import DerivedProperty from '#pulvo/DerivedProperty';
import type Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import StringUtils from '#qorvcommon/StringUtils';
import ControlPanel from '#sims/common/ControlPanel';
import palette from '#sims/common/palette';
import SpokenText from '#sims/common/SpokenText';
import type Medium from '#sims/lumbrel/model/Medium';
import substances, { type Substance } from '#sims/lumbrel/model/substances';
import LumbrelView from '#sims/lumbrel/view/LumbrelView';
import wordChoice from '#sims/lumbrel/view/wordChoice';
import Node from '#vellar/nodes/Node';
import RichText from '#vellar/nodes/RichText';
import Text from '#vellar/nodes/Text';

/**
 * Builds a dark panel with a heading, where the title stands left and the index right, above a row
 * of substances to choose from. The choice writes to the substance property, while the index is
 * read from the medium property, so the panel relies on the model to carry one over to the other.
 * A single derived index feeds both the visible and the spoken text.
 */
const CHOICES = (['air', 'water', 'glass', 'diamond', 'x', 'y'] as const).map(
  (key) => [substances[key], substances[key].name] as const,
);

const HEADING = new Bounds2(0, -23, LumbrelView.ROW_WIDTH, 9);
const INDEX_WIDTH = 80;

class MediumPanel extends ControlPanel {
  constructor(
    title: string,
    substanceProperty: Property<Substance>,
    mediumProperty: ReadOnlyProperty<Medium>,
    wavelengthProperty: ReadOnlyProperty<number>,
  ) {
    // Null stands for a mystery medium, so that its index is not given away; the two readers below
    // each put in their own word for it. Otherwise it is text with three decimals, such as 1.500
    // for 1.5.
    const indexProperty = new DerivedProperty([mediumProperty, wavelengthProperty], (medium, wavelength) =>
      medium.isMystery() ? null : toFixed(medium.getIndexOfRefraction(wavelength), 3),
    );
    const indexText = new RichText('', { font: palette.boldFont, fill: palette.dark.text, maxWidth: INDEX_WIDTH });
    indexProperty.link((index) =>
      indexText.setText(StringUtils.fillIn(indexPattern, { index: index ?? unknownString })),
    );

    // Fixed bounds keep the row 32 high, from -23 to 9 about the baseline, and as wide as the
    // panel's content, whatever the length of title or index.
    const heading = new Node({
      localBounds: HEADING,
      children: [
        new Text(title, { font: palette.boldFont, fill: palette.dark.text, maxWidth: HEADING.width - INDEX_WIDTH }),
        indexText.setX(HEADING.width - INDEX_WIDTH),
      ],
    });
    super([heading, wordChoice(substanceProperty, title, CHOICES)], {
      panelWidth: LumbrelView.PANEL_WIDTH,
      look: palette.dark,
    });
    this.addChild(
      new SpokenText([indexProperty], () =>
        StringUtils.fillIn(spokenPattern, { index: indexProperty.value ?? unknownSpokenString }),
      ),
    );
  }
}

export default MediumPanel;

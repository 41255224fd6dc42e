// The watts that an element takes, passes on and loses, each beside the chunk of its form.
import losesString from 'string!MORPHEN/loses';
import passesOnString from 'string!MORPHEN/passesOn';
import takesString from 'string!MORPHEN/takes';
import Bounds2 from '#mox/Bounds2';
import NumberProperty from '#pulvo/NumberProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import SimPanel from '#sims/common/SimPanel';
import EnergyType from '#sims/morphen/common/model/EnergyType';
import chunkPictures from '#sims/morphen/common/view/chunkPictures';
import colors from '#sims/morphen/common/view/colors';
import createChunkIcon from '#sims/morphen/common/view/createChunkIcon';
import type EnergySystemElement from '#sims/morphen/systems/model/EnergySystemElement';
import Node from '#vellar/nodes/Node';

/**
 * How one line is read from an element. Both functions take the element as an argument, so one set
 * of rows serves sources, generator and bulbs alike.
 */
interface Row {
  label: string;
  formOf(element: EnergySystemElement): EnergyType;
  powerOf(element: EnergySystemElement): number;
}

const ROWS: Row[] = [
  {
    label: takesString,
    formOf: ({ conversion }) => conversion.takes,
    powerOf: ({ powerProperty }) => powerProperty.value,
  },
  { label: passesOnString, formOf: ({ conversion }) => conversion.passesOn, powerOf: ({ usefulPower }) => usefulPower },
  {
    label: losesString,
    // Whatever is taken and not passed on counts as heat, for any element: a kettle that takes
    // 1000 W passes on 100 W and loses 900 W.
    formOf: () => EnergyType.THERMAL,
    powerOf: ({ powerProperty, usefulPower }) => powerProperty.value - usefulPower,
  },
];

const { look } = colors;

const ROW_HEIGHT = 26;
/**
 * Leaves room for the icon. The readout is narrowed by as much as it is moved, so its right edge
 * stays at the row's full width.
 */
const TEXT_X = 30;

class PowerPanel extends SimPanel {
  /** It shows the chosen one of the elements. `name` is only spoken. */
  constructor(
    name: string,
    elements: readonly EnergySystemElement[],
    chosenProperty: ReadOnlyProperty<EnergySystemElement>,
  ) {
    // Each row yields an icon and a readout, and `flatMap` puts the pairs into one flat list of
    // children.
    const children = ROWS.flatMap(({ label, formOf, powerOf }, index) => {
      const icon = createChunkIcon(formOf(chosenProperty.value)).setY(index * ROW_HEIGHT + 2);
      // `usefulPower` is a plain number that cannot be listened to, so the row keeps its watts in
      // a property of its own for the readout to follow.
      const wattsProperty = new NumberProperty(0);
      const update = () => wattsProperty.set(powerOf(chosenProperty.value));
      for (const { powerProperty } of elements) {
        powerProperty.link(update);
      }
      // The icon was made for the present choice, so just later ones matter. Elements in one panel
      // can differ in form, so the picture is looked up again from the new one.
      chosenProperty.lazyLink((element) => icon.setImage(chunkPictures[formOf(element)]));

      const readout = new Readout(wattsProperty, {
        label,
        look,
        spokenLabel: `${name} ${label.toLowerCase()}`,
        format: { unit: 'W', decimals: 1 },
        rowWidth: palette.rowWidth - TEXT_X,
        x: TEXT_X,
        y: index * ROW_HEIGHT + 19,
      });
      return [icon, readout];
    });
    // Fixed bounds, three rows of 26 or 78 high, keep the panel's size and place steady while the
    // digits change.
    super(new Node({ children, localBounds: new Bounds2(0, 0, palette.rowWidth, ROWS.length * ROW_HEIGHT) }), { look });
  }
}

export default PowerPanel;

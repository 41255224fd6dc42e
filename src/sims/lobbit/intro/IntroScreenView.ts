// The field, with the nine objects to choose from and what the chosen one weighs and measures.
import diameterString from 'string!LOBBIT/diameter';
import massString from 'string!LOBBIT/mass';
import objectString from 'string!LOBBIT/object';
import summaryString from 'string!LOBBIT/summary.intro';
import Bounds2 from '#mox/Bounds2';
import { numberOfDecimalPlaces } from '#mox/scalars';
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ControlRow } from '#sims/common/ControlPanel';
import createSharpImage from '#sims/common/createSharpImage';
import palette from '#sims/common/palette';
import LobbitScreenView from '#sims/lobbit/common/view/LobbitScreenView';
import objectPictures from '#sims/lobbit/common/view/objectPictures';
import type IntroModel from '#sims/lobbit/intro/IntroModel';
import lobbit from '#sims/lobbit/lobbit';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

/**
 * Gives the base view a chooser of pictures and, below it, rows for the name, the mass and the
 * diameter of the chosen object. All four hang on the model's objectTypeProperty: the chooser is
 * bound to it, and the others link to it or derive from it, so a change of object needs no further
 * call.
 */
class IntroScreenView extends LobbitScreenView {
  constructor(model: IntroModel) {
    // The `!` only quiets the compiler. A type without a picture key would find no entry in
    // objectPictures, and reading `.image` from it would throw while the view is built.
    const items = model.objectTypes.map((type) => ({
      value: type,
      label: type.name!,
      picture: new Node({ children: [createSharpImage(objectPictures[type.pictureKey!].image)], maxHeight: 38 }),
    }));
    super(model, {
      summary: summaryString,
      rows: [
        { choice: model.objectTypeProperty, label: objectString, items, columns: 3 },
        createNameRow(model),
        createValueRow(model, 'mass', massString, 'kg'),
        createValueRow(model, 'diameter', diameterString, 'm'),
      ],
    });
  }
}

function createNameRow({ objectTypeProperty }: IntroModel): Node {
  const text = new Text('', { font: palette.boldFont, fill: palette.light.accent, y: 23 });
  objectTypeProperty.link(({ name }) => text.setText(name!));
  // The bounds are fixed, so the row claims the same width and a height of 30 for a short name and
  // a long one, and for the empty text at the start.
  return new Node({ children: [text], localBounds: new Bounds2(0, 0, palette.rowWidth, 30) });
}

/** A value has the decimals that it needs: 0.046 kg, 1200 kg. */
function createValueRow(
  { objectTypeProperty }: IntroModel,
  key: 'mass' | 'diameter',
  label: string,
  unit: string,
): ControlRow {
  const readout = new DerivedProperty([objectTypeProperty], (type) => type[key]);
  // Derived from the value and not set once for the row: 0.046 needs three decimals and 1200 none.
  // With a fixed zero, 0.046 would read as 0.
  const format = new DerivedProperty([readout], (value) => ({ unit, decimals: numberOfDecimalPlaces(value) }));
  return { readout, label, format };
}

lobbit.register('IntroScreenView', IntroScreenView);
export default IntroScreenView;

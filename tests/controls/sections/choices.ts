/*
 * Builds the exhibits for checkboxes, radio columns and switches. `exhibit` makes a property from
 * a starting value, lets a callback build the node around it and returns both, so the caption and
 * the control share one state. `checkbox` and `radioColumn` go through it and add the enabled
 * flag.
 */
import Property from '#pulvo/Property';
import ABSwitch from '#trell/ABSwitch';
import Checkbox from '#trell/Checkbox';
import OnOffSwitch from '#trell/OnOffSwitch';
import VerticalAquaRadioButtonGroup from '#trell/VerticalAquaRadioButtonGroup';
import VerticalCheckBoxGroup from '#trell/VerticalCheckBoxGroup';
import type Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import type { Exhibit, Section } from '../Section.ts';

const label = (text: string) => new Text(text, { fontSize: 16 });

function exhibit<T>(value: T, create: (property: Property<T>) => Node): Exhibit {
  const property = new Property(value);
  return { node: create(property), property };
}

function checkbox(name: string, enabled: boolean): Exhibit {
  return exhibit(false, (property) =>
    new Checkbox(label(name), property, { accessibleName: name }).setEnabled(enabled),
  );
}

/**
 * All buttons of the column share one property, which starts at the first value, so `values` must
 * not be empty.
 */
function radioColumn(values: string[], enabled: boolean): Exhibit {
  return exhibit(values[0], (property) => {
    const items = values.map((value) => ({ property, value, node: label(value), labelContent: value }));
    return new VerticalAquaRadioButtonGroup(items, { radioButtonOptions: { enabled } });
  });
}

export default {
  title: 'Choices',
  // In the checkbox column the exhibit's property belongs to 'Their sum'; 'Forces' has its own, so
  // a click on it leaves the shown value alone.
  create: () => ({
    checkbox: checkbox('Grid', true),
    'disabled checkbox': checkbox('Ruler', false),
    'checkbox column': exhibit(
      false,
      (property) =>
        new VerticalCheckBoxGroup([
          { content: label('Forces'), label: 'Forces', property: new Property(true) },
          { content: label('Their sum'), label: 'Their sum', property, indent: 20 },
        ]),
    ),
    'radio column': radioColumn(['Earth', 'Moon', 'Jupiter'], true),
    'disabled radio column': radioColumn(['Air', 'Water', 'Glass'], false),
    switch: exhibit(false, (property) => new OnOffSwitch(property)),
    'A/B switch': exhibit('ray', (property) => new ABSwitch(property, 'ray', label('Ray'), 'wave', label('Wave'))),
  }),
} satisfies Section;

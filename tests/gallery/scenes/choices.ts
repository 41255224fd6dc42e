// Check boxes, radio buttons and switches, each on and off.
import Dimension2 from '#mox/Dimension2';
import Property from '#pulvo/Property';
import ABSwitch from '#trell/ABSwitch';
import AquaRadioButton from '#trell/AquaRadioButton';
import Checkbox from '#trell/Checkbox';
import OnOffSwitch from '#trell/OnOffSwitch';
import HBox from '#vellar/nodes/HBox';
import Text from '#vellar/nodes/Text';
import { INK } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * Each entry is one row of the scene. The disabled one is on, so the mark can be seen in its
 * disabled look too.
 */
const STATES = [
  { text: 'On', isOn: true, enabled: true },
  { text: 'Off', isOn: false, enabled: true },
  { text: 'Disabled', isOn: true, enabled: false },
];

/**
 * Returns a new text each time, as the check box and the radio button of a row each need their
 * own.
 */
const label = (text: string) => new Text(text, { fontSize: 15, fill: INK });

export default {
  title: 'Choices',
  description: 'Check boxes and round radio buttons: on, off and disabled. Switches: on, off, and between two values.',
  renderers: ['svg', 'canvas'],
  create() {
    const size = new Dimension2(40, 20);
    // The third switch holds 'F', its second value, rather than true or false.
    const switches = [
      new OnOffSwitch(new Property(true), { size }),
      new OnOffSwitch(new Property(false), { size }),
      new ABSwitch(new Property('F'), 'C', label('°C'), 'F', label('°F'), { switchSize: size }),
    ];
    return [
      ...STATES.flatMap(({ text, isOn, enabled }, row) => {
        // The rows are centered at 24, 56 and 88, which leaves the space around 130 to the
        // switches.
        const centerY = 24 + 32 * row;
        // Each control has a Property of its own, so the two in a row do not follow each other.
        // The radio button stands for the value true: it is selected if its Property holds true,
        // and no partner for false exists.
        return [
          new Checkbox(label(text), new Property(isOn), { left: 16, centerY }).setEnabled(enabled),
          new AquaRadioButton(new Property(isOn), true, label(text), { enabled, left: 136, centerY }),
        ];
      }),
      new HBox({ spacing: 16, children: switches, centerX: 120, centerY: 130 }),
    ];
  },
} satisfies Scene;

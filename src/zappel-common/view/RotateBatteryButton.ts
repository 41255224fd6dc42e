// Reverses a battery. It shows a small one between two arrows that go round.
import reverseBatteryString from 'string!ZAPPEL_COMMON/reverseBattery';
import RoundPushButton from '#trell/buttons/RoundPushButton';
import outlines from '#trell/glyphs/outlines';
import Path from '#vellar/nodes/Path';
import VBox from '#vellar/nodes/VBox';
import QorvColorScheme from '#vellar-qorv/QorvColorScheme';
import type Battery from '#zappel-common/model/Battery';
import type Circuit from '#zappel-common/model/Circuit';
import zappelCommon from '#zappel-common/zappelCommon';

// The case with its knob, the hollow in it, which runs the other way round, and the bar of charge.
const BATTERY_OUTLINE = 'M0 0h50v8h5v14h-5v8h-50z M4 4v22h42v-22z M8 8h26v14h-26z';

class RotateBatteryButton extends RoundPushButton {
  constructor(circuit: Circuit, battery: Battery) {
    const [upperArrow, lowerArrow] = outlines.refresh
      .split(/(?=M)/)
      .map((outline) => new Path(outline, { fill: 'black', scale: 0.012 }));
    const pictogram = new Path(BATTERY_OUTLINE, { fill: 'black', scale: 0.45 });
    super({
      content: new VBox({ spacing: 3, children: [upperArrow, pictogram, lowerArrow] }),
      baseColor: QorvColorScheme.BUTTON_YELLOW,
      minXMargin: 10,
      minYMargin: 10,
      innerContent: reverseBatteryString,
      listener: () => circuit.flip(battery),
    });
  }
}

zappelCommon.register('RotateBatteryButton', RotateBatteryButton);
export default RotateBatteryButton;

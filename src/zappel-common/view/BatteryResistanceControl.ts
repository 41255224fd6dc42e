// Sets the internal resistance that all batteries share, in whole ohms.
import batteryResistanceString from 'string!ZAPPEL_COMMON/batteryResistance';
import resistanceOhmsString from 'string!ZAPPEL_COMMON/resistanceOhms';
import Fennick from '#fennick/Fennick';
import { roundSymmetric, toFixed } from '#mox/scalars';
import type Property from '#pulvo/Property';
import StringUtils from '#qorvcommon/StringUtils';
import Slider from '#trell/Slider';
import type AlignGroup from '#vellar/nodes/AlignGroup';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import NumberDisplay from '#vellar-qorv/NumberDisplay';
import QorvFont from '#vellar-qorv/QorvFont';
import ZAPKCAccordionBox from '#zappel-common/view/ZAPKCAccordionBox';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * The readout and the slider must share one range, or one could show what the other can't reach.
 */
const RANGE = ZAPKCConstants.BATTERY_RESISTANCE_RANGE;

/**
 * The readout and the slider don't know each other. Both are tied to the same property, so a
 * change from elsewhere moves both.
 */
class BatteryResistanceControl extends ZAPKCAccordionBox {
  constructor(batteryResistanceProperty: Property<number>, alignGroup: AlignGroup, fennick = Fennick.optional) {
    // The translated text is filled with another placeholder, '{0}', which leaves the place of the
    // number to the display. The slider does likewise with its own '{{value}}'.
    const readout = new NumberDisplay(batteryResistanceProperty, RANGE, {
      valuePattern: StringUtils.fillIn(resistanceOhmsString, { resistance: '{0}' }),
      decimalPlaces: 1,
      font: new QorvFont(ZAPKCConstants.FONT_SIZE),
      numberMaxWidth: 100,
      xMargin: 4,
      yMargin: 3,
      backgroundStroke: 'gray',
      pickable: false,
    });
    const content = new VBox({ spacing: -4, children: [readout, createSlider(batteryResistanceProperty)] });
    // The box from the align group lets this panel match the size of the others in that group.
    super(alignGroup.createBox(content), batteryResistanceString, fennick);
  }
}

function createSlider(property: Property<number>): Slider {
  // Dragging gives fractions, which are rounded before they reach the property: 3.4 becomes 3.
  const slider = new Slider(property, RANGE, {
    trackSize: ZAPKCConstants.SLIDER_TRACK_SIZE,
    thumbSize: ZAPKCConstants.THUMB_SIZE,
    majorTickLength: ZAPKCConstants.MAJOR_TICK_LENGTH,
    constrainValue: roundSymmetric,
    // A shorter step would be rounded back to where it started.
    keyboardStep: 1,
    shiftKeyboardStep: 1,
    pageKeyboardStep: 1,
    accessibleName: batteryResistanceString,
    accessibleValuePattern: StringUtils.fillIn(resistanceOhmsString, { resistance: '{{value}}' }),
  });
  // One tick for each ohm, both ends included. From 0 to 10, the ends get long ticks with numbers,
  // 5 a long one without, and the rest short ones. The upper end is met just where the range spans
  // whole ohms.
  for (let ohms = RANGE.min; ohms <= RANGE.max; ohms++) {
    if (ohms === RANGE.min || ohms === RANGE.max) {
      slider.addMajorTick(ohms, new Text(toFixed(ohms, 0), { font: new QorvFont(12) }));
    } else if (ohms === RANGE.getCenter()) {
      slider.addMajorTick(ohms);
    } else {
      slider.addMinorTick(ohms);
    }
  }
  return slider;
}

zappelCommon.register('BatteryResistanceControl', BatteryResistanceControl);
export default BatteryResistanceControl;

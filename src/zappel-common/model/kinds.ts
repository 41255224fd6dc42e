// The sixteen things that a student can take out of a toolbox, one row each. The toolboxes make and count elements by
// this table, and a saved circuit is rebuilt by it.
import ammeterString from 'string!ZAPPEL_COMMON/ammeter';
import batteryString from 'string!ZAPPEL_COMMON/battery';
import coinString from 'string!ZAPPEL_COMMON/coin';
import dogString from 'string!ZAPPEL_COMMON/dog';
import dollarBillString from 'string!ZAPPEL_COMMON/dollarBill';
import eraserString from 'string!ZAPPEL_COMMON/eraser';
import handString from 'string!ZAPPEL_COMMON/hand';
import lightBulbString from 'string!ZAPPEL_COMMON/lightBulb';
import paperClipString from 'string!ZAPPEL_COMMON/paperClip';
import pencilString from 'string!ZAPPEL_COMMON/pencil';
import resistorString from 'string!ZAPPEL_COMMON/resistor';
import switchString from 'string!ZAPPEL_COMMON/switch';
import wireString from 'string!ZAPPEL_COMMON/wire';
import Range from '#mox/Range';
import Battery from '#zappel-common/model/Battery';
import type BatteryType from '#zappel-common/model/BatteryType';
import type { ElementGroup } from '#zappel-common/model/ElementKind';
import ElementKind from '#zappel-common/model/ElementKind';
import FixedCircuitElement from '#zappel-common/model/FixedCircuitElement';
import LightBulb from '#zappel-common/model/LightBulb';
import Resistor from '#zappel-common/model/Resistor';
import type ResistorType from '#zappel-common/model/ResistorType';
import SeriesAmmeter from '#zappel-common/model/SeriesAmmeter';
import Switch from '#zappel-common/model/Switch';
import Wire from '#zappel-common/model/Wire';
import C from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * These constants must stand above the table, which is built as the module loads. The functions
 * below it are hoisted and may follow.
 */
const NORMAL = FixedCircuitElement.DEFAULT_EDITING;
/**
 * The starting 1e4 volts lie inside this range.
 */
const HIGH_VOLTS = { editableRange: new Range(100, 1e5), editorDelta: C.HIGH_EDITOR_DELTA };
const HIGH_OHMS = { editableRange: C.HIGH_RESISTANCE_RANGE, editorDelta: C.HIGH_EDITOR_DELTA };

/**
 * Lookups by element or by record take the first row that accepts, so no two rows may accept the
 * same one. Rows that share a type are told apart by their `variant`.
 */
const kinds = {
  wire: new ElementKind({
    elementClass: Wire,
    type: 'wire',
    label: wireString,
    length: 100,
    group: 'wireGroupFennick',
    // Each wire gets the circuit's own property, not its value, so a change of resistivity reaches
    // wires that already exist. Nothing is read from the record.
    create: ({ start, end, circuit, fennick }) => new Wire(start, end, circuit.wireResistivityProperty, fennick),
  }),
  switch: new ElementKind({
    elementClass: Switch,
    type: 'switch',
    label: switchString,
    length: C.SWITCH_LENGTH,
    group: 'switchGroupFennick',
    // The flag is passed on as it is; when the record has none, `Switch` receives undefined.
    create: ({ start, end, fennick }, { closed }) => new Switch(start, end, fennick, { closed }),
  }),
  seriesAmmeter: new ElementKind({
    elementClass: SeriesAmmeter,
    type: 'seriesAmmeter',
    label: ammeterString,
    length: C.SERIES_AMMETER_LENGTH,
    group: 'seriesAmmeterGroupFennick',
    // Takes only its ends and its fennick; there is no stored value to hand on.
    create: ({ start, end, fennick }) => new SeriesAmmeter(start, end, fennick),
  }),

  battery: battery('NORMAL', Battery.DEFAULT_VOLTAGE, NORMAL),
  highVoltageBattery: battery('HIGH_VOLTAGE', 1e4, HIGH_VOLTS),

  lightBulb: lightBulb(false, C.DEFAULT_RESISTANCE, NORMAL),
  highResistanceBulb: lightBulb(true, C.HIGH_RESISTANCE, HIGH_OHMS),

  resistor: resistor('RESISTOR', C.DEFAULT_RESISTANCE, C.RESISTOR_LENGTH, resistorString, 'resistorGroupFennick'),
  highResistanceResistor: resistor(
    'HIGH_RESISTANCE_RESISTOR',
    C.HIGH_RESISTANCE,
    C.RESISTOR_LENGTH,
    resistorString,
    'resistorGroupFennick',
    HIGH_OHMS,
  ),
  dollarBill: resistor('DOLLAR_BILL', 1e9, C.DOLLAR_BILL_LENGTH, dollarBillString, 'dollarBillGroupFennick'),
  paperClip: resistor('PAPER_CLIP', 1e-6, C.PAPER_CLIP_LENGTH, paperClipString, 'paperClipGroupFennick'),
  coin: resistor('COIN', 1e-6, C.COIN_LENGTH, coinString, 'coinGroupFennick'),
  eraser: resistor('ERASER', 1e9, C.ERASER_LENGTH, eraserString, 'eraserGroupFennick'),
  pencil: resistor('PENCIL', 25, C.PENCIL_LENGTH, pencilString, 'pencilGroupFennick'),
  hand: resistor('HAND', 1e6, C.HAND_LENGTH, handString, 'handGroupFennick'),
  dog: resistor('DOG', 1e9, C.DOG_LENGTH, dogString, 'dogGroupFennick'),
};

/**
 * Makes both battery rows. They share type, label, length and group, and differ in the battery
 * type, the starting voltage and the editing limits.
 */
function battery(batteryType: BatteryType, volts: number, editing: typeof NORMAL): ElementKind<Battery> {
  return new ElementKind({
    elementClass: Battery,
    type: 'battery',
    variant: ['batteryType', batteryType],
    label: batteryString,
    length: C.BATTERY_LENGTH,
    group: 'rightBatteryFennickGroup',
    // The default stands in only when the voltage is undefined: a stored 3 gives 3 volts, a stored
    // 0 stays 0, and an element made without one gets the row's `volts`. The internal resistance
    // is the circuit's property, shared by its batteries. The limits come from the row and not
    // from the record.
    create: ({ start, end, circuit, fennick }, { voltage = volts }) =>
      new Battery(start, end, circuit.batteryResistanceProperty, batteryType, fennick, { voltage, ...editing }),
  });
}

/**
 * Makes both bulb rows. The flag `highResistance` is what tells them apart in a saved circuit, not
 * the number of ohms, which may have been edited.
 */
function lightBulb(highResistance: boolean, ohms: number, editing: typeof NORMAL): ElementKind<LightBulb> {
  return new ElementKind({
    elementClass: LightBulb,
    type: 'lightBulb',
    variant: ['highResistance', highResistance],
    label: lightBulbString,
    length: LightBulb.LENGTH,
    group: 'lightBulbGroupFennick',
    getEndsAt: LightBulb.getEndsAt,
    // The bulb also needs the view type, because the length of its charge path depends on how it
    // is drawn. As with the battery, a stored resistance of 0 is kept.
    create: ({ start, end, viewTypeProperty, fennick }, { resistance = ohms }) =>
      new LightBulb(start, end, resistance, viewTypeProperty, fennick, { highResistance, ...editing }),
  });
}

/**
 * Makes every row whose element is a `Resistor`, from the plain one to the household objects. Only
 * the high-resistance row passes its own `editing`; the others fall back to the normal limits.
 */
function resistor(
  resistorType: ResistorType,
  ohms: number,
  length: number,
  label: string,
  group: ElementGroup,
  editing = NORMAL,
): ElementKind<Resistor> {
  return new ElementKind({
    elementClass: Resistor,
    type: 'resistor',
    variant: ['resistorType', resistorType],
    label,
    length,
    group,
    // A stored length takes precedence over the row's, so a restored element keeps the length it
    // was saved with even if the constant changes. A dog saved with 170 comes back with 170, and
    // its 1e9 ohms likewise come from the record.
    create: ({ start, end, fennick }, { resistance = ohms, resistorLength = length }) =>
      new Resistor(start, end, fennick, { resistorType, resistance, resistorLength, ...editing }),
  });
}

// Registers the finished table under its own name, after all rows are built.
zappelCommon.register('kinds', kinds);
export default kinds;

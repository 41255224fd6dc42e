// The circuit between a row of bar meters above and a row of controls below.
import batteryString from 'string!PLATTOR_BASICS/battery';
import bulbString from 'string!PLATTOR_BASICS/bulb';
import capacitanceString from 'string!PLATTOR_BASICS/capacitance';
import openString from 'string!PLATTOR_BASICS/open';
import storedEnergyString from 'string!PLATTOR_BASICS/storedEnergy';
import summaryString from 'string!PLATTOR_BASICS/summary';
import switchString from 'string!PLATTOR_BASICS/switch';
import topPlateChargeString from 'string!PLATTOR_BASICS/topPlateCharge';
import Vector2 from '#mox/Vector2';
import ControlPanel from '#sims/common/ControlPanel';
import palette from '#sims/common/palette';
import SimPanel from '#sims/common/SimPanel';
import SimScreenView from '#sims/common/SimScreenView';
import verticalFade from '#sims/common/verticalFade';
import type CapacitanceModel from '#sims/plattor-basics/common/model/CapacitanceModel';
import type ParallelCircuit from '#sims/plattor-basics/common/model/ParallelCircuit';
import Wire from '#sims/plattor-basics/common/model/Wire';
import PLTBConstants from '#sims/plattor-basics/common/PLTBConstants';
import BatteryNode from '#sims/plattor-basics/common/view/BatteryNode';
import BulbNode from '#sims/plattor-basics/common/view/BulbNode';
import CapacitorNode from '#sims/plattor-basics/common/view/CapacitorNode';
import circuitLayout from '#sims/plattor-basics/common/view/circuitLayout';
import BarMeterNode from '#sims/plattor-basics/common/view/meters/BarMeterNode';
import PlateChargeBarMeterNode from '#sims/plattor-basics/common/view/meters/PlateChargeBarMeterNode';
import SwitchNode from '#sims/plattor-basics/common/view/SwitchNode';
import VoltmeterNode from '#sims/plattor-basics/common/view/VoltmeterNode';
import WireNode from '#sims/plattor-basics/common/view/WireNode';
import plattorBasics from '#sims/plattor-basics/plattorBasics';
import Circle from '#vellar/nodes/Circle';
import Rectangle from '#vellar/nodes/Rectangle';

/**
 * Places the parts of the circuit, its meters and its controls on one screen. Each node gets the
 * properties or the part of the model that it shows, so changes reach it without a step here. The
 * places come from the shared layout and from the contacts and terminals that the switch and bulb
 * nodes declare, which is why wires and parts meet. The controls write straight into the circuit's
 * properties.
 */
const { battery, bulb, bottomPlate, BOTTOM_WIRE_Y } = circuitLayout;
const { CAPACITANCE_COLOR, POSITIVE_CHARGE_COLOR, ENERGY_COLOR, CONNECTION_POINT_COLOR } = PLTBConstants;

// Where the wire to the bulb comes down, between the voltmeter and the longest rays.
const BULB_WIRE_X = 822;

/**
 * Shared by both control panels, so that they are equally wide.
 */
const CONTROL_PANEL_WIDTH = 462;

class CapacitanceScreenView extends SimScreenView {
  /**
   * Kept as a field because resetView needs it after the constructor is done.
   */
  private readonly switchNode: SwitchNode;

  constructor(model: CapacitanceModel) {
    super(model, { summary: summaryString });
    const { circuit } = model;
    this.addBackground(verticalFade(0, this.layoutBounds.maxY, '#b9dcfa', '#e6f3fe'));
    this.switchNode = new SwitchNode(circuit.circuitSwitch);
    // Later children are drawn over earlier ones. The pale board comes first and the wires next,
    // so that the battery hides the wire ends that run to its middle. The connection point follows
    // the capacitor, whose bottom wire ends under it, and the switch lies on top of all.
    this.playArea.children = [
      new Rectangle(12, 100, 1000, 408, { fill: '#f6f9fd', cornerRadius: palette.cornerRadius }),
      ...createWires().map((wire) => new WireNode(wire)),
      new BatteryNode(circuit.batteryVoltageProperty, { translation: battery }),
      new BulbNode(circuit.brightnessProperty, { translation: bulb }),
      new CapacitorNode(circuit.capacitor),
      new Circle(7, { fill: CONNECTION_POINT_COLOR, x: bottomPlate.x, y: BOTTOM_WIRE_Y }),
      new VoltmeterNode(circuit.capacitor),
      this.switchNode,
    ];
    this.addControls(circuit);
    this.addMeters(model);
  }

  /**
   * Only the switch node is reset here. The voltage, the plates and the connection go back to
   * their first values through the reset of the model.
   */
  protected override resetView(): void {
    this.switchNode.reset();
  }

  private addControls({ batteryVoltageProperty, circuitSwitch }: ParallelCircuit): void {
    // The values must be those of the Connection type, since a choice is written into
    // connectionProperty. The switch listens to that property and sets its angle to −55, 0 or 55
    // degrees, so the items stand in the same order as the blade's places from left to right.
    const items = [
      { value: 'battery', label: batteryString },
      { value: 'open', label: openString },
      { value: 'bulb', label: bulbString },
    ];
    const choice = { choice: circuitSwitch.connectionProperty, label: switchString, titled: true, items, columns: 3 };
    this.addPanels(
      'leftBottom',
      new ControlPanel([batteryVoltageProperty], { panelWidth: CONTROL_PANEL_WIDTH, yMargin: 6 }),
      new ControlPanel([choice], { panelWidth: CONTROL_PANEL_WIDTH, yMargin: 5 }),
    );
  }

  private addMeters({ capacitanceMeter, plateChargeMeter, storedEnergyMeter }: CapacitanceModel): void {
    const { margin, panelPadding } = palette;
    // Three panels share the width with four margins: one at each end and two between. If the
    // width were 1000 and the margin 10, the pitch would be 330, and panels 320 wide would begin
    // at 10, 340 and 670, the last ending at 990. The padding on both sides is then taken off to
    // get the width of the content.
    const pitch = (this.layoutBounds.width - margin) / 3;
    const width = pitch - margin - 2 * panelPadding;
    // With the largest area and the smallest gap the capacitance is about 708 pF, and 12 V then
    // give about 8.5 nC and 51 nJ, a little under the three numbers passed here. With the switch
    // open the charge stays, so the energy can go far beyond: moving those plates to the smallest
    // area and the widest gap divides the capacitance by 16 and raises 51 nJ to about 816.
    const meters = [
      new BarMeterNode(
        capacitanceMeter,
        CAPACITANCE_COLOR,
        750e-12,
        { unit: 'pF', scale: 1e12 },
        capacitanceString,
        width,
      ),
      new PlateChargeBarMeterNode(
        plateChargeMeter,
        POSITIVE_CHARGE_COLOR,
        9e-9,
        { unit: 'nC', scale: 1e9 },
        topPlateChargeString,
        width,
      ),
      new BarMeterNode(storedEnergyMeter, ENERGY_COLOR, 60e-9, { unit: 'nJ', scale: 1e9 }, storedEnergyString, width),
    ];
    meters.forEach((meter, index) => {
      this.controlArea.addChild(new SimPanel(meter, { yMargin: 3, left: margin + index * pitch, top: margin }));
    });
  }
}

/** Those that never move. The battery lies over the ends of two. */
function createWires(): Wire[] {
  // The contacts are used as they are, while the bulb's terminals must first be moved by the place
  // of the bulb.
  const { BATTERY_CONTACT, BULB_CONTACT } = SwitchNode;
  const side = bulb.plus(BulbNode.SIDE_TERMINAL);
  const tip = bulb.plus(BulbNode.TIP_TERMINAL);
  // Each inner point becomes a bend, and takes one coordinate from either neighbor to keep the
  // stretches level or upright. The third wire is the common return: it passes below the bottom
  // plate, whose own short wire joins it there.
  return [
    new Wire([battery, new Vector2(battery.x, BATTERY_CONTACT.y), BATTERY_CONTACT]),
    new Wire([BULB_CONTACT, new Vector2(BULB_WIRE_X, BULB_CONTACT.y), new Vector2(BULB_WIRE_X, side.y), side]),
    new Wire([battery, new Vector2(battery.x, BOTTOM_WIRE_Y), new Vector2(tip.x, BOTTOM_WIRE_Y), tip]),
  ];
}

plattorBasics.register('CapacitanceScreenView', CapacitanceScreenView);
export default CapacitanceScreenView;

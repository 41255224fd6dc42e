// The source: six cells in a row, which fill one after the other as the voltage rises.
import type VoltixModel from '#sims/voltix/model/VoltixModel';
import BatteryView from '#sims/voltix/view/BatteryView';
import voltix from '#sims/voltix/voltix';
import Node from '#vellar/nodes/Node';

const CELL_COUNT = 6;

class BatteriesView extends Node {
  /** (x, y) is the left end of the cells' axis. */
  constructor(model: VoltixModel, x: number, y: number) {
    const cells = Array.from({ length: CELL_COUNT }, (_, index) => new BatteryView({ x: index * BatteryView.LENGTH }));
    super({ children: cells, x, y });

    model.voltageProperty.link((voltage) => {
      let remaining = voltage;
      for (const cell of cells) {
        const share = Math.min(BatteryView.MAX_VOLTAGE, remaining);
        cell.setVoltage(share);
        remaining -= share;
      }
    });
  }
}

voltix.register('BatteriesView', BatteriesView);
export default BatteriesView;

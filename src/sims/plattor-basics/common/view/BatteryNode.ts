// An upright battery around the origin, with its voltage on its jacket. For a negative voltage it stands on its head.
import batteryImage from 'image!PLATTOR_BASICS/battery.svg';
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import palette from '#sims/common/palette';
import type Quantity from '#sims/common/Quantity';
import Readout from '#sims/common/Readout';
import Image from '#vellar/nodes/Image';
import Node, { type NodeOptions } from '#vellar/nodes/Node';

class BatteryNode extends Node {
  constructor(voltageProperty: Quantity, options?: NodeOptions) {
    const cell = new Node({ children: [new Image(batteryImage, { center: Vector2.ZERO })] });
    const label = new Readout(new DerivedProperty([voltageProperty], Math.abs), {
      format: voltageProperty.format,
      look: palette.dark,
      align: 'center',
      y: 6,
    });
    super({ ...options, children: [cell, label] });
    voltageProperty.link((voltage) => cell.setMatrix(Matrix3.scaling(1, voltage < 0 ? -1 : 1)));
  }
}

export default BatteryNode;

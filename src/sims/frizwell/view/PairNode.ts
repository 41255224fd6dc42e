// A positive charge and its electron, side by side around a point of the sweater or the wall.
import type Vector2 from '#mox/Vector2';
import ChargeSign from '#sims/common/ChargeSign';
import Node from '#vellar/nodes/Node';

const OFFSET = 6;

class PairNode extends Node {
  readonly electron = new ChargeSign('-', { x: OFFSET, y: OFFSET });

  constructor(location: Vector2) {
    super({ translation: location });
    this.children = [new ChargeSign('+', { x: -OFFSET, y: -OFFSET }), this.electron];
  }

  shiftElectron({ x, y }: Vector2): void {
    this.electron.setTranslation(OFFSET + x, OFFSET + y);
  }
}

export default PairNode;

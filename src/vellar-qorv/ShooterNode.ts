// The part of a faucet that slides: a shaft with its upper left corner at the origin, and the knob at its right end.

import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Node from '#vellar/nodes/Node';
import faucetPicture from '#vellar-qorv/faucetPicture';

export interface ShooterNodeOptions {
  knobScale?: number;
}

class ShooterNode extends Node {
  constructor(enabledProperty: ReadOnlyProperty<boolean>, { knobScale = 1 }: ShooterNodeOptions = {}) {
    super();
    const shaft = faucetPicture('shaft');
    const { centerY } = shaft;
    const stop = faucetPicture('stop', { x: 13, centerY });
    // Overlaps the shaft by 1, so that no gap shows at the joint.
    const flange = faucetPicture('flange', { left: shaft.right - 1, centerY, cursor: 'pointer' });
    const knob = faucetPicture('knob', { scale: knobScale, left: flange.right - 8, centerY, cursor: 'pointer' });
    // Half the size is added on each side, which doubles the area: a knob 40 wide can be touched
    // over 80. The bounds are local, so the area scales with `knobScale`.
    knob.touchArea = knob.localBounds.dilatedXY(knob.localBounds.width / 2, knob.localBounds.height / 2);
    // The matrix is copied once the enabled part has its final place and scale, so the gray twin
    // lands exactly on it.
    const disabledFlange = faucetPicture('disabledFlange', { matrix: flange.matrix, cursor: 'default' });
    const disabledKnob = faucetPicture('disabledKnob', { matrix: knob.matrix, cursor: 'default' });
    this.children = [shaft, stop, flange, disabledFlange, knob, disabledKnob];

    // One of each pair shows at a time. The shaft and the stop look the same in both states.
    this.cleanup.link(enabledProperty, () => {
      const isEnabled = enabledProperty.value;
      flange.visible = knob.visible = isEnabled;
      disabledFlange.visible = disabledKnob.visible = !isEnabled;
    });
  }
}

export default ShooterNode;

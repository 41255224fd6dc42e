// The part of a faucet that slides: a shaft with its upper left corner at the origin, and the knob at its right end.
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Cleanup from '#trell/Cleanup';
import { type ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import flangeImage from 'image!VELLAR_QORV/faucet_flange.svg';
import disabledFlangeImage from 'image!VELLAR_QORV/faucet_flange_disabled.svg';
import knobImage from 'image!VELLAR_QORV/faucet_knob.svg';
import disabledKnobImage from 'image!VELLAR_QORV/faucet_knob_disabled.svg';
import shaftImage from 'image!VELLAR_QORV/faucet_shaft.svg';
import stopImage from 'image!VELLAR_QORV/faucet_stop.svg';

export interface ShooterNodeOptions {
  knobScale?: number;
}

class ShooterNode extends Node {
  private readonly cleanup = new Cleanup();

  constructor(enabledProperty: ReadOnlyProperty<boolean>, { knobScale = 1 }: ShooterNodeOptions = {}) {
    super();
    const shaft = new Image(shaftImage);
    const { centerY } = shaft;
    const stop = new Image(stopImage, { x: 13, centerY });
    const flange = new Image(flangeImage, { left: shaft.right - 1, centerY, cursor: 'pointer' });
    const knob = new Image(knobImage, { scale: knobScale, left: flange.right - 8, centerY, cursor: 'pointer' });
    knob.touchArea = knob.localBounds.dilatedXY(knob.localBounds.width / 2, knob.localBounds.height / 2);
    const disabledFlange = new Image(disabledFlangeImage, { matrix: flange.matrix, cursor: 'default' });
    const disabledKnob = new Image(disabledKnobImage, { matrix: knob.matrix, cursor: 'default' });
    this.children = [shaft, stop, flange, disabledFlange, knob, disabledKnob];

    this.cleanup.link(enabledProperty, () => {
      const isEnabled = enabledProperty.value;
      flange.visible = knob.visible = isEnabled;
      disabledFlange.visible = disabledKnob.visible = !isEnabled;
    });
  }

  override dispose(): void {
    this.cleanup.dispose();
    super.dispose();
  }
}

export default ShooterNode;

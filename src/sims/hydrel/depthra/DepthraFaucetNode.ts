// The common faucet, at the place and in the size of its model, and quick to answer a tap.
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type FaucetModel from '#sims/hydrel/common/FaucetModel';
import hydrel from '#sims/hydrel/hydrel';
import FaucetNode, { type FaucetNodeOptions } from '#vellar-qorv/FaucetNode';

class DepthraFaucetNode extends FaucetNode {
  /** The pipe's length is in the faucet's own units, before its scale. */
  constructor(
    faucet: FaucetModel,
    horizontalPipeLength: number,
    transform: ModelViewTransform2,
    options?: FaucetNodeOptions,
  ) {
    super(faucet.maxFlowRate, faucet.flowRateProperty, faucet.enabledProperty, {
      horizontalPipeLength,
      scale: faucet.scale,
      x: transform.modelToViewX(faucet.location.x),
      y: transform.modelToViewY(faucet.location.y),
      tapToDispenseInterval: 250,
      ...options,
    });
  }
}

hydrel.register('DepthraFaucetNode', DepthraFaucetNode);
export default DepthraFaucetNode;

// Sky and ground, which meet at the horizon.
import Node from '#vellar/nodes/Node';
import GroundNode from '#vellar-qorv/GroundNode';
import SkyNode from '#vellar-qorv/SkyNode';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface OutsideBackgroundNodeOptions {
  /** How far above and below the horizon the colors start to change, or stop. By default half way. */
  skyGradientHeight?: number;
  groundGradientDepth?: number;
}

class OutsideBackgroundNode extends Node {
  constructor(
    centerX: number,
    horizonY: number,
    width: number,
    skyHeight: number,
    groundDepth: number,
    { skyGradientHeight = skyHeight / 2, groundGradientDepth = groundDepth / 2 }: OutsideBackgroundNodeOptions = {},
  ) {
    const left = centerX - width / 2;
    const sky = new SkyNode(left, horizonY - skyHeight, width, skyHeight, horizonY - skyGradientHeight);
    const ground = new GroundNode(left, horizonY, width, groundDepth, horizonY + groundGradientDepth);
    super({ children: [sky, ground] });
  }
}

vellarQorv.register('OutsideBackgroundNode', OutsideBackgroundNode);
export default OutsideBackgroundNode;

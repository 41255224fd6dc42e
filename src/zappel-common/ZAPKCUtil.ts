// The texts of the meters' readouts, and a small help for nodes that come and go.
import currentUnitsString from 'string!ZAPPEL_COMMON/currentUnits';
import voltageUnitsString from 'string!ZAPPEL_COMMON/voltageUnits';
import { toFixed } from '#mox/scalars';
import StringUtils from '#qorvcommon/StringUtils';
import type Node from '#vellar/nodes/Node';
import zappelCommon from '#zappel-common/zappelCommon';

const ZAPKCUtil = {
  /** A third decimal where two would say little: for small positive values. */
  getNumberOfDecimalPoints(value: number): number {
    return value >= 0.001 && value < 0.02 ? 3 : 2;
  },

  /** Without a sign: the direction of a current is shown by its charges. */
  createCurrentReadout(current: number): string {
    return StringUtils.fillIn(currentUnitsString, { current: format(Math.abs(current)) });
  },

  createVoltageReadout(voltage: number): string {
    return StringUtils.fillIn(voltageUnitsString, { voltage: format(voltage) });
  },

  /** Adds or removes the child, unless it already is where it should be. */
  setInSceneGraph(isInSceneGraph: boolean, parent: Node, child: Node): void {
    if (isInSceneGraph && !parent.hasChild(child)) {
      parent.addChild(child);
    } else if (!isInSceneGraph && parent.hasChild(child)) {
      parent.removeChild(child);
    }
  },
};

function format(value: number): string {
  return toFixed(value, ZAPKCUtil.getNumberOfDecimalPoints(value));
}

zappelCommon.register('ZAPKCUtil', ZAPKCUtil);
export default ZAPKCUtil;

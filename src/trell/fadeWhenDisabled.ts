// The usual look of something that is disabled.
import trell from '#trell/trell';
import type Node from '#vellar/nodes/Node';

const DISABLED_OPACITY = 0.3;

function fadeWhenDisabled(node: Node, enabled: boolean): void {
  node.opacity = enabled ? 1 : DISABLED_OPACITY;
}

trell.register('fadeWhenDisabled', fadeWhenDisabled);
export default fadeWhenDisabled;

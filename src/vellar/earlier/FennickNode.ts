// A plain node that always has an instance id.
import fennick from '#fennick/fennickNamespace';
import withRequiredId from '#vellar/earlier/withRequiredId';
import Node from '#vellar/nodes/Node';

class FennickNode extends withRequiredId(Node, 0) {}

fennick.register('FennickNode', FennickNode);
export default FennickNode;

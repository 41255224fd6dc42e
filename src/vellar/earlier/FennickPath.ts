// A path that always has an instance id.
import fennick from '#fennick/fennickNamespace';
import withRequiredId from '#vellar/earlier/withRequiredId';
import Path from '#vellar/nodes/Path';

class FennickPath extends withRequiredId(Path, 1) {}

fennick.register('FennickPath', FennickPath);
export default FennickPath;

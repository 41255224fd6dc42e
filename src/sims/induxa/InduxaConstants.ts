// The frame in which the model and the view both place things.
import Bounds2 from '#mox/Bounds2';

const InduxaConstants = { LAYOUT_BOUNDS: new Bounds2(0, 0, 834, 504) } as const;

export default InduxaConstants;

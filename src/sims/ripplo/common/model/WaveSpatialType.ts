// The shape of a scene's sources: points send circles, and a plane sends straight fronts.
import ripplo from '#sims/ripplo/ripplo';

const WaveSpatialType = { POINT: 'POINT', PLANE: 'PLANE' } as const;
type WaveSpatialType = keyof typeof WaveSpatialType;

ripplo.register('WaveSpatialType', WaveSpatialType);
export default WaveSpatialType;

// The page's font, from a size or from options. Its family is Arial unless another is given.

import sprungl from '#sims/sprungl/sprungl';
import QorvFont from '#vellar-qorv/QorvFont';

class SprunglFont extends QorvFont {}

sprungl.register('SprunglFont', SprunglFont);
export default SprunglFont;

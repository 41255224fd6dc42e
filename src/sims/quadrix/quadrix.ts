// The namespace of the bench on which two spheres show an inverse-square force.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('quadrix');

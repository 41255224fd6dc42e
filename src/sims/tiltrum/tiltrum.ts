// The namespace of the simulation of levers and balance.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('tiltrum');

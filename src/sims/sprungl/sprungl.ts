// The namespace of the simulation of springs that a robot arm pulls and pushes.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('sprungl');

// The namespace of the simulation of static charge and sparks: a girl, a rug and a door knob.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('zapfoot');

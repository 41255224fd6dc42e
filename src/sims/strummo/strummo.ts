// The namespace of the simulation of pulses and waves along a string.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('strummo');

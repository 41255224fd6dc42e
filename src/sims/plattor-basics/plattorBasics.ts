// The namespace of the simulation of a capacitor between a battery and a bulb.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('plattorBasics');

// The namespace of the simulation of chance: balls hop through rows of pegs, and fall into bins.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('bincast');

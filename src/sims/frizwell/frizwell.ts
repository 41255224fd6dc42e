// The namespace of the simulation of charging by rubbing: two balloons, a sweater and a wall.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('frizwell');

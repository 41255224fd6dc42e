// The namespace of the simulation of color: light is mixed or filtered, and a person sees what reaches her eye.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('iristo');

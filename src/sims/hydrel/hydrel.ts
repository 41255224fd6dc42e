// The namespace of the library for pressure in fluids: its constants and its faucets.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('hydrel');

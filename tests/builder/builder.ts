// The namespace of the builder page.
import Namespace from '#qorv-core/Namespace';

const builder = new Namespace('builder');

export default builder;

// The namespace of the sample page.
import Namespace from '#qorv-core/Namespace';

const sample = new Namespace('sample');

export default sample;

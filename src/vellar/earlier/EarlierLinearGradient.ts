// The linear gradient of the earlier generations.
import withColorStops from '#vellar/earlier/withColorStops';
import LinearGradient from '#vellar/util/LinearGradient';
import vellar from '#vellar/vellar';

class EarlierLinearGradient extends withColorStops(LinearGradient) {}

vellar.register('EarlierLinearGradient', EarlierLinearGradient);
export default EarlierLinearGradient;

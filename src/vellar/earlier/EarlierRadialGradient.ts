// The radial gradient of the earlier generations.
import withColorStops from '#vellar/earlier/withColorStops';
import RadialGradient from '#vellar/util/RadialGradient';
import vellar from '#vellar/vellar';

class EarlierRadialGradient extends withColorStops(RadialGradient) {}

vellar.register('EarlierRadialGradient', EarlierRadialGradient);
export default EarlierRadialGradient;

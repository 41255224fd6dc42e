// The picture of the Vectors screen on the home screen and in the navigation bar.
import iconImage from 'image!LOBBIT/vectors-icon.svg';
import lobbit from '#sims/lobbit/lobbit';
import Image from '#vellar/nodes/Image';

class VectorsIconNode extends Image {
  constructor() {
    super(iconImage);
  }
}

lobbit.register('VectorsIconNode', VectorsIconNode);
export default VectorsIconNode;

// The picture of the Intro screen on the home screen and in the navigation bar.
import iconImage from 'image!LOBBIT/intro-icon.svg';
import lobbit from '#sims/lobbit/lobbit';
import Image from '#vellar/nodes/Image';

class IntroIconNode extends Image {
  constructor() {
    super(iconImage);
  }
}

lobbit.register('IntroIconNode', IntroIconNode);
export default IntroIconNode;

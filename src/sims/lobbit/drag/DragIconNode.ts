// The picture of the Drag screen on the home screen and in the navigation bar.
import iconImage from 'image!LOBBIT/drag-icon.svg';
import lobbit from '#sims/lobbit/lobbit';
import Image from '#vellar/nodes/Image';

class DragIconNode extends Image {
  constructor() {
    super(iconImage);
  }
}

lobbit.register('DragIconNode', DragIconNode);
export default DragIconNode;

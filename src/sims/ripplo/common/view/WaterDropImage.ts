// The picture of a drop. Its owner uses it for one drop after another.

import waterDropImage from 'image!RIPPLO/waterDrop.svg';
import type WaterDrop from '#sims/ripplo/common/model/WaterDrop';
import ripplo from '#sims/ripplo/ripplo';
import Image from '#vellar/nodes/Image';

class WaterDropImage extends Image {
  waterDrop: WaterDrop | null = null;

  constructor() {
    super(waterDropImage);
  }
}

ripplo.register('WaterDropImage', WaterDropImage);
export default WaterDropImage;

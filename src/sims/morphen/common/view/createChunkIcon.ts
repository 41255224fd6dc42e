// A chunk as a node of its own, for a legend or a label.

import type EnergyType from '#sims/morphen/common/model/EnergyType';
import chunkPictures from '#sims/morphen/common/view/chunkPictures';
import Image from '#vellar/nodes/Image';

export default function createChunkIcon(form: EnergyType, size = 22): Image {
  return new Image(chunkPictures[form], { scale: size / chunkPictures[form].width });
}

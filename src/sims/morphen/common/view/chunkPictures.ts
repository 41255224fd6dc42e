// The picture of each form of energy.
import chemicalChunkImage from 'image!MORPHEN/chemicalChunk.png';
import electricalChunkImage from 'image!MORPHEN/electricalChunk.png';
import hiddenChunkImage from 'image!MORPHEN/hiddenChunk.png';
import lightChunkImage from 'image!MORPHEN/lightChunk.png';
import mechanicalChunkImage from 'image!MORPHEN/mechanicalChunk.png';
import thermalChunkImage from 'image!MORPHEN/thermalChunk.png';
import type EnergyType from '#sims/morphen/common/model/EnergyType';

/**
 * Keyed by the value that a chunk carries as its `energyType`. The `Record` type makes a form
 * without a picture a compile error, so whoever adds one to `EnergyType` has to add its picture
 * here too.
 */
const chunkPictures: Record<EnergyType, HTMLImageElement> = {
  CHEMICAL: chemicalChunkImage,
  THERMAL: thermalChunkImage,
  MECHANICAL: mechanicalChunkImage,
  ELECTRICAL: electricalChunkImage,
  LIGHT: lightChunkImage,
  HIDDEN: hiddenChunkImage,
};

export default chunkPictures;

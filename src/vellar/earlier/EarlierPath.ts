// The path of the earlier generations.
import EarlierPaintable from '#vellar/earlier/EarlierPaintable';
import Path from '#vellar/nodes/Path';
import vellar from '#vellar/vellar';

/**
 * Adds the earlier painting behaviour to `Path`; its constructor text holds the shape as its
 * string conversion gives it.
 */
class EarlierPath extends EarlierPaintable.mixin(Path) {
  getBasicConstructor(lines: string): string {
    return `new vellar.Path( ${this.shape}, {${lines}} )`;
  }
}

vellar.register('EarlierPath', EarlierPath);
export default EarlierPath;

// The circle of the earlier generations.
import EarlierPaintable from '#vellar/earlier/EarlierPaintable';
import Circle from '#vellar/nodes/Circle';
import vellar from '#vellar/vellar';

/**
 * Adds the earlier painting behaviour to `Circle` and writes its constructor call as text, with
 * the radius before the options.
 */
class EarlierCircle extends EarlierPaintable.mixin(Circle) {
  getBasicConstructor(lines: string): string {
    return `new vellar.Circle( ${this.radius}, {${lines}} )`;
  }
}

vellar.register('EarlierCircle', EarlierCircle);
export default EarlierCircle;

// The font of all simulation texts: `new QorvFont(16)`, or `new QorvFont({ size: 16, weight: 'bold' })`.
import Font, { type FontOptions } from '#vellar/util/Font';
import vellarQorv from '#vellar-qorv/vellarQorv';

class QorvFont extends Font {
  /** A number or a text is the size. Any family gets "sans-serif" behind it, for the device that lacks it. */
  constructor(sizeOrOptions?: number | string | FontOptions) {
    const options = typeof sizeOrOptions === 'object' ? sizeOrOptions : { size: sizeOrOptions };
    super({ ...options, family: `${options.family ?? 'Arial'}, sans-serif` });
  }
}

vellarQorv.register('QorvFont', QorvFont);
export default QorvFont;

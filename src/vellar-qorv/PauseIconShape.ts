// The two bars that mean "pause". They fill a box from the origin, and the gap is as wide as a bar.
import Shape from '#quask/Shape';
import vellarQorv from '#vellar-qorv/vellarQorv';

class PauseIconShape extends Shape {
  constructor(width: number, height: number) {
    super();
    const barWidth = width / 3;
    this.rect(0, 0, barWidth, height).rect(2 * barWidth, 0, barWidth, height);
  }
}

vellarQorv.register('PauseIconShape', PauseIconShape);
export default PauseIconShape;

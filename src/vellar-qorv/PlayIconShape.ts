// The triangle that means "play". It points right, and fills a box from the origin.
import Shape from '#quask/Shape';
import vellarQorv from '#vellar-qorv/vellarQorv';

class PlayIconShape extends Shape {
  constructor(width: number, height: number) {
    super();
    this.moveTo(0, 0)
      .lineTo(width, height / 2)
      .lineTo(0, height)
      .close();
  }
}

vellarQorv.register('PlayIconShape', PlayIconShape);
export default PlayIconShape;

// A rectangle so large that it covers any view, such as the barrier behind a modal dialog.
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';
import vellar from '#vellar/vellar';

class Plane extends Rectangle {
  constructor(options?: RectangleOptions) {
    super(-2000, -2000, 6000, 6000, options);
  }
}

vellar.register('Plane', Plane);
export default Plane;

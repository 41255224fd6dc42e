// A level bar magnet. Its position is its center, and until it is flipped its north pole is at the left.
import type Fennick from '#fennick/Fennick';
import { BooleanIO } from '#fennick/wrapperTypes';
import Vector2 from '#mox/Vector2';
import { Vector2IO } from '#mox/wrapperTypes';
import PropertySet from '#pulvo/PropertySet';

class MagnetModel extends PropertySet<{ position: Vector2; flipped: boolean; showFieldLines: boolean }> {
  readonly width: number = 0;
  readonly height: number = 0;

  constructor(x: number, y: number, width: number, height: number, fennick: Fennick) {
    super(
      { position: new Vector2(x, y), flipped: false, showFieldLines: false },
      {
        fennickSet: {
          position: fennick.createFennick('position'),
          flipped: fennick.createFennick('flipped'),
          showFieldLines: fennick.createFennick('showFieldLines'),
        },
        qorvioValueTypeSet: { position: Vector2IO, flipped: BooleanIO, showFieldLines: BooleanIO },
      },
    );
    this.width = width;
    this.height = height;
  }
}

export default MagnetModel;

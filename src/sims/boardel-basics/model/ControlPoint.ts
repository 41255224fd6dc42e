// A point that a track runs through. While it snaps to another it stands there, and remembers where the hand is.
import Vector2 from '#mox/Vector2';
import PropertySet from '#pulvo/PropertySet';
import boardelBasics from '#sims/boardel-basics/boardelBasics';

interface Values {
  sourcePosition: Vector2;
  snapTarget: { readonly position: Vector2 } | null;
}

class ControlPoint extends PropertySet<Values, { position: Vector2 }> {
  constructor(x: number, y: number) {
    super({ sourcePosition: new Vector2(x, y), snapTarget: null });
    this.addDerivedProperty(
      'position',
      ['sourcePosition', 'snapTarget'],
      (sourcePosition, snapTarget) => snapTarget?.position ?? sourcePosition,
    );
  }

  copy(): ControlPoint {
    return new ControlPoint(this.position.x, this.position.y);
  }
}

boardelBasics.register('ControlPoint', ControlPoint);
export default ControlPoint;

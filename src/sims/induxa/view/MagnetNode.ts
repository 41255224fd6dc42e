// The magnet, which can be dragged. A flip shows as half a turn about the upright.
import magnetImage from 'image!INDUXA/magnet.svg';
import northString from 'string!INDUXA/induxa.n';
import southString from 'string!INDUXA/induxa.s';
import magnetString from 'string!INDUXA/magnet';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import DragCue from '#sims/common/DragCue';
import type Draggable from '#sims/common/drag/Draggable';
import makeDraggable from '#sims/common/makeDraggable';
import palette from '#sims/common/palette';
import type InduxaModel from '#sims/induxa/model/InduxaModel';
import type MagnetAnnouncer from '#sims/induxa/view/MagnetAnnouncer';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

// From the magnet's center to a pole's letter.
const LETTER_X = 52;

// View units a second: about 1 V in the large coil, and half of that with Shift.
const KEY_SPEED = 400;

class MagnetNode extends Node {
  readonly draggable: Draggable<Vector2>;

  constructor(model: InduxaModel, announcer: MagnetAnnouncer) {
    const { magnet, polarityProperty, targetProperty, isHeldProperty, dragBounds } = model;
    const { width, height } = magnet;
    const bar = new Node({ children: [new Image(magnetImage, { center: Vector2.ZERO })] });
    const north = new Text(northString, { font: palette.largeFont, fill: 'white', centerY: 1 });
    const south = new Text(southString, { font: palette.largeFont, fill: palette.light.text, centerY: 1 });
    const body = new Node({ children: [bar, north, south] });
    const cue = new DragCue({ gap: 10, length: 28, y: -height });
    const area = Bounds2.point(0, 0).dilatedXY(width / 2, height / 2);
    super({ children: [body, cue], touchArea: area.dilatedY(height / 2), mouseArea: area });

    magnet.positionProperty.link((position) => this.setTranslation(position));
    polarityProperty.link((polarity) => {
      const side = polarity < 0 ? -1 : 1;
      // End on, the bar is still as wide as it is high.
      body.matrix = Matrix3.scaling(Math.max(Math.abs(polarity), height / width), 1);
      bar.matrix = Matrix3.scaling(side, 1);
      north.centerX = side * LETTER_X;
      south.centerX = -side * LETTER_X;
    });

    let grabbedAt = magnet.position;
    this.draggable = makeDraggable(this, {
      name: magnetString,
      positionProperty: targetProperty,
      bounds: dragBounds,
      isHeldProperty,
      keySpeed: KEY_SPEED,
      // A halt after the first step would show on the meter as a flick of its own.
      keyDelay: 0,
      start: () => {
        grabbedAt = magnet.position;
      },
      // Every move ends in a pulse, which is announced. Only a magnet that a wire has stopped is silent.
      spokenPlace: () => (magnet.position.equals(grabbedAt) ? announcer.tellPlace() : null),
      cue,
    });
  }
}

export default MagnetNode;

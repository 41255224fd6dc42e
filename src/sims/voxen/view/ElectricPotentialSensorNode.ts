// A meter that hangs under its crosshairs, with the volts at that point, a pencil that draws the line of those volts,
// and an eraser for all lines.
import meterImage from 'image!VOXEN/potentialSensor.svg';
import drawString from 'string!VOXEN/drawLine';
import eraseString from 'string!VOXEN/eraseLines';
import potentialString from 'string!VOXEN/potential';
import nameString from 'string!VOXEN/potentialSensor';
import Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type Draggable from '#sims/common/drag/Draggable';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import type VoxenModel from '#sims/voxen/model/VoxenModel';
import VoxenConstants from '#sims/voxen/VoxenConstants';
import look from '#sims/voxen/view/look';
import PencilButton from '#sims/voxen/view/PencilButton';
import Stage from '#sims/voxen/view/Stage';
import RectangularPushButton from '#trell/buttons/RectangularPushButton';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import EraserButton from '#vellar-qorv/buttons/EraserButton';

// Of the picture, around the crosshairs.
const EXTENT = new Bounds2(-64, -24, 64, 144);
const CASE = new Bounds2(-62, 37, 62, 140);

const BUTTON = {
  buttonAppearanceStrategy: RectangularPushButton.FlatAppearanceStrategy,
  baseColor: palette.light.button,
  disabledBaseColor: '#8f86c4',
  stroke: null,
  cornerRadius: 10,
  minWidth: 50,
  minHeight: palette.touchSize,
  centerY: 109,
};

class ElectricPotentialSensorNode extends Node {
  readonly draggable: Draggable<Vector2>;
  /** Where the reading and the buttons are. Empty while it is in the toolbox. */
  readonly caseProperty: ReadOnlyProperty<Bounds2>;

  constructor(model: VoxenModel, { transform, boundsProperty }: Stage) {
    super();
    const { electricPotentialLines, electricPotentialSensor } = model;
    const { positionProperty, readingProperty, isActiveProperty } = electricPotentialSensor;
    const pencil = new PencilButton({
      ...BUTTON,
      iconWidth: 36,
      iconHeight: 28,
      centerX: -28,
      innerContent: drawString,
      listener: () => {
        // A second tap at one place would lay the same line, with one more label, on the first.
        if (!electricPotentialLines.some(({ position }) => position.equals(electricPotentialSensor.position))) {
          model.addElectricPotentialLine();
        }
      },
    });
    const eraser = new EraserButton({
      ...BUTTON,
      iconWidth: 32,
      centerX: 28,
      innerContent: eraseString,
      listener: () => electricPotentialLines.clear(),
    });
    const readout = new Readout(readingProperty, {
      format: VoxenConstants.POTENTIAL_FORMAT,
      spokenLabel: potentialString,
      align: 'center',
      font: palette.largeFont,
      maxWidth: 98,
      y: 72,
    });
    this.children = [ElectricPotentialSensorNode.createIcon(), readout, pencil, eraser];

    // The whole meter stays in the window.
    const reach = transform.viewToModelDeltaXY(EXTENT.maxX, EXTENT.maxY);
    const roomProperty = new DerivedProperty([boundsProperty], (bounds) =>
      bounds.erodedX(reach.x).withMinY(bounds.minY - reach.y),
    );
    roomProperty.lazyLink((room) => positionProperty.set(room.closestPointTo(positionProperty.value)));
    this.draggable = new Stage(transform, roomProperty).place(this, nameString, positionProperty);

    this.caseProperty = new DerivedProperty([positionProperty, isActiveProperty], (position, isActive) =>
      isActive ? CASE.shifted(transform.modelToViewX(position.x), transform.modelToViewY(position.y)) : Bounds2.NOTHING,
    );
    isActiveProperty.link((isActive) => this.setVisible(isActive));
    Property.multilink([readingProperty, model.isPlayAreaChargedProperty], (reading, isCharged) => {
      pencil.enabled = isCharged && reading !== null;
    });
  }

  static createIcon(): Node {
    const crosshairs = new Path('M-17 0H-4M4 0H17M0 -17V-4M0 4V17', { stroke: look.text, lineWidth: 2 });
    return new Node({ children: [crosshairs, new Image(meterImage, { leftTop: EXTENT.leftTop })] });
  }
}

export default ElectricPotentialSensorNode;

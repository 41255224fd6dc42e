// The two plates with their charges, the wires that hold them, and the handles on the top plate.
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import type Capacitor from '#sims/plattor-basics/common/model/Capacitor';
import Wire from '#sims/plattor-basics/common/model/Wire';
import circuitLayout from '#sims/plattor-basics/common/view/circuitLayout';
import PlateHandleNode from '#sims/plattor-basics/common/view/PlateHandleNode';
import PlateNode from '#sims/plattor-basics/common/view/PlateNode';
import VacuumPlateChargeNode from '#sims/plattor-basics/common/view/VacuumPlateChargeNode';
import WireNode from '#sims/plattor-basics/common/view/WireNode';
import Node from '#vellar/nodes/Node';

/**
 * Draws both plates in depth order and keeps the upper one, its charges and its two handles in
 * step with the gap and the size of the plates. The handles write to the capacitor's quantities,
 * and the link at the end of the constructor moves the nodes in answer. The bottom plate stays
 * where it is.
 */
const { plateTransform, hinge, bottomPlate, getTopPlate, BOTTOM_WIRE_Y, GAP_UNITS_PER_METER } = circuitLayout;

const HANDLE_LENGTH = 54;

class CapacitorNode extends Node {
  constructor(capacitor: Capacitor) {
    const { plateSeparationProperty, plateAreaProperty, plateSizeProperty } = capacitor;
    // The order matters: polarity 1 comes first and is taken as the top plate.
    const [top, bottom] = ([1, -1] as const).map((polarity) => ({
      plate: new PlateNode(capacitor, { polarity }),
      charges: new VacuumPlateChargeNode(capacitor, plateTransform, { polarity }),
    }));
    // Derived from the gap, so the lower end of this wire follows the plate while the hinge stays.
    const topWire = new Wire(new DerivedProperty([plateSeparationProperty], (gap) => [hinge, getTopPlate(gap)]));
    const bottomWire = new Wire([bottomPlate, new Vector2(bottomPlate.x, BOTTOM_WIRE_Y)]);

    // The area goes evenly with the finger, so the corner is under it at both ends and within a few units between.
    const cornerAt = (area: number) => plateTransform.getCorners(Math.sqrt(area))[0];
    const { min, max } = plateAreaProperty.range;
    // The scale is the corner's whole sideways travel divided by the whole range of the area. The
    // side goes with the square root, so half way, at 0.05, it is 0.224 where an even course would
    // have 0.212.
    const areaHandle = new PlateHandleNode(plateAreaProperty, {
      offset: cornerAt(max).withMagnitude(HANDLE_LENGTH),
      along: 'x',
      scale: (cornerAt(max).x - cornerAt(min).x) / (max - min),
    });
    // The scale is negative because y grows downward on the screen, while the gap grows as the
    // plate goes up.
    const separationHandle = new PlateHandleNode(plateSeparationProperty, {
      offset: new Vector2(0, -HANDLE_LENGTH),
      along: 'y',
      scale: -GAP_UNITS_PER_METER,
    });

    // From back to front: the top plate hides what lies behind it, its wire lands on it, and its
    // charges stay visible over the wire. The handles come last.
    super({
      children: [
        new WireNode(bottomWire),
        new Node({ children: [bottom.plate, bottom.charges], translation: bottomPlate }),
        top.plate,
        new WireNode(topWire),
        top.charges,
        separationHandle,
        areaHandle,
      ],
    });

    // The top plate and its charges are moved one by one, as the wire is drawn between them. Both
    // handles depend on the width too: one sits at the middle of the left edge, the other on a
    // corner.
    Property.multilink([plateSeparationProperty, plateSizeProperty], (separation, { width }) => {
      const middle = getTopPlate(separation);
      top.plate.translation = middle;
      top.charges.translation = middle;
      separationHandle.translation = middle.plus(plateTransform.modelToViewXZ(-width / 2, 0));
      areaHandle.translation = middle.plus(plateTransform.getCorners(width)[0]);
    });
  }
}

export default CapacitorNode;

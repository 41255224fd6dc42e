// A knob that sets a quantity. A pointer drags it along a line; for keys and screen readers it is a slider, so that the
// right and the up key give more, whichever way the knob goes.

import { numberOfDecimalPlaces } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import makeDraggable from '#sims/common/makeDraggable';
import type Quantity from '#sims/common/Quantity';
import KnobNode from '#sims/plattor-basics/common/view/KnobNode';
import AccessibleSlider from '#trell/accessibility/AccessibleSlider';
import Node from '#vellar/nodes/Node';

export interface QuantityKnobOptions {
  /** From the plate to the middle of the knob. */
  offset: Vector2;
  /** A finger's way along this axis sets the quantity, at so many view units for one of its own. */
  along: 'x' | 'y';
  scale: number;
}

// biome-ignore lint/correctness/noUnusedVariables: it merges with the class.
interface QuantityKnobNode extends AccessibleSlider {}

// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: these members are mixed in below the class.
class QuantityKnobNode extends Node {
  constructor(quantity: Quantity, { offset, along, scale }: QuantityKnobOptions) {
    super({ children: [new KnobNode(offset.angle())], translation: offset });
    const { label: name, rangeProperty, step: keyboardStep } = quantity;
    makeDraggable(this, {
      name,
      keys: false,
      along,
      positionProperty: quantity,
      transform: ModelViewTransform2.createOffsetScaleMapping(Vector2.ZERO, scale),
    });
    this.initializeAccessibleSlider(quantity, rangeProperty, new BooleanProperty(true), {
      keyboardStep,
      shiftKeyboardStep: keyboardStep,
      accessibleDecimalPlaces: numberOfDecimalPlaces(keyboardStep),
      constrainValue: (value) => quantity.constrain(value),
      createAriaValueText: () => quantity.spokenText,
    });
    this.ariaLabel = name;
  }
}

AccessibleSlider.mixInto(QuantityKnobNode);

export default QuantityKnobNode;

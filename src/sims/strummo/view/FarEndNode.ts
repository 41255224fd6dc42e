// What holds the string's far end: a clamp on a post, a ring on a pole, or the piston of a damper in a tube of oil.
import clampImage from 'image!STRUMMO/clamp.svg';
import pistonImage from 'image!STRUMMO/piston.svg';
import poleImage from 'image!STRUMMO/pole.svg';
import ringImage from 'image!STRUMMO/ring.svg';
import tubeImage from 'image!STRUMMO/tube.svg';
import Bounds2 from '#mox/Bounds2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import Shape from '#quask/Shape';
import showOnly from '#sims/common/showOnly';
import type STRMModel from '#sims/strummo/model/STRMModel';
import TautString, { type FarEnd } from '#sims/strummo/model/TautString';
import stage from '#sims/strummo/view/stage';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

// The stand ends behind the rule; the holder goes with the string. In every picture the string ends 6 from the left edge.
const PICTURES = {
  clamp: { stand: poleImage, holder: clampImage },
  ring: { stand: poleImage, holder: ringImage },
  damper: { stand: tubeImage, holder: pistonImage },
};
const INSET = 6;

const ICON_BOUNDS = new Bounds2(-INSET, -26, 48, 26);

class FarEndNode extends Node {
  constructor(model: STRMModel, transformProperty: ReadOnlyProperty<ModelViewTransform2>) {
    super({ x: stage.right, y: stage.restY, pickable: false });
    for (const farEnd of Object.keys(PICTURES) as FarEnd[]) {
      const { stand, holder } = createParts(farEnd);
      this.addChild(stand).addChild(holder);
      showOnly(model.farEndProperty, farEnd, stand, holder);
      model.changedEmitter.addListener(() => {
        if (holder.visible) {
          holder.y = transformProperty.value.modelToViewDeltaY(model.string.heightAt(TautString.LENGTH));
        }
      });
    }
  }

  static createIcon(farEnd: FarEnd): Node {
    const { stand, holder } = createParts(farEnd);
    return new Node({ children: [stand, holder], clipArea: Shape.bounds(ICON_BOUNDS), localBounds: ICON_BOUNDS });
  }
}

/** With their origin at the end of the resting string. */
function createParts(farEnd: FarEnd): { stand: Node; holder: Node } {
  const { stand, holder } = PICTURES[farEnd];
  return {
    stand: new Image(stand, { x: -INSET, bottom: stage.ruleY - stage.restY }),
    holder: new Node({ children: [new Image(holder, { x: -INSET, centerY: 0 })] }),
  };
}

export default FarEndNode;

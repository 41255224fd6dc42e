// The wrench that holds the string's left end, in a hand whose arm comes from the window's edge.
import handImage from 'image!STRUMMO/hand.svg';
import wrenchImage from 'image!STRUMMO/wrench.svg';
import wrenchString from 'string!STRUMMO/wrench';
import placePattern from 'string!STRUMMO/wrenchPlace';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import DragCue from '#sims/common/DragCue';
import type Draggable from '#sims/common/drag/Draggable';
import format from '#sims/common/format';
import makeDraggable from '#sims/common/makeDraggable';
import verticalFade from '#sims/common/verticalFade';
import type STRMModel from '#sims/strummo/model/STRMModel';
import stage from '#sims/strummo/view/stage';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

// From the cuff it widens to the elbow, and goes on out of the widest window.
const SLEEVE = 'M-77 39Q-150 32 -240 30H-1500V92H-240Q-150 91 -77 79Z';

class WrenchNode extends Node {
  readonly draggable: Draggable<number>;

  constructor(model: STRMModel, transformProperty: ReadOnlyProperty<ModelViewTransform2>) {
    const picture = new Image(wrenchImage, { x: -34, y: -22 });
    const cue = new DragCue({ along: 'y', gap: picture.height + 6, length: 24, x: -14, y: picture.centerY });
    const hand = new Image(handImage, { x: -79, y: 28 });
    const sleeve = new Path(SLEEVE, { fill: verticalFade(30, 92, '#2fc0b4', '#0b7484'), pickable: false });

    // On a wrench that shakes by itself the arrows would swing into the readouts.
    const cueLayer = new Node({ children: [cue] });
    model.isShakingProperty.link((isShaking) => cueLayer.setVisible(!isShaking));

    // The origin of both is in the wrench's jaws.
    const grip = new Node({
      children: [picture, hand, cueLayer],
      touchArea: picture.bounds.union(hand.bounds).dilated(16),
    });
    const parts = [sleeve, grip].map((part) => part.setTranslation(stage.left, stage.restY));
    super({ children: parts, preventFit: true });

    this.draggable = makeDraggable(grip, {
      name: wrenchString,
      transform: transformProperty,
      along: 'y',
      positionProperty: model.handProperty,
      spokenPlace: () => {
        const height = format.spoken(model.handProperty.value, model.amplitudeProperty.format);
        return StringUtils.fillIn(placePattern, { height });
      },
      start: () => model.grabWrench(),
      cue,
    });
    model.changedEmitter.addListener(() => {
      grip.y = transformProperty.value.modelToViewY(model.string.heightAt(0));
      sleeve.y = grip.y;
    });
  }
}

export default WrenchNode;

// The wrench that holds the string's left end. Its origin is in its jaws.
import wrenchImage from 'image!STRUMMO/wrench.svg';
import wrenchString from 'string!STRUMMO/wrench';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import DragCue from '#sims/common/DragCue';
import type Draggable from '#sims/common/drag/Draggable';
import makeDraggable from '#sims/common/makeDraggable';
import type STRMModel from '#sims/strummo/model/STRMModel';
import stage from '#sims/strummo/view/stage';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

class WrenchNode extends Node {
  readonly draggable: Draggable<number>;

  constructor(model: STRMModel, transformProperty: ReadOnlyProperty<ModelViewTransform2>) {
    const picture = new Image(wrenchImage, { x: -34, y: -22 });
    const cue = new DragCue({ along: 'y', gap: picture.height + 6, length: 24, x: -14, y: picture.centerY });
    super({ children: [picture, cue], x: stage.left, y: stage.restY, touchArea: picture.bounds.dilated(16) });

    this.draggable = makeDraggable(this, {
      name: wrenchString,
      transform: transformProperty,
      along: 'y',
      positionProperty: model.handProperty,
      start: () => model.grabWrench(),
      cue,
    });
    model.changedEmitter.addListener(() => {
      this.y = transformProperty.value.modelToViewY(model.string.heightAt(0));
    });
  }
}

export default WrenchNode;

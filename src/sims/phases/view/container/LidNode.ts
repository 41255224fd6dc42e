// The lid, which is dragged up and down, and tumbles away when the container bursts. Its origin is the middle of its
// lower side.
import lidImage from 'image!PHASES/lid.svg';
import lidString from 'string!PHASES/lid';
import lidPattern from 'string!PHASES/lidPattern';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import Shape from '#quask/Shape';
import DragCue from '#sims/common/DragCue';
import type Draggable from '#sims/common/drag/Draggable';
import format from '#sims/common/format';
import makeDraggable from '#sims/common/makeDraggable';
import CNDConstants from '#sims/phases/CNDConstants';
import type MultipleParticleModel from '#sims/phases/model/MultipleParticleModel';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

const { CONTAINER_SIZE } = CNDConstants;

// From the lid's ends to a little beside its handle.
const HANDLE_INSET = 160;

// View units and radians a second. It has to outrun the molecules, which no longer feel it.
const FLIGHT_SPEED = 900;
const TUMBLE_SPEED = 1.4;
const FLIGHT_END_Y = -1200;

class LidNode extends Node {
  private readonly model: MultipleParticleModel;
  private readonly rimY: number = 0;
  private readonly draggable: Draggable<number>;

  constructor(model: MultipleParticleModel, transform: ModelViewTransform2) {
    const {
      particleContainerHeightProperty: height,
      targetContainerHeightProperty: target,
      isExplodedProperty,
    } = model;
    const picture = new Image(lidImage, { centerX: 0, bottom: 0 });
    const cue = new DragCue({ along: 'y', length: 17, x: -84, y: -36 });
    super({ children: [picture, cue], x: transform.modelToViewX(CONTAINER_SIZE / 2) });
    this.model = model;
    this.rimY = transform.modelToViewY(CONTAINER_SIZE);

    this.touchArea = this.mouseArea = picture.bounds.dilatedY(8);
    this.focusHighlight = Shape.bounds(picture.bounds.erodedX(HANDLE_INSET).dilatedY(6));
    this.draggable = makeDraggable(this, {
      name: lidString,
      along: 'y',
      transform,
      positionProperty: target,
      spokenPlace: () => LidNode.describe(target.value),
      cue,
      // The lid lags behind its target, and a pointer takes it where it is.
      start: ({ byKey }) => {
        if (!byKey) {
          target.value = height.value;
        }
      },
    });

    const update = () => {
      if (!isExplodedProperty.value) {
        this.y = transform.modelToViewY(height.value);
      }
    };
    height.lazyLink(update);
    isExplodedProperty.link((isExploded) => {
      this.interruptInput();
      this.mutate({ pickable: !isExploded, visible: true, rotation: 0 });
      update();
    });
  }

  static describe(height: number): string {
    const share = format.spoken(height / CONTAINER_SIZE, { unit: '%', scale: 100 });
    return StringUtils.fillIn(lidPattern, { share });
  }

  /** It turns only when it has cleared the walls. */
  step(dt: number): void {
    if (this.model.isExplodedProperty.value && this.visible) {
      this.y -= FLIGHT_SPEED * dt;
      this.rotation -= this.y < this.rimY ? TUMBLE_SPEED * dt : 0;
      this.visible = this.y > FLIGHT_END_Y;
    }
  }

  reset(): void {
    this.draggable.reset();
  }
}

export default LidNode;

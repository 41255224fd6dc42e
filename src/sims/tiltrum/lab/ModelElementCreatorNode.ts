// An item of the carousel. A press on it makes a new mass and drags it out in the same gesture; Enter puts one on the plank.
import takeOutPattern from 'string!TILTRUM/takeOut';
import Bounds2 from '#mox/Bounds2';
import StringUtils from '#qorvcommon/StringUtils';
import type { HasHelpTopics } from '#sims/common/KeyboardHelp';
import palette from '#sims/common/palette';
import type BalanceModel from '#sims/tiltrum/model/BalanceModel';
import type Mass from '#sims/tiltrum/model/Mass';
import tiltrum from '#sims/tiltrum/tiltrum';
import createMassPicture from '#sims/tiltrum/view/createMassPicture';
import describe from '#sims/tiltrum/view/describe';
import type MassLayer from '#sims/tiltrum/view/MassLayer';
import type Event from '#vellar/input/Event';
import forwardingListener from '#vellar/input/forwardingListener';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';

/** What an item makes, and where that goes. */
export interface Supply {
  /**
   * Pictured and copied, but never itself added to the model.
   */
  sample: Mass;
  /**
   * Must be the model that the layer shows: a new mass is looked up there with nodeOf right after
   * it is added here.
   */
  model: BalanceModel;
  massLayer: MassLayer;
}

const CELL = new Bounds2(0, 0, 252, 92);
const PICTURE_X = 76;
const CAPTION_X = 132;

class ModelElementCreatorNode extends Node implements HasHelpTopics {
  readonly helpTopics = ['toolbox', 'places'] as const;

  private readonly supply: Supply;

  constructor(supply: Supply, options?: NodeOptions) {
    super();
    const { sample } = supply;
    this.supply = supply;
    // The caller's options come last and so win over these; passing children would replace the
    // picture and the name. The picture is at most 92 - 8 = 84 high, which leaves 4 above and
    // below.
    this.mutate({
      children: [
        new Rectangle(CELL, { fill: palette.light.button, cornerRadius: 9 }),
        createMassPicture(sample).mutate({ maxHeight: CELL.height - 8, centerX: PICTURE_X, centerY: CELL.centerY }),
        createLine(sample.name, { font: palette.font, y: 40 }),
      ],
      cursor: 'grab',
      tagName: 'button',
      innerContent: StringUtils.fillIn(takeOutPattern, { name: describe.mass(sample) }),
      inputListeners: [forwardingListener((event) => this.dragOut(event)), { click: () => this.putOnPlank() }],
      ...options,
    });
  }

  /** Under the name. */
  setCaption(caption: string): void {
    this.addChild(createLine(caption, { font: palette.largeFont, y: 68 }));
  }

  private dragOut(event: Event): void {
    const { massLayer } = this.supply;
    const mass = this.create();
    // A mass's position is its underside, so it goes half a height below the pointer, which then
    // holds it by the middle: 0.55 m lower for the boy, who is 1.1 m high. This comes before the
    // drag starts, since create leaves the mass at the item.
    mass.position = massLayer.globalToModelPoint(event.pointer.point!).plusXY(0, -mass.height / 2);
    massLayer.nodeOf(mass).startDrag(event);
  }

  private putOnPlank(): void {
    const { model, massLayer } = this.supply;
    // Checked before anything is made; on a full plank the new mass would find no place and stay
    // lying over the carousel.
    if (model.plank.freePlaces().length > 0) {
      const mass = this.create();
      // A mass that is not yet on the plank gets the rightmost free place, whichever side is
      // named.
      model.placeNext(mass, 'left');
      massLayer.nodeOf(mass).focus();
    }
  }

  private create(): Mass {
    const { sample, model, massLayer } = this.supply;
    const mass = sample.createCopy();
    // The center is in the parent's coordinates, hence parentToGlobalPoint. The point becomes the
    // home of the mass, so one that is dropped beside the plank flies back to the item it came
    // from.
    const middle = massLayer.globalToModelPoint(this.parentToGlobalPoint(this.center));
    model.addMass(mass, middle.plusXY(0, -mass.height / 2));

    // The mass will be gone, and cannot keep the focus.
    massLayer.nodeOf(mass).takenOffEmitter.addListener(() => this.focus());
    return mass;
  }
}

function createLine(text: string, options: { font: typeof palette.font; y: number }): Text {
  // Long texts are shrunk to the 252 - 132 - 6 = 114 that remain right of the picture.
  return new Text(text, { ...options, fill: palette.light.text, x: CAPTION_X, maxWidth: CELL.width - CAPTION_X - 6 });
}

tiltrum.register('ModelElementCreatorNode', ModelElementCreatorNode);
export default ModelElementCreatorNode;

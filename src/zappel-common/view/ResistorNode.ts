// The view of a resistor, or of a household object that acts as one. In a diagram they are all the same zigzag.
import coinImage from 'image!ZAPPEL_COMMON/coin.png';
import dogImage from 'image!ZAPPEL_COMMON/dog.png';
import dollarBillImage from 'image!ZAPPEL_COMMON/dollar-bill.png';
import eraserImage from 'image!ZAPPEL_COMMON/eraser.png';
import handImage from 'image!ZAPPEL_COMMON/hand.png';
import highResistanceImage from 'image!ZAPPEL_COMMON/high-resistance-resistor.png';
import paperClipImage from 'image!ZAPPEL_COMMON/paper-clip.png';
import pencilImage from 'image!ZAPPEL_COMMON/pencil.png';
import resistorImage from 'image!ZAPPEL_COMMON/resistor.png';
import type Fennick from '#fennick/Fennick';
import Matrix3 from '#mox/Matrix3';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import Image from '#vellar/nodes/Image';
import type Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import type CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import type Resistor from '#zappel-common/model/Resistor';
import ResistorType from '#zappel-common/model/ResistorType';
import type CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import type { CircuitScreen } from '#zappel-common/view/CircuitScreen';
import FixedCircuitElementNode, {
  type FixedCircuitElementNodeOptions,
} from '#zappel-common/view/FixedCircuitElementNode';
import once from '#zappel-common/view/once';
import ResistorColors from '#zappel-common/view/ResistorColors';
import toSymbol from '#zappel-common/view/toSymbol';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * The record is complete by its type: a new resistor type does not compile until it has a picture
 * here.
 */
const PICTURES: Record<ResistorType, HTMLImageElement> = {
  RESISTOR: resistorImage,
  HIGH_RESISTANCE_RESISTOR: highResistanceImage,
  COIN: coinImage,
  PAPER_CLIP: paperClipImage,
  PENCIL: pencilImage,
  ERASER: eraserImage,
  HAND: handImage,
  DOG: dogImage,
  DOLLAR_BILL: dollarBillImage,
};

// By how many of its pixels a picture's contacts lie below its middle.
const CONTACT_DEPTHS: Partial<Record<ResistorType, number>> = { HAND: -14, DOG: 40 };

// The left edges of the bands in the picture's pixels: the four of the color code, and the lone one of 0 Ω.
const BAND_LEFTS = [33, 52, 71, 102, 70];

/**
 * The strokes add up to 300 across, which ZIGZAG_WIDTH must repeat, and to 0 down, so both ends
 * lie on the axis between the vertices.
 */
const ZIGZAG = 'M0 0 h84 l11 -27 l22 54 l22 -54 l22 54 l22 -54 l22 54 l11 -27 h84';
const ZIGZAG_WIDTH = 300;

/**
 * Resistors of equal rounded width share one node, so a zigzag must not be changed or disposed for
 * the sake of a single resistor.
 */
const zigzagsByWidth = new Map<number, Node>();
/**
 * Made at the first request and then kept, one sprite for each picture.
 */
const getSprites = once(() => Object.values(PICTURES).map((picture) => new Image(picture)));

class ResistorNode extends FixedCircuitElementNode<Resistor> {
  constructor(
    screenView: CircuitScreen | null,
    layer: CircuitLayerNode | null,
    resistor: Resistor,
    viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>,
    fennick: Fennick,
    options?: FixedCircuitElementNodeOptions,
  ) {
    const type = resistor.resistorType;
    // An icon has a fixed width, whatever the distance between the vertices of its resistor.
    const width = options?.isIcon ? ZAPKCConstants.RESISTOR_LENGTH : resistor.distanceBetweenVertices;
    const picture = new Image(PICTURES[type]);
    // Scales the picture to reach from one vertex to the other, and puts its middle on the axis.
    picture.mutate({ scale: width / picture.width, centerY: 0 });
    // Moves the contacts onto the axis, in the picture's own pixels: the dog goes up by 40, the
    // hand down by 14, and a type without an entry stays where it is.
    picture.translate(0, -(CONTACT_DEPTHS[type] ?? 0));
    super(screenView, layer, resistor, viewTypeProperty, picture, getZigzag(Math.round(width)), fennick, options);
    // The picture belongs to this node alone. The zigzag is left out, since other resistors may be
    // using it.
    this.disposeActions.own(picture);

    if (type === ResistorType.RESISTOR) {
      // As children of the picture the bands are placed in its pixels and shrink with it. The high
      // resistance resistor gets none, although it is a resistor too.
      const bands = BAND_LEFTS.map((left) => new Rectangle(left, 2.25, 10, 39.75));
      picture.children = bands;
      // The link also paints at once, so the bands have their colors before the first change.
      this.disposeActions.link(resistor.resistanceProperty, (resistance) => paintBands(bands, resistance));
    }
  }

  static override get webglSpriteNodes(): readonly Node[] {
    return getSprites();
  }
}

function paintBands(bands: Rectangle[], resistance: number): void {
  const colors = ResistorColors.getColorArray(resistance);
  // A lone color belongs to the last band: first is 4, so band 4 takes color 0 and the others look
  // at negative indices, find nothing and are cleared. With four colors first is 0, and band 4 is
  // the one left empty.
  const first = colors.length === 1 ? bands.length - 1 : 0;
  for (const [index, band] of bands.entries()) {
    band.fill = colors[index - first] ?? null;
  }
}

/**
 * The width must be rounded by the caller, since it is the key: 109.8 and 110.2 then both find the
 * zigzag for 110.
 */
function getZigzag(width: number): Node {
  const zigzag =
    zigzagsByWidth.get(width) ?? toSymbol(new Shape(ZIGZAG).transformed(Matrix3.scaling(width / ZIGZAG_WIDTH)));
  zigzagsByWidth.set(width, zigzag);
  return zigzag;
}

zappelCommon.register('ResistorNode', ResistorNode);
export default ResistorNode;

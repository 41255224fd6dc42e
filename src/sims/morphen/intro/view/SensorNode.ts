// A thermometer with its reading on top. The origin is its tip, which takes the color of what it touches.
import Bounds2 from '#mox/Bounds2';
import StringUtils from '#qorvcommon/StringUtils';
import Shape from '#quask/Shape';
import format from '#sims/common/format';
import Readout from '#sims/common/Readout';
import SpokenText from '#sims/common/SpokenText';
import MRPHA11yStrings from '#sims/morphen/common/MRPHA11yStrings';
import colors from '#sims/morphen/common/view/colors';
import type TemperatureAndColorSensor from '#sims/morphen/intro/model/TemperatureAndColorSensor';
import introLayout from '#sims/morphen/intro/view/introLayout';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import ThermometerNode from '#vellar-qorv/ThermometerNode';

/**
 * Both the printed reading and the spoken one use this format, so they round alike.
 */
const READING_FORMAT = { unit: '°C', decimals: 1 };
/**
 * The bulb stands to the right of the tip, which is at x = 0. Tag and reading are centered on the
 * same x.
 */
const BULB_X = 31;
/**
 * With BULB_X at 31 this runs from x = −17 to 79, and it lies above the tip because y grows
 * downward.
 */
const TAG = new Bounds2(BULB_X - 48, -142, BULB_X + 48, -114);

class SensorNode extends Node {
  /** What it covers, around its tip. */
  static readonly BOUNDS = TAG.withMaxY(16);

  /** For screen readers, to be placed beside it. */
  readonly spokenReading: Node;

  constructor(
    { positionProperty, readingProperty, materialProperty, activeProperty }: TemperatureAndColorSensor,
    name: string,
  ) {
    // The corner at (0, 0) is the node's origin, so translating the node puts exactly this point
    // on the sensor's position. The fill is left out here and comes from the link to the material
    // below.
    const tip = new Path(new Shape().moveTo(0, 0).lineTo(20, -10).lineTo(20, 10).close(), {
      stroke: '#30265a',
      lineWidth: 2,
      lineJoin: 'round',
    });
    const glass = new ThermometerNode(-10, 210, readingProperty, {
      x: BULB_X,
      bulbDiameter: 28,
      tubeWidth: 17,
      tubeHeight: 98,
      lineWidth: 1.5,
      glassThickness: 6,
      tickSpacing: 11,
      majorTickLength: 6,
      minorTickLength: 3.5,
      outlineStroke: '#7b879b',
      backgroundFill: '#f4f7fd',
      fluidMainColor: '#d92b36',
      fluidHighlightColor: '#ff8f8a',
    });
    const tag = new Rectangle(TAG, { fill: 'white', stroke: '#b5c0d8', cornerRadius: 9 });
    const reading = new Readout(readingProperty, {
      format: READING_FORMAT,
      align: 'center',
      x: BULB_X,
      y: TAG.maxY - 8,
    });
    // From the tip's x to 22 beyond the middle of the bulb, over the full height of 158. The gaps
    // between tip, glass and tag can thus be gripped too.
    const grip = Shape.rect(0, TAG.minY, BULB_X + 22, SensorNode.BOUNDS.height);
    super({ children: [tip, glass, tag, reading], touchArea: grip, mouseArea: grip });

    materialProperty.link((material) => tip.setFill(colors.material[material]));
    // The node only follows the model. A drag has to change the sensor's position, not the node's
    // translation.
    positionProperty.link((position) => this.setTranslation(introLayout.transform.modelToViewPosition(position)));

    this.spokenReading = new SpokenText([readingProperty, materialProperty], () =>
      StringUtils.fillIn(MRPHA11yStrings.readingPattern.value, {
        name,
        temperature: format.spoken(readingProperty.value, READING_FORMAT),
        material: introLayout.names[materialProperty.value].toLowerCase(),
      }),
    );
    // A thermometer that hangs in the rack is not active, so its reading is hidden from screen
    // readers as well.
    activeProperty.link((isActive) => this.spokenReading.setVisible(isActive));
  }
}

export default SensorNode;

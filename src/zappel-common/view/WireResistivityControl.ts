// Sets the resistivity that all wires share.
import lotsString from 'string!ZAPPEL_COMMON/lots';
import tinyString from 'string!ZAPPEL_COMMON/tiny';
import wireResistivityString from 'string!ZAPPEL_COMMON/wireResistivity';
import Fennick from '#fennick/Fennick';
import Range from '#mox/Range';
import type Property from '#pulvo/Property';
import Slider from '#trell/Slider';
import type AlignGroup from '#vellar/nodes/AlignGroup';
import Text from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';
import ZAPKCAccordionBox from '#zappel-common/view/ZAPKCAccordionBox';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * The lower end is the DEFAULT_RESISTIVITY constant itself, so the slider can raise the value
 * above that constant, up to 1, but never take it below.
 */
const RANGE = new Range(ZAPKCConstants.DEFAULT_RESISTIVITY, 1);
/**
 * Shared by both tick labels; maxWidth bounds the room that a long translation may take.
 */
const TICK_LABEL_OPTIONS = { font: new QorvFont(12), maxWidth: 45 };

class WireResistivityControl extends ZAPKCAccordionBox {
  constructor(wireResistivityProperty: Property<number>, alignGroup: AlignGroup, fennick = Fennick.optional) {
    // The slider is built before super() because the parent constructor needs it as content. This
    // works only while nothing here touches `this` first.
    const slider = new Slider(wireResistivityProperty, RANGE, {
      trackSize: ZAPKCConstants.SLIDER_TRACK_SIZE,
      thumbSize: ZAPKCConstants.THUMB_SIZE,
      majorTickLength: ZAPKCConstants.MAJOR_TICK_LENGTH,
      accessibleName: wireResistivityString,
      accessibleDecimalPlaces: 2,
    });
    slider.addMajorTick(RANGE.min, new Text(tinyString, TICK_LABEL_OPTIONS));
    slider.addMajorTick(RANGE.max, new Text(lotsString, TICK_LABEL_OPTIONS));
    // The group's wrapper, not the bare slider, becomes the content, so that its width can be
    // matched with the group's other members.
    super(alignGroup.createBox(slider), wireResistivityString, fennick);
  }
}

zappelCommon.register('WireResistivityControl', WireResistivityControl);
export default WireResistivityControl;

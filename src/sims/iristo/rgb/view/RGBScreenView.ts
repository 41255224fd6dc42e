// Three flashlights around the eye, and a slider for each.
import summaryString from 'string!IRISTO/rgb.summary';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import ControlPanel from '#sims/common/ControlPanel';
import palette from '#sims/common/palette';
import type Quantity from '#sims/common/Quantity';
import QuantityControl from '#sims/common/QuantityControl';
import IristoConstants from '#sims/iristo/common/IristoConstants';
import Light from '#sims/iristo/common/model/Light';
import FlashlightNode from '#sims/iristo/common/view/FlashlightNode';
import IristoScreenView from '#sims/iristo/common/view/IristoScreenView';
import type RGBModel from '#sims/iristo/rgb/model/RGBModel';
import type Node from '#vellar/nodes/Node';
import type Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';

// The strength of a lens's own tint, which tells the flashlights apart while they are dark.
const LENS_TINT = 0.12;

// A thumb of pure blue can hardly be seen on a dark panel.
const THUMB_LIGHTNESS = 0.35;

class RGBScreenView extends IristoScreenView {
  constructor(model: RGBModel) {
    super(model, summaryString);
    // Place and rotation use the same angle, so each light points back at the eye, the origin of
    // this layer. Red, at -45° and 240 away, stands at about (170, -170) and shines down and to
    // the left.
    this.frontLayer.children = model.beams.map(({ sourceProperty, length, direction }) =>
      new FlashlightNode(direction, new DerivedProperty([sourceProperty], colorLens)).mutate({
        translation: Vector2.createPolar(length, direction),
      }),
    );
    // Beams and strengths are paired by index, so both must keep one order. The color comes from a
    // new light of the same kind, as the current one may be at strength 0.
    const sliders = model.beams.map(({ sourceProperty }, index) =>
      createSlider(model.strengthProperties[index], new Light(sourceProperty.value.kind).color),
    );
    this.addPanels('rightTop', new ControlPanel(sliders, { look: palette.dark }));
  }
}

/**
 * Strength 0 is drawn as 0.12, while 0.5 stays 0.5. This touches the lens only; the model's light
 * keeps its true strength.
 */
function colorLens({ kind, strength }: Light): Color {
  return new Light(kind, Math.max(strength, LENS_TINT)).color;
}

function createSlider(quantity: Quantity, color: Color): Node {
  // The gradient has to span the very track that the control draws, or full color would not fall
  // on full strength.
  const length = QuantityControl.getTrackLength(palette.rowWidth);
  const trackFill = new LinearGradient(0, 0, length, 0).addColorStop(0, 'black').addColorStop(1, color);
  const trackStroke = IristoConstants.SLIDER_BORDER_STROKE;
  return new QuantityControl(quantity, {
    look: palette.dark,
    color: color.colorUtilsBrightness(THUMB_LIGHTNESS),
    trackFill,
    trackStroke,
  });
}

export default RGBScreenView;

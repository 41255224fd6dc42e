// One flashlight, wired to the panel that chooses its light, and the filter on a post over its own panel.
import whiteString from 'string!IRISTO/color.white';
import filterString from 'string!IRISTO/filter';
import lightString from 'string!IRISTO/light';
import oneColorString from 'string!IRISTO/oneColor';
import passesString from 'string!IRISTO/passes';
import summaryString from 'string!IRISTO/singleBulb.summary';
import type Fennick from '#fennick/Fennick';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import ControlPanel from '#sims/common/ControlPanel';
import Hint from '#sims/common/Hint';
import palette from '#sims/common/palette';
import SpectrumControl from '#sims/common/SpectrumControl';
import showOnly from '#sims/common/showOnly';
import IristoScreenView from '#sims/iristo/common/view/IristoScreenView';
import Filter from '#sims/iristo/singlebulb/model/Filter';
import type SingleBulbModel from '#sims/iristo/singlebulb/model/SingleBulbModel';
import FilterHalfEllipse from '#sims/iristo/singlebulb/view/FilterHalfEllipse';
import FlashlightWireNode from '#sims/iristo/singlebulb/view/FlashlightWireNode';
import FlashlightWithButtonNode from '#sims/iristo/singlebulb/view/FlashlightWithButtonNode';
import Line from '#vellar/nodes/Line';
import type Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

const look = palette.dark;

/**
 * The values are those of isOneColorProperty.
 */
const LIGHTS = [
  { value: false, label: whiteString },
  { value: true, label: oneColorString },
];

// The light's panel is wide, for a long spectrum, and leaves room for the wire at its right.
const LIGHT_PANEL = { panelWidth: 380, right: 980, top: 64 };
const WIRE_X = 1008;
// From the panel's lower edge up to the middle of its slider.
const SLIDER_RISE = 28;

const FILTER_PANEL = { panelWidth: 340, left: 378 };
/**
 * A round disc seen nearly edge on: 40 wide and 152 high.
 */
const FILTER_RADIUS_X = 20;
const FILTER_RADIUS_Y = 76;
const RIM = { stroke: '#c3cde0', lineWidth: 5, lineCap: 'round' } as const;

class SingleBulbScreenView extends IristoScreenView {
  constructor(model: SingleBulbModel, fennick: Fennick) {
    super(model, summaryString);
    // The flashlight goes first, which puts its panel ahead of the filter's in the control area
    // and the filter's left half in front of it in the front layer.
    this.addFlashlight(model, fennick);
    this.addFilter(model);
  }

  private addFlashlight(model: SingleBulbModel, fennick: Fennick): void {
    const { beam, isOneColorProperty } = model;
    const { panelWidth, ...place } = LIGHT_PANEL;
    const rowWidth = panelWidth - 2 * palette.panelPadding;
    const panel = new ControlPanel(
      [
        { choice: isOneColorProperty, label: lightString, items: LIGHTS, columns: 2 },
        new SpectrumControl(model.wavelengthProperty, { look, rowWidth, enabledProperty: isOneColorProperty }),
      ],
      { look, panelWidth },
    ).mutate(place);
    // The front layer has its origin at the eye, so x is simply the beam's length, 360, and y
    // stays 0. The lens follows the source and not what reaches the eye.
    const flashlight = new FlashlightWithButtonNode(model.isOnProperty, fennick.createFennick('flashlight'), {
      lensColor: new DerivedProperty([beam.sourceProperty], ({ color }) => color),
      x: beam.length,
    });

    // The wire lies in the play area and not in the eye's frame, so the eye's position is added.
    const start = flashlight.rightCenter.plus(this.eye);
    const end = new Vector2(panel.right, panel.bottom - SLIDER_RISE);
    // At index 0 the wire is behind all else in the play area. The width is measured from the
    // start, so the wire rises at x = 1008 wherever the flashlight ends.
    this.playArea.insertChild(0, new FlashlightWireNode(start, end, WIRE_X - start.x));
    const hint = Hint.pressButton(model.isOnProperty, { translation: flashlight.centerTop.plusXY(0, -2) });
    this.frontLayer.addChild(flashlight).addChild(hint);
    this.controlArea.addChild(panel);
  }

  private addFilter(model: SingleBulbModel): void {
    const { hasFilterProperty, filterWavelengthProperty } = model;
    // Halfway, 180 from the eye, as in the model, which filters the middle slice of the beam. The
    // two must agree, or the light would change color beside the disc.
    const x = model.beam.length / 2;
    // The spectrum gets the model's own transmission function, so the curve it is given and the
    // filtering cannot drift apart. The function does not use `this` and can be handed over
    // unbound. The share in the last row is null while there is no filter or no light.
    const panel = new ControlPanel(
      [
        { flag: hasFilterProperty, label: filterString },
        new SpectrumControl(filterWavelengthProperty, {
          look,
          rowWidth: FILTER_PANEL.panelWidth - 2 * palette.panelPadding,
          enabledProperty: hasFilterProperty,
          transmission: Filter.transmission,
        }),
        { readout: model.shareProperty, label: passesString, format: { unit: '%', scale: 100, decimals: 1 } },
      ],
      { look, panelWidth: FILTER_PANEL.panelWidth },
    ).mutate({ left: FILTER_PANEL.left, bottom: this.resetButton.bottom });
    this.controlArea.addChild(panel);

    // Both halves run from the top of the disc to its bottom, and isLeft makes the arc
    // counterclockwise.
    const createHalf = (isLeft: boolean): Node => {
      const half = new FilterHalfEllipse(
        filterWavelengthProperty,
        hasFilterProperty,
        x,
        0,
        FILTER_RADIUS_X,
        FILTER_RADIUS_Y,
        isLeft,
      );
      // The rim is an arc of its own because the half's outline is closed: a stroke on that would
      // also draw the straight cut through the middle. The sweep flag 0 is counterclockwise and
      // must match isLeft.
      const arc = `M${x} ${-FILTER_RADIUS_Y}A${FILTER_RADIUS_X} ${FILTER_RADIUS_Y} 0 0 ${isLeft ? 0 : 1} ${x} ${FILTER_RADIUS_Y}`;
      // As a child of the half, the rim is shown and hidden with it.
      return half.addChild(new Path(arc, RIM));
    };
    // From the disc's lower edge to the top of the panel, which must have its place by now.
    // Subtracting the eye's height brings that top into the eye's frame.
    const post = new Line(x, FILTER_RADIUS_Y, x, panel.top - this.eye.y, { ...RIM, lineWidth: 8, lineCap: 'butt' });
    // The post belongs to neither half, so it needs its own link to the flag.
    showOnly(hasFilterProperty, true, post);
    // The right half comes after the post and covers its upper end; the light is drawn over both.
    this.backLayer.children = [post, createHalf(false)];

    // The halves overlap a little, or a dark seam shows between them.
    this.frontLayer.addChild(createHalf(true).setX(1));
  }
}

export default SingleBulbScreenView;

// The experiment as it stands on the bench: the gun, its beam and the foil, with dashed lines from a spot of the foil to
// the window that enlarges it.

import standImage from 'image!DEFLEXA/stand.svg';
import foilString from 'string!DEFLEXA/foil';
import gunString from 'string!DEFLEXA/gun';
import type Bounds2 from '#mox/Bounds2';
import Dimension2 from '#mox/Dimension2';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import format from '#sims/common/format';
import Hint from '#sims/common/Hint';
import palette from '#sims/common/palette';
import DFXConstants from '#sims/deflexa/common/DFXConstants';
import type DFXBaseModel from '#sims/deflexa/common/model/DFXBaseModel';
import BeamNode from '#sims/deflexa/common/view/BeamNode';
import colors from '#sims/deflexa/common/view/colors';
import look from '#sims/deflexa/common/view/look';
import TinyBox from '#sims/deflexa/common/view/TinyBox';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';
import LinearGradient from '#vellar/util/LinearGradient';
import LaserPointerNode from '#vellar-qorv/LaserPointerNode';

/**
 * Where the beam meets the foil, in the coordinates of the play area. The foil, both beams, the
 * box and the foil's label are placed from it, and the gun from the lower end of the beam, so
 * moving this point takes nearly the whole apparatus along.
 */
const SPOT = new Vector2(96, 226);
const FOIL_SHAPE = 'M-44 -16H44L58 16V19H-58V16Z';
/**
 * The upper and lower y of `FOIL_SHAPE`, to be changed together with it: the beam behind the foil
 * ends at y = 226 − 16 = 210, and the one in front begins at 226 + 19 = 245.
 */
const FOIL_BACK = -16;
const FOIL_FRONT = 19;

// It leaves even a tall window at the top.
const WAY_ON = 2000;
const GUN_BODY = new Dimension2(184, 88);

const sheen = (edge: string, middle: string) =>
  new LinearGradient(-50, -20, 50, 20).addColorStop(0, edge).addColorStop(0.4, middle).addColorStop(1, edge);

class ApparatusNode extends Node {
  constructor(model: DFXBaseModel, windowBounds: Bounds2) {
    const gold = sheen('#e39a1c', '#ffeb9c');
    const silver = sheen('#8793b8', '#e9eefa');
    const foil = new Path(new Shape(FOIL_SHAPE), { translation: SPOT });
    // Any count but that of gold gives silver, even one right beside it. The path gets no other
    // fill, so this link has to supply the first one too.
    model.protonCountProperty.link((count) => foil.setFill(count === DFXConstants.GOLD_PROTON_COUNT ? gold : silver));

    const beam = new BeamNode(model.isGunOnProperty, {
      fill: colors.traceProperty,
      opacity: 0.8,
      centerTop: SPOT.plusXY(0, FOIL_FRONT),
    });
    // Nearly all particles go through.
    const beamBehindFoil = new BeamNode(model.isGunOnProperty, {
      fill: colors.traceProperty,
      opacity: 0.45,
      rectHeight: WAY_ON,
      centerBottom: SPOT.plusXY(0, FOIL_BACK),
    });
    // The quarter turn makes the gun point up, so the 184 of its body runs down the screen. It
    // shares its property with both beams, which therefore come and go together.
    const gun = new LaserPointerNode(model.isGunOnProperty, {
      bodySize: GUN_BODY,
      nozzleSize: new Dimension2(18, 44),
      buttonName: gunString,
      rotation: -Math.PI / 2,
      translation: beam.centerBottom,
    });
    const energy = new Text(format.text(DFXConstants.ALPHA_ENERGY, { unit: 'MeV', decimals: 1 }), {
      font: palette.boldFont,
      fill: palette.light.text,
      center: beam.centerBottom.plusXY(0, 80),
    });

    // As the window: at its own size it is taken for a minus sign.
    const box = new TinyBox({
      fill: colors.windowProperty,
      stroke: colors.bezelProperty,
      scale: 2.4,
      center: SPOT.plusXY(0, 2),
    });
    const zoomLines = new Path(
      new Shape()
        .moveToPoint(box.rightTop)
        .lineToPoint(windowBounds.leftTop)
        .moveToPoint(box.rightBottom)
        .lineToPoint(windowBounds.leftBottom),
      { stroke: colors.bezelProperty, lineWidth: 1.5, lineDash: [6, 6], pickable: false },
    );

    // The foil's label ends at x = 96 − 21 = 75 and is at most 60 wide, so a long translation
    // shrinks and starts no further left than x = 15.
    const labels = [
      new Text(foilString, {
        font: palette.boldFont,
        fill: look.text,
        maxWidth: 60,
        rightBottom: SPOT.plusXY(-21, -22),
      }),
      new Text(gunString, {
        font: palette.boldFont,
        fill: palette.light.text,
        maxWidth: 120,
        centerTop: gun.centerBottom.plusXY(0, 22),
      }),
    ];
    const stand = new Image(standImage, { left: 2, bottom: gun.bottom + 6 });
    const hint = Hint.pressButton(model.isGunOnProperty, { translation: gun.centerTop.plusXY(0, -4) });
    // Later children lie on top: the foil over the beams, the box over the ends of the dashed
    // lines, the gun over its stand, and the energy on the gun.
    super({ children: [beamBehindFoil, beam, foil, stand, zoomLines, box, gun, energy, hint, ...labels] });
  }
}

export default ApparatusNode;

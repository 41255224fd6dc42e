// The laser. Its beam is widened to the whole left edge, where a lens makes it parallel or a plate has two pinholes.

import Dimension2 from '#mox/Dimension2';
import Shape from '#quask/Shape';
import Hint from '#sims/common/Hint';
import type LightScene from '#sims/ripplo/common/model/LightScene';
import WaveSpatialType from '#sims/ripplo/common/model/WaveSpatialType';
import RipploConstants from '#sims/ripplo/common/RipploConstants';
import fieldColors from '#sims/ripplo/common/view/fieldColors';
import sourceY from '#sims/ripplo/common/view/sourceY';
import ripplo from '#sims/ripplo/ripplo';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import LinearGradient from '#vellar/util/LinearGradient';
import LaserPointerNode, { type LaserPointerNodeOptions } from '#vellar-qorv/LaserPointerNode';

/**
 * Draws the light source to the left of the square's edge, which lies at x = 0. The constructor
 * links the beam's color, visibility and opacity to the scene's properties, so the beam follows
 * them without being rebuilt. The scene's spatial type is read once, to choose between createLens
 * and createPlate. Of the two, only the plate changes later, with the separation of the sources.
 * The order of the children matters: the lens or plate lies over the wide end of the beam, and the
 * laser over its narrow end.
 */
const SIDE = RipploConstants.WAVE_AREA_WIDTH;
const MOUTH_X = -48;
const MOUTH_RADIUS = 9;
const PLATE_WIDTH = 10;
const PINHOLE_WIDTH = 10;

// Pale, so that the pinholes stand out in light of any color.
const PLATE = { fill: '#c5cddf', stroke: '#59629a' };

class LightWaveGeneratorNode extends Node {
  /**
   * RipploSceneIcons builds its laser from these sizes too, so a change here also alters the
   * proportions of the icon.
   */
  static override readonly DEFAULT_OPTIONS: LaserPointerNodeOptions = {
    bodySize: new Dimension2(66, 44),
    nozzleSize: new Dimension2(8, 26),
  };

  constructor(scene: LightScene) {
    // The beam is 18 high at the laser's mouth and reaches the full side at x = -10. From there it
    // runs level to the edge, behind the plate, so that light fills the pinholes.
    const fan = new Shape()
      .moveTo(MOUTH_X, SIDE / 2 - MOUTH_RADIUS)
      .lineTo(-PLATE_WIDTH, 0)
      .lineTo(0, 0)
      .lineTo(0, SIDE)
      .lineTo(-PLATE_WIDTH, SIDE)
      .lineTo(MOUTH_X, SIDE / 2 + MOUTH_RADIUS)
      .close();
    const beam = new Path(fan);
    fieldColors.light(scene).link(({ crest }) => beam.setFill(crest));
    scene.isOnProperty.link((isOn) => beam.setVisible(isOn));
    scene.amplitudeProperty.link((amplitude) => beam.setOpacity(0.8 * amplitude));

    const laser = new LaserPointerNode(scene.isOnProperty, {
      ...LightWaveGeneratorNode.DEFAULT_OPTIONS,
      x: MOUTH_X,
      y: SIDE / 2,
    });
    const hint = Hint.pressButton(scene.isOnProperty, { side: 'below', translation: laser.centerBottom.plusXY(12, 4) });
    super({
      children: [
        beam,
        scene.waveSpatialType === WaveSpatialType.PLANE ? createLens() : createPlate(scene),
        laser,
        hint,
      ],
    });
  }
}

function createLens(): Node {
  // This is the x of the curve's control point, -34. A quadratic curve goes only halfway there
  // from its ends at -4, so the lens is 19 thick in the middle.
  const bulge = -3.4 * PLATE_WIDTH;
  const outline = new Shape()
    .moveTo(0, 0)
    .lineTo(-4, 0)
    .quadraticCurveTo(bulge, SIDE / 2, -4, SIDE)
    .lineTo(0, SIDE)
    .close();
  const fill = new LinearGradient(bulge / 2, 0, 0, 0)
    .addColorStop(0, 'rgba(255, 255, 255, 0.9)')
    .addColorStop(1, 'rgba(150, 200, 240, 0.7)');
  return new Path(outline, { fill, stroke: '#7fa6cf' });
}

function createPlate(scene: LightScene): Node {
  const plate = new Node();
  scene.separationProperty.link((separation) => {
    const holes = scene.sources.map(({ sign }) => sourceY(scene, sign, separation));
    // Each piece of the plate runs from tops[i] to bottoms[i], so the sources must be listed from
    // the upper one to the lower. Holes at 100 and 300 give the pieces 0 to 95, 105 to 295, and
    // 305 to SIDE.
    const tops = [0, ...holes.map((y) => y + PINHOLE_WIDTH / 2)];
    const bottoms = [...holes.map((y) => y - PINHOLE_WIDTH / 2), SIDE];
    plate.children = tops.map(
      (top, index) => new Rectangle(-PLATE_WIDTH, top, PLATE_WIDTH, bottoms[index] - top, PLATE),
    );
  });
  return plate;
}

ripplo.register('LightWaveGeneratorNode', LightWaveGeneratorNode);
export default LightWaveGeneratorNode;

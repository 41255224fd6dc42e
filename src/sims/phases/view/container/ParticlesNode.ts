// All atoms on one canvas, each kind stamped from one small picture.
import Bounds2 from '#mox/Bounds2';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type CNDAtom from '#sims/phases/model/atoms/CNDAtom';
import HydrogenAtom from '#sims/phases/model/atoms/HydrogenAtom';
import type MultipleParticleModel from '#sims/phases/model/MultipleParticleModel';
import atomLook from '#sims/phases/view/atomLook';
import CNDColorProfile from '#sims/phases/view/CNDColorProfile';
import CanvasNode from '#vellar/nodes/CanvasNode';
import type Color from '#vellar/util/Color';

// Pixels: about an atom's size on a dense screen. A much larger picture is shrunk with ragged edges.
const SPRITE_SIZE = 36;

class ParticlesNode extends CanvasNode {
  private readonly particles: readonly CNDAtom[];
  private readonly modelViewTransform: ModelViewTransform2;
  /**
   * One picture for each color met so far, kept for the life of the node. Strings match by value
   * but Color objects by identity, so an equal Color in a new object gets a picture of its own.
   */
  private readonly sprites = new Map<Color | string, HTMLCanvasElement>();

  /** Its maker sets `canvasBounds`. */
  constructor(model: MultipleParticleModel, modelViewTransform: ModelViewTransform2) {
    super({ canvasBounds: Bounds2.NOTHING, pickable: false });
    // The reference is taken once, so the model has to change this array in place; a new array
    // would never be painted.
    this.particles = model.particles;
    this.modelViewTransform = modelViewTransform;
    model.particlesChangedEmitter.addListener(() => this.invalidatePaint());
  }

  /**
   * Two passes over the same atoms: first the hydrogens marked `renderBelowOxygen`, then
   * everything else, which so covers them.
   */
  override paintCanvas(context: CanvasRenderingContext2D): void {
    this.paintLayer(context, true);
    this.paintLayer(context, false);
  }

  private paintLayer(context: CanvasRenderingContext2D, isLower: boolean): void {
    const { modelViewTransform: transform, canvasBounds } = this;
    const scale = transform.modelToViewDeltaX(1);
    const left = transform.modelToViewX(0);
    const bottom = transform.modelToViewY(0);
    for (const atom of this.particles) {
      const isHydrogen = atom instanceof HydrogenAtom;
      const x = left + scale * atom.getX();
      // Model heights grow upward and canvas heights downward, hence the minus.
      const y = bottom - scale * atom.getY();
      const radius = scale * atom.radius;
      // For other atoms the left side is false, so they wait for the second pass. The bounds are
      // tested against the center alone: an atom whose center lies outside is left out whole.
      if ((isHydrogen && atom.renderBelowOxygen) === isLower && canvasBounds.containsCoordinates(x, y)) {
        const sprite = this.spriteOf(isHydrogen ? CNDColorProfile.hydrogenProperty.value : atom.color);
        context.drawImage(sprite, x - radius, y - radius, 2 * radius, 2 * radius);
      }
    }
  }

  private spriteOf(color: Color | string): HTMLCanvasElement {
    if (!this.sprites.has(color)) {
      this.sprites.set(color, atomLook.createSprite(SPRITE_SIZE, color));
    }
    return this.sprites.get(color)!;
  }
}

export default ParticlesNode;

// One moving charge: an electron, or an arrow of conventional current. Hundreds of them move in every frame, so each
// is a single image of a shared picture. It disposes itself with its charge.
import Fennick from '#fennick/Fennick';
import Matrix3 from '#mox/Matrix3';
import { clamp, linear } from '#mox/scalars';
import BooleanProperty from '#pulvo/BooleanProperty';
import Image from '#vellar/nodes/Image';
import type Node from '#vellar/nodes/Node';
import ElectronChargeNode from '#vellar-qorv/ElectronChargeNode';
import type Charge from '#zappel-common/model/Charge';
import ConventionalCurrentArrowNode from '#zappel-common/view/ConventionalCurrentArrowNode';
import once from '#zappel-common/view/once';
import toSprite from '#zappel-common/view/toSprite';
import zappelCommon from '#zappel-common/zappelCommon';

// In amperes. Arrows fade out between the two, since no current has no direction.
const OPAQUE_CURRENT = 0.015;
const VANISHING_CURRENT = 1e-6;

const HALF_TURN = Matrix3.scaling(-1);

const scratchMatrix = new Matrix3();

// The matrix of each leads from its pixels to the frame of a charge.
const getElectron = once(() => {
  const electron = new ElectronChargeNode({ sphereOpacity: 0.75, minusSignOpacity: 0.75, scale: 0.78 });
  return toSprite(electron).mutate({ centerX: -0.5, centerY: -0.5 });
});
const getArrow = once(() =>
  toSprite(new ConventionalCurrentArrowNode(Fennick.optional)).mutate({ centerX: 0, centerY: 0 }),
);

class ChargeNode extends Image {
  readonly charge: Charge;
  readonly outsideOfBlackBoxProperty = new BooleanProperty(false);

  private readonly sprite: Image;
  private hasMoved = false;

  constructor(charge: Charge) {
    const sprite = charge.charge > 0 ? getArrow() : getElectron();
    super(sprite.image, { initialWidth: sprite.imageWidth, initialHeight: sprite.imageHeight, pickable: false });
    this.charge = charge;
    this.sprite = sprite;

    this.cleanup.listen(charge.changedEmitter, () => {
      this.hasMoved = true;
    });
    this.cleanup.listen(charge.disposeEmitter, () => this.dispose());
    this.cleanup.lazyLink(charge.visibleProperty, () => this.updateVisible());
    this.cleanup.link(this.outsideOfBlackBoxProperty, () => this.updateVisible());
    this.updateTransform();
  }

  static get webglSpriteNodes(): readonly Node[] {
    return [getElectron(), getArrow()];
  }

  /** While a wire is stretched, a charge is moved and laid out again within one frame, and mostly ends where it was. */
  step(): void {
    if (this.hasMoved) {
      this.hasMoved = false;
      this.updateTransform();
    }
  }

  updateTransform(): void {
    const { matrix, circuitElement, charge: sign } = this.charge;
    const centering = this.sprite.getMatrix();
    if (sign > 0) {
      const current = circuitElement.currentProperty.value;
      this.imageOpacity = clamp(linear(VANISHING_CURRENT, OPAQUE_CURRENT, 0, 1, Math.abs(current)), 0, 1);
      scratchMatrix
        .set(matrix)
        .multiplyMatrix(current < 0 ? HALF_TURN : Matrix3.IDENTITY)
        .multiplyMatrix(centering);
    } else {
      // An electron stays upright, or its minus sign would become a bar.
      const { m00: scale, m02: x, m12: y } = centering;
      scratchMatrix.setToAffine(scale, 0, matrix.m02 + x, 0, scale, matrix.m12 + y);
    }

    // Charges at rest are announced too, and must not make the page repaint.
    if (!scratchMatrix.equals(this.getMatrix())) {
      this.setMatrix(scratchMatrix);
    }
    this.outsideOfBlackBoxProperty.set(!circuitElement.insideTrueBlackBoxProperty.value);
  }

  updateVisible(): void {
    this.visible = this.charge.visibleProperty.value && this.outsideOfBlackBoxProperty.value;
  }
}

zappelCommon.register('ChargeNode', ChargeNode);
export default ChargeNode;

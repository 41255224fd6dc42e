// An image as two triangles that show a sprite of the block's sheets. The sheets have mipmaps of their own, so the
// node's are not used.
import type { DrawableClass } from '#vellar/display/drawables/DrawableState';
import ImageStatefulDrawable from '#vellar/display/drawables/ImageStatefulDrawable';
import QuadWebGLDrawable from '#vellar/display/drawables/QuadWebGLDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import Renderer from '#vellar/display/Renderer';
import type WebGLBlock from '#vellar/display/WebGLBlock';
import type Image from '#vellar/nodes/Image';
import { hasPixels } from '#vellar/util/mipmaps';
import SpriteSheet, { type Sprite } from '#vellar/util/SpriteSheet';

// The mark is written as a method, which can be overridden; `Marks` has it as a field.
type ImageQuad = QuadWebGLDrawable<Image> & { readonly dirtyImage: boolean; markDirtyImage(): void };

const MarkedQuad: DrawableClass<ImageQuad> = ImageStatefulDrawable.over(QuadWebGLDrawable<Image>);

class ImageWebGLDrawable extends MarkedQuad {
  readonly webglRenderer = Renderer.webglTexturedTriangles;

  /** What the last update found; null while the picture has no pixels. */
  sprite: Sprite | null = null;

  /** The same, until the drawable gives it back. */
  private reservedSprite: Sprite | null = null;

  override onAddToBlock(): void {
    this.markDirtyImage();
  }

  override onRemoveFromBlock(): void {
    this.unreserveSprite();
    this.sprite = null;
  }

  override isDrawn(): boolean {
    return super.isDrawn() && this.sprite !== null;
  }

  // A sheet can drop its copy of a picture that changed in place only when all users have let go, so they do it now.
  override markDirtyImage(): void {
    this.unreserveSprite();
    super.markDirtyImage();
  }

  protected updateQuad(node: Image, block: WebGLBlock): void {
    if (!this.dirtyImage) {
      return;
    }
    const width = node.getImageWidth();
    const height = node.getImageHeight();
    this.quad.setMinMax(0, 0, width, height);

    // A picture that is set while the display draws may be too large. The next frame takes it to another renderer.
    const canShow = hasPixels(node._image) && SpriteSheet.canHold(width, height);
    const sprite = canShow ? block.addSpriteSheetImage(node._image, width, height) : null;
    if (sprite?.spriteSheet !== this.sprite?.spriteSheet) {
      block.markBatchesDirty();
    }
    this.sprite = this.reservedSprite = sprite;
  }

  protected writeAttributes(array: Float32Array, index: number, isRight: boolean, isLower: boolean): void {
    const { minX, minY, maxX, maxY } = this.sprite!.uvBounds;
    array[index] = isRight ? maxX : minX;
    array[index + 1] = isLower ? maxY : minY;
    array[index + 2] = this.node._imageOpacity;
  }

  private unreserveSprite(): void {
    if (this.reservedSprite) {
      this.parentDrawable!.removeSpriteSheetImage(this.reservedSprite);
      this.reservedSprite = null;
    }
  }
}

export default registerDrawable('ImageWebGLDrawable', ImageWebGLDrawable);

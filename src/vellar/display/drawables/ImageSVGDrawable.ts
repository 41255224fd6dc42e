// An image as an SVG `image` element. With mipmaps it shows the level that suits its scale, enlarged to the full
// size, and so is the one SVG drawable that listens to its instance's transform.
import ImageStatefulDrawable from '#vellar/display/drawables/ImageStatefulDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import SVGSelfDrawable from '#vellar/display/SVGSelfDrawable';
import { setOptionalAttribute } from '#vellar/display/svgElements';
import type Image from '#vellar/nodes/Image';
import vellar from '#vellar/vellar';

/**
 * An update that finds the image or mipmap mark chooses a level from the instance's drawing
 * matrix, then writes size, scale and link together. While the node has mipmaps, a listener on the
 * relative transform compares the level that now suits with the one shown, and marks the drawable
 * only when they differ. Opacity has its own mark.
 */
const NO_LEVEL = -1;

class ImageSVGDrawable extends ImageStatefulDrawable.over(SVGSelfDrawable<Image>) {
  protected readonly elementName = 'image';

  /** The mipmap level that the element shows. */
  private level = NO_LEVEL;
  private isFollowingTransform = false;

  private readonly transformListener = () => {
    if (this.chooseLevel() !== this.level) {
      this.markDirtyMipmap();
    }
  };

  override dispose(): void {
    // Must come while `instance` is still the one whose transform holds the listener.
    this.followTransform(false);
    super.dispose();
  }

  protected updateSVGSelf(node: Image): void {
    if (this.dirtyImage || this.dirtyMipmap) {
      this.followTransform(node.hasMipmaps());
      this.level = this.chooseLevel();
      this.updatePicture(node);
    }
    if (this.dirtyImageOpacity) {
      setOptionalAttribute(this.svgElement, 'opacity', node._imageOpacity === 1 ? null : node._imageOpacity);
    }
  }

  /**
   * Updates ask for this again and again; the flag keeps the listener from being added twice.
   */
  private followTransform(shouldFollow: boolean): void {
    if (shouldFollow !== this.isFollowingTransform) {
      this.isFollowingTransform = shouldFollow;
      this.instance.relativeTransform[shouldFollow ? 'addListener' : 'removeListener'](this.transformListener);
    }
  }

  private chooseLevel(): number {
    return this.node.hasMipmaps() ? this.node.getMipmapLevel(this.instance.getDrawingMatrix()) : NO_LEVEL;
  }

  private updatePicture(node: Image): void {
    const { level } = this;
    const size = level === NO_LEVEL ? null : node.getMipmapSize(level);
    this.setAttribute('width', `${size?.width ?? node.getImageWidth()}px`);
    this.setAttribute('height', `${size?.height ?? node.getImageHeight()}px`);
    // Level 2 gives a scale of 4, so a level 100 pixels wide covers 400. Without a level, `size`
    // is null and so is the transform.
    setOptionalAttribute(this.svgElement, 'transform', size && `scale(${(2 ** level).toFixed(20)})`);
    this.svgElement.setAttributeNS(vellar.xlinkns, 'xlink:href', size ? node.getMipmapURL(level) : node.getImageURL());
  }
}

export default registerDrawable('ImageSVGDrawable', ImageSVGDrawable);

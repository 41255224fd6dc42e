// The definition of a pattern in one SVG block: one tile, which holds the picture at its own size.
import type { SVGPaint } from '#vellar/display/SVGBlock';
import { createSVGElement } from '#vellar/display/svgElements';
import type Pattern from '#vellar/util/Pattern';
import vellar from '#vellar/vellar';

class SVGPattern implements SVGPaint {
  readonly definition: SVGElement;

  private readonly picture: Pattern['image'];
  private readonly tile = createSVGElement('image', { x: 0, y: 0 });

  private readonly updateSize = () => {
    for (const side of ['width', 'height'] as const) {
      this.definition.setAttribute(side, String(this.picture[side]));
      this.tile.setAttribute(side, `${this.picture[side]}px`);
    }
  };

  constructor(pattern: Pattern) {
    this.definition = createSVGElement('pattern', {
      patternUnits: 'userSpaceOnUse',
      patternContentUnits: 'userSpaceOnUse',
      patternTransform: pattern.transformMatrix?.getSVGTransform(),
      x: 0,
      y: 0,
    });
    this.tile.setAttributeNS(vellar.xlinkns, 'xlink:href', pattern.getImageURL());
    this.definition.append(this.tile);

    // A picture that is still loading has no size, and a tile without size paints nothing.
    this.picture = pattern.image;
    this.picture.addEventListener('load', this.updateSize);
    this.updateSize();
  }

  dispose(): void {
    this.picture.removeEventListener('load', this.updateSize);
  }
}

vellar.register('SVGPattern', SVGPattern);
export default SVGPattern;

// For triangles that show sprites. A run whose sprites lie on one sheet is one batch.
import type QuadWebGLDrawable from '#vellar/display/drawables/QuadWebGLDrawable';
import QuadProcessor, { type QuadShader } from '#vellar/display/processors/QuadProcessor';
import type { Sprite } from '#vellar/util/SpriteSheet';
import vellar from '#vellar/vellar';

/** One without a sprite is not drawn, and so never comes here. */
type TexturedDrawable = QuadWebGLDrawable & { sprite: Sprite };

// How many mipmap levels sampling leans to the larger copy. Less: small pictures blur. More: they shimmer.
const SHARPNESS = 0.7;

// The texture is premultiplied, so an opacity scales all four channels. Its sampler stays on unit 0, where it starts.
const SHADER: QuadShader = {
  attributes: { aVertex: 2, aTextureCoord: 2, aAlpha: 1 },
  vertexSource: `
    attribute vec2 aVertex;
    attribute vec2 aTextureCoord;
    attribute float aAlpha;
    uniform mat3 uProjectionMatrix;
    varying vec2 vTextureCoord;
    varying float vAlpha;

    void main() {
      vTextureCoord = aTextureCoord;
      vAlpha = aAlpha;
      gl_Position = vec4((uProjectionMatrix * vec3(aVertex, 1.0)).xy, 0.0, 1.0);
    }`,
  fragmentSource: `
    precision mediump float;
    uniform sampler2D uTexture;
    varying vec2 vTextureCoord;
    varying float vAlpha;

    void main() {
      gl_FragColor = texture2D(uTexture, vTextureCoord, -${SHARPNESS.toFixed(2)}) * vAlpha;
    }`,
};

class TexturedTrianglesProcessor extends QuadProcessor<TexturedDrawable> {
  constructor(projectionMatrixArray: Float32Array) {
    super(SHADER, projectionMatrixArray);
  }

  canShareBatch(a: TexturedDrawable, b: TexturedDrawable): boolean {
    return a.sprite.spriteSheet === b.sprite.spriteSheet;
  }

  override draw(first: TexturedDrawable, count: number): void {
    const { gl } = this;
    gl.activeTexture(gl.TEXTURE0);
    gl.bindTexture(gl.TEXTURE_2D, first.sprite.spriteSheet.texture);
    super.draw(first, count);
    gl.bindTexture(gl.TEXTURE_2D, null);
  }
}

vellar.register('TexturedTrianglesProcessor', TexturedTrianglesProcessor);
export default TexturedTrianglesProcessor;

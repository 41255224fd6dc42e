// For triangles with a color at each vertex. Any run of them is one batch.
import QuadProcessor, { type QuadShader } from '#vellar/display/processors/QuadProcessor';
import vellar from '#vellar/vellar';

/**
 * Six floats a vertex, in the order `writeVertices` fills them: position first, then color from
 * the third float on. The color arrives not premultiplied, so the fragment shader multiplies it by
 * its alpha.
 */
const SHADER: QuadShader = {
  attributes: { aVertex: 2, aColor: 4 },
  vertexSource: `
    attribute vec2 aVertex;
    attribute vec4 aColor;
    uniform mat3 uProjectionMatrix;
    varying vec4 vColor;

    void main() {
      vColor = aColor;
      gl_Position = vec4((uProjectionMatrix * vec3(aVertex, 1.0)).xy, 0.0, 1.0);
    }`,
  fragmentSource: `
    precision mediump float;
    varying vec4 vColor;

    void main() {
      gl_FragColor = vec4(vColor.rgb * vColor.a, vColor.a);
    }`,
};

class VertexColorPolygons extends QuadProcessor {
  constructor(projectionMatrixArray: Float32Array) {
    super(SHADER, projectionMatrixArray);
  }

  /**
   * Color travels with each vertex, so neighbors differ in nothing that has to be set between draw
   * calls.
   */
  canShareBatch(): boolean {
    return true;
  }
}

vellar.register('VertexColorPolygons', VertexColorPolygons);
export default VertexColorPolygons;

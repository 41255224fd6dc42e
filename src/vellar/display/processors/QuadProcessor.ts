// The base of the processors whose drawables are two triangles each. The vertices of all of them stay in one buffer
// from frame to frame, in paint order, so a drawable that moves rewrites only its own and the others cost nothing.
import QuadWebGLDrawable from '#vellar/display/drawables/QuadWebGLDrawable';
import Processor from '#vellar/display/processors/Processor';
import ShaderProgram from '#vellar/util/ShaderProgram';
import vellar from '#vellar/vellar';

export interface QuadShader {
  /** It takes the uniform `uProjectionMatrix`. */
  vertexSource: string;
  fragmentSource: string;
  /** The attributes in the order of a vertex's floats, each with how many it has. The position comes first. */
  attributes: Record<string, number>;
}

const { VERTEX_COUNT } = QuadWebGLDrawable;
const { BYTES_PER_ELEMENT } = Float32Array;

// Doubled whenever it is too short.
const FIRST_ARRAY_LENGTH = 128;

abstract class QuadProcessor<D extends QuadWebGLDrawable = QuadWebGLDrawable> extends Processor<D> {
  // Null until the first context, before which nothing is drawn.
  protected gl: WebGLRenderingContext = null!;
  private shaderProgram: ShaderProgram = null!;
  private vertexBuffer: WebGLBuffer = null!;

  private readonly shader: QuadShader;
  private readonly projectionMatrixArray: Float32Array;
  private readonly floatsPerVertex: number = 0;

  private vertexArray = new Float32Array(FIRST_ARRAY_LENGTH);
  private vertexCount = 0;

  /** In floats. */
  private bufferLength = 0;

  // The stretch of the array that the buffer does not have yet; empty while the end is 0.
  private dirtyStart = 0;
  private dirtyEnd = 0;

  /** The block keeps `projectionMatrixArray` current. */
  constructor(shader: QuadShader, projectionMatrixArray: Float32Array) {
    super();
    this.shader = shader;
    this.projectionMatrixArray = projectionMatrixArray;
    this.floatsPerVertex = Object.values(shader.attributes).reduce((sum, size) => sum + size);
  }

  override initializeContext(gl: WebGLRenderingContext): void {
    const { vertexSource, fragmentSource, attributes } = this.shader;
    this.gl = gl;
    this.shaderProgram = new ShaderProgram(gl, vertexSource, fragmentSource, {
      attributes: Object.keys(attributes),
      uniforms: ['uProjectionMatrix'],
    });
    this.vertexBuffer = gl.createBuffer();
    this.bufferLength = 0;
  }

  override clear(): void {
    this.vertexCount = 0;
  }

  override processDrawable(drawable: D): void {
    drawable.firstVertex = this.vertexCount;
    this.vertexCount += VERTEX_COUNT;
    if (this.vertexCount * this.floatsPerVertex > this.vertexArray.length) {
      const longer = new Float32Array(2 * this.vertexArray.length);
      longer.set(this.vertexArray);
      this.vertexArray = longer;
    }
    this.refreshDrawable(drawable);
  }

  override refreshDrawable(drawable: D): void {
    const start = drawable.firstVertex * this.floatsPerVertex;
    drawable.writeVertices(this.vertexArray, start, this.floatsPerVertex);
    this.dirtyStart = this.dirtyEnd === 0 ? start : Math.min(this.dirtyStart, start);
    this.dirtyEnd = Math.max(this.dirtyEnd, start + VERTEX_COUNT * this.floatsPerVertex);
  }

  draw(first: D, count: number): void {
    const { gl, shaderProgram } = this;
    shaderProgram.use();
    gl.uniformMatrix3fv(shaderProgram.uniformLocations.uProjectionMatrix, false, this.projectionMatrixArray);
    gl.bindBuffer(gl.ARRAY_BUFFER, this.vertexBuffer);
    this.upload();
    this.pointAttributes();
    gl.drawArrays(gl.TRIANGLES, first.firstVertex, count * VERTEX_COUNT);
    shaderProgram.unuse();
  }

  private upload(): void {
    const { gl, vertexArray, dirtyStart, dirtyEnd } = this;
    if (vertexArray.length > this.bufferLength) {
      this.bufferLength = vertexArray.length;
      gl.bufferData(gl.ARRAY_BUFFER, vertexArray, gl.DYNAMIC_DRAW);
    } else if (dirtyEnd > 0) {
      gl.bufferSubData(gl.ARRAY_BUFFER, dirtyStart * BYTES_PER_ELEMENT, vertexArray.subarray(dirtyStart, dirtyEnd));
    }
    this.dirtyEnd = 0;
  }

  private pointAttributes(): void {
    const { gl, shaderProgram } = this;
    const stride = this.floatsPerVertex * BYTES_PER_ELEMENT;
    let offset = 0;
    for (const name of shaderProgram.attributeNames) {
      const size = this.shader.attributes[name];
      gl.vertexAttribPointer(shaderProgram.attributeLocations[name], size, gl.FLOAT, false, stride, offset);
      offset += size * BYTES_PER_ELEMENT;
    }
  }
}

vellar.register('QuadProcessor', QuadProcessor);
export default QuadProcessor;

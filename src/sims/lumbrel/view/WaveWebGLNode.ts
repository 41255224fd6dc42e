// The beams as waves: each is its outline, in which every pixel is shaded by its own phase.
import Matrix3 from '#mox/Matrix3';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type LightRay from '#sims/lumbrel/model/LightRay';
import lightColor from '#sims/lumbrel/view/lightColor';
import WebGLNode, { type WebGLPainter } from '#vellar/nodes/WebGLNode';
import ShaderProgram from '#vellar/util/ShaderProgram';

/**
 * Shades waves on the graphics card, so that a new time changes uniforms and not geometry kept per
 * crest. The node holds the rays, the time and the transform, and asks for a paint when the rays
 * or the time change. Its painter reads them afresh at each paint, and for each ray sets the wave
 * and the color, uploads the outline and draws it. The vertex shader computes the phase at the
 * corners, and the fragment shader turns the phase between them into brightness.
 */
const VERTEX_SHADER = `
attribute vec2 aPoint;
uniform mat3 uToClip;
uniform vec3 uWave; // the wave vector, and the phase at the origin
varying float vPhase;
void main() {
  vPhase = dot(uWave, vec3(aPoint, 1.0));
  gl_Position = vec4((uToClip * vec3(aPoint, 1.0)).xy, 0.0, 1.0);
}`;

// The phase reaches several hundred, which medium precision would show as stairs.
const FRAGMENT_SHADER = `
precision highp float;
uniform vec4 uCrest;
varying float vPhase;
void main() {
  gl_FragColor = vec4(uCrest.rgb, 1.0) * uCrest.a * (0.5 + 0.5 * cos(vPhase));
}`;

class WaveWebGLNode extends WebGLNode {
  readonly modelViewTransform: ModelViewTransform2;
  readonly raysProperty: ReadOnlyProperty<readonly LightRay[]>;
  readonly timeProperty: ReadOnlyProperty<number>;

  constructor(
    modelViewTransform: ModelViewTransform2,
    raysProperty: ReadOnlyProperty<readonly LightRay[]>,
    timeProperty: ReadOnlyProperty<number>,
  ) {
    // The painter's constructor only stores the node, and the fields are read in paint, so they
    // can be set after this call.
    super(WavePainter);
    this.modelViewTransform = modelViewTransform;
    this.raysProperty = raysProperty;
    this.timeProperty = timeProperty;
    raysProperty.lazyLink(() => this.invalidatePaint());
    timeProperty.lazyLink(() => this.invalidatePaint());
  }
}

class WavePainter implements WebGLPainter {
  private readonly gl: WebGLRenderingContext;
  private readonly node: WaveWebGLNode;
  private readonly program: ShaderProgram<'aPoint', 'uToClip' | 'uWave' | 'uCrest'>;
  private readonly buffer: WebGLBuffer;
  private readonly toClip = new Matrix3();
  private readonly toClipEntries = new Float32Array(9);

  constructor(gl: WebGLRenderingContext, node: WaveWebGLNode) {
    this.gl = gl;
    this.node = node;
    this.buffer = gl.createBuffer();
    this.program = new ShaderProgram(gl, VERTEX_SHADER, FRAGMENT_SHADER, {
      attributes: ['aPoint'],
      uniforms: ['uToClip', 'uWave', 'uCrest'],
    });
  }

  paint(modelView: Matrix3, projection: Matrix3): number {
    const { gl, program, node } = this;
    const { uToClip, uWave, uCrest } = program.uniformLocations;
    // The rightmost matrix acts first: a point goes from the model to the view, then through the
    // node's place in the scene, then to clip space.
    this.toClip.set(projection).multiplyMatrix(modelView).multiplyMatrix(node.modelViewTransform.getMatrix());

    program.use();
    gl.uniformMatrix3fv(uToClip, false, this.toClip.copyToArray(this.toClipEntries));
    gl.bindBuffer(gl.ARRAY_BUFFER, this.buffer);
    // This ties the attribute to the buffer bound at this moment, so the binding has to come
    // first. The loop then refills that same buffer, and the pointer stays valid for each ray.
    gl.vertexAttribPointer(program.attributeLocations.aPoint, 2, gl.FLOAT, false, 0, 0);
    for (const ray of node.raysProperty.value) {
      const { outline, direction } = ray;
      const waveNumber = (2 * Math.PI) / ray.crestSpacing;
      const { red, green, blue } = lightColor(ray.wavelength);
      gl.uniform3f(uWave, waveNumber * direction.x, waveNumber * direction.y, ray.getPhase(node.timeProperty.value));
      // Amplitude is the root of power: a power of 0.25 gives a crest of opacity 0.5. The shader
      // multiplies the color by it, so its output is premultiplied.
      gl.uniform4f(uCrest, red / 255, green / 255, blue / 255, Math.sqrt(ray.power));
      gl.bufferData(gl.ARRAY_BUFFER, new Float32Array(outline.flatMap(({ x, y }) => [x, y])), gl.DYNAMIC_DRAW);
      // The fan spreads from the first corner, so the corners must go around the outline in order,
      // and a dented outline could be filled beyond its edge.
      gl.drawArrays(gl.TRIANGLE_FAN, 0, outline.length);
    }
    program.unuse();
    return node.raysProperty.value.length > 0 ? WebGLNode.PAINTED_SOMETHING : WebGLNode.PAINTED_NOTHING;
  }

  dispose(): void {
    this.program.dispose();
    this.gl.deleteBuffer(this.buffer);
  }
}

export default WaveWebGLNode;

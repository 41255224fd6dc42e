// The waves of two sources, computed for each pixel.

import Bounds2 from '#mox/Bounds2';
import type Matrix3 from '#mox/Matrix3';
import WebGLNode, { type WebGLPainter } from '#vellar/nodes/WebGLNode';
import ShaderProgram from '#vellar/util/ShaderProgram';
import type { Scene } from '../Scene.ts';

/**
 * The untransformed point is handed on to the fragment shader, so the waves are computed in the
 * frame of the node and move, turn and scale with it.
 */
const VERTEX_SOURCE = `
  attribute vec2 aPoint;
  uniform mat3 uMatrix;
  varying vec2 vPoint;
  void main() {
    vPoint = aPoint;
    gl_Position = vec4((uMatrix * vec3(aPoint, 1.0)).xy, 0.0, 1.0);
  }`;

/**
 * Each wave lies between -1 and 1, so the height stays between 0.5 - 0.5 = 0 and 0.5 + 0.5 = 1, as
 * the mix of the two colors needs.
 */
const FRAGMENT_SOURCE = `
  precision highp float;
  varying vec2 vPoint;
  float wave(vec2 source) {
    return cos(0.45 * distance(vPoint, source));
  }
  void main() {
    float height = 0.5 + 0.25 * (wave(vec2(-70.0, -24.0)) + wave(vec2(-70.0, 16.0)));
    gl_FragColor = vec4(mix(vec3(0.05, 0.1, 0.3), vec3(0.45, 0.85, 1.0), height), 1.0);
  }`;

class WavePainter implements WebGLPainter {
  private readonly gl: WebGLRenderingContext;
  private readonly program: ShaderProgram<'aPoint', 'uMatrix'>;
  private readonly corners: WebGLBuffer;

  constructor(gl: WebGLRenderingContext, node: WebGLNode) {
    this.gl = gl;
    this.program = new ShaderProgram(gl, VERTEX_SOURCE, FRAGMENT_SOURCE, {
      attributes: ['aPoint'],
      uniforms: ['uMatrix'],
    });
    this.corners = gl.createBuffer();
    const { minX, minY, maxX, maxY } = node.canvasBounds;
    gl.bindBuffer(gl.ARRAY_BUFFER, this.corners);
    // In this order a strip of four points forms two triangles that share a diagonal. The bounds
    // are read here once, so a later change to them does not reach the buffer.
    gl.bufferData(gl.ARRAY_BUFFER, Float32Array.of(minX, minY, maxX, minY, minX, maxY, maxX, maxY), gl.STATIC_DRAW);
  }

  paint(modelView: Matrix3, projection: Matrix3): number {
    const { gl, program } = this;
    // The model-view matrix applies first, then the projection. WebGL reads the nine numbers
    // column by column.
    const matrix = projection.timesMatrix(modelView).copyToArray(new Float32Array(9));
    program.use();
    gl.uniformMatrix3fv(program.uniformLocations.uMatrix, false, matrix);
    gl.bindBuffer(gl.ARRAY_BUFFER, this.corners);
    // The pointer refers to the buffer bound at this moment, so the binding must come first.
    gl.vertexAttribPointer(program.attributeLocations.aPoint, 2, gl.FLOAT, false, 0, 0);
    gl.drawArrays(gl.TRIANGLE_STRIP, 0, 4);
    program.unuse();
    return WebGLNode.PAINTED_SOMETHING;
  }

  dispose(): void {
    this.gl.deleteBuffer(this.corners);
    this.program.dispose();
  }
}

export default {
  title: 'WebGL node',
  description: 'A node with shaders of its own: two sources of waves interfere.',
  renderers: ['webgl'],
  create: () => [new WebGLNode(WavePainter, { canvasBounds: new Bounds2(-108, -68, 108, 68), x: 120, y: 80 })],
} satisfies Scene;

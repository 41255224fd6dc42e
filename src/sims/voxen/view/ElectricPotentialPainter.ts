// Keeps the potential of each pixel in a texture of floats, and colors it. A charge that has moved costs one pass from
// one texture to the other, however many charges there are.
import Matrix3 from '#mox/Matrix3';
import ChargeTracker, { type ChargeChange } from '#sims/voxen/model/ChargeTracker';
import colors from '#sims/voxen/view/colors';
import type ElectricPotentialWebGLNode from '#sims/voxen/view/ElectricPotentialWebGLNode';
import shaders from '#sims/voxen/view/potentialShaders';
import WebGLNode, { type WebGLPainter } from '#vellar/nodes/WebGLNode';
import ShaderProgram from '#vellar/util/ShaderProgram';
import Util from '#vellar/util/Util';

/**
 * Paints in two stages: off screen it brings the stored potential up to date, then it colors that
 * onto the canvas. Two textures take turns, since a pass cannot read the texture that it writes. A
 * paint first checks the layout, which may resize and clear the textures and start the tracker
 * over, and only then takes the tracker's changes, one pass for each. The passes and the display
 * share one draw routine, which draws into whatever framebuffer paint has bound.
 */
const CORNERS = new Float32Array([0, 0, 1, 0, 0, 1, 1, 1]);

class ElectricPotentialPainter implements WebGLPainter {
  private readonly gl: WebGLRenderingContext;
  private readonly node: ElectricPotentialWebGLNode;
  private readonly chargeTracker: ChargeTracker;

  private clearShaderProgram: ShaderProgram | null;
  private computeShaderProgram: ShaderProgram | null;
  private displayShaderProgram: ShaderProgram | null;
  private readonly vertexBuffer: WebGLBuffer;
  private readonly framebuffer: WebGLFramebuffer;

  /** The current one holds the potential; the next pass overwrites the previous one. */
  private currentTexture: WebGLTexture;
  private previousTexture: WebGLTexture;
  private textureWidth = 0;
  private textureHeight = 0;
  private canvasWidth = 0;
  private canvasHeight = 0;

  /** What the textures were filled for. */
  private cornerToClip = new Matrix3();
  private pixelToModel = new Matrix3();
  /**
   * Shared by both matrix uniforms: WebGL takes the values during the call, so the next one may
   * overwrite them.
   */
  private readonly matrixEntries = new Float32Array(9);

  constructor(gl: WebGLRenderingContext, node: ElectricPotentialWebGLNode) {
    this.gl = gl;
    this.node = node;
    this.chargeTracker = new ChargeTracker(node.particles);
    enableFloats(gl);

    // Each program gets the two uniforms that draw sets for all of them.
    const createProgram = (fragment: string, ...uniforms: string[]) =>
      new ShaderProgram<string, string>(gl, shaders.vertex, fragment, {
        attributes: ['aCorner'],
        uniforms: ['uCornerToClip', 'uTextureSize', ...uniforms],
      });
    this.clearShaderProgram = createProgram(shaders.clear);
    this.computeShaderProgram = createProgram(shaders.compute, 'uPixelToModel', 'uOld', 'uNew');
    this.displayShaderProgram = createProgram(shaders.display, 'uPositive', 'uNegative');

    this.currentTexture = gl.createTexture();
    this.previousTexture = gl.createTexture();
    this.framebuffer = gl.createFramebuffer();
    this.vertexBuffer = gl.createBuffer();
    gl.bindBuffer(gl.ARRAY_BUFFER, this.vertexBuffer);
    gl.bufferData(gl.ARRAY_BUFFER, CORNERS, gl.STATIC_DRAW);
  }

  /** Only a trial tells: WebKit has float textures, and cannot draw into those of three components. */
  static isSupported(): boolean {
    const gl = document.createElement('canvas').getContext('webgl');
    let isComplete = false;
    if (gl && enableFloats(gl)) {
      const texture = gl.createTexture();
      allocate(gl, texture, 1, 1);
      gl.bindFramebuffer(gl.FRAMEBUFFER, gl.createFramebuffer());
      drawInto(gl, texture);
      isComplete = gl.checkFramebufferStatus(gl.FRAMEBUFFER) === gl.FRAMEBUFFER_COMPLETE;
    }
    // Gives the trial context back at once, since browsers allow only a limited number of them.
    gl?.getExtension('WEBGL_lose_context')?.loseContext();
    return isComplete;
  }

  paint(modelView: Matrix3, projection: Matrix3): number {
    const { gl } = this;
    if (!this.node.canvasBounds.hasNonzeroArea()) {
      return WebGLNode.PAINTED_NOTHING;
    }

    // The textures are as large as the canvas or larger, so its viewport serves for them too.
    gl.disable(gl.BLEND);
    // Must be bound before the layout is checked, as the clearing pass attaches a texture to it.
    gl.bindFramebuffer(gl.FRAMEBUFFER, this.framebuffer);
    this.followLayout(projection.timesMatrix(modelView));
    for (const change of this.chargeTracker.takeChanges()) {
      this.apply(change);
    }
    gl.bindFramebuffer(gl.FRAMEBUFFER, null);
    // Off during the passes, where blending would mix new sums with what the target held.
    gl.enable(gl.BLEND);

    this.draw(this.displayShaderProgram!, ({ uPositive, uNegative }) => {
      const positive = colors.positivePotentialProperty.value;
      const negative = colors.negativePotentialProperty.value;
      gl.uniform3f(uPositive, positive.r / 255, positive.g / 255, positive.b / 255);
      gl.uniform3f(uNegative, negative.r / 255, negative.g / 255, negative.b / 255);
    });
    return WebGLNode.PAINTED_SOMETHING;
  }

  /** Makes it large enough for the canvas. What it held is lost. */
  sizeTexture(texture: WebGLTexture): void {
    const { gl } = this;
    this.canvasWidth = gl.canvas.width;
    this.canvasHeight = gl.canvas.height;
    // A canvas of 700 by 400 gets 1024 by 512. WebGL 1 cannot sample other sizes with the default
    // repeat wrapping, which allocate leaves in place.
    this.textureWidth = Util.toPowerOf2(this.canvasWidth);
    this.textureHeight = Util.toPowerOf2(this.canvasHeight);
    allocate(gl, texture, this.textureWidth, this.textureHeight);
  }

  dispose(): void {
    const { gl } = this;
    this.clearShaderProgram?.dispose();
    this.computeShaderProgram?.dispose();
    this.displayShaderProgram?.dispose();
    // A second call then skips the programs. Painting is over by now, as paint counts on them
    // being there.
    this.clearShaderProgram = this.computeShaderProgram = this.displayShaderProgram = null;
    gl.deleteTexture(this.currentTexture);
    gl.deleteTexture(this.previousTexture);
    gl.deleteBuffer(this.vertexBuffer);
    gl.deleteFramebuffer(this.framebuffer);
    this.chargeTracker.dispose();
  }

  /** Starts over if a pixel no longer stands for the point that it stood for. */
  private followLayout(viewToClip: Matrix3): void {
    const { width, height } = this.gl.canvas;
    const { canvasBounds: area, modelViewTransform } = this.node;
    const cornerToClip = viewToClip.timesMatrix(Matrix3.affine(area.width, 0, area.minX, 0, area.height, area.minY));
    // Pixel 0 goes to -1 and the full width to 1: of 700 pixels, 350 lands on 0.
    const pixelToClip = Matrix3.affine(2 / width, 0, -1, 0, 2 / height, -1);
    // Read from the right: from pixel to clip space, then back through the view to the model.
    const pixelToModel = viewToClip.timesMatrix(modelViewTransform.getMatrix()).inverted().timesMatrix(pixelToClip);

    // Worked out before sizeTexture stores the new size. The stored size starts at 0, so the first
    // paint allocates the textures.
    const isResized = width !== this.canvasWidth || height !== this.canvasHeight;
    if (isResized) {
      this.sizeTexture(this.currentTexture);
      this.sizeTexture(this.previousTexture);
    }
    if (isResized || !cornerToClip.equals(this.cornerToClip) || !pixelToModel.equals(this.pixelToModel)) {
      this.cornerToClip = cornerToClip;
      this.pixelToModel = pixelToModel;
      // Needs the new cornerToClip, which draw reads. Clearing one texture is enough: the next
      // pass overwrites the other before anything reads it.
      this.pass(this.clearShaderProgram!);
      // The sums are gone, so the charges have to be reported anew when paint takes the changes.
      this.chargeTracker.startOver();
    }
  }

  private apply({ charge, from, to }: ChargeChange): void {
    const { gl } = this;
    this.pass(this.computeShaderProgram!, ({ uPixelToModel, uOld, uNew }) => {
      gl.uniformMatrix3fv(uPixelToModel, false, this.pixelToModel.copyToArray(this.matrixEntries));
      // For a new charge of 1 at (2, 3), uOld is (0, 0, 0) and uNew is (2, 3, 1). Both carry the
      // charge with its own sign, so it is left to the shader to tell old from new.
      gl.uniform3f(uOld, from?.x ?? 0, from?.y ?? 0, from ? charge : 0);
      gl.uniform3f(uNew, to?.x ?? 0, to?.y ?? 0, to ? charge : 0);
    });
  }

  /** Draws from the current texture into the other, which is then the current one. */
  private pass(program: ShaderProgram, setUniforms?: SetUniforms): void {
    drawInto(this.gl, this.previousTexture);
    this.draw(program, setUniforms);
    // Only after drawing, as draw reads the current texture.
    [this.currentTexture, this.previousTexture] = [this.previousTexture, this.currentTexture];
  }

  private draw(program: ShaderProgram, setUniforms?: SetUniforms): void {
    const { gl } = this;
    const { uniformLocations, attributeLocations } = program;
    // Uniforms go to the program in use, so this comes before they are set.
    program.use();
    setUniforms?.(uniformLocations);
    gl.uniformMatrix3fv(uniformLocations.uCornerToClip, false, this.cornerToClip.copyToArray(this.matrixEntries));
    gl.uniform2f(uniformLocations.uTextureSize, this.textureWidth, this.textureHeight);
    gl.activeTexture(gl.TEXTURE0);
    gl.bindTexture(gl.TEXTURE_2D, this.currentTexture);
    gl.bindBuffer(gl.ARRAY_BUFFER, this.vertexBuffer);
    gl.vertexAttribPointer(attributeLocations.aCorner, 2, gl.FLOAT, false, 0, 0);
    // Eight numbers make four corners, and the strip makes two triangles that fill the square.
    gl.drawArrays(gl.TRIANGLE_STRIP, 0, CORNERS.length / 2);
    program.unuse();
  }
}

type SetUniforms = (locations: ShaderProgram['uniformLocations']) => void;

/**
 * Must run on each context before float textures are allocated. The result speaks only for reading
 * them; whether they can be drawn into is what isSupported tries out.
 */
function enableFloats(gl: WebGLRenderingContext): boolean {
  gl.getExtension('WEBGL_color_buffer_float');
  return gl.getExtension('OES_texture_float') !== null;
}

/**
 * Nearest filtering, because smoothing float textures takes an extension that is not asked for
 * here. What the texture held is replaced by zeros.
 */
function allocate(gl: WebGLRenderingContext, texture: WebGLTexture, width: number, height: number): void {
  gl.bindTexture(gl.TEXTURE_2D, texture);
  gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MAG_FILTER, gl.NEAREST);
  gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.NEAREST);
  gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGB, width, height, 0, gl.RGB, gl.FLOAT, null);
}

/**
 * Attaches to the framebuffer bound at the time, so the caller binds one first; with none bound,
 * WebGL reports an error.
 */
function drawInto(gl: WebGLRenderingContext, texture: WebGLTexture): void {
  gl.framebufferTexture2D(gl.FRAMEBUFFER, gl.COLOR_ATTACHMENT0, gl.TEXTURE_2D, texture, 0);
}

export default ElectricPotentialPainter;

// A linked WebGL program with the locations of its attributes and uniforms. Which attribute arrays are enabled is
// state of the context, not of the program, so every `use` is paired with an `unuse`.
import Util from '#vellar/util/Util';
import vellar from '#vellar/vellar';

export interface ShaderProgramOptions<Attribute extends string, Uniform extends string> {
  attributes?: readonly Attribute[];
  uniforms?: readonly Uniform[];
}

class ShaderProgram<Attribute extends string = string, Uniform extends string = string> {
  readonly vertexSource: string;
  readonly fragmentSource: string;
  readonly attributeNames: readonly Attribute[];
  readonly uniformNames: readonly Uniform[];

  gl!: WebGLRenderingContext;
  program!: WebGLProgram;
  attributeLocations!: Record<Attribute, number>;
  uniformLocations!: Record<Uniform, WebGLUniformLocation | null>;

  /** The attributes whose arrays are enabled while the program is in use; all of them at first. */
  activeAttributes!: Record<Attribute, boolean>;

  used = false;

  constructor(
    gl: WebGLRenderingContext,
    vertexSource: string,
    fragmentSource: string,
    options?: ShaderProgramOptions<Attribute, Uniform>,
  ) {
    this.vertexSource = vertexSource;
    this.fragmentSource = fragmentSource;
    this.attributeNames = options?.attributes ?? [];
    this.uniformNames = options?.uniforms ?? [];
    this.initialize(gl);
  }

  /** Builds the program in this context; call it again with the new context after a loss. */
  initialize(gl: WebGLRenderingContext): void {
    this.gl = gl;
    this.used = false;
    this.program = this.link();
    this.attributeLocations = recordOf(this.attributeNames, (name) => gl.getAttribLocation(this.program, name));
    this.uniformLocations = recordOf(this.uniformNames, (name) => gl.getUniformLocation(this.program, name));
    this.activeAttributes = recordOf(this.attributeNames, () => true);
  }

  use(): void {
    if (!this.used) {
      this.used = true;
      this.gl.useProgram(this.program);
      this.switchActiveArrays(true);
    }
  }

  unuse(): void {
    if (this.used) {
      this.used = false;
      this.switchActiveArrays(false);
    }
  }

  activateAttribute(name: Attribute): void {
    this.setAttributeActive(name, true);
  }

  deactivateAttribute(name: Attribute): void {
    this.setAttributeActive(name, false);
  }

  enableVertexAttribArray(name: Attribute): void {
    this.gl.enableVertexAttribArray(this.attributeLocations[name]);
  }

  disableVertexAttribArray(name: Attribute): void {
    this.gl.disableVertexAttribArray(this.attributeLocations[name]);
  }

  dispose(): void {
    this.gl.deleteProgram(this.program);
  }

  /** A program that does not link is reported on the console and kept; drawing with it then fails. */
  private link(): WebGLProgram {
    const { gl, vertexSource, fragmentSource } = this;
    const program = gl.createProgram();
    const shaders = [
      Util.createShader(gl, vertexSource, gl.VERTEX_SHADER),
      Util.createShader(gl, fragmentSource, gl.FRAGMENT_SHADER),
    ];
    for (const shader of shaders) {
      gl.attachShader(program, shader);
    }
    gl.linkProgram(program);
    if (!gl.getProgramParameter(program, gl.LINK_STATUS)) {
      console.log('GLSL link error:');
      console.log(gl.getProgramInfoLog(program));
      console.log('for vertex shader');
      console.log(vertexSource);
      console.log('for fragment shader');
      console.log(fragmentSource);
    }
    for (const shader of shaders) {
      gl.deleteShader(shader);
    }
    return program;
  }

  private setAttributeActive(name: Attribute, isActive: boolean): void {
    if (this.activeAttributes[name] !== isActive) {
      this.activeAttributes[name] = isActive;
      if (this.used) {
        this.switchArray(name, isActive);
      }
    }
  }

  private switchActiveArrays(isEnabled: boolean): void {
    for (const name of this.attributeNames) {
      if (this.activeAttributes[name]) {
        this.switchArray(name, isEnabled);
      }
    }
  }

  private switchArray(name: Attribute, isEnabled: boolean): void {
    if (isEnabled) {
      this.enableVertexAttribArray(name);
    } else {
      this.disableVertexAttribArray(name);
    }
  }
}

function recordOf<Name extends string, T>(names: readonly Name[], toValue: (name: Name) => T): Record<Name, T> {
  return Object.fromEntries(names.map((name) => [name, toValue(name)])) as Record<Name, T>;
}

vellar.register('ShaderProgram', ShaderProgram);
export default ShaderProgram;

// What the renderers share: CSS transforms of page elements, the device's pixel scale, measuring by pixels and small
// WebGL chores.
import type Matrix3 from '#mox/Matrix3';
import detectPrefix from '#qorv-core/detectPrefix';
import { canvasAccurateBounds, scanBounds } from '#vellar/util/accurateBounds';
import Features from '#vellar/util/Features';
import vellar from '#vellar/vellar';

const FALLBACK_FRAME_MILLISECONDS = 16;
const CONTEXT_RESTORE_MILLISECONDS = 1000;

type DrawingContext = CanvasRenderingContext2D | WebGLRenderingContext;

let isWebGLSupported: boolean | undefined;

const Util = {
  /** Once for each element whose transform is set afterwards. */
  prepareForTransform(element: ElementCSSInlineStyle, forceAcceleration = false): void {
    Features.setStyle(element, Features.transformOrigin ?? 'transformOrigin', 'top left');
    if (forceAcceleration) {
      Util.setTransformAcceleration(element);
    } else {
      Util.unsetTransformAcceleration(element);
    }
  },

  /** Makes the browser keep the element in a layer of its own, which moves without being painted again. */
  setTransformAcceleration(element: ElementCSSInlineStyle): void {
    element.style.webkitBackfaceVisibility = 'hidden';
  },

  unsetTransformAcceleration(element: ElementCSSInlineStyle): void {
    element.style.webkitBackfaceVisibility = '';
  },

  applyPreparedTransform(matrix: Matrix3, element: ElementCSSInlineStyle): void {
    Util.setTransform(matrix.getCSSTransform(), element);
  },

  setTransform(cssTransform: string, element: ElementCSSInlineStyle): void {
    Features.setStyle(element, Features.transform, cssTransform);
  },

  unsetTransform(element: ElementCSSInlineStyle): void {
    Util.setTransform('', element);
  },

  /** Gives a window that lacks them the standard animation-frame functions: its prefixed ones, or a timeout. */
  polyfillRequestAnimationFrame(): void {
    const { requestAnimationFrame: requestName, cancelAnimationFrame: cancelName } = Features;
    if (requestName && cancelName) {
      window.requestAnimationFrame ??= Reflect.get(window, requestName);
      window.cancelAnimationFrame ??= Reflect.get(window, cancelName);
      return;
    }
    window.requestAnimationFrame = (callback) => {
      const requestTime = Date.now();
      return window.setTimeout(() => callback(Date.now() - requestTime), FALLBACK_FRAME_MILLISECONDS);
    };
    window.cancelAnimationFrame = (handle) => window.clearTimeout(handle);
  },

  /** The pixels that the context itself keeps for each pixel of its canvas. */
  backingStorePixelRatio(context: DrawingContext): number {
    const name = detectPrefix(context, 'backingStorePixelRatio');
    return (name && Reflect.get(context, name)) || 1;
  },

  /** The canvas pixels that one CSS pixel needs to look sharp; not always a whole number. */
  backingScale(context: DrawingContext): number {
    return window.devicePixelRatio ? window.devicePixelRatio / Util.backingStorePixelRatio(context) : 1;
  },

  scanBounds,
  canvasAccurateBounds,

  /** The smallest of 1, 2, 4, … that is not below the value. */
  toPowerOf2(value: number): number {
    let power = 1;
    while (power < value) {
      power *= 2;
    }
    return power;
  },

  /** A shader that does not compile is reported on the console and returned all the same; linking it then fails. */
  createShader(gl: WebGLRenderingContext, source: string, type: GLenum): WebGLShader {
    const shader = gl.createShader(type)!;
    gl.shaderSource(shader, source);
    gl.compileShader(shader);
    if (!gl.getShaderParameter(shader, gl.COMPILE_STATUS)) {
      console.log('GLSL compile error:');
      console.log(gl.getShaderInfoLog(shader));
      console.log(source);
    }
    return shader;
  },

  /** A transparent background, and blending for colors that are premultiplied by their alpha. */
  applyWebGLContextDefaults(gl: WebGLRenderingContext): void {
    gl.clearColor(0, 0, 0, 0);
    gl.enable(gl.BLEND);
    gl.blendFunc(gl.ONE, gl.ONE_MINUS_SRC_ALPHA);
  },

  requestWebGLContext,

  /** False also where WebGL exists but would be much slower than the other renderers. */
  checkWebGLSupport(extensions: readonly string[] = []): boolean {
    return passesInWebGL((gl) => extensions.every((name) => gl.getExtension(name)), {
      failIfMajorPerformanceCaveat: true,
    });
  },

  checkIE11StencilSupport(): boolean {
    return passesInWebGL((gl) => {
      gl.clearStencil(0);
      return gl.getError() === gl.NO_ERROR;
    });
  },

  /** `checkWebGLSupport`, asked once a page. */
  get isWebGLSupported(): boolean {
    isWebGLSupported ??= Util.checkWebGLSupport();
    return isWebGLSupported;
  },

  /** For debugging: the context is lost now and restored a second later. */
  loseContext(gl: WebGLRenderingContext): void {
    const extension = gl.getExtension('WEBGL_lose_context');
    if (extension) {
      extension.loseContext();
      setTimeout(() => extension.restoreContext(), CONTEXT_RESTORE_MILLISECONDS);
    }
  },
};

/** Asks under both names that browsers have for it. Null when none is granted. */
function requestWebGLContext(
  canvas: HTMLCanvasElement,
  attributes?: WebGLContextAttributes,
): WebGLRenderingContext | null {
  const gl = canvas.getContext('webgl', attributes) ?? canvas.getContext('experimental-webgl', attributes);
  return gl instanceof WebGLRenderingContext ? gl : null;
}

/** Runs the test in a new context. No context, or any error, is a failure. */
function passesInWebGL(test: (gl: WebGLRenderingContext) => boolean, attributes?: WebGLContextAttributes): boolean {
  try {
    const gl = requestWebGLContext(document.createElement('canvas'), attributes);
    return gl !== null && test(gl);
  } catch {
    return false;
  }
}

vellar.register('Util', Util);
export default Util;

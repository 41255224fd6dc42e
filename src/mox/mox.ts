// The namespace of the math values, with shorthands for making vectors. A shorthand works once its class is loaded.
import type Matrix from '#mox/Matrix';
import type Range from '#mox/Range';
import type Vector2 from '#mox/Vector2';
import type Vector3 from '#mox/Vector3';
import type Vector4 from '#mox/Vector4';
import Namespace from '#qorv-core/Namespace';

interface Mox extends Namespace {
  Matrix: typeof Matrix;
  Range: typeof Range;
  Vector2: typeof Vector2;
  Vector3: typeof Vector3;
  Vector4: typeof Vector4;
  v2(x?: number, y?: number): Vector2;
  v3(x?: number, y?: number, z?: number): Vector3;
  v4(x?: number, y?: number, z?: number, w?: number): Vector4;
  FastArray: Float64ArrayConstructor;
}

const mox = new Namespace('mox') as Mox;

mox.v2 = (x, y) => new mox.Vector2(x, y);
mox.v3 = (x, y, z) => new mox.Vector3(x, y, z);
mox.v4 = (x, y, z, w) => new mox.Vector4(x, y, z, w);
mox.FastArray = Float64Array;

declare global {
  interface Qorv {
    mox: typeof mox;
  }
}

export default mox;

// A linear map from one interval onto another, with its inverse. It is called like a function:
//
//   const valueToPosition = new LinearFunction(0, 10, 100, 200);
//   valueToPosition(5); // 150
//   valueToPosition.inverse(150); // 5
import mox from '#mox/mox';
import { clamp, linear } from '#mox/scalars';

interface LinearFunction {
  (value: number): number;
  inverse(value: number): number;
}

/** Takes `a1` to `b1` and `a2` to `b2`. With `isClamped`, results stay between the ends, in both directions. */
type LinearFunctionConstructor = new (
  a1: number,
  a2: number,
  b1: number,
  b2: number,
  isClamped?: boolean,
) => LinearFunction;

// A class cannot make callable instances, but `new` gives whatever object a plain function returns.
function construct(a1: number, a2: number, b1: number, b2: number, isClamped = false): LinearFunction {
  return Object.assign(mapping(a1, a2, b1, b2, isClamped), { inverse: mapping(b1, b2, a1, a2, isClamped) });
}

function mapping(from1: number, from2: number, to1: number, to2: number, isClamped: boolean) {
  const [min, max] = isClamped ? [Math.min(to1, to2), Math.max(to1, to2)] : [-Infinity, Infinity];
  return (value: number) => clamp(linear(from1, from2, to1, to2, value), min, max);
}

const LinearFunction = construct as typeof construct & LinearFunctionConstructor;

mox.register('LinearFunction', LinearFunction);
export default LinearFunction;

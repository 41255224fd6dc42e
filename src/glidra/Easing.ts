// A curve from (0, 0) to (1, 1): for the fraction `t` of an animation's time, the fraction of its change.
import glidra from '#glidra/glidra';

/**
 * The value or slope of a curve of degree `n` at the time `t`. The helpers below share this shape,
 * so `ofDegree` can bind any three of them to one degree.
 */
type Polynomial = (n: number, t: number) => number;

class Easing {
  /**
   * These fields are computed while the class is being set up. That works because static methods
   * exist before the first static field is evaluated.
   */
  static readonly LINEAR = Easing.polynomialEaseIn(1);
  static readonly QUADRATIC_IN = Easing.polynomialEaseIn(2);
  static readonly QUADRATIC_OUT = Easing.polynomialEaseOut(2);
  static readonly QUADRATIC_IN_OUT = Easing.polynomialEaseInOut(2);
  static readonly CUBIC_IN = Easing.polynomialEaseIn(3);
  static readonly CUBIC_OUT = Easing.polynomialEaseOut(3);
  static readonly CUBIC_IN_OUT = Easing.polynomialEaseInOut(3);
  static readonly QUARTIC_IN = Easing.polynomialEaseIn(4);
  static readonly QUARTIC_OUT = Easing.polynomialEaseOut(4);
  static readonly QUARTIC_IN_OUT = Easing.polynomialEaseInOut(4);
  static readonly QUINTIC_IN = Easing.polynomialEaseIn(5);
  static readonly QUINTIC_OUT = Easing.polynomialEaseOut(5);
  static readonly QUINTIC_IN_OUT = Easing.polynomialEaseInOut(5);

  /**
   * A bare `new Easing()` throws here and in the two methods below. `ofDegree` covers all three
   * with functions of the instance's own.
   */
  value(_t: number): number {
    throw new Error('Unimplemented easing value');
  }

  derivative(_t: number): number {
    throw new Error('Unimplemented easing derivative');
  }

  secondDerivative(_t: number): number {
    throw new Error('Unimplemented easing secondDerivative');
  }

  // ---- Starting slowly: t to the power n.

  static polynomialEaseIn(n: number): Easing {
    // The helpers are handed over unbound, so they must reach each other through `Easing`, never
    // through `this`.
    return Easing.ofDegree(
      n,
      Easing.polynomialEaseInValue,
      Easing.polynomialEaseInDerivative,
      Easing.polynomialEaseInSecondDerivative,
    );
  }

  static polynomialEaseInValue(n: number, t: number): number {
    return t ** n;
  }

  /**
   * At degree 1 this is 1 even at the start, since `0 ** 0` is 1 in JavaScript.
   */
  static polynomialEaseInDerivative(n: number, t: number): number {
    return n * t ** (n - 1);
  }

  static polynomialEaseInSecondDerivative(n: number, t: number): number {
    // For a straight line the formula would divide 0 by 0 at the start.
    return n === 1 ? 0 : (n - 1) * n * t ** (n - 2);
  }

  // ---- Ending slowly: the same curve, turned half around its middle.

  static polynomialEaseOut(n: number): Easing {
    return Easing.ofDegree(
      n,
      Easing.polynomialEaseOutValue,
      Easing.polynomialEaseOutDerivative,
      Easing.polynomialEaseOutSecondDerivative,
    );
  }

  /**
   * For degree 3 at 0.25 this gives 1 - 0.75 ** 3 = 37/64.
   */
  static polynomialEaseOutValue(n: number, t: number): number {
    return 1 - Easing.polynomialEaseInValue(n, 1 - t);
  }

  /**
   * No minus sign: the one from `1 - …` and the one from the inner `1 - t` cancel out.
   */
  static polynomialEaseOutDerivative(n: number, t: number): number {
    return Easing.polynomialEaseInDerivative(n, 1 - t);
  }

  /**
   * Differentiating `1 - t` once more brings one minus sign back: the slope falls toward the end.
   */
  static polynomialEaseOutSecondDerivative(n: number, t: number): number {
    return -Easing.polynomialEaseInSecondDerivative(n, 1 - t);
  }

  // ---- Both: the two curves at half their size, one after the other.

  static polynomialEaseInOut(n: number): Easing {
    return Easing.ofDegree(
      n,
      Easing.polynomialEaseInOutValue,
      Easing.polynomialEaseInOutDerivative,
      Easing.polynomialEaseInOutSecondDerivative,
    );
  }

  /**
   * Degree 3 gives 0.5 ** 3 / 2 = 4/64 at 0.25, and (1 + 7/8) / 2 = 60/64 at 0.75. Both halves
   * meet at 1/2.
   */
  static polynomialEaseInOutValue(n: number, t: number): number {
    return (t <= 0.5 ? Easing.polynomialEaseInValue(n, 2 * t) : 1 + Easing.polynomialEaseOutValue(n, 2 * t - 1)) / 2;
  }

  /**
   * The factor 2 of the inner `2 * t` cancels the halving of the value, so neither appears.
   */
  static polynomialEaseInOutDerivative(n: number, t: number): number {
    return t <= 0.5 ? Easing.polynomialEaseInDerivative(n, 2 * t) : Easing.polynomialEaseOutDerivative(n, 2 * t - 1);
  }

  /**
   * One factor 2 is left over here. The sign flips past the middle: degree 2 gives 4 up to 0.5 and
   * -4 after it.
   */
  static polynomialEaseInOutSecondDerivative(n: number, t: number): number {
    return t <= 0.5
      ? 2 * Easing.polynomialEaseInSecondDerivative(n, 2 * t)
      : 2 * Easing.polynomialEaseOutSecondDerivative(n, 2 * t - 1);
  }

  /**
   * The closures hold `n`, so each instance answers for its own degree and its methods work
   * without a `this`.
   */
  private static ofDegree(n: number, value: Polynomial, derivative: Polynomial, secondDerivative: Polynomial): Easing {
    const easing = new Easing();
    easing.value = (t) => value(n, t);
    easing.derivative = (t) => derivative(n, t);
    easing.secondDerivative = (t) => secondDerivative(n, t);
    return easing;
  }
}

glidra.register('Easing', Easing);
export default Easing;

// The namespace of curves and shapes, and the one way in which they write a number into SVG path text.
import Namespace from '#qorv-core/Namespace';
import type Shape from '#quask/Shape';
import type Arc from '#quask/segments/Arc';
import type Cubic from '#quask/segments/Cubic';
import type EllipticalArc from '#quask/segments/EllipticalArc';
import type Line from '#quask/segments/Line';
import type Quadratic from '#quask/segments/Quadratic';
import type Subpath from '#quask/util/Subpath';

/** What lower modules reach at call time. Whoever has imported `Shape` has all of it. */
interface LaterModules {
  Line: typeof Line;
  Quadratic: typeof Quadratic;
  Cubic: typeof Cubic;
  Arc: typeof Arc;
  EllipticalArc: typeof EllipticalArc;
  Subpath: typeof Subpath;
  Shape: typeof Shape;
}

const quask = Object.assign(new Namespace('quask') as Namespace & LaterModules, {
  /** Twenty decimals, so that a small number gets no exponent. */
  svgNumber: (value: number): string => value.toFixed(20),
});

declare global {
  interface Qorv {
    quask: typeof quask;
  }
}

export default quask;

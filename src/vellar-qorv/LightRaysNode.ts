// The rays around a bulb at the origin. A brighter bulb has more of them, longer and thicker.

import { clamp, linear } from '#mox/scalars';
import Shape from '#quask/Shape';
import Path, { type PathOptions } from '#vellar/nodes/Path';
import type { PaintValue } from '#vellar/util/PaintDef';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface RayOptions {
  raysStroke: PaintValue;
  /** The count and the length just above darkness, and at full brightness. */
  minRays: number;
  maxRays: number;
  minRayLength: number;
  maxRayLength: number;
  longRayLineWidth: number;
  /** Not used: the width grows evenly from short rays to long ones. */
  mediumRayLineWidth: number;
  shortRayLineWidth: number;
}

export interface LightRaysNodeOptions extends Omit<PathOptions, 'stroke'>, Partial<RayOptions> {}

// The fan leaves out the quarter below the bulb, where its socket is.
const FIRST_ANGLE = (3 * Math.PI) / 4;
const FAN_ANGLE = (3 * Math.PI) / 2;

// Up to this share of the greatest length a ray counts as short, and from that one on as long.
const SHORT_RAY = 0.3;
const LONG_RAY = 0.6;

class LightRaysNode extends Path {
  static override readonly DEFAULT_OPTIONS: Readonly<RayOptions & LightRaysNodeOptions> = Object.freeze({
    raysStroke: 'yellow',
    minRays: 8,
    maxRays: 60,
    minRayLength: 0,
    maxRayLength: 200,
    longRayLineWidth: 1.5,
    mediumRayLineWidth: 1,
    shortRayLineWidth: 0.5,
  });

  readonly bulbRadius: number = 0;

  private readonly rayOptions: RayOptions;

  /** It is dark until `setBrightness`. */
  constructor(bulbRadius: number, providedOptions?: LightRaysNodeOptions) {
    const options = { ...LightRaysNode.DEFAULT_OPTIONS, ...providedOptions };
    super(null, { ...options, stroke: options.raysStroke });
    this.bulbRadius = bulbRadius;
    this.rayOptions = options;
  }

  /** From 0 to 1. */
  setBrightness(brightness: number): this {
    const { minRays, maxRays, minRayLength, maxRayLength, shortRayLineWidth, longRayLineWidth } = this.rayOptions;
    const count = brightness === 0 ? 0 : minRays + Math.round(brightness * (maxRays - minRays));
    const length = linear(0, 1, minRayLength, maxRayLength, brightness);
    const width = linear(SHORT_RAY, LONG_RAY, shortRayLineWidth, longRayLineWidth, length / maxRayLength || 0);

    const inner = this.bulbRadius;
    const outer = inner + length;
    const rays = new Shape();
    for (let index = 0; index < count; index++) {
      const angle = FIRST_ANGLE + (index * FAN_ANGLE) / Math.max(count - 1, 1);
      const cos = Math.cos(angle);
      const sin = Math.sin(angle);
      rays.moveTo(inner * cos, inner * sin).lineTo(outer * cos, outer * sin);
    }
    this.lineWidth = clamp(width, shortRayLineWidth, longRayLineWidth);
    return this.setShape(rays);
  }
}

vellarQorv.register('LightRaysNode', LightRaysNode);
export default LightRaysNode;

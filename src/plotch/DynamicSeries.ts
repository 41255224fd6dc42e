// One curve of a chart that grows while the simulation runs.
import type Vector2 from '#mox/Vector2';
import plotch from '#plotch/plotch';
import Emitter from '#pulvo/Emitter';
import type Color from '#vellar/util/Color';

export interface DynamicSeriesOptions {
  color?: string | Color;
  lineWidth?: number;
}

class DynamicSeries {
  /** Whoever changes the points says so through `emitter`. */
  readonly data: Vector2[] = [];
  readonly emitter = new Emitter();

  readonly color: string | Color;
  readonly lineWidth: number = 1;

  constructor({ color = 'black', lineWidth = 1 }: DynamicSeriesOptions = {}) {
    this.color = color;
    this.lineWidth = lineWidth;
  }
}

plotch.register('DynamicSeries', DynamicSeries);
export default DynamicSeries;

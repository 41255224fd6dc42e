// An ellipse around the origin, twice as wide as high, in the color that the person sees.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import iristo from '#sims/iristo/iristo';
import Path, { type PathOptions } from '#vellar/nodes/Path';
import type Color from '#vellar/util/Color';

class ThoughtBubble extends Path {
  constructor(fillProperty: ReadOnlyProperty<Color>, radius: number, options?: PathOptions) {
    super(new Shape().ellipse(0, 0, 2 * radius, radius, 0), { lineWidth: 0.5, stroke: '#c0b9b9', fill: fillProperty });
    this.mutate(options);
  }
}

iristo.register('ThoughtBubble', ThoughtBubble);
export default ThoughtBubble;

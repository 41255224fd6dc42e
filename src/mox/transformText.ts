// How a transform is written in CSS and SVG.

/** Such as `scale(2.00…)`. Numbers get 20 decimals, because not every browser reads an exponent here. */
export function transformText(name: string, values: readonly number[]): string {
  return `${name}(${values.map((value) => value.toFixed(20)).join(',')})`;
}

/** The styles that apply a transform about an element's corner, on a layer of its own where a prefix allows it. */
export function transformStyles(transform: string): Record<string, string | number> {
  return {
    '-webkit-perspective': 1000,
    '-webkit-backface-visibility': 'hidden',
    '-webkit-transform': `${transform} translateZ(0)`,
    '-moz-transform': `${transform} translateZ(0)`,
    '-ms-transform': transform,
    '-o-transform': transform,
    transform,
    'transform-origin': 'top left',
    '-ms-transform-origin': 'top left',
  };
}

// How a transform is written in CSS and SVG.

/** Such as `scale(2.00…)`. Numbers get 20 decimals, because not every browser reads an exponent here. */
export function transformText(name: string, values: readonly number[]): string {
  let text = `${name}(${values[0].toFixed(20)}`;
  for (let i = 1; i < values.length; i++) {
    text += `,${values[i].toFixed(20)}`;
  }
  return `${text})`;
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

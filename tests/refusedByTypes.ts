// Mistakes that would do nothing, or the wrong thing, in silence. This file never runs: `npm run types` fails if one of
// them compiles.
import Property from '#pulvo/Property';
import optionKeys from '#qorv-core/optionKeys';
import Circle, { type CircleOptions } from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import type { PathOptions } from '#vellar/nodes/Path';

const node = new Node();

// @ts-expect-error: `radius` is not listed.
optionKeys<CircleOptions, PathOptions>({});

// @ts-expect-error: a text is no position.
new Property('abc').linkAttribute(node, 'x');

// @ts-expect-error: the list is a copy.
node.children.push(new Node());

// @ts-expect-error: so is the point.
node.translation.x = 3;

// @ts-expect-error: and this one.
node.center.x = 3;

// @ts-expect-error: a plain node has no radius.
node.mutate({ radius: 3 });

/** This must compile: a kind can override `mutate`. */
export class Dot extends Circle {
  override mutate(options?: CircleOptions): this {
    return super.mutate({ radius: 2, ...options });
  }
}

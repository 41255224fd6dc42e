// The wrapper types of knots and of things that are stacked.
import { row } from '#fennick/wrapperTypes';

export const TKnot = row('pushkaBasics', 'TKnot', { documentation: 'A knot of the rope, which one puller can hold.' });

export const TItem = row('pushkaBasics', 'TItem', { documentation: 'A thing or a person that can be stacked.' });

export const TAnimationState = row('pushkaBasics', 'TAnimationState', {
  documentation: 'Whether an item is gliding, and where to.',
});

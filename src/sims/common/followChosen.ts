// One number of whichever thing is chosen, for a readout or a chart that stays while the choice changes:
//
//   followChosen(model.chosenBallProperty, (ball) => ball.speedProperty)
import NumberProperty from '#pulvo/NumberProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';

/** It is 0 while nothing is chosen. */
export default function followChosen<T>(
  chosenProperty: ReadOnlyProperty<T>,
  propertyOf: (thing: NonNullable<T>) => ReadOnlyProperty<number>,
): ReadOnlyProperty<number> {
  const follower = new NumberProperty(0);
  const copy = (value: number) => follower.set(value);
  let source: ReadOnlyProperty<number> | null = null;
  chosenProperty.link((thing) => {
    source?.unlink(copy);
    source = thing ? propertyOf(thing) : null;
    source?.lazyLink(copy);
    copy(source?.value ?? 0);
  });
  return follower;
}

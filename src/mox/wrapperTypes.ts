// The wrapper types of the math values.
import { row } from '#fennick/wrapperTypes';
import type Vector2 from '#mox/Vector2';

export const Vector2IO = row('mox', 'Vector2IO', {
  documentation: 'A numerical object with x and y properties, like {x:3,y:4}',
  // The class is looked up on the global at each call, because the import above is only a type;
  // `Vector2` must be loaded by then.
  isInstance: (value) => value instanceof qorv.mox.Vector2,
  toStateObject: ({ x, y }: Vector2) => ({ x, y }),
  // Reads only x and y, so the plain `{x:3,y:4}` from `toStateObject` is enough. The result is a
  // new vector, not the one that was saved.
  fromStateObject: ({ x, y }: Vector2) => new qorv.mox.Vector2(x, y),
});

export { RangeIO } from '#pulvo/wrapperTypes';

export const TVector2 = row('mox', 'TVector2', { documentation: 'A numerical object with x/y scalar values' });

export const TVector3 = row('mox', 'TVector3', { documentation: 'Basic 3-dimensional vector, represented as (x,y,z)' });

export const TBounds3 = row('mox', 'TBounds3', { documentation: 'a 3-dimensional bounds (bounding box)' });

export const TRange = row('mox', 'TRange', { documentation: 'A range' });

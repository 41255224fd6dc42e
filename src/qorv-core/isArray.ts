// Whether a value is an ordinary list. A typed array is none.
import qorvCore from '#qorv-core/qorvCore';

function isArray(value: unknown): value is unknown[] {
  return Array.isArray(value);
}

qorvCore.register('isArray', isArray);
export default isArray;

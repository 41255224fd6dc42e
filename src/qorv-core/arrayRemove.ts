// Removes the first occurrence of an element from a list, in place. A list without it stays as it is.
import qorvCore from '#qorv-core/qorvCore';

function arrayRemove<T>(array: T[], element: T): void {
  const index = array.indexOf(element);
  if (index >= 0) {
    array.splice(index, 1);
  }
}

qorvCore.register('arrayRemove', arrayRemove);
export default arrayRemove;

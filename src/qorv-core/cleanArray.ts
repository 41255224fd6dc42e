// Empties a list in place, so that its owner can use it again; makes one if there is none yet.
import qorvCore from '#qorv-core/qorvCore';

function cleanArray<T>(array?: T[] | null): T[] {
  if (!array) {
    return [];
  }
  // Setting the length to 0 would also give up the room that the list has grown to.
  while (array.length > 0) {
    array.pop();
  }
  return array;
}

qorvCore.register('cleanArray', cleanArray);
export default cleanArray;

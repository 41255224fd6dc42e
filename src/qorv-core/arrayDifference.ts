// Sorts the elements of two short lists into those of the first only, of the second only, and of both. Duplicates are
// matched one by one, and order is kept.
import qorvCore from '#qorv-core/qorvCore';

/** Fills the three lists, which should be empty, and returns `aOnly`. */
function arrayDifference<T>(a: readonly T[], b: readonly T[], aOnly: T[] = [], bOnly: T[] = [], both: T[] = []): T[] {
  bOnly.push(...b);
  for (const element of a) {
    const index = bOnly.indexOf(element);
    if (index < 0) {
      aOnly.push(element);
    } else {
      bOnly.splice(index, 1);
      both.push(element);
    }
  }
  return aOnly;
}

qorvCore.register('arrayDifference', arrayDifference);
export default arrayDifference;

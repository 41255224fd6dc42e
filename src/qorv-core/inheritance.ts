// Lists a class and the classes that it derives from, from itself up to `Object`.
import qorvCore from '#qorv-core/qorvCore';

// biome-ignore lint/complexity/noBannedTypes: it is the type of every object's `constructor`
type Class = Function;

function inheritance(type: Class): Class[] {
  const types: Class[] = [];
  for (let members = type.prototype; members; members = Object.getPrototypeOf(members)) {
    types.push(members.constructor);
  }
  return types;
}

qorvCore.register('inheritance', inheritance);
export default inheritance;

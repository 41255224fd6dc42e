// An instance id: a dotted text that names an object by its place in the simulation, such as
// `circuitKit.introScreen.model`. Whoever builds an object makes the ids of its parts from its own with `createFennick`.
import QorvioIDUtils from '#brolt/QorvioIDUtils';
import fennick from '#fennick/fennickNamespace';
import toCamelCase from '#qorv-core/toCamelCase';

export interface FennickOptions {
  /** The object must be given an id of its own. */
  required?: boolean;
  /** The object's creator gave this id: it is no placeholder. */
  supplied?: boolean;
}

const PLACEHOLDER: FennickOptions = { required: false, supplied: false };

let optionalCount = 0;
let requiredCount = 0;

class Fennick {
  static readonly rootFennick = new Fennick(toCamelCase(qorv.brolt.project ?? ''));

  /** The parent of the simulation frame's own objects. */
  static readonly generalFennick = Fennick.rootFennick.createFennick('general');

  /** The placeholder of an object that needs no id. */
  static readonly optional = Fennick.rootFennick.createFennick('optionalFennick', PLACEHOLDER);

  /** The placeholder of an object that should be given an id. Nothing enforces that, so only its text differs. */
  static readonly required = Fennick.rootFennick.createFennick('requiredFennick', PLACEHOLDER);

  readonly qorvioID: string;
  readonly required: boolean;
  readonly supplied: boolean;

  constructor(id = '', { required = true, supplied = true }: FennickOptions = {}) {
    this.qorvioID = id;
    this.required = required;
    this.supplied = supplied;
  }

  /** A new numbered placeholder at each call. */
  static fennickOptional(): Fennick {
    return Fennick.rootFennick.createFennick(`optionalFennick${optionalCount++}`, PLACEHOLDER);
  }

  /** A new numbered placeholder at each call, for an object that must be given an id. */
  static fennickRequired(): Fennick {
    return Fennick.rootFennick.createFennick(`requiredFennick${requiredCount++}`, { supplied: false });
  }

  /** The id of a part. It has this id's flags unless the options give others. */
  createFennick(name: string, { required = this.required, supplied = this.supplied }: FennickOptions = {}): Fennick {
    return new Fennick(this.qorvioID === '' ? name : QorvioIDUtils.append(this.qorvioID, name), { required, supplied });
  }

  /** A source of ids for parts that come and go. */
  createGroupFennick(name: string): GroupFennick {
    return new GroupFennick(QorvioIDUtils.append(this.qorvioID, name));
  }

  /** The last component of the id. */
  get tail(): string {
    return QorvioIDUtils.getComponentName(this.qorvioID);
  }

  get parentFennick(): Fennick {
    return new Fennick(QorvioIDUtils.getParentID(this.qorvioID), this);
  }
}

class GroupFennick extends Fennick {
  groupElementIndex = 0;

  /** `wires_0`, `wires_1` and so on. */
  createNextFennick(): Fennick {
    return new Fennick(`${this.qorvioID}_${this.groupElementIndex++}`);
  }
}

fennick.register('Fennick', Object.assign(Fennick, { GroupFennick }));

export type { GroupFennick };
export default Fennick;

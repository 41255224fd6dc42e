// The arithmetic of instance ids, which are dotted texts such as `circuitKit.introScreen.model`. `Fennick` makes its
// ids with it, and a start-up script offers it to tools around the page as `qorvio.QorvioIDUtils`.

const SEPARATOR = '.';

const QorvioIDUtils = {
  SEPARATOR,

  /** Writes the separator also after an empty id. */
  append(id: string, name: string): string {
    return id + SEPARATOR + name;
  },

  /** The last component. */
  getComponentName(id: string): string {
    return id.slice(id.lastIndexOf(SEPARATOR) + 1);
  },

  /** Empty for an id of one component. */
  getParentID(id: string): string {
    return id.slice(0, Math.max(0, id.lastIndexOf(SEPARATOR)));
  },

  /** The id of the page element that stands for the object. */
  getDOMElementID(id: string): string {
    return `qorvioID:${id}`;
  },

  /** The id of one of the simulation frame's own objects. */
  getGeneralID(simulation: { CAMEL_CASE_SIMULATION_NAME: string }, name: string): string {
    return [simulation.CAMEL_CASE_SIMULATION_NAME, 'general', name].join(SEPARATOR);
  },
};

export default QorvioIDUtils;

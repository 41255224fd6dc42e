// A quantity has one color in the equation, on its slider and on the wire.
const colors = {
  resistivity: '#a83f0a',
  length: '#125ec0',
  area: '#067054',
  resistance: '#8a35b8',
  /** The same in the meter's dark window. */
  litResistance: '#d79bff',
  meterWindow: '#1f1440',
};

export default colors;

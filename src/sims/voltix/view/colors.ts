// A quantity has one color in the equation, on its slider and in the circuit.
const colors = {
  voltage: '#a85400',
  current: '#087a5b',
  resistance: '#8a35b8',
};

export default colors;

// A quantity has one color in the equation, on its slider and on the wire.
const colors = {
  resistivity: '#b4470f',
  length: '#1668d0',
  area: '#087a5b',
  resistance: '#8a35b8',
  table: '#e9c98f',
};

export default colors;

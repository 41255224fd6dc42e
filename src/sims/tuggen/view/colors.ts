// The spheres are those of the page's icon.
const colors = {
  background: '#e6f4f3',
  slate: { highlightColor: '#b4bce0', mainColor: '#4d558a', shadowColor: '#0b0e28' },
  gold: { highlightColor: '#fffbe0', mainColor: '#f7b928', shadowColor: '#b85400' },
};

export default colors;

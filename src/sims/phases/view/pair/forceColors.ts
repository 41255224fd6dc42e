// The total has the color of every force; its two terms are a lighter and a redder kin of it.
import palette from '#sims/common/palette';

const forceColors = { total: palette.force, attraction: '#f5c16c', repulsion: '#ff85ad' };

export default forceColors;

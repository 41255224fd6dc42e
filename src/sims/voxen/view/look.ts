// The look of the page's panels and readouts.
import followProfile from '#sims/common/followProfile';
import colors from '#sims/voxen/view/colors';

export default followProfile(colors);

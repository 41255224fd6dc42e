// The colors of panels and texts, which follow the projector option.
import followProfile from '#sims/common/followProfile';
import colors from '#sims/deflexa/common/view/colors';

export default followProfile(colors);

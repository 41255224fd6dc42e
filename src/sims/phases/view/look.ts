// The colors of panels and texts, in the profile that is chosen.
import followProfile from '#sims/common/followProfile';
import CNDColorProfile from '#sims/phases/view/CNDColorProfile';

const look = followProfile(CNDColorProfile);

export default look;

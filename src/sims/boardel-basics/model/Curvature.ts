// How a track r(u) runs at one place. It is filled again and again, so that a step makes no records.
class Curvature {
  /** The radius of the bend: positive if it is to the left as u grows, and infinite where the track is straight. */
  r = Infinity;
  /** The unit tangent, toward larger u. */
  tangentX = 1;
  tangentY = 0;
  /** |r′|: meters for each unit of u. */
  pace = 1;
  /** |r′|²/|r″|: the meters within which direction or pace change altogether. */
  reach = Infinity;
}

export default Curvature;

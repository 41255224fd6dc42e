// From the model to the frame of the board's nodes, which has the same origin.
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import BincastConstants from '#sims/bincast/common/BincastConstants';

export default ModelViewTransform2.createSinglePointScaleInvertedYMapping(
  Vector2.ZERO,
  Vector2.ZERO,
  BincastConstants.BOARD_WIDTH,
);

import ZAPKCConstants from '#zappel-common/ZAPKCConstants';

/** The options of the outline around whatever is selected. */
const highlightStyle = {
  stroke: ZAPKCConstants.HIGHLIGHT_COLOR,
  lineWidth: ZAPKCConstants.HIGHLIGHT_LINE_WIDTH,
  pickable: false,
};

export default highlightStyle;

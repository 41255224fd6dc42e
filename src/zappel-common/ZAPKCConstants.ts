// What the kit's model and views must agree on. Lengths are in circuit units, which are view units at zoom 1.
import Dimension2 from '#mox/Dimension2';
import Range from '#mox/Range';
import Color from '#vellar/util/Color';
import zappelCommon from '#zappel-common/zappelCommon';

const ZAPKCConstants = {
  // Electrical values, in ohms; the resistivity in ohm-meters.
  DEFAULT_RESISTANCE: 10,
  DEFAULT_BATTERY_RESISTANCE: 0,
  BATTERY_RESISTANCE_RANGE: new Range(0, 10),
  DEFAULT_RESISTIVITY: 1e-5,
  /** The least that a wire has. At 0, a loop of wires would have no solution. */
  MINIMUM_RESISTANCE: 1e-8,
  /** That of an open switch. */
  MAX_RESISTANCE: 1e9,
  HIGH_RESISTANCE: 1e3,
  HIGH_RESISTANCE_RANGE: new Range(100, 1e4),
  /** The editor's step for high voltages and resistances. */
  HIGH_EDITOR_DELTA: 100,

  // Distances between an element's vertices.
  BATTERY_LENGTH: 102,
  SWITCH_LENGTH: 112,
  RESISTOR_LENGTH: 110,
  COIN_LENGTH: 85,
  ERASER_LENGTH: 90,
  PENCIL_LENGTH: 130,
  HAND_LENGTH: 140,
  DOG_LENGTH: 170,
  DOLLAR_BILL_LENGTH: 140,
  PAPER_CLIP_LENGTH: 75,
  SERIES_AMMETER_LENGTH: 121,

  /** The fractions of a switch's length at which its blade is hinged, and makes contact. */
  SWITCH_START: 1 / 3,
  SWITCH_END: 2 / 3,
  CHARGE_SEPARATION: 28,

  // Handling.
  /** A press that moves less than this before its release is a tap. */
  TAP_THRESHOLD: 15,
  /** How far the meters stay from the edges of the view. */
  DRAG_BOUNDS_EROSION: 20,
  ZOOMED_OUT: 0.5,
  ZOOMED_IN: 1,

  // The look of the circuit.
  BACKGROUND_COLOR: new Color('#99c1ff'),
  HIGHLIGHT_COLOR: new Color('yellow'),
  HIGHLIGHT_LINE_WIDTH: 5,
  SCHEMATIC_LINE_WIDTH: 4,
  BULB_SCALE: 2.52,

  // The look of the controls.
  TOOLBOX_ICON_SIZE: 60,
  TOOLBOX_ITEM_SPACING: 30,
  RIGHT_SIDE_PANEL_MIN_WIDTH: 190,
  VERTICAL_MARGIN: 5,
  PANEL_COLOR: '#f1f1f2',
  PANEL_LINE_WIDTH: 1.3,
  CORNER_RADIUS: 6,
  FONT_SIZE: 14,
  FONT_AWESOME_ICON_SCALE: 0.85,
  SLIDER_TRACK_SIZE: new Dimension2(160, 5),
  THUMB_SIZE: new Dimension2(18, 34),
  MAJOR_TICK_LENGTH: 20,
};

zappelCommon.register('ZAPKCConstants', ZAPKCConstants);
export default ZAPKCConstants;

// Lengths are in view units, in the model too.
import iristo from '#sims/iristo/iristo';

const IristoConstants = {
  /** How wide a beam is at the eye. */
  BEAM_HEIGHT: 130,
  /** From the layout's middle line to the eye. */
  CENTER_Y_OFFSET: -20,
  /** Of light along its beam, in units a second. It is negative: toward the person. */
  X_VELOCITY: -240,
  /** Photons spread this many times as wide as the beam. */
  FAN_FACTOR: 1.05,

  SLIDER_BORDER_STROKE: '#c0b9b9',
  HOME_SCREEN_ICON_OPTIONS: { fill: 'rgb(20,20,20)' },
  NAVBAR_ICON_OPTIONS: { fill: 'black' },
  RADIO_BUTTON_OPTIONS: {
    baseColor: 'black',
    selectedStroke: 'yellow',
    deselectedStroke: 'yellow',
    selectedLineWidth: 1.3,
    deselectedLineWidth: 0.6,
    orientation: 'horizontal',
    spacing: 13,
  },
} as const;

iristo.register('IristoConstants', IristoConstants);
export default IristoConstants;

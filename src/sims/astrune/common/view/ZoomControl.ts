// Two buttons that halve and double a mode's zoom, and between them the factor.
import zoomString from 'string!ASTRUNE/zoom';
import DerivedProperty from '#pulvo/DerivedProperty';
import type Mode from '#sims/astrune/common/model/Mode';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import roundButtonLook from '#sims/common/roundButtonLook';
import FlatAppearanceStrategy from '#trell/buttons/appearance/FlatAppearanceStrategy';
import Node from '#vellar/nodes/Node';
import ZoomButton from '#vellar-qorv/buttons/ZoomButton';

const LEAST_ZOOM = 0.25;

// From the middle to each button's middle.
const BUTTON_OFFSET = 56;

/**
 * Both buttons and the readout work on the mode's own zoomProperty. The control keeps no zoom of
 * its own that could differ from it.
 */
class ZoomControl extends Node {
  constructor({ zoomProperty, config }: Mode) {
    // `factor` is 0.5 or 2, and `end` is the zoom at which that button is disabled.
    const createButton = (factor: number, end: number) => {
      const button = new ZoomButton({
        in: factor > 1,
        listener: () => zoomProperty.set(zoomProperty.value * factor),
        radius: 10,
        magnifyingGlassStroke: palette.light.text,
        buttonAppearanceStrategy: FlatAppearanceStrategy,
        baseColor: roundButtonLook.baseColor,
        disabledBaseColor: palette.dark.track,
        stroke: null,
        cornerRadius: 12,
        minWidth: palette.touchSize,
        minHeight: palette.touchSize,
        centerX: factor > 1 ? BUTTON_OFFSET : -BUTTON_OFFSET,
        centerY: 0,
      });
      // The comparison is exact. Halving and doubling bring no rounding, but the zoom has to meet
      // `end` itself: from 1, two halvings give 0.25, while from 0.3 they would step past it.
      zoomProperty.link((zoom) => button.setEnabled(zoom !== end));
      return button;
    };
    // One decimal for each halving below 1: a zoom of 0.25 gives 2 decimals and 0.5 gives 1. At 2
    // the result of −1 is raised to 0.
    const format = new DerivedProperty([zoomProperty], (zoom) => ({
      unit: '×',
      spokenUnit: '',
      decimals: Math.max(0, -Math.log2(zoom)),
    }));
    const readout = new Readout(zoomProperty, {
      format,
      spokenLabel: zoomString,
      align: 'center',
      look: palette.dark,
      y: 6,
    });
    super({ children: [createButton(0.5, LEAST_ZOOM), readout, createButton(2, config.mostZoom)] });
  }
}

export default ZoomControl;

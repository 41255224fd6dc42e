// Sets a wavelength, a `Quantity` in nanometers, on a track that shows the spectrum. The thumb has the chosen color.
//
//   new SpectrumControl(model.wavelengthProperty, { look: palette.dark })
//   new SpectrumControl(model.filterProperty, { transmission: (wavelength, chosen) => share(wavelength - chosen) })
//
// It is 72 high, and 108 with a transmission curve.
import Bounds2 from '#mox/Bounds2';
import { linear } from '#mox/scalars';
import DerivedProperty from '#pulvo/DerivedProperty';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import type Quantity from '#sims/common/Quantity';
import QuantityControl, { type QuantityControlOptions } from '#sims/common/QuantityControl';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import SpectrumNode from '#vellar-qorv/SpectrumNode';
import VisibleColor from '#vellar-qorv/VisibleColor';

/** The share of light of a wavelength that passes, from 0 to 1, while the slider stands at `chosen`. */
export type Transmission = (wavelength: number, chosen: number) => number;

export interface SpectrumControlOptions extends Omit<QuantityControlOptions, 'color' | 'trackFill' | 'overTrack'> {
  /** Drawn as a curve over the track. */
  transmission?: Transmission;
}

// From the middle of the track to the curve's foot, which clears the thumb, and from there to full transmission.
const CURVE_FOOT = 14;
const CURVE_HEIGHT = 36;
const CURVE_SAMPLES = 100;

const BLOCKED_OPACITY = 0.18;

class SpectrumControl extends QuantityControl {
  constructor(quantity: Quantity, { transmission, ...options }: SpectrumControlOptions = {}) {
    const { rowWidth = palette.rowWidth, look = palette.light } = options;
    const { min, max } = quantity.range;
    const length = QuantityControl.getTrackLength(rowWidth);
    const trackFill = SpectrumNode.createFill(length, min, max);
    const color = new DerivedProperty([quantity], VisibleColor.wavelengthToColor);

    const box = new Bounds2(0, -CURVE_FOOT - CURVE_HEIGHT, length, -CURVE_FOOT);
    const curve = new Path(null, { fill: trackFill, stroke: look.text, lineWidth: 1.5, lineJoin: 'round' });
    const blocked = new Rectangle(box, { fill: trackFill, opacity: BLOCKED_OPACITY });
    const overTrack = transmission && new Node({ children: [blocked, curve], localBounds: box, pickable: false });
    super(quantity, { keyboardStep: 5 * quantity.step, ...options, color, trackFill, overTrack });

    this.cleanup.own(color);
    if (transmission) {
      this.cleanup.link(quantity, (chosen) => {
        curve.shape = createCurve(box, (along) => transmission(linear(0, 1, min, max, along), chosen));
      });
    }
  }
}

/** `shareAt` takes 0 for the left of the box and 1 for its right. */
function createCurve(box: Bounds2, shareAt: (along: number) => number): Shape {
  const shape = new Shape().moveTo(box.minX, box.maxY);
  for (let sample = 0; sample <= CURVE_SAMPLES; sample++) {
    const along = sample / CURVE_SAMPLES;
    shape.lineTo(box.minX + along * box.width, box.maxY - shareAt(along) * box.height);
  }
  return shape.lineTo(box.maxX, box.maxY);
}

export default SpectrumControl;

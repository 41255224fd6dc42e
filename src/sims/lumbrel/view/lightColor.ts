// The color in which a beam is drawn: that of its wavelength, with some white in it.
import { clamp, linear } from '#mox/scalars';
import Color from '#vellar/util/Color';
import VisibleColor from '#vellar-qorv/VisibleColor';

// Up to blue, and from green on. With less, blue and violet are lost in the media, which are blue; with more, red is pink.
const BLUE = { wavelength: 450, whiteShare: 0.42 };
const GREEN = { wavelength: 510, whiteShare: 0.18 };

/** Null is white light. */
export default function lightColor(wavelength: number | null): Color {
  const white = new Color(255, 255, 255);
  if (wavelength === null) {
    return white;
  }
  const share = linear(BLUE.wavelength, GREEN.wavelength, BLUE.whiteShare, GREEN.whiteShare, wavelength);
  return Color.interpolateRGBA(
    VisibleColor.wavelengthToColor(wavelength),
    white,
    clamp(share, GREEN.whiteShare, BLUE.whiteShare),
  );
}

// The colors in which each kind of wave is drawn.
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import type LightScene from '#sims/ripplo/common/model/LightScene';
import Color from '#vellar/util/Color';
import VisibleColor from '#vellar-qorv/VisibleColor';

export interface FieldColors {
  trough: Color;
  still: Color;
  crest: Color;
  /** How far from the still color to the full one a strength of 0 to 1 is drawn. In proportion by default. */
  shareOf?: (strength: number) => number;
}

const BLACK = new Color(0, 0, 0);
const NANOMETER = 1e-9;

const fieldColors = {
  water: new Property({
    trough: new Color(6, 36, 108),
    still: new Color(34, 128, 214),
    crest: new Color(214, 248, 255),
  }),
  sound: new Property({ trough: BLACK, still: new Color(128, 128, 128), crest: new Color(255, 255, 255) }),
  light: ({ wavelengthProperty }: LightScene) =>
    new DerivedProperty([wavelengthProperty], (wavelength) => ({
      trough: BLACK,
      still: BLACK,
      crest: VisibleColor.wavelengthToColor(wavelength / NANOMETER),
      // Half of a violet or a deep red is hardly told from black.
      shareOf: (strength: number) => 1 - (1 - strength) ** 2,
    })),
};

export default fieldColors;

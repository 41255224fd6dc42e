// How each light is named and drawn.
import flashlightImage from 'image!PHOTRA/flashlight.svg';
import infraredImage from 'image!PHOTRA/infraredSource.svg';
import microwaveImage from 'image!PHOTRA/microwaveSource.svg';
import ultravioletImage from 'image!PHOTRA/ultravioletSource.svg';
import infraredString from 'string!PHOTRA/infrared';
import microwaveString from 'string!PHOTRA/microwave';
import infraredSourceString from 'string!PHOTRA/source.infrared';
import microwaveSourceString from 'string!PHOTRA/source.microwave';
import ultravioletSourceString from 'string!PHOTRA/source.ultraviolet';
import visibleSourceString from 'string!PHOTRA/source.visible';
import ultravioletString from 'string!PHOTRA/ultraviolet';
import visibleString from 'string!PHOTRA/visible';
import type { NumberFormat } from '#sims/common/format';
import type { Light } from '#sims/photra/photon-absorption/model/lights';

/**
 * What the view needs to show one light: the source takes the picture, its name and the color, the
 * wave packet the color and drawn wavelength, and the choice under the window the name and both
 * formats.
 */
interface LightLook {
  name: string;
  sourceName: string;
  sourceImage: HTMLImageElement;
  /**
   * Shared by the wave and the glow of its source, so the two match.
   */
  color: string;
  /** In view units. Only their order is true. */
  drawnWavelength: number;
  /**
   * Takes meters, so scale is the number of units in a meter: 5e-6 with a scale of 1e6 reads 5 µm.
   */
  wavelengthFormat: NumberFormat;
  /**
   * Takes electron volts. Microwaves have a format of their own, since about 0.000124 eV is easier
   * to read as 0.124 meV.
   */
  energyFormat: NumberFormat;
}

const NANOMETERS = { unit: 'nm', scale: 1e9 };
const ELECTRON_VOLTS = { unit: 'eV', digits: 3 };

/**
 * The order of the entries has no effect on the screen, where the choices follow lights.all. The
 * drawn wavelengths must keep falling from microwave to ultraviolet; 56 to 11 stands for a true
 * ratio of over 30000.
 */
const lightLooks: Readonly<Record<Light, LightLook>> = {
  microwave: {
    name: microwaveString,
    sourceName: microwaveSourceString,
    sourceImage: microwaveImage,
    color: '#ffd34e',
    drawnWavelength: 56,
    wavelengthFormat: { unit: 'cm', scale: 100 },
    energyFormat: { unit: 'meV', scale: 1000, digits: 3 },
  },
  infrared: {
    name: infraredString,
    sourceName: infraredSourceString,
    sourceImage: infraredImage,
    color: '#ff7a59',
    drawnWavelength: 30,
    wavelengthFormat: { unit: 'µm', scale: 1e6 },
    energyFormat: ELECTRON_VOLTS,
  },
  visible: {
    name: visibleString,
    sourceName: visibleSourceString,
    sourceImage: flashlightImage,
    color: '#6cbcff',
    drawnWavelength: 17,
    wavelengthFormat: NANOMETERS,
    energyFormat: ELECTRON_VOLTS,
  },
  ultraviolet: {
    name: ultravioletString,
    sourceName: ultravioletSourceString,
    sourceImage: ultravioletImage,
    color: '#d08bff',
    drawnWavelength: 11,
    wavelengthFormat: NANOMETERS,
    energyFormat: ELECTRON_VOLTS,
  },
};

export default lightLooks;

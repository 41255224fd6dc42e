// Energies and forces differ a thousandfold between the pairs, so each has two units.
import type { NumberFormat } from '#sims/common/format';

/** `scale` leads from the model's unit to the small one. The formats are made once, since a change of format redraws. */
function chooser(small: string, large: string, scale: number): (value: number) => NumberFormat {
  const tiny = { unit: small, scale, decimals: 2 };
  const usual = { unit: small, scale, digits: 3 };
  const great = { unit: large, scale: scale / 1000, digits: 3 };
  return (value) => {
    const size = Math.abs(value * scale);
    return size < 1 ? tiny : size < 999.5 ? usual : great;
  };
}

const prefixedFormat = {
  /** Of electron volts. */
  energy: chooser('meV', 'eV', 1000),
  /** Of piconewtons. */
  force: chooser('pN', 'nN', 1),
};

export default prefixedFormat;

// What the page's address can ask of the circuit kit.
import Varnquist from '#brolt/Varnquist';
import CurrentType from '#zappel-common/model/CurrentType';
import zappelCommon from '#zappel-common/zappelCommon';

const CURRENT_TYPES = new Map([
  ['electrons', CurrentType.ELECTRONS],
  ['conventional', CurrentType.CONVENTIONAL],
]);

const ZAPKCQueryParameters = Varnquist.getAll({
  // The state of a fresh circuit, and of one that was reset.
  currentType: {
    type: 'custom',
    parse: (text: string) => CURRENT_TYPES.get(text) ?? text,
    defaultValue: CurrentType.ELECTRONS,
    validValues: CurrentType.VALUES,
  },
  showCurrent: { type: 'boolean', defaultValue: true },

  // Every change of the circuit hides its charges and readings until a button is pressed: predict first, then see.
  showDepictValuesToggleButton: { type: 'flag' },

  // For developers: a label on every vertex, and a mark wherever the voltmeter feels for a contact.
  vertexDisplay: { type: 'string', defaultValue: null, validValues: [null, 'voltage', 'index'] },
  showVoltmeterSamplePoints: { type: 'flag' },

  // Accepted, and read by nothing.
  showSaveButton: { type: 'flag' },
  circuit: { type: 'string', defaultValue: null },
  showDisplayOptionsPanel: { type: 'boolean', defaultValue: true },
});

zappelCommon.register('ZAPKCQueryParameters', ZAPKCQueryParameters);
export default ZAPKCQueryParameters;

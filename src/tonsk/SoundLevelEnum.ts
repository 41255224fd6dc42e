// How much a simulation says by sound. Basic sounds play whenever sound is on, enhanced ones only on request.
import Enumeration, { type EnumerationValue } from '#qorv-core/Enumeration';
import tonsk from '#tonsk/tonsk';

export type SoundLevel = EnumerationValue<'BASIC' | 'ENHANCED'>;

const SoundLevelEnum = new Enumeration(['BASIC', 'ENHANCED']);

tonsk.register('SoundLevelEnum', SoundLevelEnum);
export default SoundLevelEnum;

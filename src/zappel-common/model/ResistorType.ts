// The things that are resistors to the solver: two real ones, and household objects of a fixed resistance.
import textEnumeration from '#zappel-common/model/textEnumeration';
import zappelCommon from '#zappel-common/zappelCommon';

const types = textEnumeration([
  'RESISTOR',
  'HIGH_RESISTANCE_RESISTOR',
  'COIN',
  'PAPER_CLIP',
  'PENCIL',
  'ERASER',
  'HAND',
  'DOG',
  'DOLLAR_BILL',
]);
type ResistorType = (typeof types.VALUES)[number];

const ResistorType = {
  ...types,
  isMetallic: (type: ResistorType): boolean => type === types.COIN || type === types.PAPER_CLIP,
};

zappelCommon.register('ResistorType', ResistorType);
export default ResistorType;

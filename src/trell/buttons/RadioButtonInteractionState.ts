// The six looks of a button of a `RadioButtonGroup`.
import trell from '#trell/trell';

const RadioButtonInteractionState = {
  DESELECTED: 'DESELECTED',
  OVER: 'OVER',
  SELECTED: 'SELECTED',
  PRESSED: 'PRESSED',
  DISABLED_DESELECTED: 'DISABLED_DESELECTED',
  DISABLED_SELECTED: 'DISABLED_SELECTED',
} as const;

/**
 * Each key equals its text, so the union of keys also types the values. Type and object share one
 * name and one export.
 */
type RadioButtonInteractionState = keyof typeof RadioButtonInteractionState;

trell.register('RadioButtonInteractionState', RadioButtonInteractionState);
export default RadioButtonInteractionState;

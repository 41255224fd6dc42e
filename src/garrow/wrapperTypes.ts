// The wrapper types of the simulation frame.
import { row } from '#fennick/wrapperTypes';
import { DialogIO, TPanel } from '#trell/wrapperTypes';

export const TDialog = row('garrow', 'TDialog', { supertype: TPanel, documentation: 'A dialog panel' });
export const OptionsDialogIO = row('garrow', 'OptionsDialogIO', {
  supertype: DialogIO,
  documentation: "The dialog of a simulation's options",
});

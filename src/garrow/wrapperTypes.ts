// The wrapper types of the simulation frame.
import { row } from '#fennick/wrapperTypes';
import { DialogIO, TPanel } from '#trell/wrapperTypes';

export const TDialog = row('garrow', 'TDialog', { supertype: TPanel, documentation: 'A dialog panel' });
export const OptionsDialogIO = row('garrow', 'OptionsDialogIO', {
  supertype: DialogIO,
  documentation: "The dialog of a simulation's options",
});

export const QorvMenuIO = row('garrow', 'QorvMenuIO', {
  documentation: 'The Qorv Menu in the bottom right of the screen',
});
export const QorvButtonIO = row('garrow', 'QorvButtonIO', {
  documentation: 'The Qorv Button in the bottom right of the screen',
});

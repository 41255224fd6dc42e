// The wrapper type of the model. Its state is the count of electrons.
import { row } from '#fennick/wrapperTypes';
import type ZapfootModel from '#sims/zapfoot/model/ZapfootModel';

export const ZapfootModelIO = row('zapfoot', 'ZapfootModelIO', {
  documentation: 'The model for Zapfoot',
  toStateObject: (model: ZapfootModel) => model.electronCountProperty.value,
  setValue(model: ZapfootModel, count: number) {
    model.clearElectrons();
    for (let added = 0; added < count; added++) {
      model.addElectron();
    }
  },
});

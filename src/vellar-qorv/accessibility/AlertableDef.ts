// What can be handed to `utteranceQueue`.
import Utterance from '#vellar-qorv/accessibility/Utterance';
import vellarQorv from '#vellar-qorv/vellarQorv';

type SingleAlertable = string | number | Utterance;

export type Alertable = SingleAlertable | readonly SingleAlertable[];

const AlertableDef = {
  isAlertableDef(value: unknown): value is Alertable {
    // Wrapping and flattening by one level treats a lone value as a list of one. An empty list
    // passes, while null or a list within a list fails.
    return [value].flat().every((item) => ['string', 'number'].includes(typeof item) || item instanceof Utterance);
  },
};

vellarQorv.register('AlertableDef', AlertableDef);
export default AlertableDef;

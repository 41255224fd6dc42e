// The orange button that puts a whole screen back to its start. A screen reader is told that one thing, in place of
// the many changes that the reset makes.
import Fennick from '#fennick/Fennick';
import { BooleanIO } from '#fennick/wrapperTypes';
import DerivedProperty from '#pulvo/DerivedProperty';
import { DerivedPropertyIO } from '#pulvo/wrapperTypes';
import Utterance from '#vellar-qorv/accessibility/Utterance';
import utteranceQueue from '#vellar-qorv/accessibility/utteranceQueue';
import ResetButton, { type ResetButtonOptions } from '#vellar-qorv/buttons/ResetButton';
import QorvColorScheme from '#vellar-qorv/QorvColorScheme';
import VellarQorvA11yStrings from '#vellar-qorv/VellarQorvA11yStrings';
import vellarQorv from '#vellar-qorv/vellarQorv';

export type ResetAllButtonOptions = ResetButtonOptions;

const { resetAllLabelString, resetAllAlertString } = VellarQorvA11yStrings;

// Milliseconds. Shorter: each of several quick presses is announced. Longer: the user wonders whether it worked.
const ALERT_DELAY = 500;

class ResetAllButton extends ResetButton {
  /** True while the listeners run: a sound or an animation can tell a reset from a change by the user. */
  readonly isFiringProperty: DerivedProperty<boolean>;

  constructor(options: ResetAllButtonOptions = {}) {
    super({
      radius: 20.8,
      touchAreaDilation: 5.2,
      baseColor: QorvColorScheme.RESET_ALL_BUTTON_BASE_COLOR,
      arrowColor: 'white',
      innerContent: resetAllLabelString.value,
      qorvioDocumentation: 'The orange, round button that can be used to restore the initial state',
      ...options,
    });

    this.isFiringProperty = new DerivedProperty([this.buttonModel.isFiringProperty], (isFiring) => isFiring, {
      fennick: (options.fennick ?? Fennick.required).createFennick('isFiringProperty'),
      qorvioDocumentation:
        'Temporarily becomes true while the Reset All button is firing.  Commonly used to disable audio effects during reset.',
      qorvioType: DerivedPropertyIO(BooleanIO),
      qorvioState: false,
    });
    this.isFiringProperty.lazyLink((isFiring) => (isFiring ? holdAnnouncements() : announceReset()));
  }

  override dispose(): void {
    // The model goes first: if a listener disposes the button, it ends the firing, and the queue is enabled again.
    super.dispose();
    this.isFiringProperty.dispose();
  }
}

function holdAnnouncements(): void {
  utteranceQueue.enabled = false;
  utteranceQueue.clear();
}

function announceReset(): void {
  utteranceQueue.enabled = true;
  utteranceQueue.addToBack(
    new Utterance({ alert: resetAllAlertString.value, uniqueGroupId: 'resetAllButtonAlert', delayTime: ALERT_DELAY }),
  );
}

vellarQorv.register('ResetAllButton', ResetAllButton);
export default ResetAllButton;

// The stand-in for the push service. Nothing arrives from outside; a developer sends a notification from the console:
//
//   orvantaShell.push.deliver({ title: 'New simulation', body: 'Have a look!' })
import type { PushNotification, PushService, PushSettings } from '#app/Shell';
import { closeButton, showAlert } from '#app/standIn/elements';

export default class LocalPushService implements PushService {
  private settings: PushSettings | null = null;

  start(settings: PushSettings): void {
    this.settings = settings;
  }

  // There is no subscription or permission here that could change.
  addEmailSubscriptionObserver(): void {}

  addSubscriptionObserver(): void {}

  addPermissionObserver(): void {}

  /** Shows the service's in-app alert, from which the user may open the notification, and reports it as received. */
  deliver(payload: PushNotification['payload']): void {
    const { settings } = this;
    if (!settings) {
      throw new Error('The push service has not started: deliver notifications on the catalog page');
    }
    const open = closeButton('Open', () => settings.onOpened({ payload }));
    showAlert(payload.title ?? '', payload.body ?? '', closeButton('Dismiss'), open);
    settings.onReceived({ payload });
  }
}

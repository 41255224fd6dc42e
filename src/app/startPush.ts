// The push script of both pages. When the device is ready, the catalog page starts the push service; each
// notification that is received or opened then shows in a native alert.
import type { PushNotification } from '#app/Shell';

export default function startPush(applicationId: string): void {
  let addedObservers = false;

  const app = {
    initialize(): void {
      document.addEventListener('deviceready', app.onDeviceReady);
    },

    onDeviceReady(): void {
      app.receivedEvent('deviceready');
    },

    /** Does nothing on a page without the status block `id`. */
    receivedEvent(id: string): void {
      const status = document.getElementById(id);
      if (!status) {
        return;
      }
      status.querySelector<HTMLElement>('.listening')!.hidden = true;
      status.querySelector<HTMLElement>('.received')!.hidden = false;
      console.log(`Received Event: ${id}`);

      startService(applicationId);
      if (!addedObservers) {
        addedObservers = true;
        addObservers();
      }
    },
  };

  app.initialize();
}

function startService(applicationId: string): void {
  orvantaShell.push.start({
    applicationId,
    onReceived: showNotification,
    onOpened: showNotification,
    foregroundDisplay: 'in-app-alert',
    iOS: { promptsAtStart: false, opensAddressesInApp: true },
  });
}

function showNotification({ payload }: PushNotification): void {
  orvantaShell.dialogs.alert(payload.body ?? '', null, payload.title ?? '', 'OK');
}

function addObservers(): void {
  const { push } = orvantaShell;
  const logAs = (label: string) => (change: unknown) => console.log(label + JSON.stringify(change, null, 2));
  push.addEmailSubscriptionObserver(logAs('Email subscription state changed: \n'));
  push.addSubscriptionObserver(logAs('Push subscription state changed: '));
  push.addPermissionObserver(logAs('Push permission state changed: '));
}

// What the app asks of the phone. The phone's shell supplies this record as the global `orvantaShell` before the app's
// scripts run, and raises "deviceready" on the document once it can be used. Elsewhere `standIn/` takes its place.

export interface Shell {
  browser: InAppBrowser;
  /** Absent from a shell that was built without advertising. */
  ads?: Ads;
  push: PushService;
  dialogs: Dialogs;
}

export interface InAppBrowser {
  /** Opens a page over the app's own. No event is reported before this returns. */
  open(path: string, target: string, options: string): BrowserWindow;
}

export interface BrowserEvents {
  /** Also for each further page that the window goes to. */
  loadstart: [];
  loadstop: [];
  loaderror: [error: { message: string }];
  /** The user has closed the window. */
  exit: [];
}

export interface BrowserWindow {
  addEventListener<Type extends keyof BrowserEvents>(
    type: Type,
    handler: (...event: BrowserEvents[Type]) => void,
  ): void;
}

export interface Ads {
  createBanner(request: BannerRequest): void;
  prepareInterstitial(request: FullScreenAdRequest): void;
  showInterstitial(): void;
  prepareRewardedVideo(request: FullScreenAdRequest, onSuccess: () => void, onError: () => void): void;
  showRewardedVideo(): void;
}

export interface BannerRequest {
  adId: string;
  size: 'SMART_BANNER';
  position: 'top-center';
  /** Whether the banner lies on the page, instead of in a strip of its own. */
  overlap: boolean;
  backgroundColor: string;
}

export interface FullScreenAdRequest {
  /** Without one, the plug-in chooses the ad unit. */
  adId?: string;
  autoShow: boolean;
}

/** An observer is called with a record of the change, whose form is the service's own. */
export interface PushService {
  start(settings: PushSettings): void;
  addEmailSubscriptionObserver(observer: (change: unknown) => void): void;
  addSubscriptionObserver(observer: (change: unknown) => void): void;
  addPermissionObserver(observer: (change: unknown) => void): void;
}

export interface PushSettings {
  applicationId: string;
  onReceived(notification: PushNotification): void;
  onOpened(notification: PushNotification): void;
  /** How the service itself shows a notification that arrives while the app is in the foreground. */
  foregroundDisplay: 'in-app-alert';
  iOS: { promptsAtStart: boolean; opensAddressesInApp: boolean };
}

export interface PushNotification {
  payload: { title?: string; body?: string };
}

export interface Dialogs {
  alert(message: string, onDismiss: (() => void) | null, title: string, buttonText: string): void;
}

declare global {
  var orvantaShell: Shell;
}

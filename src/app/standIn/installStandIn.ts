// The first script of both pages. Where no phone supplies its shell, this puts one of our own in its place, so that
// the whole app runs in an ordinary browser.
import { listenToBack } from '#app/standIn/backButton';
import { closeButton, element, showAlert } from '#app/standIn/elements';
import FrameWindow from '#app/standIn/FrameWindow';
import LocalPushService from '#app/standIn/LocalPushService';
import PlaceholderAds from '#app/standIn/PlaceholderAds';

export interface StandInSettings {
  /** The paths of the pages that the package holds. The in-app browser opens no others. */
  pages: string[];
  styleSheet: string;
}

export default function installStandIn({ pages, styleSheet }: StandInSettings): void {
  if (globalThis.orvantaShell) {
    return;
  }
  listenToBack();
  keepPlaceInPrint();
  document.head.append(element('style', {}, styleSheet));
  globalThis.orvantaShell = {
    browser: { open: (path) => new FrameWindow(path, pages) },
    ads: new PlaceholderAds(),
    push: new LocalPushService(),
    dialogs: {
      alert(message, onDismiss, title, buttonText) {
        showAlert(title, message, closeButton(buttonText)).addEventListener('close', () => onDismiss?.());
      },
    },
  };

  // By then the app's scripts have run and are listening.
  document.addEventListener('DOMContentLoaded', () => document.dispatchEvent(new globalThis.Event('deviceready')));
}

/** A covered catalog is hidden in print, and would forget how far it was scrolled. */
function keepPlaceInPrint(): void {
  addEventListener('beforeprint', () => {
    const { scrollY } = window;
    addEventListener('afterprint', () => scrollTo(0, scrollY), { once: true });
  });
}

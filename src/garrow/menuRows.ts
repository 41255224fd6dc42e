// What the menu offers, as a table. Which rows a page has is decided once, and no row leads nowhere: one that needs an
// outside service is left out without it.
import aboutString from 'string!GARROW/menuItem.about';
import enhancedSoundString from 'string!GARROW/menuItem.enhancedSound';
import fullScreenString from 'string!GARROW/menuItem.fullscreen';
import getUpdateString from 'string!GARROW/menuItem.getUpdate';
import mailLogString from 'string!GARROW/menuItem.mailInputEventsLog';
import optionsString from 'string!GARROW/menuItem.options';
import outputLogString from 'string!GARROW/menuItem.outputInputEventsLog';
import websiteString from 'string!GARROW/menuItem.qorvWebsite';
import reportAProblemString from 'string!GARROW/menuItem.reportAProblem';
import screenshotString from 'string!GARROW/menuItem.screenshot';
import submitLogString from 'string!GARROW/menuItem.submitInputEventsLog';
import Brand from '#brand/Brand';
import serviceAddress from '#brand/serviceAddress';
import openAddress from '#brolt/openAddress';
import type Fennick from '#fennick/Fennick';
import AboutDialog from '#garrow/AboutDialog';
import OptionsDialog from '#garrow/OptionsDialog';
import ScreenshotGenerator from '#garrow/ScreenshotGenerator';
import type Sim from '#garrow/Sim';
import UpdateCheck from '#garrow/UpdateCheck';
import UpdateDialog from '#garrow/UpdateDialog';
import DerivedProperty from '#pulvo/DerivedProperty';
import platform from '#qorv-core/platform';
import StringUtils from '#qorvcommon/StringUtils';
import soundManager from '#tonsk/soundManager';
import type Dialog from '#trell/Dialog';
import type { MenuItemOptions } from '#trell/MenuItem';
import type Node from '#vellar/nodes/Node';
import FullScreen from '#vellar/util/FullScreen';

export interface MenuRow extends MenuItemOptions {
  text: string;
  /**
   * Decides whether the row is in the menu at all. `menuRows` filters by it once, so a later
   * change has no effect.
   */
  present: boolean;
  callback: () => void;
}

// Milliseconds that a saved picture stays in memory. A phone asks the user first, and reads it only then.
const DOWNLOAD_LIFETIME = 60_000;

/**
 * Read once, when the module loads. It may be undefined here, hence the `?.` at each use.
 */
const query = qorv.brolt.queryParameters;

// Random input must open no window, save no file and leave the screen alone.
const isFuzzing = Boolean(query?.fuzz || query?.fuzzMouse || query?.fuzzTouch || query?.fuzzBoard);

/** The rows that this page has, from the top. */
export default function menuRows(sim: Sim, fennick: Fennick): MenuRow[] {
  const { optionsNode, recordInputEventLog } = sim.options;
  const isMakers = Brand.id === 'qorv';
  const inApp = Brand.isQorvApp;
  const id = (name: string) => fennick.createFennick(name);

  /** Makes the dialog when it is first asked for. */
  const opening = (create: (focusOnCloseNode: Node) => Dialog) => {
    // Each call of `opening` has its own variable, so a row keeps one dialog and shows that same
    // one when it is chosen again. If `create` throws, nothing is kept and the next choice tries
    // anew.
    let dialog: Dialog | undefined;
    const callback = () => {
      // The button is looked up when the row is chosen, not when the table is made.
      dialog ??= create(sim.navigationBar.qorvButton);
      dialog.show();
    };
    return { callback, focusAfterCallback: true };
  };

  // The whole table is built before the absent rows are dropped, so the addresses and the
  // `fennick` ids of absent rows are made too. What stands inside a callback waits until the row
  // is chosen: that is why `optionsNode!` holds, as its row is present only with a node.
  const rows: MenuRow[] = [
    {
      text: optionsString,
      present: Boolean(optionsNode),
      fennick: id('optionsMenuItem'),
      ...opening(
        (focusOnCloseNode) => new OptionsDialog(optionsNode!, { focusOnCloseNode, fennick: id('optionsDialog') }),
      ),
    },
    linkRow(websiteString, isMakers, serviceAddress('website', `/${encodeURIComponent(sim.locale)}`)),
    ...[outputLogString, submitLogString, mailLogString].map((text) => ({
      text,
      present: Boolean(recordInputEventLog),
      callback: () => console.log('No input was recorded: this simulation keeps no input event log.'),
    })),
    linkRow(reportAProblemString, isMakers && !inApp, troubleshootingAddress(sim)),
    linkRow('QR code', Boolean(query?.qrCode), qrCodeAddress()),
    {
      text: getUpdateString,
      present: UpdateCheck.areUpdatesChecked,
      textFill: new DerivedProperty([UpdateCheck.stateProperty], (state) =>
        state === 'out-of-date' ? '#0a0' : '#000',
      ),
      ...opening((focusOnCloseNode) => new UpdateDialog(focusOnCloseNode)),
    },
    {
      text: screenshotString,
      present: !inApp,
      fennick: id('screenshotMenuItem'),
      callback: () => saveScreenshot(sim),
    },
    {
      text: enhancedSoundString,
      present: sim.supportsEnhancedSound,
      checkedProperty: soundManager.enhancedSoundEnabledProperty,
      fennick: id('enhancedSoundMenuItem'),
      // The same property is the row's `checkedProperty`, so the choice and its mark share one
      // state.
      callback: () => soundManager.enhancedSoundEnabledProperty.toggle(),
    },
    {
      text: fullScreenString,
      present: FullScreen.isFullScreenEnabled() && !inApp && !isFuzzing && !platform.mobileSafari,
      checkedProperty: FullScreen.isFullScreenProperty,
      fennick: id('fullScreenMenuItem'),
      callback: () => FullScreen.toggleFullScreen(sim.display),
    },
    {
      text: aboutString,
      present: true,
      separatorBefore: isMakers,
      fennick: id('aboutMenuItem'),
      ...opening(
        (focusOnCloseNode) =>
          new AboutDialog(sim.name, sim.version, sim.credits, Brand, sim.locale, focusOnCloseNode, id('aboutDialog')),
      ),
    },
  ];
  // Filtering keeps the order, so the table above reads as the menu does, from the top.
  return rows.filter(({ present }) => present);
}

/**
 * A row that opens an address. It needs both the wish and the address: a wanted row whose address
 * is null is left out, and so is an unwanted one that has an address. Under random input the row
 * stays in the menu, but choosing it does nothing.
 */
function linkRow(text: string, isWanted: boolean, address: string | null): MenuRow {
  const callback = () => {
    if (address && !isFuzzing) {
      openAddress(address);
    }
  };
  return { text, present: isWanted && address !== null, callback };
}

/**
 * Null if there is no such service. The address is put together when the table is made, so `url`
 * is the page's address at that moment. With the version 1.2.0 and no build timestamp, `version`
 * reads "1.2.0 (not built)".
 */
function troubleshootingAddress(sim: Sim): string | null {
  return serviceAddress('website', '/files/troubleshooting/', {
    sim: sim.name,
    version: `${sim.version} ${qorv.brolt.buildTimestamp ?? '(not built)'}`,
    url: location.href,
    dependencies: '{}',
  });
}

/**
 * The code leads back to this very page, query parameters included, as they were when the table
 * was made.
 */
function qrCodeAddress(): string | null {
  return serviceAddress('qrCode', '/v1/create-qr-code/', { data: location.href, size: '220x220', margin: '0' });
}

function saveScreenshot(sim: Sim): void {
  // The picture comes as a data address such as "data:image/png;base64,AAAA". Base64 has no comma,
  // so the split gives two parts, and the empty first place in the pattern skips the header. This
  // runs before the check for random input, so that such input still exercises the drawing and
  // only the saving is left out.
  const [, base64] = ScreenshotGenerator.generateScreenshot(sim).split(',');
  if (isFuzzing) {
    return;
  }
  // Browsers limit the length of a data address, which a large picture exceeds.
  const bytes = Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));
  // `atob` gives one character for each byte, with codes from 0 to 255, which is why the codes can
  // go into the byte array unchanged. The link need not be in the document to be clicked.
  const link = document.createElement('a');
  link.href = URL.createObjectURL(new Blob([bytes], { type: 'image/png' }));
  link.download = `${StringUtils.stripEmbeddingMarks(sim.name)} screenshot.png`;
  link.click();
  // The object address keeps the picture in memory, even when the link is gone. Without this, each
  // screenshot would stay there for as long as the page does.
  setTimeout(() => URL.revokeObjectURL(link.href), DOWNLOAD_LIFETIME);
}

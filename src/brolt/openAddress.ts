// The one way out of a page, for links in texts and menus.
import isWebAddress from '#brolt/isWebAddress';

/** Opens an absolute http or https address in a new window. Any other address is a console message. */
export default function openAddress(address: string): void {
  if (!isWebAddress(address)) {
    console.warn(`Not opened, since it is no http or https address: ${address}`);
    return;
  }
  // A blocked pop-up gives no window.
  window.open(address, '_blank')?.focus();
}

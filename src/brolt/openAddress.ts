// The one way out of a page, for links in texts and menus. Their addresses may come from a translation or from a
// reply of the network, so only web addresses open: never a script, a file or another app.

/** Opens an absolute http or https address in a new window. Any other address is a console message. */
export default function openAddress(address: string): void {
  if (!/^https?:\/\//i.test(address)) {
    console.warn(`Not opened, since it is no http or https address: ${address}`);
    return;
  }
  // A blocked pop-up gives no window.
  window.open(address, '_blank')?.focus();
}

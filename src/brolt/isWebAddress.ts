// The addresses of links may come from a translation or from a reply of the network, so only web addresses are
// followed: never a script, a file or another app.

/** Whether it is an absolute http or https address. */
export default function isWebAddress(address: string): boolean {
  return /^https?:\/\//i.test(address);
}

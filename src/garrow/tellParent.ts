// Tells the page that embeds the simulation, if there is one, how far start-up has come.

/** Whatever that page's origin is: the message must hold no secret. */
export default function tellParent(message: string | object): void {
  if (window.parent !== window) {
    window.parent.postMessage(message, '*');
  }
}

// Tells the page that embeds the simulation, if there is one, how far start-up has come.

/** The message goes to any origin, so it must hold nothing that the embedding page may not know. */
export default function tellParent(message: string | object): void {
  if (window.parent !== window) {
    window.parent.postMessage(message, '*');
  }
}

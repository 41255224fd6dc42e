// Back closes what is open, and only then leaves the page. To hear of it, the page has two entries in the browser's
// history and stays on the second. Back leads to the first; from there the page returns to close the dialog on top, or
// goes on back if none is open. It adds no further entry for that: browsers pass over one that was made without a click.

export function listenToBack(): void {
  addEventListener('popstate', ({ state }) => {
    const dialog = document.querySelector<HTMLDialogElement>('dialog:last-of-type');
    if (state === 'second') {
      dialog?.close();
    } else if (state === 'first' && dialog) {
      // After a second press on a busy page, Chromium's `history` counts from where that press would lead.
      (globalThis.navigation ?? history).forward();
    } else if (state === 'first') {
      history.scrollRestoration = 'auto';
      history.back();
    }
  });
}

/** Call it for each dialog that opens. */
export function prepareForBack(): void {
  if (history.state !== 'second') {
    history.replaceState('first', '');
    // Else each visit to this entry would scroll the page to where it was when the first dialog opened.
    history.scrollRestoration = 'manual';
    history.pushState('second', '');
    history.scrollRestoration = 'auto';
  }
}

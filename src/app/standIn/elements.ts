// What the stand-ins build their views from. A text always becomes a text node here, never markup.

import { prepareForBack } from '#app/standIn/backButton';

type Content = Element | string;

export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  attributes: Record<string, string>,
  ...content: Content[]
): HTMLElementTagNameMap[Tag] {
  const made = document.createElement(tag);
  for (const [name, value] of Object.entries(attributes)) {
    made.setAttribute(name, value);
  }
  made.append(...content);
  return made;
}

/** A sign that is only to be seen: screen readers pass it by. */
export function symbol(text: string): HTMLElement {
  return element('span', { class: 'stand-in-symbol', 'aria-hidden': 'true' }, text);
}

/** A button that closes the dialog it stands in, and then does what it is given. */
export function closeButton(text: string, action?: () => void): HTMLButtonElement {
  const button = element('button', { type: 'button' }, text);
  button.addEventListener('click', () => {
    button.closest('dialog')!.close();
    action?.();
  });
  return button;
}

/** The browser keeps the focus inside, closes the dialog on Escape or a phone's back gesture, and returns the focus. */
export function showModal(attributes: Record<string, string>, ...content: Content[]): HTMLDialogElement {
  const dialog = element('dialog', attributes, ...content);
  dialog.addEventListener('close', () => dialog.remove());
  document.body.append(dialog);
  dialog.showModal();
  prepareForBack();
  return dialog;
}

/** A dialog that fills the screen, under a bar with its title and a button to close it. */
export function showScreen(className: string, title: string, content: Content): HTMLDialogElement {
  const close = closeButton('Close');
  close.append(symbol('×'));
  const bar = element('div', { class: 'stand-in-bar' }, element('h2', {}, title), close);
  const screen = showModal({ class: `stand-in-screen ${className}`, 'aria-label': title }, bar, content);
  markCoveredPage();
  screen.addEventListener('close', markCoveredPage);
  return screen;
}

/** A page does not scroll while a screen covers it. */
function markCoveredPage(): void {
  document.documentElement.classList.toggle('stand-in-covered', document.querySelector('.stand-in-screen') !== null);
}

/** A small dialog in the middle of the screen. */
export function showAlert(title: string, message: string, ...buttons: HTMLButtonElement[]): HTMLDialogElement {
  return showModal(
    { class: 'stand-in-alert', role: 'alertdialog', 'aria-label': title || 'Alert', 'aria-description': message },
    element('h2', {}, title),
    element('p', {}, message),
    element('div', {}, ...buttons),
  );
}

// Pictures side by side above a caption.
import builder from './builder.ts';

class Figure {
  readonly element = document.createElement('figure');

  constructor(pictures: HTMLElement[], caption: string) {
    const captionElement = document.createElement('figcaption');
    // As textContent, markup in a caption shows as plain characters.
    captionElement.textContent = caption;
    // Appending moves an element, so a picture can stand in one figure at a time.
    this.element.append(...pictures, captionElement);
  }
}

builder.register('Figure', Figure);
export default Figure;

// Pictures side by side above a caption.
import sample from './sample.ts';

class Figure {
  readonly element = document.createElement('figure');

  constructor(pictures: HTMLElement[], caption: string) {
    const captionElement = document.createElement('figcaption');
    captionElement.textContent = caption;
    // The pictures keep the order they are given in, and the caption comes last, even when there
    // are no pictures.
    this.element.append(...pictures, captionElement);
  }
}

sample.register('Figure', Figure);
export default Figure;

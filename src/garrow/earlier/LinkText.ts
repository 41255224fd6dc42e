// A line of blue text that opens an address in a new window. Only an http or https address is followed.
import isWebAddress from '#brolt/isWebAddress';
import openAddress from '#brolt/openAddress';
import garrow from '#garrow/garrow';
import ButtonListener from '#vellar/input/ButtonListener';
import type Event from '#vellar/input/Event';
import Text, { type TextOptions } from '#vellar/nodes/Text';

export interface LinkTextOptions extends TextOptions {
  /** Keeps the release that opens the address from the listeners further up. */
  handleEvent?: boolean;
}

class LinkText extends Text {
  constructor(text: string, address: string, { handleEvent = false, ...options }: LinkTextOptions = {}) {
    super(text, { fill: 'rgb(27,0,241)', cursor: 'pointer', tagName: 'a', innerContent: text, ...options });

    // For the keyboard: the browser follows these by itself.
    if (isWebAddress(address)) {
      this.setAccessibleAttribute('href', address);
      this.setAccessibleAttribute('target', '_blank');
    }

    const fire = (event: Event) => {
      if (handleEvent) {
        event.handle();
      }
      openAddress(address);
    };
    this.addInputListener(new ButtonListener({ fire }));
  }
}

garrow.register('LinkText', LinkText);
export default LinkText;

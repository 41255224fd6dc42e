// One link of a rich text. It holds all the pieces of its `a` element, on whichever lines they stand.
import isWebAddress from '#brolt/isWebAddress';
import openAddress from '#brolt/openAddress';
import Poolable from '#qorv-core/Poolable';
import ButtonListener from '#vellar/input/ButtonListener';
import type Event from '#vellar/input/Event';
import type { InputListener } from '#vellar/input/InputListener';
import Node from '#vellar/nodes/Node';
import { releaseChildren } from '#vellar/nodes/richText/pieces';
import type { LinkTarget } from '#vellar/nodes/richText/settings';
import vellar from '#vellar/vellar';

class RichTextLink extends Node {
  declare static createFromPool: (innerContent: string, href: LinkTarget, handlesEvents: boolean) => RichTextLink;
  declare freeToPool: () => void;

  /** Null while the link is in its pool. */
  href: LinkTarget | null = null;

  /** One for all lives of the link: a link that is rebuilt under a resting mouse gets no new "enter". */
  readonly buttonListener = new ButtonListener({ fire: (event) => this.activate(event) });

  /** For the keyboard, where the browser cannot follow the link by itself. */
  readonly accessibleInputListener: InputListener = {
    click: ({ domEvent }) => {
      domEvent?.preventDefault();
      this.activate();
    },
  };

  private handlesEvents = false;

  constructor() {
    super({ cursor: 'pointer', tagName: 'a' });
    this.addInputListener(this.buttonListener);
  }

  initialize(innerContent: string, href: LinkTarget, handlesEvents: boolean): this {
    this.innerContent = innerContent;
    this.href = href;
    this.handlesEvents = handlesEvents;

    const isFollowed = typeof href === 'string' && isWebAddress(href);
    this.setAccessibleAttribute('href', isFollowed ? href : '#');
    this.setAccessibleAttribute('target', isFollowed ? '_blank' : '_self');
    if (!isFollowed) {
      this.addInputListener(this.accessibleInputListener);
    }
    return this;
  }

  /** Calls the function or opens the address. A pointer passes its event, which the function is given too. */
  activate(...press: [event?: Event]): void {
    const { href } = this;
    if (typeof href === 'function') {
      href(...press);
    } else if (href !== null) {
      if (this.handlesEvents) {
        press[0]?.handle();
      }
      openAddress(href);
    }
  }

  clean(): void {
    this.buttonListener.interrupt();
    this.removeInputListener(this.accessibleInputListener);
    releaseChildren(this);
    this.href = null;
    this.freeToPool();
  }
}

Poolable.mixInto(RichTextLink, { initialize: RichTextLink.prototype.initialize, useDefaultConstruction: true });

vellar.register('RichTextLink', RichTextLink);
export default RichTextLink;

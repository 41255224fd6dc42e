// A trial reading cursor for a parallel document. It moves by line, heading, list or character, as the keys of a screen
// reader do, and answers with the text to speak. A line is the text of one element.
import vellar from '#vellar/vellar';

export type Direction = typeof Cursor.NEXT | typeof Cursor.PREVIOUS;

const LIST_TAGS = ['UL', 'OL'];

class Cursor {
  static readonly NEXT = 1;
  static readonly PREVIOUS = -1;

  activeElement: Element | null = null;
  activeLine: string | null = null;

  /** In the active line, just behind the character that was read last. */
  letterPosition = 0;

  private readonly root: Element;

  constructor(root: Element) {
    this.root = root;
  }

  /** The shown elements below the root, in document order. */
  get linearDOM(): Element[] {
    return [...this.root.querySelectorAll('*')].filter((element) => !element.closest('[hidden]'));
  }

  /** The label, or else the text that is not inside a child element. */
  getAccessibleText(element: Element): string {
    const ownText = [...element.childNodes].map((child) => (child.nodeType === child.TEXT_NODE ? child.nodeValue : ''));
    return element.getAttribute('aria-label') || ownText.join('').trim();
  }

  getNextPreviousElementWithAccessibleContent(direction: Direction): Element | null {
    return this.elementsBeyond(this.activeElement, direction).find((each) => this.getAccessibleText(each)) ?? null;
  }

  /** A role is a tag name, an ARIA role or an input type. A cursor that stands nowhere starts on the first element. */
  getNextPreviousElementWithRole(roles: readonly string[], direction: Direction): Element | null {
    this.activeElement ??= this.linearDOM[0] ?? null;
    return this.elementsBeyond(this.activeElement, direction).find((each) => hasRole(each, roles)) ?? null;
  }

  /** Empty at an end of the document, where the cursor stays. */
  readNextPreviousLine(direction: Direction): string {
    const element = this.getNextPreviousElementWithAccessibleContent(direction);
    return element ? this.moveTo(element) : '';
  }

  readNextPreviousHeading(roles: readonly string[], direction: Direction): string {
    const heading = this.elementsBeyond(this.activeElement, direction).find(
      (each) => hasRole(each, roles) && this.getAccessibleText(each),
    );
    if (heading) {
      return this.moveTo(heading);
    }
    const level = roles.length === 1 ? ` at Level ${/^H([1-5])$/.exec(roles[0])?.[1] ?? 6}` : '';
    return `No ${wordFor(direction)} headings${level}`;
  }

  /** Reads a list with its first item, and stands on that item. */
  readNextPreviousList(direction: Direction): string {
    const parent = this.activeElement?.parentElement;
    const start = parent && LIST_TAGS.includes(parent.tagName) ? parent : this.activeElement;
    const list = this.elementsBeyond(start, direction).find((each) => hasRole(each, LIST_TAGS));
    if (!list) {
      return `No ${wordFor(direction)} lists`;
    }
    const listText = this.moveTo(list);
    return `${listText}, ${list.firstElementChild ? this.moveTo(list.firstElementChild) : ''}`;
  }

  /** Goes on into the neighboring line. Empty at an end of the document. */
  readNextPreviousCharacter(direction: Direction): string {
    if (this.activeLine === null) {
      this.readNextPreviousLine(Cursor.NEXT);
    }
    let position = this.letterPosition + direction;
    if (position < 1 || position > (this.activeLine?.length ?? 0)) {
      const line = this.readNextPreviousLine(direction);
      if (!line) {
        return '';
      }
      position = direction === Cursor.NEXT ? 1 : line.length;
    }
    this.letterPosition = position;
    return this.activeLine![position - 1];
  }

  private moveTo(element: Element): string {
    this.activeElement = element;
    this.activeLine = this.getAccessibleText(element);
    this.letterPosition = 0;
    return this.activeLine;
  }

  /** Nearest first. A start that is not among the shown elements counts as before the first. */
  private elementsBeyond(start: Element | null, direction: Direction): Element[] {
    const elements = this.linearDOM;
    const index = start ? elements.indexOf(start) : -1;
    return direction === Cursor.NEXT ? elements.slice(index + 1) : elements.slice(0, Math.max(index, 0)).reverse();
  }
}

function hasRole(element: Element, roles: readonly string[]): boolean {
  const names = [element.tagName, element.getAttribute('role'), (element as HTMLInputElement).type];
  return roles.some((role) => names.includes(role));
}

function wordFor(direction: Direction): string {
  return direction === Cursor.NEXT ? 'more' : 'previous';
}

vellar.register('Cursor', Cursor);
export default Cursor;

// What all who write or search the parallel document share: its tags, how an element is made focusable, how a text is
// written safely, and where the focus goes next.
import Random from '#mox/Random';
import type { AccessibleAssociation } from '#vellar/accessibility/Associations';
import vellar from '#vellar/vellar';

const DEFAULT_FOCUSABLE_TAGS = ['A', 'AREA', 'INPUT', 'SELECT', 'TEXTAREA', 'BUTTON', 'IFRAME'];
const STYLE_TAGS = ['B', 'STRONG', 'I', 'EM', 'MARK', 'SMALL', 'DEL', 'INS', 'SUB', 'SUP'] as const;
const FORM_TAGS = ['INPUT', 'BUTTON', 'TEXTAREA', 'SELECT', 'OPTGROUP', 'DATALIST', 'OUTPUT', 'A'] as const;
const NAMED_TAGS = [...FORM_TAGS, 'LABEL', 'DIV', 'P', ...STYLE_TAGS] as const;
const FORMATTING_TAGS: readonly string[] = [...STYLE_TAGS, 'BR'];

// Some browsers keep the focus from these when they have no area.
const SIZED_TAGS = ['INPUT', 'A'];

// A "<" that a browser takes for the start of markup, and that does not begin a bare formatting tag.
const OTHER_MARKUP = new RegExp(`<(?=[a-z/!?])(?!/?(?:${FORMATTING_TAGS.join('|')}) */?>)`, 'i');

// Without a tag or an entity, a text is the same as markup and as plain text, which is much faster to write.
const NEEDS_PARSER = /[<&]/;

const AccessibilityUtil = {
  TAGS: Object.fromEntries(NAMED_TAGS.map((tag) => [tag, tag])) as { [Tag in (typeof NAMED_TAGS)[number]]: Tag },
  FORM_ELEMENTS: FORM_TAGS as readonly string[],
  DEFAULT_CONTAINER_TAG_NAME: 'DIV',
  DEFAULT_DESCRIPTION_TAG_NAME: 'P',
  DEFAULT_LABEL_TAG_NAME: 'P',
  ASSOCIATION_ATTRIBUTES: ['aria-labelledby', 'aria-describedby', 'aria-activedescendant'] as const,
  INPUT_TYPES_THAT_SUPPORT_CHECKED: ['RADIO', 'CHECKBOX'] as readonly string[],

  /** The page events of the parallel document that reach the nodes. */
  DOM_EVENTS: ['focusin', 'focusout', 'input', 'change', 'click', 'keydown', 'keyup'] as const,

  /** The active element itself when no other follows it below the root. */
  getNextFocusable(root: Element = document.body): HTMLElement {
    const [elements, position] = listWithActiveElement(root);
    return elements.slice(position + 1).find(isFocusable) ?? activeElement();
  },

  /** The active element itself when no other precedes it below the root. */
  getPreviousFocusable(root: Element = document.body): HTMLElement {
    const [elements, position] = listWithActiveElement(root);
    return elements.slice(0, Math.max(position, 0)).reverse().find(isFocusable) ?? activeElement();
  },

  /** Null on a page without any. */
  getRandomFocusable(random: Pick<Random, 'nextInt'> = new Random()): HTMLElement | null {
    const candidates = elementsBelow(document.body).filter(isFocusable);
    return candidates.length > 0 ? candidates[random.nextInt(candidates.length)] : null;
  },

  /** Whether the text is safe as markup: it has no tags but formatting tags, and those without attributes. */
  usesExclusivelyFormattingTags(text: string | null): boolean {
    return text !== null && !OTHER_MARKUP.test(text);
  },

  /** The only way by which a text enters the parallel document, for texts may come from the page's address. */
  setTextContent(element: Element, text: string | null): void {
    if (!AccessibilityUtil.tagNameSupportsContent(element.tagName)) {
      return;
    }
    if (text && NEEDS_PARSER.test(text) && AccessibilityUtil.usesExclusivelyFormattingTags(text)) {
      element.innerHTML = text;
    } else {
      element.textContent = text;
    }
  },

  tagIsDefaultFocusable(tagName: string): boolean {
    return DEFAULT_FOCUSABLE_TAGS.includes(tagName.toUpperCase());
  },

  tagNameSupportsContent(tagName: string): boolean {
    return tagName.toUpperCase() !== 'INPUT';
  },

  insertElements(parent: Element, elements: readonly Element[], before: Element | null = null): void {
    for (const element of elements) {
      parent.insertBefore(element, before);
    }
  },

  removeElements(parent: Element, elements: readonly Element[]): void {
    for (const element of elements) {
      parent.removeChild(element);
    }
  },

  createElement(tagName: string, focusable: boolean, options: { namespace?: string | null } = {}): HTMLElement {
    const element = options.namespace
      ? (document.createElementNS(options.namespace, tagName) as HTMLElement)
      : document.createElement(tagName);
    AccessibilityUtil.overrideFocusWithTabIndex(element, focusable);
    if (SIZED_TAGS.includes(tagName.toUpperCase())) {
      element.style.width = element.style.height = '1px';
    }
    return element;
  },

  /** Writes a tab index only where the tag alone would give the wrong answer. */
  overrideFocusWithTabIndex(element: HTMLElement, focusable: boolean): void {
    if (AccessibilityUtil.tagIsDefaultFocusable(element.tagName) === focusable) {
      element.removeAttribute('tabindex');
    } else {
      element.tabIndex = focusable ? 0 : -1;
    }
    element.setAttribute('data-focusable', String(focusable));
  },

  validateAssociationObject({ otherNode, otherElementName, thisElementName }: AccessibleAssociation): void {
    assert?.(
      Boolean(otherNode && otherElementName && thisElementName),
      'an association needs otherNode, otherElementName and thisElementName',
    );
  },
};

function activeElement(): HTMLElement {
  return document.activeElement as HTMLElement;
}

function elementsBelow(root: Element): HTMLElement[] {
  return [...root.querySelectorAll<HTMLElement>('*')];
}

/** The position is -1 when the active element is not below the root. */
function listWithActiveElement(root: Element): [elements: HTMLElement[], position: number] {
  const elements = elementsBelow(root);
  return [elements, elements.indexOf(activeElement())];
}

function isFocusable(element: Element): boolean {
  return (
    element.getAttribute('data-focusable') === 'true' &&
    !FORMATTING_TAGS.includes(element.tagName) &&
    !element.closest('[hidden]') &&
    document.body.contains(element)
  );
}

vellar.register('AccessibilityUtil', AccessibilityUtil);
export default AccessibilityUtil;

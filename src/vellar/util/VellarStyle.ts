// The scene graph's own style sheet, one a page, added to the page's head when it is first needed.
import vellar from '#vellar/vellar';

let styleElement: HTMLStyleElement | undefined;

const VellarStyle = {
  get styleElement(): HTMLStyleElement {
    styleElement ??= document.head.appendChild(Object.assign(document.createElement('style'), { type: 'text/css' }));
    return styleElement;
  },

  get stylesheet(): CSSStyleSheet {
    return VellarStyle.styleElement.sheet!;
  },

  /** The rule goes in front of all earlier ones. */
  addRule(rule: string): void {
    VellarStyle.stylesheet.insertRule(rule, 0);
  },
};

vellar.register('VellarStyle', VellarStyle);
export default VellarStyle;

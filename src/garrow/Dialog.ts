// The frame's own dialog: a panel with a red close button in its corner. Unlike the components' `Dialog` it is not modal
// unless it is told so, and the simulation behind it goes on taking presses.
import Fennick from '#fennick/Fennick';
import garrow from '#garrow/garrow';
import { TDialog } from '#garrow/wrapperTypes';
import Shape from '#quask/Shape';
import BaseDialog, { type BaseDialogOptions } from '#trell/BaseDialog';
import RectangularPushButton from '#trell/buttons/RectangularPushButton';
import TrellA11yStrings from '#trell/TrellA11yStrings';
import AccessiblePeer from '#vellar/accessibility/AccessiblePeer';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

// The edge that title and content have in common.
const TITLE_EDGES = { left: 'left', center: 'centerX', right: 'right' } as const;

const DEFAULTS = {
  modal: false,
  resize: true,
  xMargin: 20,
  yMargin: 20,

  title: null as Node | null,
  titleAlign: 'center' as keyof typeof TITLE_EDGES,
  /** Between the title and the content. */
  titleSpacing: 20,

  hasCloseButton: true,
  closeButtonBaseColor: '#d00',
  /** From the panel's top and right edges. */
  closeButtonMargin: 5,

  fennick: Fennick.required,
};

export interface DialogOptions extends BaseDialogOptions, Partial<typeof DEFAULTS> {}

class Dialog extends BaseDialog {
  constructor(content: Node, providedOptions?: DialogOptions) {
    const options = { ...DEFAULTS, ...providedOptions };
    const { title, titleAlign, titleSpacing } = options;
    if (title && !Object.keys(TITLE_EDGES).includes(titleAlign)) {
      throw new Error(`unknown titleAlign for Dialog: ${titleAlign}`);
    }

    const edge = TITLE_EDGES[titleAlign];
    const placeTitle = () => title?.mutate({ [edge]: content[edge], bottom: content.top - titleSpacing });
    placeTitle();
    const holder = new Node({ children: title ? [content, title] : [content] });

    super(holder, { qorvioType: TDialog, ...options });
    this.cleanup.own(holder);
    if (title && options.resize) {
      this.cleanup.on(content, 'bounds', placeTitle);
      this.cleanup.on(title, 'localBounds', placeTitle);
    }
    if (options.hasCloseButton) {
      this.addCloseButton(holder, options);
    }

    this.accessibleOrder = title ? [title, holder] : [holder];
    this.labelBy(title);
    this.describeBy(content);
    this.updateLayout();
  }

  /** Whether the keyboard and screen readers reach the rest of the simulation. `show` and `hide` see to it. */
  override setAccessibleViewsVisible(visible: boolean): void {
    super.setAccessibleViewsVisible(visible);
  }

  setAccessibleViewsHidden(hidden: boolean): void {
    this.setAccessibleViewsVisible(!hidden);
  }

  private addCloseButton(holder: Node, options: typeof DEFAULTS): void {
    const cross = Shape.lineSegment(0, 0, 10, 10).moveTo(0, 10).lineTo(10, 0);
    const button = new RectangularPushButton({
      content: new Path(cross, { stroke: '#fff', lineWidth: 3 }),
      baseColor: options.closeButtonBaseColor,
      xMargin: 5,
      yMargin: 5,
      tagName: 'button',
      innerContent: TrellA11yStrings.close.value,
      fennick: options.fennick.createFennick('closeButton'),
    });
    button.touchArea = button.localBounds.dilated((Dialog.CLOSE_TOUCH_SIZE - button.width) / 2);
    button.addListener(() => this.closeBy(button));
    this.addChild(this.cleanup.own(button));

    const margin = options.closeButtonMargin;
    const placeButton = () => button.mutate({ right: this.background.rectWidth - margin, top: margin });
    placeButton();
    if (options.resize) {
      // The panel listens to the holder first, so the background has its new size by now.
      this.cleanup.on(holder, 'bounds', placeButton);
    }
  }

  private describeBy(content: Node): void {
    if (content.tagName) {
      const { PRIMARY_SIBLING } = AccessiblePeer;
      this.addAriaDescribedbyAssociation({
        thisElementName: PRIMARY_SIBLING,
        otherNode: content,
        otherElementName: PRIMARY_SIBLING,
      });
    }
  }
}

garrow.register('Dialog', Dialog);
export default Dialog;

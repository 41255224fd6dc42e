// The standard dialog: a white panel with an optional title above its content, and a cross in the corner that closes
// it. It needs the running simulation, so simulations make their dialogs at first use.
import Fennick from '#fennick/Fennick';
import Shape from '#quask/Shape';
import BaseDialog, { type BaseDialogOptions } from '#trell/BaseDialog';
import RectangularButtonView from '#trell/buttons/RectangularButtonView';
import RectangularPushButton, { type RectangularPushButtonOptions } from '#trell/buttons/RectangularPushButton';
import TrellA11yStrings from '#trell/TrellA11yStrings';
import trell from '#trell/trell';
import { DialogIO } from '#trell/wrapperTypes';
import AlignBox, { type XAlign } from '#vellar/nodes/AlignBox';
import HBox from '#vellar/nodes/HBox';
import type Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import VBox from '#vellar/nodes/VBox';

const CROSS_LENGTH = 14;
const CROSS_LINE_WIDTH = 2;
/**
 * The painted cross is the line width larger than its length, 14 + 2 = 16, and the rest of the
 * wanted touch size is split between two sides. A touch size of 40 would give (40 - 16) / 2 = 12
 * on each side.
 */
const TOUCH_DILATION = (BaseDialog.CLOSE_TOUCH_SIZE - CROSS_LENGTH - CROSS_LINE_WIDTH) / 2;

const DEFAULTS = {
  title: null as Node | null,
  /** Aligns the title and the content with each other. */
  titleAlign: 'center' as XAlign,

  /** Between the content and the close button. */
  xSpacing: 10,
  /** Between the title and the content. */
  ySpacing: 10,
  topMargin: 15,
  bottomMargin: 15,
  /** Null leaves as much room as the close button takes on the right. */
  leftMargin: null as number | null,

  /** Null hides the dialog. */
  closeButtonListener: null as (() => void) | null,
  closeButtonTopMargin: 10,
  closeButtonRightMargin: 10,
  closeButtonTouchAreaXDilation: TOUCH_DILATION,
  closeButtonTouchAreaYDilation: TOUCH_DILATION,
  closeButtonMouseAreaXDilation: 0,
  closeButtonMouseAreaYDilation: 0,

  fennick: Fennick.optional,
  qorvioReadOnly: false,
  qorvioState: false,
};

/**
 * The two margins of the base are left out because the constructor sets them to 0 and uses the
 * separate margins here instead.
 */
export interface DialogOptions extends Omit<BaseDialogOptions, 'xMargin' | 'yMargin'>, Partial<typeof DEFAULTS> {}

export interface CloseButtonOptions extends RectangularPushButtonOptions {
  /**
   * Width and height of the cross between the ends of its strokes, without the line width.
   */
  iconLength?: number;
}

/**
 * A flat button without margins, so that its size comes from the cross. The content is set after
 * the options and cannot be replaced, while the look and the margins can.
 */
class CloseButton extends RectangularPushButton {
  constructor({ iconLength = 7, ...options }: CloseButtonOptions = {}) {
    const reach = iconLength / 2;
    // Two diagonals that meet at the origin. A length of 14 gives a reach of 7, so the strokes run
    // between -7 and 7 on both axes.
    const cross = Shape.lineSegment(-reach, -reach, reach, reach).moveTo(reach, -reach).lineTo(-reach, reach);
    super({
      baseColor: 'transparent',
      buttonAppearanceStrategy: RectangularButtonView.FlatAppearanceStrategy,
      xMargin: 0,
      yMargin: 0,
      ...options,
      content: new Path(cross, { stroke: 'black', lineCap: 'round', lineWidth: CROSS_LINE_WIDTH }),
    });
  }
}

class Dialog extends BaseDialog {
  static readonly CloseButton = CloseButton;

  readonly closeButton: CloseButton;

  /**
   * Everything up to the call of super builds the panel's content from the options alone, since
   * `this` cannot be used before it.
   */
  constructor(content: Node, providedOptions?: DialogOptions) {
    const options = { ...DEFAULTS, ...providedOptions };
    const { title, xSpacing, topMargin, bottomMargin, closeButtonTopMargin, closeButtonRightMargin } = options;
    // With the defaults this is 10 + 14 + 10 = 34, which keeps the content about centered in the
    // panel. A margin of 0 is kept, as only null or undefined is replaced.
    const leftMargin = options.leftMargin ?? xSpacing + CROSS_LENGTH + closeButtonRightMargin;

    const closeButton = createCloseButton(options);
    const titleAndContent = title ? [title, content] : [content];
    const column = new VBox({ children: titleAndContent, spacing: options.ySpacing, align: options.titleAlign });
    const cells = [
      new AlignBox(column, { topMargin, bottomMargin, leftMargin }),
      new AlignBox(closeButton, { topMargin: closeButtonTopMargin, rightMargin: closeButtonRightMargin }),
    ];
    // Aligned at the top, so the cross stays in the upper corner however tall the column is.
    const row = new HBox({ children: cells, spacing: xSpacing, align: 'top' });

    // The margins are the cells'. The panel has none.
    super(row, { qorvioType: DialogIO, ...options, xMargin: 0, yMargin: 0 });
    // Only the nodes made here are owned. The title and the content are missing from the list
    // because they belong to the caller, who may use them again.
    for (const part of [closeButton, column, ...cells, row]) {
      this.cleanup.own(part);
    }

    this.closeButton = closeButton;
    // A null listener becomes undefined here, which leaves the closing to the base class.
    closeButton.addListener(() => this.closeBy(closeButton, options.closeButtonListener ?? undefined));

    // The close button comes first for accessibility, although it is the last cell in the row.
    this.accessibleOrder = [closeButton, ...titleAndContent];
    this.labelBy(title);
    this.updateLayout();
  }

  focusCloseButton(): void {
    this.closeButton.focus();
  }
}

/**
 * A plain function and not a method, because the constructor needs its result before super. It
 * takes the merged options, so the dilations have their defaults.
 */
function createCloseButton(options: typeof DEFAULTS): CloseButton {
  const button = new CloseButton({
    iconLength: CROSS_LENGTH,
    tagName: 'button',
    innerContent: TrellA11yStrings.close.value,
    fennick: options.fennick.createFennick('closeButton'),
    qorvioReadOnly: options.qorvioReadOnly,
    qorvioState: options.qorvioState,
  });
  // Both areas grow from the same bounds, taken once. With the default mouse dilation of 0, the
  // mouse area is just the button's bounds, while the touch area is larger.
  const bounds = button.localBounds;
  button.touchArea = bounds.dilatedXY(options.closeButtonTouchAreaXDilation, options.closeButtonTouchAreaYDilation);
  button.mouseArea = bounds.dilatedXY(options.closeButtonMouseAreaXDilation, options.closeButtonMouseAreaYDilation);
  return button;
}

trell.register('Dialog', Dialog);
trell.register('Dialog.CloseButton', CloseButton);
export default Dialog;

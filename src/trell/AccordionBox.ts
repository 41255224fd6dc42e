// A box that collapses to its title bar. It is two boxes, of which one shows at a time, so its bounds are those of the
// expanded one in both states. The title and the button lie above both.
import Fennick from '#fennick/Fennick';
import BooleanProperty from '#pulvo/BooleanProperty';
import type Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import ExpandCollapseButton from '#trell/ExpandCollapseButton';
import placeBetween from '#trell/placeBetween';
import trell from '#trell/trell';
import { AccordionBoxIO } from '#trell/wrapperTypes';
import AccessiblePeer from '#vellar/accessibility/AccessiblePeer';
import type { XAlign } from '#vellar/nodes/AlignBox';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import LayoutLock from '#vellar/util/LayoutLock';
import type { PaintValue } from '#vellar/util/PaintDef';

/**
 * Also the source of the option types: the casts widen a null or a literal to whatever a caller
 * may pass. `fennick` has to be here as well, since the constructor calls it for each part.
 */
const DEFAULTS = {
  /** Null makes an empty one. */
  titleNode: null as Node | null,
  /** Null makes one that starts true. */
  expandedProperty: null as Property<boolean> | null,
  /** Follows the sizes of the content and the title. */
  resize: false,
  /** Of the title bars and the button. */
  cursor: 'pointer' as string | null,

  fill: 'rgb(238, 238, 238)' as PaintValue,
  stroke: 'black' as PaintValue,
  lineWidth: 1,
  cornerRadius: 3,
  minWidth: 0,

  /** "center" is the middle of the whole box, not of the room beside the button. */
  titleAlignX: 'center' as XAlign,
  titleAlignY: 'center' as 'top' | 'center',
  titleXMargin: 10,
  titleYMargin: 2,
  titleXSpacing: 5,
  /** With false, the content takes the title's place beside the button. */
  showTitleWhenExpanded: true,
  titleBarFill: null as PaintValue,
  /** Drawn only while the box is expanded. */
  titleBarStroke: null as PaintValue,
  /** Whether a pointer can use the title bar as well as the button. The keyboard always can. */
  titleBarExpandCollapse: true,
  accessibleAccordionTitle: 'No Title Given',

  buttonLength: 16,
  buttonAlign: 'left' as 'left' | 'right',
  buttonXMargin: 4,
  buttonYMargin: 2,
  buttonTouchAreaXDilation: 0,
  buttonTouchAreaYDilation: 0,
  buttonMouseAreaXDilation: 0,
  buttonMouseAreaYDilation: 0,

  contentAlign: 'center' as XAlign,
  contentXMargin: 15,
  contentYMargin: 8,
  /** From the button, where the content stands beside it. */
  contentXSpacing: 5,
  /** From the title bar. */
  contentYSpacing: 8,

  fennick: Fennick.required,
};

export interface AccordionBoxOptions extends NodeOptions, Partial<typeof DEFAULTS> {}

/**
 * `expandedProperty` alone holds the state. The button, the title bars and outside code write it,
 * and one link in the constructor turns it into visibility. The sizes do not depend on it:
 * `layout` arranges both boxes, the hidden one too, so a change of state needs no new layout.
 */
class AccordionBox extends Node {
  readonly expandedProperty: Property<boolean>;
  readonly titleNode: Node;
  readonly expandCollapseButton: ExpandCollapseButton;

  readonly expandedBox: Rectangle;
  readonly expandedTitleBar: Path;
  readonly collapsedBox: Rectangle;
  readonly collapsedTitleBar: Rectangle;

  /** Both are null without a stroke. */
  readonly expandedBoxOutline: Rectangle | null = null;
  readonly collapsedBoxOutline: Rectangle | null = null;

  private readonly contentNode: Node;
  private readonly options: typeof DEFAULTS;
  /**
   * With `resize`, the title and the content call `layout` when their bounds change, and `layout`
   * itself moves them. Each pass therefore goes through this one lock.
   */
  private readonly layoutLock = new LayoutLock();

  constructor(contentNode: Node, providedOptions?: AccordionBoxOptions) {
    super();
    // A key that is passed as undefined still replaces its default.
    const options = { ...DEFAULTS, ...providedOptions };
    const { cursor, fill, stroke, lineWidth, cornerRadius, showTitleWhenExpanded } = options;
    const { cleanup } = this;
    const id = (name: string) => ({ fennick: options.fennick.createFennick(name) });
    this.options = options;
    this.contentNode = contentNode;
    // Only what the box makes itself is owned. A title or a property from the caller outlives
    // `dispose`.
    this.titleNode = options.titleNode ?? cleanup.own(new Text('', id('titleNode')));
    this.expandedProperty = options.expandedProperty ?? cleanup.own(new BooleanProperty(true, id('expandedProperty')));

    const button = cleanup.own(
      new ExpandCollapseButton(this.expandedProperty, {
        sideLength: options.buttonLength,
        cursor,
        ...id('expandCollapseButton'),
      }),
    );
    // Dilated areas catch the pointer around the button without making it wider for the layout.
    button.touchArea = button.localBounds.dilatedXY(options.buttonTouchAreaXDilation, options.buttonTouchAreaYDilation);
    button.mouseArea = button.localBounds.dilatedXY(options.buttonMouseAreaXDilation, options.buttonMouseAreaYDilation);
    this.expandCollapseButton = button;

    this.expandedBox = cleanup.own(new Rectangle({ fill, cornerRadius, tagName: 'div', ...id('expandedBox') }));
    this.collapsedBox = cleanup.own(new Rectangle({ fill, cornerRadius, ...id('collapsedBox') }));
    this.expandedTitleBar = cleanup.own(
      new Path(null, {
        fill: options.titleBarFill,
        stroke: options.titleBarStroke,
        lineWidth,
        // Without the title it lies behind the content, and only the keyboard uses it.
        pickable: showTitleWhenExpanded ? null : false,
        ...id('expandedTitleBar'),
      }),
    );
    this.collapsedTitleBar = cleanup.own(
      new Rectangle({ fill: options.titleBarFill, cornerRadius, ...id('collapsedTitleBar') }),
    );
    this.addTitleBar(this.expandedBox, this.expandedTitleBar, false);
    this.addTitleBar(this.collapsedBox, this.collapsedTitleBar, true);

    // An outline is a node of its own, so that the title bar's fill does not cover half of it.
    if (stroke) {
      const outline = (name: string) => cleanup.own(new Rectangle({ stroke, lineWidth, cornerRadius, ...id(name) }));
      this.expandedBoxOutline = outline('expandedBoxOutline');
      this.collapsedBoxOutline = outline('collapsedBoxOutline');
      this.expandedBox.addChild(this.expandedBoxOutline);
      this.collapsedBox.addChild(this.collapsedBoxOutline);
    }
    // Comes after the title bar and the outline, so the content is drawn over both.
    this.expandedBox.addChild(contentNode);
    this.children = [this.expandedBox, this.collapsedBox, this.titleNode, button];

    // Needed once even without `resize`: until now the boxes have no size and the title bar has no
    // shape.
    this.layout();
    if (options.resize) {
      cleanup.on(contentNode, 'bounds', () => this.layout());
      cleanup.on(this.titleNode, 'bounds', () => this.layout());
    }
    // Runs at once as well, which sets the visibility for the starting value.
    cleanup.link(this.expandedProperty, () => {
      const isExpanded = this.expandedProperty.value;
      this.expandedBox.visible = isExpanded;
      this.collapsedBox.visible = !isExpanded;
      this.titleNode.visible = !isExpanded || showTitleWhenExpanded;
    });
    // Comes last, so that a position among the options applies to the finished bounds. The cursor
    // is taken out because it belongs to the title bars and the button; on the whole box it would
    // show over the content too.
    this.mutate({ tagName: 'div', qorvioType: AccordionBoxIO, ...options, cursor: undefined });
  }

  /**
   * Measures first, then sets the rectangles, then places the content, the button and the title in
   * them. The order matters: `placeButtonAndTitle` reads the top of the collapsed box. Both boxes
   * get the same width.
   */
  layout(): void {
    this.layoutLock.run(() => {
      const width = this.getBoxWidth();
      const expandedHeight = this.getExpandedBoxHeight();
      const collapsedHeight = this.getCollapsedBoxHeight();
      for (const rectangle of [this.expandedBox, this.expandedBoxOutline]) {
        rectangle?.setRect(0, 0, width, expandedHeight);
      }
      for (const rectangle of [this.collapsedBox, this.collapsedTitleBar, this.collapsedBoxOutline]) {
        rectangle?.setRect(0, 0, width, collapsedHeight);
      }
      this.expandedTitleBar.shape = this.getTitleBarShape();
      this.placeContent(width, expandedHeight);
      this.placeButtonAndTitle(width, collapsedHeight);
    });
  }

  /**
   * The largest of the minimum, the title's row and the content's row. With a button of 16.5, a
   * title of 100, content of 200 and the defaults, the rows are 4 + 16.5 + 5 + 100 + 10 = 135.5
   * and 15 + 200 + 15 = 230, so the box is 230 wide. The title counts even where it is hidden
   * while expanded, since the collapsed box shows it.
   */
  getBoxWidth(): number {
    const { options, contentNode } = this;
    const buttonWidth = options.buttonXMargin + this.expandCollapseButton.width;
    const titleRow = buttonWidth + options.titleXSpacing + this.titleNode.width + options.titleXMargin;
    const beforeContent = options.showTitleWhenExpanded
      ? options.contentXMargin
      : buttonWidth + options.contentXSpacing;
    return Math.max(options.minWidth, titleRow, beforeContent + contentNode.width + options.contentXMargin);
  }

  /**
   * Also the height of the expanded box's title bar. A button of 16.5 and a title of 20 give
   * max(20.5, 24) = 24.
   */
  getCollapsedBoxHeight(): number {
    return Math.max(this.getButtonRowHeight(), this.titleNode.height + 2 * this.options.titleYMargin);
  }

  /**
   * With the title, its bar and the content are stacked: 24 + 8 + 100 + 8 = 140. Without it, the
   * content stands beside the button and the taller one decides: max(20.5, 116) = 116.
   */
  getExpandedBoxHeight(): number {
    const { showTitleWhenExpanded, contentYMargin, contentYSpacing } = this.options;
    return showTitleWhenExpanded
      ? this.getCollapsedBoxHeight() + contentYSpacing + this.contentNode.height + contentYMargin
      : Math.max(this.getButtonRowHeight(), this.contentNode.height + 2 * contentYMargin);
  }

  /** Of the expanded box, whose title bar is round at the top only. */
  getTitleBarShape(): Shape {
    const radii = { topLeft: this.options.cornerRadius, topRight: this.options.cornerRadius };
    return Shape.roundedRectangleWithRadii(0, 0, this.getBoxWidth(), this.getCollapsedBoxHeight(), radii);
  }

  /**
   * `expands` is the value that this bar writes. It is fixed and not a toggle, so a press that
   * arrives both as `down` and as `click` changes the state once.
   */
  private addTitleBar(box: Node, bar: Node, expands: boolean): void {
    const { cursor, accessibleAccordionTitle, titleBarExpandCollapse } = this.options;
    box.addChild(bar.mutate({ cursor, tagName: 'button', labelTagName: 'p', labelContent: accessibleAccordionTitle }));

    // Never needs an update: each bar shows in one state only, the expanded box's bar while this
    // is true.
    bar.setAccessibleAttribute('aria-expanded', !expands);

    // A paragraph beside a button does not name it by itself.
    bar.addAriaLabelledbyAssociation({
      thisElementName: AccessiblePeer.PRIMARY_SIBLING,
      otherNode: bar,
      otherElementName: AccessiblePeer.LABEL_SIBLING,
    });

    bar.addInputListener({
      // The bar that was clicked has just been hidden with its box, so the focus moves to the bar
      // that took its place. The property is read again, in case one of its listeners has set it
      // back.
      click: () => {
        this.expandedProperty.value = expands;
        (this.expandedProperty.value ? this.expandedTitleBar : this.collapsedTitleBar).focus();
      },
    });
    if (titleBarExpandCollapse) {
      bar.addInputListener({ down: () => this.expandedProperty.set(expands) });
    }
  }

  private getButtonRowHeight(): number {
    return this.expandCollapseButton.height + 2 * this.options.buttonYMargin;
  }

  /**
   * Only the side with the button gives up room, and only where the title is hidden. With the
   * button on the right, a width of 300 leaves 15 to 300 - 15 - 21.5 = 263.5, so right-aligned
   * content of 200 starts at 63.5.
   */
  private placeContent(width: number, height: number): void {
    const { showTitleWhenExpanded, buttonAlign, contentAlign, contentXMargin, contentYMargin, contentXSpacing } =
      this.options;
    const buttonRoom = showTitleWhenExpanded ? 0 : this.expandCollapseButton.width + contentXSpacing;
    const [leftRoom, rightRoom] = buttonAlign === 'left' ? [buttonRoom, 0] : [0, buttonRoom];
    placeBetween(this.contentNode, contentXMargin + leftRoom, width - contentXMargin - rightRoom, contentAlign);
    // Measured from the bottom, so the title bar or any spare height lies above the content: 140 -
    // 8 = 132 puts content of 100 at 32, which is 8 below a bar of 24.
    this.contentNode.bottom = height - contentYMargin;
  }

  /**
   * `height` is the collapsed one in both states, so the button and the title stay where they are
   * when the box opens. The button goes first, because a title aligned left or right is placed
   * against its edge.
   */
  private placeButtonAndTitle(width: number, height: number): void {
    const { options, titleNode: title, expandCollapseButton: button } = this;
    const { buttonXMargin, buttonYMargin, titleXMargin, titleXSpacing, titleAlignX } = options;
    const isButtonLeft = options.buttonAlign === 'left';
    placeBetween(button, buttonXMargin, width - buttonXMargin, isButtonLeft ? 'left' : 'right');

    if (titleAlignX !== 'left' && titleAlignX !== 'right') {
      title.centerX = width / 2;
    } else if (isButtonLeft) {
      placeBetween(title, button.right + titleXSpacing, width - titleXMargin, titleAlignX);
    } else {
      placeBetween(title, titleXMargin, button.left - titleXSpacing, titleAlignX);
    }

    if (options.titleAlignY === 'top') {
      // The larger margin serves both, which keeps their tops level. The top of the box includes
      // half of its outline: with a line of 1 and margins of 2, they land at -0.5 + 2 = 1.5.
      button.top = this.collapsedBox.top + Math.max(buttonYMargin, options.titleYMargin);
      title.top = button.top;
    } else {
      button.centerY = height / 2;
      title.centerY = height / 2;
    }

    // The bar lies behind the content here, so keyboard focus is shown around the button instead.
    // It is set in each layout because the button may have moved.
    if (!options.showTitleWhenExpanded) {
      this.expandedTitleBar.focusHighlight = Shape.bounds(button.bounds.dilatedXY(buttonXMargin, buttonYMargin));
    }
  }
}

trell.register('AccordionBox', AccordionBox);
export default AccordionBox;

// The ready-made arrangements of a `NumberControl`, drawn here with its title T, display D, slider and arrows.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import AlignBox from '#vellar/nodes/AlignBox';
import AlignGroup from '#vellar/nodes/AlignGroup';
import HBox from '#vellar/nodes/HBox';
import type { LayoutAlign } from '#vellar/nodes/LayoutBox';
import Node from '#vellar/nodes/Node';
import VBox from '#vellar/nodes/VBox';
import vellarQorv from '#vellar-qorv/vellarQorv';

/** Its result becomes the only child of the control, and is disposed with it. */
export type LayoutFunction = (title: Node, display: Node, slider: Node, leftArrow: Node, rightArrow: Node) => Node;

/**
 * The arrow spacing separates the arrows from the slider, and `ySpacing` separates the two rows.
 */
export interface Layout1Options {
  align?: LayoutAlign;
  titleXSpacing?: number;
  arrowButtonsXSpacing?: number;
  ySpacing?: number;
}

export interface Layout2Options {
  align?: LayoutAlign;
  xSpacing?: number;
  ySpacing?: number;
}

/**
 * `alignTitle` places the title against everything below it, while `alignNumber` places the row
 * with the display against the slider.
 */
export interface Layout3Options {
  alignTitle?: LayoutAlign;
  alignNumber?: LayoutAlign;
  titleLeftIndent?: number;
  xSpacing?: number;
  ySpacing?: number;
}

export interface Layout4Options {
  /** Leaves out the arrows. */
  excludeTweakers?: boolean;
  /** How far title and display stand out beyond the slider's row. */
  sliderPadding?: number;
  /**
   * The gap between the bottom of title and display and the top of what lies below them.
   */
  verticalSpacing?: number;
  /** Whether the display is shown. */
  hasReadoutProperty?: ReadOnlyProperty<boolean> | null;
  /** Makes what stands in the place of the slider's row. */
  createBottomContent?: ((sliderRow: Node) => Node) | null;
}

/**
 * Each entry takes its options once and returns a function that makes new boxes at every call, so
 * one result can lay out several controls.
 */
const numberControlLayouts = {
  /**
   *         T D
   *     < ---|--- >
   */
  titleAndDisplayOnTop(options: Layout1Options = {}): LayoutFunction {
    // Here `resize: false` is set on the slider's row alone. The layouts that use `fixedColumn`
    // set it on their columns instead.
    const { align, titleXSpacing = 5, arrowButtonsXSpacing = 15, ySpacing = 5 } = options;
    return (title, display, slider, leftArrow, rightArrow) =>
      new VBox({
        align,
        spacing: ySpacing,
        children: [
          new HBox({ spacing: titleXSpacing, children: [title, display] }),
          new HBox({ spacing: arrowButtonsXSpacing, resize: false, children: [leftArrow, slider, rightArrow] }),
        ],
      });
  },

  /**
   *     T < D >
   *     ---|---
   */
  allOnTop({ align, xSpacing = 5, ySpacing = 5 }: Layout2Options = {}): LayoutFunction {
    return (title, display, slider, leftArrow, rightArrow) =>
      fixedColumn(align, ySpacing, [
        new HBox({ spacing: xSpacing, children: [title, leftArrow, display, rightArrow] }),
        slider,
      ]);
  },

  /**
   *        T
   *      < D >
   *     ---|---
   */
  threeRows(options: Layout3Options = {}): LayoutFunction {
    const { alignTitle, alignNumber, titleLeftIndent = 0, xSpacing = 5, ySpacing = 5 } = options;
    // Two nested columns, so that title and display can be aligned independently. Both use the
    // same `ySpacing`, which keeps the three rows evenly apart.
    return (title, display, slider, leftArrow, rightArrow) =>
      fixedColumn(alignTitle, ySpacing, [
        new AlignBox(title, { leftMargin: titleLeftIndent }),
        fixedColumn(alignNumber, ySpacing, [
          new HBox({ spacing: xSpacing, children: [leftArrow, display, rightArrow] }),
          slider,
        ]),
      ]);
  },

  /**
   *     T         D
   *     < ---|--- >
   */
  titleAndDisplayApart(options: Layout4Options = {}): LayoutFunction {
    const { excludeTweakers, sliderPadding = 0, verticalSpacing = 5, hasReadoutProperty } = options;
    return (title, display, slider, leftArrow, rightArrow) => {
      // Left out arrows get no parent here. The layout function still receives them.
      const children = excludeTweakers ? [slider] : [leftArrow, slider, rightArrow];
      const sliderRow = new HBox({ spacing: 5, resize: false, children });
      // Without a creator the slider's row itself is the content. Otherwise the creator decides
      // where that row goes, and title and display are placed around the node that it returns.
      const content = options.createBottomContent?.(sliderRow) ?? sliderRow;

      // Makes the two boxes equally high, so that a common bottom also brings their tops level.
      // Their widths stay their own.
      const group = new AlignGroup({ matchHorizontal: false });
      const titleBox = group.createBox(title);
      const displayBox = group.createBox(display);
      // Since y grows downwards, a content top of -10 and a spacing of 5 put the bottom of both
      // boxes at -15.
      const bottom = content.top - verticalSpacing;
      // For content from 0 to 200 and a padding of 10, the title begins at -10 and the display
      // ends at 210.
      titleBox.mutate({ left: content.left - sliderPadding, bottom });
      displayBox.mutate({ right: content.right + sliderPadding, bottom });

      // A plain node and not a layout box, because the positions were already set above and have
      // to stay as they are.
      const layout = new Node({ children: [content, titleBox, displayBox] });
      if (hasReadoutProperty) {
        // The link belongs to the layout's own cleanup, so it ends when the layout is disposed
        // with its control, even if the property lives longer.
        layout.cleanup.link(hasReadoutProperty, () => displayBox.setVisible(hasReadoutProperty.value));
      }
      return layout;
    };
  },
};

function fixedColumn(align: LayoutAlign | undefined, spacing: number, children: Node[]): VBox {
  return new VBox({ align, spacing, resize: false, children });
}

vellarQorv.register('numberControlLayouts', numberControlLayouts);
export default numberControlLayouts;

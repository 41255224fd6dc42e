// Makes an icon a push button of the navigation bar. Under a pointer or with the keyboard focus it shows a highlight at
// its sides. Highlight and pointer areas fit the icon as it is at construction.
import type Fennick from '#fennick/Fennick';
import BarHighlight from '#garrow/BarHighlight';
import garrow from '#garrow/garrow';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import ButtonInteractionState from '#trell/buttons/ButtonInteractionState';
import PushButtonInteractionStateProperty from '#trell/buttons/PushButtonInteractionStateProperty';
import PushButtonModel, { type PushButtonModelOptions } from '#trell/buttons/PushButtonModel';
import FocusHighlightPath from '#vellar/accessibility/FocusHighlightPath';
import Node, { type NodeOptions } from '#vellar/nodes/Node';

export interface GarrowButtonOptions extends NodeOptions, PushButtonModelOptions {
  /** How much wider and higher than the icon the highlight is. */
  highlightExtensionWidth?: number;
  highlightExtensionHeight?: number;
  /** From the icon's center to the highlight's. */
  highlightCenterOffsetX?: number;
  highlightCenterOffsetY?: number;
}

const { OVER, PRESSED } = ButtonInteractionState;

class GarrowButton extends Node {
  readonly buttonModel: PushButtonModel;
  readonly interactionStateProperty: PushButtonInteractionStateProperty;

  constructor(
    content: Node,
    navigationBarFillProperty: ReadOnlyProperty<string>,
    fennick: Fennick,
    {
      highlightExtensionWidth = 0,
      highlightExtensionHeight = 0,
      highlightCenterOffsetX = 0,
      highlightCenterOffsetY = 0,
      ...options
    }: GarrowButtonOptions = {},
  ) {
    const highlight = new BarHighlight(
      content.bounds
        .dilatedXY(highlightExtensionWidth / 2, highlightExtensionHeight / 2)
        .shift(highlightCenterOffsetX, highlightCenterOffsetY),
    );
    super({ children: [content, highlight] });

    this.buttonModel = new PushButtonModel({ ...options, fennick });
    this.interactionStateProperty = new PushButtonInteractionStateProperty(this.buttonModel);
    Property.multilink([this.interactionStateProperty, navigationBarFillProperty], (state, fill) =>
      highlight.update(state === OVER || state === PRESSED, fill),
    );
    this.addInputListener(this.buttonModel.createListener({ fennick: fennick.createFennick('pressListener') }));

    const area = Shape.bounds(this.localBounds);
    this.mutate({ cursor: 'pointer', mouseArea: area, touchArea: area, ...options, fennick });

    // Raised, so that the window's lower edge does not cut the ring.
    const ringWidth = FocusHighlightPath.getOuterLineWidthFromNode(this);
    this.focusHighlight = Shape.bounds(this.localBounds.shiftedY(-ringWidth));
  }
}

garrow.register('GarrowButton', GarrowButton);
export default GarrowButton;

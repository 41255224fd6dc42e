// Controls made of bare nodes, each with its element in the parallel document and another kind of focus highlight.
import type Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import AccessiblePeer from '#vellar/accessibility/AccessiblePeer';
import FocusHighlightFromNode from '#vellar/accessibility/FocusHighlightFromNode';
import FocusHighlightPath from '#vellar/accessibility/FocusHighlightPath';
import DragListener from '#vellar/listeners/DragListener';
import FireListener from '#vellar/listeners/FireListener';
import Circle from '#vellar/nodes/Circle';
import HBox from '#vellar/nodes/HBox';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import Font from '#vellar/util/Font';
import { BLUE, GRAY, INK, MIST } from '../palette.ts';

/**
 * Builds a button, a check box, a slider and a group of swatches whose state lives in properties
 * owned by the caller. Input from the pointer or from the element in the parallel document sets
 * the property, and a link on it updates both the drawing and the element. So a change from
 * elsewhere, such as a reset, shows up in the same way.
 */
export const FONT = Font.fromCSS('15px Arial, sans-serif');

/**
 * The thumb's center travels this far. The track is drawn 7 longer at both ends, half the width of
 * the thumb.
 */
const TRACK_LENGTH = 160;
const SLIDER_MAXIMUM = 10;

/** For the pointer and the keyboard alike. */
function onActivation<N extends Node>(node: N, activate: () => void): N {
  // Takes the areas from the bounds at the time of the call, so the children have to be in place
  // before. Fingers get a wider margin than the mouse.
  node.mutate({ cursor: 'pointer', mouseArea: node.localBounds.dilated(2), touchArea: node.localBounds.dilated(6) });
  // The FireListener answers the pointer, and click comes from the element, as when Enter is
  // pressed on a button.
  return node.addInputListener(new FireListener({ fire: activate })).addInputListener({ click: activate });
}

/** The help text is then spoken with the control, not only where it stands. */
export function withHelp(node: Node, helpText: string): Node {
  const description = {
    otherNode: node,
    thisElementName: AccessiblePeer.PRIMARY_SIBLING,
    otherElementName: AccessiblePeer.DESCRIPTION_SIBLING,
  } as const;
  return node.mutate({ helpText, ariaDescribedbyAssociations: [description] });
}

/** Has the default highlight, a ring around its bounds. */
export function button(label: string, activate: () => void, options?: NodeOptions): Rectangle {
  const children = [new Text(label, { font: FONT, fill: 'white', centerX: 42, centerY: 16 })];
  const face = new Rectangle(0, 0, 84, 32, 6, 6, { fill: BLUE, children });
  // The options come last and can override what stands before them, which is how darkeningButton
  // switches the highlight off.
  return onActivation(face.mutate({ tagName: 'button', accessibleName: label, ...options }), activate);
}

/** Its highlight is "invisible": it shows the focus itself. */
export function darkeningButton(label: string, activate: () => void): Node {
  const node = button(label, activate, { focusHighlight: 'invisible' });
  node.focusChangedEmitter.addListener((isFocused) => node.setFill(isFocused ? INK : BLUE));
  return node;
}

/** Its highlight is a shape. */
export function checkBox(label: string, property: Property<boolean>): Node {
  const tick = new Path('M4 10 L8.5 14.5 L16 5.5', { stroke: INK, lineWidth: 2.5, lineCap: 'round' });
  const node = new Node({
    children: [
      new Rectangle(0, 0, 20, 20, 4, 4, { fill: 'white', stroke: INK }),
      tick,
      new Text(label, { font: FONT, fill: INK, left: 30, centerY: 10 }),
    ],
    tagName: 'input',
    inputType: 'checkbox',
    accessibleName: label,
    focusHighlight: Shape.roundRect(-4, -4, 28, 28, 7, 7),
  });
  property.link((isChecked) => {
    // Sets the tick and the element together, so what is seen and what is spoken agree.
    tick.visible = node.accessibleChecked = isChecked;
  });
  return onActivation(node, () => property.set(!property.value));
}

/** From 0 to 10. Its highlight is a node that follows the thumb. */
export function slider(label: string, property: Property<number>): Node {
  const thumb = new Rectangle(-7, -12, 14, 24, 4, 4, { fill: BLUE, cursor: 'pointer' });
  const node = new Node({
    children: [new Rectangle(-7, -2, TRACK_LENGTH + 14, 4, 2, 2, { fill: GRAY }), thumb],
    tagName: 'input',
    inputType: 'range',
    ariaLabel: label,
    focusHighlight: new FocusHighlightFromNode(thumb),
  });
  // A range input runs from 0 to 100 in steps of 1 by default, so the maximum is the one limit
  // that has to be set.
  node.setAccessibleAttribute('max', SLIDER_MAXIMUM);
  property.link((value) => {
    thumb.x = (TRACK_LENGTH * value) / SLIDER_MAXIMUM;
    node.inputValue = value;
  });

  // Clamps first and then rounds to a whole step: x 100 gives 6.25 and so 6, x -20 gives 0 and x
  // 200 gives 10.
  const moveTo = (x: number) => property.set(Math.round(SLIDER_MAXIMUM * Math.min(Math.max(x / TRACK_LENGTH, 0), 1)));
  thumb.addInputListener(
    new DragListener({ drag: (event) => moveTo(node.globalToLocalPoint(event.pointer.point!).x) }),
  );
  // Arrow keys change the element first; its number then goes to the property, and the link moves
  // the thumb.
  node.addInputListener({ input: (event) => property.set((event.domEvent!.target as HTMLInputElement).valueAsNumber) });
  return node;
}

/** A group with a ring of its own. The highlights of its members are layerable: each lies behind its swatch. */
export function swatches(label: string, colors: Record<string, string>, property: Property<string>): Node {
  const children = Object.entries(colors).map(([name, fill]) => {
    // At radius 16 it shows as a rim around the disc of 12. It is a child of the swatch and starts
    // hidden, as it is to appear with the focus.
    const ring = new FocusHighlightPath(Shape.circle(0, 0, 16), { visible: false });
    const disc = new Circle(12, { fill, lineWidth: 2 });
    const swatch = new Node({
      children: [ring, disc],
      tagName: 'button',
      accessibleName: name,
      focusHighlight: ring,
      focusHighlightLayerable: true,
    });
    // Every swatch listens to the same property, so choosing one also clears the mark of the one
    // chosen before.
    property.link((chosen) => {
      disc.stroke = chosen === name ? INK : MIST;
      // Written as the string "true" or "false", since an unpressed toggle button needs the
      // attribute too.
      swatch.setAccessibleAttribute('aria-pressed', String(chosen === name));
    });
    return onActivation(swatch, () => property.set(name));
  });
  return new HBox({
    children,
    spacing: 8,
    tagName: 'div',
    ariaRole: 'group',
    ariaLabel: label,
    groupFocusHighlight: true,
  });
}

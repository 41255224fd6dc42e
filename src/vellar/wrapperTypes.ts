// The wrapper types of the scene graph.
import { NumberIO, row, VoidIO } from '#fennick/wrapperTypes';
import { Vector2IO } from '#mox/wrapperTypes';
import type Focus from '#vellar/accessibility/Focus';
import { deserializeDomEvent, serializeDomEvent } from '#vellar/input/domEventRecords';
import type Event from '#vellar/input/Event';
import type Text from '#vellar/nodes/Text';
import type Color from '#vellar/util/Color';
import type { ColorState } from '#vellar/util/Color';
import type Font from '#vellar/util/Font';
import type { FontFields } from '#vellar/util/Font';

/**
 * Serves both as the target and as the visible text of the link below.
 */
const PICKABILITY_NOTES = '/vellar/doc/implementation-notes#pickability';

/**
 * Stands above the types for text, which name it as their supertype while the module is being
 * evaluated.
 */
export const NodeIO = row('vellar', 'NodeIO', {
  documentation:
    'The base type for graphical and potentially interactive objects.  NodeIO has nested PropertyIO values for ' +
    'visibility, pickability and opacity.<br><br>Pickable can take one of three values:<br><ul>' +
    '<li>null: pass-through behavior. Nodes with input listeners are pickable, but nodes without input listeners ' +
    "won't block events for nodes behind it.</li>" +
    '<li>false: The node cannot be interacted with, and it blocks events for nodes behind it.</li>' +
    '<li>true: The node can be interacted with (if it has an input listener).</li></ul>' +
    `For more about Vellar node pickability, please see <a href="${PICKABILITY_NOTES}">${PICKABILITY_NOTES}</a>`,
  // A node writes no state of its own, and a key with an undefined value vanishes from JSON text.
  toStateObject: () => undefined,
});

export const ColorIO = row('vellar', 'ColorIO', {
  documentation: 'A color, with rgba',
  toStateObject: (color: Color) => color.toStateObject(),
  // The class is looked up on the global namespace at call time, since only its type is imported
  // here. It must be loaded by the time a state is read, or the lookup yields undefined and the
  // call throws.
  fromStateObject: (state: ColorState) => qorv.vellar.Color.fromStateObject(state),
});

/**
 * Shared by the two font types below, which therefore differ only in name; a change here reaches
 * both.
 */
const FONT = {
  documentation:
    'A font, by the parts of a CSS font:<ul>' +
    '<li><strong>style</strong>: normal (default), italic or oblique</li>' +
    '<li><strong>variant</strong>: normal (default) or small-caps</li>' +
    '<li><strong>weight</strong>: normal (default), bold, bolder, lighter, or 100 to 900 in steps of 100</li>' +
    '<li><strong>stretch</strong>: normal (default), condensed or expanded, also after ultra-, extra- or semi-</li>' +
    '<li><strong>size</strong>: a size keyword, a length or a percentage; 10px by default</li>' +
    '<li><strong>lineHeight</strong>: normal (default), a number, a length or a percentage</li>' +
    '<li><strong>family</strong>: family names separated by commas; sans-serif by default</li></ul>',
  toStateObject: (font: Font) => font.toStateObject(),
  // Reading builds a new Font from the fields, so the result is equal in content to the font that
  // was written but is another object.
  fromStateObject: (state: FontFields) => new qorv.vellar.Font(state),
};
export const FontIO = row('vellar', 'FontIO', FONT);
export const TFont = row('vellar', 'TFont', FONT);

/**
 * In each method the implementation gets the text first and then one argument for each entry of
 * parameterTypes, so the two have to be changed together.
 */
export const TextIO = row('vellar', 'TextIO', {
  supertype: NodeIO,
  documentation:
    'Text that is displayed in the simulation. TextIO has a nested PropertyIO.&lt;String&gt; for the current string ' +
    'value.',
  methods: {
    setFontOptions: {
      returnType: VoidIO,
      parameterTypes: [FontIO],
      documentation:
        'Sets font options for this TextIO instance, e.g. {size: 16, weight: bold}. If increasing the font size does ' +
        'not make the text size larger, you may need to increase the maxWidth of the TextIO also.',
      invocableForReadOnlyInstances: false,
      // The void operator drops whatever the setter returns, in keeping with the return type
      // VoidIO.
      implementation: (text: Text, font: Font) => void text.setFont(font),
    },
    getFontOptions: {
      returnType: FontIO,
      parameterTypes: [],
      documentation: 'Gets font options for this TextIO instance as an object',
      // Hands over the Font object, as FontIO expects; the font attribute of a text reads as a CSS
      // string such as '9px serif' instead.
      implementation: (text: Text) => text._font,
    },
    setMaxWidth: {
      returnType: VoidIO,
      parameterTypes: [NumberIO],
      documentation:
        'Sets the maximum width of text box. If the text width exceeds maxWidth, it is scaled down to fit.',
      invocableForReadOnlyInstances: false,
      implementation: (text: Text, maxWidth: number) => void text.setMaxWidth(maxWidth),
    },
    getMaxWidth: {
      returnType: NumberIO,
      parameterTypes: [],
      documentation: 'Gets the maximum width of text box',
      implementation: (text: Text) => text.maxWidth,
    },
  },
});

/**
 * Adds only its documentation to NodeIO; the font and width methods belong to TextIO alone.
 */
export const RichTextIO = row('vellar', 'RichTextIO', {
  supertype: NodeIO,
  documentation: 'The fennick IO type for the vellar RichText node',
});

export const DOMEventIO = row('vellar', 'DOMEventIO', {
  documentation: 'A DOM Event',
  // Written with globalThis because the bare name Event is, in this module, the imported type of
  // the scene graph's own event.
  isInstance: (value) => value instanceof globalThis.Event,
  toStateObject: serializeDomEvent,
  fromStateObject: deserializeDomEvent,
});

export const EventIO = row('vellar', 'EventIO', {
  documentation: 'An event, with a point',
  // Needs the Event class on the namespace when it is called: instanceof throws on an undefined
  // right side.
  isInstance: (value) => value instanceof qorv.vellar.Event,
  // The event must have a pointer, but its DOM event and the pointer's point may be missing.
  // Without a DOM event domEventType is undefined, and without a point that key is absent. There
  // is no function for reading the state back.
  toStateObject: ({ type, domEvent, pointer: { point } }: Event) => ({
    type,
    domEventType: domEvent?.type,
    ...(point && { point: Vector2IO.toStateObject(point) }),
  }),
});

export const FocusIO = row('vellar', 'FocusIO', {
  documentation: 'A IO type for the instance in the simulation which currently has keyboard focus.',
  // Two cases stay apart: no focus at all gives null, while focus on a node without an ID gives {
  // focusedQorvioID: null }.
  toStateObject: (focus: Focus | null) =>
    focus && { focusedQorvioID: focus.trail.lastNode().fennick?.qorvioID ?? null },
});

export const TFocus = row('vellar', 'TFocus', {
  documentation: 'A wrapper type for the instance in the simulation which currently has keyboard focus.',
  // Unlike FocusIO, this identifies the focused node by the indices of its trail and needs no ID.
  // The array is the trail's own, not a copy. Without a focus the chain gives undefined, which is
  // turned into null.
  toStateObject: (focus: Focus | null) => focus?.trail.indices ?? null,
});

/**
 * The counterpart of NodeIO for the types whose names begin with T. It declares no state function,
 * and it has to stand above the two types that build on it.
 */
export const TNode = row('vellar', 'TNode', {
  documentation: 'The base type for graphical and potentially interactive objects',
});

/**
 * Declares an event where TextIO declares methods, so the two are not interchangeable for a
 * client.
 */
export const TText = row('vellar', 'TText', {
  supertype: TNode,
  documentation: 'The fennick wrapper type for the vellar Text node',
  events: ['textChanged'],
});

/**
 * Has no event for a changed text, unlike TText.
 */
export const TRichText = row('vellar', 'TRichText', {
  supertype: TNode,
  documentation: 'The fennick wrapper type for the vellar RichText node',
});

/**
 * One description under two type names: an event added here appears in both.
 */
const BUTTON_LISTENER = { documentation: 'Button listener', events: ['up', 'over', 'down', 'out', 'fire'] };
export const ButtonListenerIO = row('vellar', 'ButtonListenerIO', BUTTON_LISTENER);
export const TButtonListener = row('vellar', 'TButtonListener', BUTTON_LISTENER);

/**
 * Shared in the same way by the two drag handler types that follow.
 */
const DRAG_HANDLER = {
  documentation: 'Drag listener for objects that can be dragged by the user.',
  events: ['dragStarted', 'dragged', 'dragEnded'],
};
export const SimpleDragHandlerIO = row('vellar', 'SimpleDragHandlerIO', DRAG_HANDLER);
export const TSimpleDragHandler = row('vellar', 'TSimpleDragHandler', DRAG_HANDLER);

/**
 * The event names here are past forms, pressed and released, while TPressListener uses press and
 * release. A client that listens by name has to know which of the two types it faces.
 */
export const PressListenerIO = row('vellar', 'PressListenerIO', {
  documentation: 'Input listener for something that can be pressed.',
  events: ['pressed', 'released'],
});

/**
 * Borrows its documentation from the type above and so must stay below it.
 */
export const TPressListener = row('vellar', 'TPressListener', {
  documentation: PressListenerIO.documentation,
  events: ['press', 'drag', 'release'],
});

/**
 * Lists only start and end; press, drag and release are declared by its supertype.
 */
export const TDragListener = row('vellar', 'TDragListener', {
  supertype: TPressListener,
  documentation: 'Input listener for something that can be dragged.',
  events: ['start', 'end'],
});

// The wrapper types of the common simulation parts.
import type { MethodDeclaration, WrapperType } from '#fennick/qorvioInherit';
import { BooleanIO, row, StringIO, VoidIO } from '#fennick/wrapperTypes';
import { NodeIO, TNode } from '#vellar/wrapperTypes';
import type utteranceQueue from '#vellar-qorv/accessibility/utteranceQueue';

/**
 * Derived from a type import, so this module does not load the queue itself.
 */
type UtteranceQueue = typeof utteranceQueue;

/**
 * The name serves both as the method that is called on the queue and as the key under which the
 * result is listed below. The given type says what the single parameter is.
 */
function queueCommand(
  name: 'addToBack' | 'addToFront' | 'setMuted' | 'setEnabled',
  type: WrapperType,
  documentation: string,
): MethodDeclaration {
  // A command changes the queue, so it is barred for read-only instances. The queries below carry
  // no such flag.
  return {
    returnType: VoidIO,
    parameterTypes: [type],
    documentation,
    invocableForReadOnlyInstances: false,
    // `never` is the only type that suits every method in `name`, as some take a string and others
    // a boolean. Calling through `queue[name]` also keeps the queue as `this`.
    implementation: (queue: UtteranceQueue, value: never) => queue[name](value),
  };
}

/**
 * Queries take no parameter and return a boolean, so name and documentation are all that differs.
 */
function queueQuery(name: 'getMuted' | 'getEnabled', documentation: string) {
  return {
    returnType: BooleanIO,
    parameterTypes: [],
    documentation,
    implementation: (queue: UtteranceQueue) => queue[name](),
  };
}

export const UtteranceQueueIO: WrapperType = row('vellarQorv', 'UtteranceQueueIO', {
  documentation: 'The queue of announcements for screen readers',
  events: ['announced'],
  methods: {
    addToBack: queueCommand('addToBack', StringIO, 'Queues a text behind all others'),
    addToFront: queueCommand('addToFront', StringIO, 'Queues a text ahead of all others'),
    setMuted: queueCommand('setMuted', BooleanIO, 'Sets whether texts leave the queue unspoken'),
    getMuted: queueQuery('getMuted', 'Gets whether texts leave the queue unspoken'),
    setEnabled: queueCommand('setEnabled', BooleanIO, 'Sets whether the queue takes and announces texts'),
    getEnabled: queueQuery('getEnabled', 'Gets whether the queue takes and announces texts'),
  },
});

export const TNumberDisplay = row('vellarQorv', 'TNumberDisplay', {
  supertype: TNode,
  documentation: 'A numeric readout with a background',
});

/**
 * Shared by the two types below, which differ in their name and in whether they build on `NodeIO`
 * or `TNode`.
 */
const NUMBER_CONTROL = { documentation: 'A number control with a title, slider and +/- buttons' };

export const NumberControlIO = row('vellarQorv', 'NumberControlIO', { supertype: NodeIO, ...NUMBER_CONTROL });
export const TNumberControl = row('vellarQorv', 'TNumberControl', { supertype: TNode, ...NUMBER_CONTROL });

export const FaucetNodeIO = row('vellarQorv', 'FaucetNodeIO', {
  supertype: NodeIO,
  documentation: 'Faucet that emits fluid, typically user-controllable',
  events: ['startTapToDispense', 'endTapToDispense'],
});

/**
 * Only the documentation is common to both types. The event and the two text methods belong to
 * `TMultiLineText` alone.
 */
const MULTI_LINE_TEXT = { documentation: 'A text of several lines' };
export const MultiLineTextIO = row('vellarQorv', 'MultiLineTextIO', { supertype: NodeIO, ...MULTI_LINE_TEXT });
export const TMultiLineText = row('vellarQorv', 'TMultiLineText', {
  supertype: TNode,
  ...MULTI_LINE_TEXT,
  events: ['textChanged'],
  methods: {
    setText: {
      returnType: VoidIO,
      parameterTypes: [StringIO],
      documentation: 'Set the text content',
      // Asks for no more than a `text` property. The braces keep the assigned value from being
      // returned, in line with `VoidIO`.
      implementation: (node: { text: string }, text: string) => {
        node.text = text;
      },
    },
    getText: {
      returnType: StringIO,
      parameterTypes: [],
      documentation: 'Get the text content',
      implementation: (node: { text: string }) => node.text,
    },
  },
});

/**
 * The documentation and the `fired` event are the same for both barrier types, so they are kept in
 * one place.
 */
const BARRIER = {
  documentation:
    'Shown when a dialog is present, so that clicking on the invisible barrier rectangle will dismiss the dialog',
  events: ['fired'],
};

export const BarrierRectangleIO = row('vellarQorv', 'BarrierRectangleIO', { ...BARRIER, supertype: NodeIO });

export const TBarrierRectangle = row('vellarQorv', 'TBarrierRectangle', BARRIER);

// The wrapper types of the simulation frame.
import { FunctionIO, row, StringIO, VoidIO } from '#fennick/wrapperTypes';
import type Sim from '#garrow/Sim';
import { DialogIO, TPanel } from '#trell/wrapperTypes';
import { NodeIO, TNode } from '#vellar/wrapperTypes';

/**
 * The supertypes all come from the imports, so the rows here can stand in any order. The shared
 * constants can't: the rows are made as the module loads, and each constant must stand above the
 * rows that use it.
 */
export const TDialog = row('garrow', 'TDialog', { supertype: TPanel, documentation: 'A dialog panel' });
export const OptionsDialogIO = row('garrow', 'OptionsDialogIO', {
  supertype: DialogIO,
  documentation: "The dialog of a simulation's options",
});

/**
 * Shared by both menu types, so that their documentation can't drift apart.
 */
const MENU = { documentation: 'The Qorv Menu in the bottom right of the screen' };

export const QorvMenuIO = row('garrow', 'QorvMenuIO', MENU);
export const TQorvMenu = row('garrow', 'TQorvMenu', { supertype: TNode, ...MENU });
export const QorvButtonIO = row('garrow', 'QorvButtonIO', {
  documentation: 'The Qorv Button in the bottom right of the screen',
});
export const TQorvButton = row('garrow', 'TQorvButton', {
  documentation: 'A pressable Qorv logo in the simulation, it usually opens the Qorv menu.',
});

/**
 * Gives a button type its text and the one event `fired`. A supertype is added by the row that
 * spreads the result.
 */
const button = (documentation: string) => ({ documentation, events: ['fired'] });
const SCREEN_BUTTON = button('A pressable button in the simulation, in the home screen');
const BAR_BUTTON = button("A pressable button in the simulation's navigation bar");

export const ScreenButtonIO = row('garrow', 'ScreenButtonIO', { supertype: NodeIO, ...SCREEN_BUTTON });
export const TScreenButton = row('garrow', 'TScreenButton', { supertype: TNode, ...SCREEN_BUTTON });
export const NavigationBarScreenButtonIO = row('garrow', 'NavigationBarScreenButtonIO', {
  supertype: NodeIO,
  ...BAR_BUTTON,
});
export const TNavigationBarScreenButton = row('garrow', 'TNavigationBarScreenButton', {
  supertype: TNode,
  ...BAR_BUTTON,
});
export const GarrowButtonIO = row('garrow', 'GarrowButtonIO', button('A button in the garrow framework'));
export const TGarrowButton = row('garrow', 'TGarrowButton', {
  supertype: TNode,
  ...button('The buttons used in the home screen and navigation bar'),
});

export const TScreen = row('garrow', 'TScreen', { documentation: 'A single screen for a Qorv simulation' });

/**
 * Maps the event names that outside callers use to the fields of `Sim`. `as const` keeps the
 * values as literal field names, without which `sim[SIM_EVENTS[name]]` would not type-check.
 */
const SIM_EVENTS = {
  simStarted: 'endedSimConstructionEmitter',
  resized: 'resizedEmitter',
  frameStarted: 'frameStartedEmitter',
  frameCompleted: 'frameEndedEmitter',
} as const;

export const TSim = row('garrow', 'TSim', {
  documentation: 'The type for the simulation instance',
  events: ['simStarted'],
  methods: {
    disableRequestAnimationFrame: {
      returnType: VoidIO,
      parameterTypes: [],
      documentation: 'Prevents the simulation from animating/updating',
      // The same switch as the `pause` message of `TavenorSupport`, but without the extra frame
      // that is stepped there first.
      implementation: (sim: Sim) => sim.activeProperty.set(false),
    },
    addEventListener: {
      returnType: VoidIO,
      parameterTypes: [StringIO, FunctionIO(VoidIO, [StringIO, FunctionIO(VoidIO, [])])],
      documentation: 'Add an event listener to the sim instance',
      // The name must be a key of `SIM_EVENTS`. For example, `frameCompleted` gives
      // `frameEndedEmitter`, and the listener is added to `sim.frameEndedEmitter`, which
      // `stepFrame` emits after the display is updated.
      implementation: (sim: Sim, name: keyof typeof SIM_EVENTS, listener: () => void) =>
        sim[SIM_EVENTS[name]].addListener(listener),
    },
    getScreenshotDataURL: {
      returnType: StringIO,
      parameterTypes: [],
      documentation: 'Gets a base64 representation of a screenshot of the simulation as a data url',
      // The generator is looked up on the global namespace at the time of the call, so it must be
      // registered there by then. The result keeps its data address header, which `saveScreenshot`
      // cuts off for its own use.
      implementation: (sim: Sim) => qorv.garrow.ScreenshotGenerator.generateScreenshot(sim),
    },
  },
});

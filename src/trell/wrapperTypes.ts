// The wrapper types of the components.
import { FunctionIO, row, VoidIO } from '#fennick/wrapperTypes';
import type RectangularPushButton from '#trell/buttons/RectangularPushButton';
import type RoundPushButton from '#trell/buttons/RoundPushButton';
import { NodeIO, TNode } from '#vellar/wrapperTypes';

type PushButton = RectangularPushButton | RoundPushButton;

const PUSH_BUTTON = {
  documentation: 'A pressable button in the simulation',
  events: ['fired'],
  methods: {
    addListener: {
      returnType: VoidIO,
      parameterTypes: [FunctionIO(VoidIO, [])],
      documentation: 'Adds a listener that is called back when the button is pressed.',
      implementation: (button: PushButton, listener: () => void) => button.addListener(listener),
    },
    fire: {
      returnType: VoidIO,
      parameterTypes: [],
      documentation: 'Performs the action associated with the button',
      implementation: (button: PushButton) => button.buttonModel.fire(),
    },
  },
};
const TOGGLE_BUTTON = { documentation: 'A button that toggles state (in/out) when pressed', events: ['toggled'] };
const RADIO_MEMBER = { documentation: 'A traditional radio button', events: ['fired'] };

export const PushButtonIO = row('trell', 'PushButtonIO', { supertype: NodeIO, ...PUSH_BUTTON });
export const TPushButton = row('trell', 'TPushButton', { supertype: TNode, ...PUSH_BUTTON });
export const ToggleButtonIO = row('trell', 'ToggleButtonIO', { supertype: NodeIO, ...TOGGLE_BUTTON });
export const TToggleButton = row('trell', 'TToggleButton', { supertype: TNode, ...TOGGLE_BUTTON });
export const RadioButtonGroupMemberIO = row('trell', 'RadioButtonGroupMemberIO', {
  supertype: NodeIO,
  ...RADIO_MEMBER,
});
export const TRadioButtonGroupMember = row('trell', 'TRadioButtonGroupMember', { supertype: TNode, ...RADIO_MEMBER });

const ACCORDION_BOX = { documentation: 'A traditional accordionBox', events: ['expanded', 'collapsed'] };
const MENU_ITEM = { documentation: 'The item buttons shown in a popup menu', events: ['fired'] };
const COMBO_BOX_ITEM = { documentation: 'A traditional item node for a combo box', events: ['fired'] };

export const TPanel = row('trell', 'TPanel', { supertype: TNode, documentation: 'A panel around other nodes' });
export const DialogIO = row('trell', 'DialogIO', { supertype: NodeIO, documentation: 'A dialog panel' });
export const AccordionBoxIO = row('trell', 'AccordionBoxIO', { supertype: NodeIO, ...ACCORDION_BOX });
export const TAccordionBox = row('trell', 'TAccordionBox', { supertype: TNode, ...ACCORDION_BOX });
export const MenuItemIO = row('trell', 'MenuItemIO', { supertype: NodeIO, ...MENU_ITEM });
export const TMenuItem = row('trell', 'TMenuItem', { supertype: TNode, ...MENU_ITEM });
export const ComboBoxItemNodeIO = row('trell', 'ComboBoxItemNodeIO', { supertype: NodeIO, ...COMBO_BOX_ITEM });
export const TComboBoxItemNode = row('trell', 'TComboBoxItemNode', { supertype: TNode, ...COMBO_BOX_ITEM });

export const TComboBox = row('trell', 'TComboBox', {
  supertype: TNode,
  documentation: 'A traditional combo box',
  events: ['fired', 'popupShown', 'popupHidden'],
});

export const TPushButtonModel = row('trell', 'TPushButtonModel', {
  supertype: TNode,
  documentation: 'Sends events for buttons',
  events: ['fired'],
});

export const TResetAllButton = row('trell', 'TResetAllButton', {
  supertype: TPushButton,
  documentation: 'The round (typically orange) button that restores the simulation screen to its initial state',
  events: ['reset'],
});

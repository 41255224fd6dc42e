// The five looks of a push or toggle button. Only a sticky button reaches `DISABLED_PRESSED`.
import trell from '#trell/trell';

const ButtonInteractionState = {
  IDLE: 'IDLE',
  OVER: 'OVER',
  PRESSED: 'PRESSED',
  DISABLED: 'DISABLED',
  DISABLED_PRESSED: 'DISABLED_PRESSED',
} as const;

type ButtonInteractionState = keyof typeof ButtonInteractionState;

trell.register('ButtonInteractionState', ButtonInteractionState);
export default ButtonInteractionState;

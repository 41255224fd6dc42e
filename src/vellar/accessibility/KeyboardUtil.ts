// The values of `keyCode` in the page's "keydown" and "keyup" events, and the families of keys that controls share.
import vellar from '#vellar/vellar';

const KEYS = {
  KEY_BACKSPACE: 8,
  KEY_TAB: 9,
  KEY_ENTER: 13,
  KEY_SHIFT: 16,
  KEY_CTRL: 17,
  KEY_ALT: 18,
  KEY_ESCAPE: 27,
  KEY_SPACE: 32,
  KEY_PAGE_UP: 33,
  KEY_PAGE_DOWN: 34,
  KEY_END: 35,
  KEY_HOME: 36,
  KEY_LEFT_ARROW: 37,
  KEY_UP_ARROW: 38,
  KEY_RIGHT_ARROW: 39,
  KEY_DOWN_ARROW: 40,
  KEY_PRINT_SCREEN: 44,
  KEY_DELETE: 46,
  KEY_0: 48,
  KEY_9: 57,
  KEY_A: 65,
  KEY_C: 67,
  KEY_D: 68,
  KEY_J: 74,
  KEY_N: 78,
  KEY_S: 83,
  KEY_W: 87,
} as const;

const ARROW_KEYS: readonly number[] = [
  KEYS.KEY_RIGHT_ARROW,
  KEYS.KEY_LEFT_ARROW,
  KEYS.KEY_UP_ARROW,
  KEYS.KEY_DOWN_ARROW,
];
const WASD_KEYS: readonly number[] = [KEYS.KEY_W, KEYS.KEY_A, KEYS.KEY_S, KEYS.KEY_D];

const KeyboardUtil = {
  ...KEYS,
  ARROW_KEYS,
  WASD_KEYS,

  isArrowKey: (keyCode: number): boolean => ARROW_KEYS.includes(keyCode),

  /** The keys that move a slider: Page Up, Page Down, End, Home and the arrows. */
  isRangeKey: (keyCode: number): boolean => keyCode >= KEYS.KEY_PAGE_UP && keyCode <= KEYS.KEY_DOWN_ARROW,

  /** The digits of the main keyboard, not those of the number pad. */
  isNumberKey: (keyCode: number): boolean => keyCode >= KEYS.KEY_0 && keyCode <= KEYS.KEY_9,

  isWASDKey: (keyCode: number): boolean => WASD_KEYS.includes(keyCode),

  /** Whether Ctrl, Alt or Command is down too. Such a press, as of Ctrl+S, is meant for the browser. */
  isShortcut: ({ ctrlKey, altKey, metaKey }: KeyboardEvent): boolean => ctrlKey || altKey || metaKey,
};

vellar.register('KeyboardUtil', KeyboardUtil);
export default KeyboardUtil;

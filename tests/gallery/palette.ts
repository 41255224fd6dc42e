// The colors that the scenes share.
export const INK = '#22304a';
export const GRAY = '#94a3b8';
export const MIST = '#e6ecf5';
export const RED = '#e5484d';
export const AMBER = '#ffb224';
export const GREEN = '#2fb67c';
export const BLUE = '#3b82f6';
export const VIOLET = '#8e5cf0';

/**
 * Scenes pick from this by index, so the order decides their colors. Valid indices are 0 to 4.
 */
export const RAINBOW = [RED, AMBER, GREEN, BLUE, VIOLET];

import type Pointer from '#vellar/input/Pointer';

/**
 * Whether the pointer is a finger or pen that has ended. A node that had its input disabled at that moment (often by the
 * very tap) got no "exit", so whoever counts the pointers over a node drops these when the next one enters.
 */
export default function isLifted(pointer: Pointer): boolean {
  return pointer.type !== 'mouse' && !pointer.isDown;
}

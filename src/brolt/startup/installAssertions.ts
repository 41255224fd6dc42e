// The start-up script that makes the slots `assert` and `assertSlow`, and the switches for them in `assertions`.
// The slots are null until switched on, so that a check costs a page one test of its slot.

export default function installAssertions(): void {
  globalThis.assert ??= null;
  globalThis.assertSlow ??= null;
  globalThis.assertions = Object.assign(globalThis.assertions ?? {}, {
    assertFunction: globalThis.assertions?.assertFunction ?? assertFunction,
    enableAssert: () => switchSlot('assert', true),
    disableAssert: () => switchSlot('assert', false),
    enableAssertSlow: () => switchSlot('assertSlow', true),
    disableAssertSlow: () => switchSlot('assertSlow', false),
  });
}

function assertFunction(condition: unknown, message?: string): void {
  if (!condition) {
    const text = message ? `Assertion failed: ${message}` : 'Assertion failed';
    console.log(text);
    throw new Error(text);
  }
}

function switchSlot(slot: 'assert' | 'assertSlow', isOn: boolean): void {
  globalThis[slot] = isOn ? assertions.assertFunction : null;
  console.log(`${isOn ? 'enabling' : 'disabling'} ${slot}`);
}

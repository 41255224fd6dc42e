// Tests run with assertions on, and without the console message that the page's own switch prints.
globalThis.assert = (condition, message) => {
  if (!condition) {
    throw new Error(message ? `Assertion failed: ${message}` : 'Assertion failed');
  }
};

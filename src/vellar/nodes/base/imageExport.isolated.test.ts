// Alone, since any other test file may have loaded `Image`.
import { expect, test } from 'vitest';
import Node from '#vellar/nodes/Node';

test('an export that makes an image node says so when the page has no such kind', () => {
  expect(() => new Node().toImageNodeAsynchronous(() => {})).toThrow('vellar.Image is not on this page: import');
});

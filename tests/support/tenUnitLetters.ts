// Lets texts and rich texts be laid out in Node.js, with numbers that are easy to check: in every font each letter and
// each blank is 10 wide, and reaches from 16 above the baseline to 4 below it.
import { parseHTML } from 'linkedom';
import { afterEach, beforeEach, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import StringUtils from '#qorvcommon/StringUtils';
import TextBounds from '#vellar/util/TextBounds';

/** Call it at the top of a test file or of a `describe`. */
export default function useTenUnitLetters(): void {
  beforeEach(() => {
    vi.stubGlobal('document', parseHTML('').document);
    vi.spyOn(TextBounds, 'getVerticalBounds').mockReturnValue(new Bounds2(0, -16, 10, 4));
    vi.spyOn(TextBounds, 'approximateCanvasWidth').mockImplementation(
      (_font, text) => 10 * StringUtils.stripEmbeddingMarks(text).length,
    );
  });

  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });
}

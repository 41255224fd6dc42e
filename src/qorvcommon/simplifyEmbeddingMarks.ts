// Rewrites a text with as few directional embedding marks as give the same result, for browsers that draw nested or
// neighboring runs wrongly. A run left open is closed, and a mark that closes nothing is dropped.
import { LTR, POP, RTL } from '#qorvcommon/embeddingMarks';
import qorvcommon from '#qorvcommon/qorvcommon';

interface Run {
  /** Empty for the text as a whole. */
  opener: string;
  parts: Part[];
}

type Part = Run | string;

function simplifyEmbeddingMarks(text: string): string {
  return write(simplify(parse(text)));
}

function parse(text: string): Run {
  const openRuns: Run[] = [{ opener: '', parts: [] }];
  for (const character of text) {
    const { parts } = openRuns[openRuns.length - 1];
    if (character === LTR || character === RTL) {
      const run = { opener: character, parts: [] };
      parts.push(run);
      openRuns.push(run);
    } else if (character !== POP) {
      parts.push(character);
    } else if (openRuns.length > 1) {
      openRuns.pop();
    }
  }
  return openRuns[0];
}

function simplify(run: Run): Run {
  const inner = run.parts.map((part) => (isRun(part) ? simplify(part) : part));

  // A run that holds nothing but another run has no effect of its own.
  const { opener, parts } = inner.length === 1 && isRun(inner[0]) ? inner[0] : { opener: run.opener, parts: inner };

  const unwrapped = parts.flatMap((part) => (isRun(part) && part.opener === opener ? part.parts : part));
  return { opener, parts: mergeNeighbors(unwrapped) };
}

function mergeNeighbors(parts: readonly Part[]): Part[] {
  const merged: Part[] = [];
  for (const part of parts) {
    const previous = merged.at(-1);
    if (isRun(part) && isRun(previous) && part.opener === previous.opener) {
      previous.parts = mergeNeighbors([...previous.parts, ...part.parts]);
    } else {
      merged.push(part);
    }
  }
  return merged;
}

function write(part: Part): string {
  return isRun(part) ? part.opener + part.parts.map(write).join('') + (part.opener ? POP : '') : part;
}

function isRun(part: Part | undefined): part is Run {
  return typeof part === 'object';
}

qorvcommon.register('simplifyEmbeddingMarks', simplifyEmbeddingMarks);
export default simplifyEmbeddingMarks;

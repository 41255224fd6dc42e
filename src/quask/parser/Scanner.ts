// A position in a text, for a parser that backtracks. It remembers the farthest position at which a character was
// refused and what would have been taken there, which is what a syntax error reports.
import quask from '#quask/quask';

export interface CharacterSet {
  /** 1 at the code of each member. */
  readonly members: Uint8Array;
  /** How an error message names the members. */
  readonly expectations: readonly string[];
}

class Scanner {
  readonly text: string;
  position = 0;
  failurePosition = 0;

  // Nearly every character ends some repetition, so the list is overwritten in place and never shortened.
  private readonly failedSets: CharacterSet[] = [];
  private failedSetCount = 0;

  constructor(text: string) {
    this.text = text;
  }

  /** A set of ASCII characters. Without a `name`, error messages list them one by one. */
  static setOf(characters: string, name?: string): CharacterSet {
    const members = new Uint8Array(128);
    for (const character of characters) {
      members[character.charCodeAt(0)] = 1;
    }
    return { members, expectations: name ? [name] : Array.from(characters, (character) => JSON.stringify(character)) };
  }

  /** Steps over the next character if it is in the set. */
  accept(set: CharacterSet): boolean {
    const code = this.position < this.text.length ? this.text.charCodeAt(this.position) : 0;
    if (code < set.members.length && set.members[code] === 1) {
      this.position++;
      return true;
    }
    if (this.position > this.failurePosition) {
      this.failurePosition = this.position;
      this.failedSetCount = 0;
    }
    if (this.position === this.failurePosition) {
      this.failedSets[this.failedSetCount++] = set;
    }
    return false;
  }

  /** Steps over all characters of the set that follow; false if there was none. */
  acceptAll(set: CharacterSet): boolean {
    const start = this.position;
    while (this.accept(set)) {}
    return this.position > start;
  }

  textFrom(start: number): string {
    return this.text.slice(start, this.position);
  }

  /** Gives back what a rule has read since `start`. Returns what a rule that fails returns. */
  backTo(start: number): null {
    this.position = start;
    return null;
  }

  /** What was tried in vain at `position`: sorted, each text once. */
  expectationsAt(position: number): string[] {
    const sets = position === this.failurePosition ? this.failedSets.slice(0, this.failedSetCount) : [];
    return [...new Set(sets.flatMap((set) => set.expectations))].sort();
  }
}

quask.register('Scanner', Scanner);
export default Scanner;

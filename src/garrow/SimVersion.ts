// The version of one build of a simulation, as in "1.2.3" or "1.2.3-dev.4".
import garrow from '#garrow/garrow';

export type SimVersionFields = Pick<SimVersion, 'major' | 'minor' | 'maintenance' | 'suffix' | 'buildTimestamp'>;

const VERSION = /(\d+)\.(\d+)\.(\d+)(?:-(.+))?/;

class SimVersion {
  readonly major: number = 0;
  readonly minor: number = 0;
  readonly maintenance: number = 0;
  readonly suffix?: string;
  /** Only carried along. */
  readonly buildTimestamp?: string;

  constructor({ major, minor, maintenance, suffix, buildTimestamp }: SimVersionFields) {
    this.major = major;
    this.minor = minor;
    this.maintenance = maintenance;
    this.suffix = suffix;
    this.buildTimestamp = buildTimestamp;
  }

  /** Reads the first version anywhere in the text. Its suffix runs to the end of the line. */
  static parse(text: string, buildTimestamp?: string): SimVersion {
    const match = VERSION.exec(text);
    if (!match) {
      throw new Error(`could not parse version: ${text}`);
    }
    const [major, minor, maintenance] = match.slice(1, 4).map(Number);
    return new SimVersion({ major, minor, maintenance, suffix: match[4], buildTimestamp });
  }

  /** -1 if this one is earlier, 1 if it is later, else 0. Suffixes do not count. */
  compare(other: SimVersion): number {
    return Math.sign(this.major - other.major || this.minor - other.minor || this.maintenance - other.maintenance);
  }

  /** True for everything before 1.0.0, which the update service has never heard of. */
  get isSimNotPublished(): boolean {
    const isFirstRelease = this.major === 1 && this.minor === 0 && this.maintenance === 0;
    return this.major < 1 || (isFirstRelease && Boolean(this.suffix));
  }

  toString(): string {
    return `${this.major}.${this.minor}.${this.maintenance}${this.suffix ? `-${this.suffix}` : ''}`;
  }
}

garrow.register('SimVersion', SimVersion);
export default SimVersion;

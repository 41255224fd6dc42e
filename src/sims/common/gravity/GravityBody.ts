// A place whose gravity can be chosen. Each page lists those that it offers, under titles of its own.

// In m/s².
const GRAVITIES = { moon: 1.62, earth: 9.81, jupiter: 24.79, planetX: 14.2, custom: null };

export type BodyKind = keyof typeof GRAVITIES;

class GravityBody {
  readonly kind: BodyKind;
  readonly title: string;
  /** Null for the one body whose gravity the student sets. */
  readonly gravity: number | null;

  constructor(kind: BodyKind, title: string) {
    this.kind = kind;
    this.title = title;
    this.gravity = GRAVITIES[kind];
  }

  /** Its gravity is for the student to find out. */
  get isSecret(): boolean {
    return this.kind === 'planetX';
  }
}

export default GravityBody;

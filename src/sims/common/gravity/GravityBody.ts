// A place whose gravity can be chosen. Each page lists those that it offers, under titles of its own.

// In m/s².
const GRAVITIES = { moon: 1.62, mars: 3.71, earth: 9.81, jupiter: 24.79, planetX: 14.2, custom: null };

export type BodyKind = keyof typeof GRAVITIES;

class GravityBody {
  readonly kind: BodyKind;
  readonly title: string;
  /** Null for the one body whose gravity the student sets. */
  readonly gravity: number | null;

  /** A page that reckons with other figures gives its own `gravity`. */
  constructor(kind: BodyKind, title: string, gravity: number | null = GRAVITIES[kind]) {
    this.kind = kind;
    this.title = title;
    this.gravity = gravity;
  }

  /** Its gravity is for the student to find out. */
  get isSecret(): boolean {
    return this.kind === 'planetX';
  }
}

export default GravityBody;

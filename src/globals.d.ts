// The page-wide names that every library may use. Start-up scripts make them; where none ran, `Namespace` does.

/** The record of all namespace objects. Each library's namespace module adds its own member. */
interface Qorv {
  brolt: Brolt;
  /** Absent until a developer sets it, as with `qorv.log = console.log`. */
  log?: (message: string) => void;
}

type AssertFunction = (condition: unknown, message?: string) => void;

declare var qorv: Qorv;

/** Null unless assertions are on: `assert?.(condition, message)` then computes neither argument. */
declare var assert: AssertFunction | null;
declare var assertSlow: AssertFunction | null;

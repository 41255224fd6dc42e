// For steps that must all be taken although one of them throws. Input is made of such steps: a finger whose "up" is
// lost to an error in its last "move" would hold its button for ever.
import vellar from '#vellar/vellar';

class FirstError {
  private caught: { error: unknown } | null = null;

  /** Returns whether the step ran to its end. Errors after the first go to the console. */
  attempt(step: () => void): boolean {
    try {
      step();
      return true;
    } catch (error) {
      if (this.caught) {
        console.error(error);
      }
      this.caught ??= { error };
      return false;
    }
  }

  rethrow(): void {
    if (this.caught) {
      throw this.caught.error;
    }
  }
}

vellar.register('FirstError', FirstError);
export default FirstError;

// A layout moves nodes, and their "bounds" events ask for another layout. The lock ignores those requests.
import vellar from '#vellar/vellar';

class LayoutLock {
  isHeld = false;

  /** Does nothing while an earlier action is still running. */
  run(action: () => void): void {
    if (this.isHeld) {
      return;
    }
    this.isHeld = true;
    try {
      action();
    } finally {
      this.isHeld = false;
    }
  }
}

vellar.register('LayoutLock', LayoutLock);
export default LayoutLock;

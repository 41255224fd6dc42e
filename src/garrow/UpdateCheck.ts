// Asks the maker's update service whether this simulation has a newer version. The `Sim` starts the first check; after
// a failure, the next dialog that shows the state starts another.
import Brand from '#brand/Brand';
import serviceAddress from '#brand/serviceAddress';
import isWebAddress from '#brolt/isWebAddress';
import garrow from '#garrow/garrow';
import packageJSON from '#garrow/packageJSON';
import SimVersion from '#garrow/SimVersion';
import Property from '#pulvo/Property';

/** "offline" stands for every kind of failure. */
export type UpdateState = 'unchecked' | 'checking' | 'up-to-date' | 'out-of-date' | 'offline';

const { buildTimestamp } = qorv.brolt;
const ourVersion = SimVersion.parse(packageJSON.version, buildTimestamp);

const SERVICE = serviceAddress('updates', '/services/check-html-updates');
const UPDATE_PAGE = serviceAddress('website', '/html-sim-update', {
  simulation: packageJSON.name,
  version: ourVersion.toString(),
  buildTimestamp: buildTimestamp ?? '',
});

class UpdateChecker {
  readonly stateProperty = new Property<UpdateState>('unchecked');
  readonly areUpdatesChecked = Brand.id === 'qorv' && !Brand.isQorvApp && SERVICE !== null && UPDATE_PAGE !== null;

  readonly ourVersion = ourVersion;
  /** Absent until a reply names one. */
  latestVersion?: SimVersion;
  /** Where the user gets the update. A reply may name a better place. */
  updateURL = UPDATE_PAGE ?? '';

  readonly timeoutMilliseconds = 15_000;
  readonly timeoutCallback = () => this.timeout();
  timeoutId = -1;

  /** A check that is running, or has succeeded, is not repeated. */
  check(): void {
    const state = this.stateProperty.value;
    if (!this.areUpdatesChecked || (state !== 'unchecked' && state !== 'offline')) {
      return;
    }
    if (this.ourVersion.isSimNotPublished) {
      this.stateProperty.value = 'up-to-date';
      return;
    }
    this.stateProperty.value = 'checking';
    this.setTimeout();
    this.ask()
      .catch((): UpdateState => 'offline')
      .then((result) => {
        this.clearTimeout();
        this.stateProperty.value = result;
      });
  }

  /** Gives a running check its whole time again. */
  resetTimeout(): void {
    if (this.stateProperty.value === 'checking') {
      this.clearTimeout();
      this.setTimeout();
    }
  }

  /** By the browser's clock, since the request goes on while the simulation stands still. */
  setTimeout(): void {
    this.timeoutId = window.setTimeout(this.timeoutCallback, this.timeoutMilliseconds);
  }

  clearTimeout(): void {
    window.clearTimeout(this.timeoutId);
  }

  /** The request stays open: a late reply still counts. */
  timeout(): void {
    this.stateProperty.value = 'offline';
  }

  /** Rejects if there is no reply, or one that cannot be read. */
  private async ask(): Promise<UpdateState> {
    const body = JSON.stringify({
      api: '1.0',
      simulation: packageJSON.name,
      locale: qorv.brolt.locale || 'en',
      currentVersion: this.ourVersion.toString(),
      buildTimestamp,
    });
    const response = await fetch(SERVICE!, { method: 'POST', body });
    const reply = await response.json();

    if (reply.error) {
      console.log(`Update check failure: ${reply.error}`);
      return 'offline';
    }
    if (typeof reply.updateURL === 'string' && isWebAddress(reply.updateURL)) {
      this.updateURL = reply.updateURL;
    }
    this.latestVersion = SimVersion.parse(reply.latestVersion, reply.buildTimestamp);
    if (reply.state !== 'out-of-date' && reply.state !== 'up-to-date') {
      console.log(`Failed to get proper state: ${reply.state}`);
      return 'offline';
    }
    return reply.state;
  }
}

const UpdateCheck = new UpdateChecker();

garrow.register('UpdateCheck', UpdateCheck);
export default UpdateCheck;

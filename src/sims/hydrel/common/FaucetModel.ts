// A faucet and how far it is open. Disabling it closes it, and it stays closed when it is enabled again.
import type Vector2 from '#mox/Vector2';
import PropertySet from '#pulvo/PropertySet';
import hydrel from '#sims/hydrel/hydrel';

// In meters, at scale 1.
const SPOUT_WIDTH = 1.35;

class FaucetModel extends PropertySet<{ flowRate: number; enabled: boolean }> {
  /** Where the fluid leaves the spout. */
  readonly location: Vector2;
  readonly maxFlowRate: number = 0;
  readonly scale: number = 1;
  readonly spoutWidth: number = 0;

  constructor(location: Vector2, maxFlowRate: number, scale: number) {
    super({ flowRate: 0, enabled: true });
    this.location = location;
    this.maxFlowRate = maxFlowRate;
    this.scale = scale;
    this.spoutWidth = SPOUT_WIDTH * scale;

    this.enabledProperty.lazyLink((enabled) => {
      if (!enabled) {
        this.flowRate = 0;
      }
    });
  }
}

hydrel.register('FaucetModel', FaucetModel);
export default FaucetModel;

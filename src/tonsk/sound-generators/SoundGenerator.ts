// The base of whatever makes sound: a gain at its output, which is open only while all its enable controls are true.
// A generator is heard once it is added to `soundManager`.
import BooleanProperty from '#pulvo/BooleanProperty';
import ObservableArray from '#pulvo/ObservableArray';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import qorvAudioContext from '#tonsk/qorvAudioContext';
import rampTo from '#tonsk/rampTo';
import tonsk from '#tonsk/tonsk';

export interface SoundGeneratorOptions {
  initialOutputLevel?: number;
  audioContext?: AudioContext;
  /** Plays straight to the speakers, past the sound manager and its switches. */
  connectImmediately?: boolean;
  enableControlProperties?: readonly ReadOnlyProperty<boolean>[];
}

class SoundGenerator {
  readonly audioContext: AudioContext;
  readonly masterGainNode: GainNode;

  readonly enableControlProperties = new ObservableArray<ReadOnlyProperty<boolean>>();

  /** True while all controls are. Removing a control leaves it as it is, so that `dispose` makes nothing audible. */
  readonly fullyEnabledProperty = new BooleanProperty(true);

  /** The generator's own control. */
  readonly locallyEnabledProperty = new BooleanProperty(true);

  /** What `connect` was given. Web audio cannot be asked. */
  connectionList: AudioNode[] = [];

  private _outputLevel = 1;

  constructor({
    initialOutputLevel = 1,
    audioContext = qorvAudioContext(),
    connectImmediately = false,
    enableControlProperties = [],
  }: SoundGeneratorOptions = {}) {
    this.audioContext = audioContext;
    this._outputLevel = initialOutputLevel;

    const controls = this.enableControlProperties;
    const update = () => this.fullyEnabledProperty.set(!controls.some((control) => !control.value));
    controls.addItemAddedListener((control) => control.link(update));
    controls.addItemRemovedListener((control) => control.unlink(update));
    controls.addAll([...enableControlProperties, this.locallyEnabledProperty]);

    this.masterGainNode = audioContext.createGain();
    this.masterGainNode.gain.value = this.fullyEnabled ? initialOutputLevel : 0;
    this.fullyEnabledProperty.lazyLink((enabled) => rampTo(this.masterGainNode, enabled ? this._outputLevel : 0));
    if (connectImmediately) {
      this.masterGainNode.connect(audioContext.destination);
    }
  }

  connect(node: AudioNode): void {
    this.masterGainNode.connect(node);
    this.connectionList.push(node);
  }

  disconnect(node: AudioNode): void {
    this.masterGainNode.disconnect(node);
    this.connectionList = this.connectionList.filter((other) => other !== node);
  }

  isConnectedTo(node: AudioNode): boolean {
    return this.connectionList.includes(node);
  }

  /** A disabled generator keeps the level for when it is enabled. `rampTime` is in seconds. */
  setOutputLevel(level: number, rampTime?: number): void {
    this._outputLevel = level;
    if (this.fullyEnabled) {
      rampTo(this.masterGainNode, level, rampTime);
    }
  }

  getOutputLevel(): number {
    return this._outputLevel;
  }

  get outputLevel(): number {
    return this.getOutputLevel();
  }

  set outputLevel(level: number) {
    this.setOutputLevel(level);
  }

  /** Throws if the property is a control already. */
  addEnableControlProperty(property: ReadOnlyProperty<boolean>): void {
    this.enableControlProperties.push(property);
  }

  removeEnableControlProperty(property: ReadOnlyProperty<boolean>): void {
    this.enableControlProperties.remove(property);
  }

  get locallyEnabled(): boolean {
    return this.locallyEnabledProperty.value;
  }

  set locallyEnabled(enabled: boolean) {
    this.locallyEnabledProperty.value = enabled;
  }

  get fullyEnabled(): boolean {
    return this.fullyEnabledProperty.value;
  }

  /** Lets go of the controls. The output stays connected until `soundManager.removeSoundGenerator`. */
  dispose(): void {
    this.enableControlProperties.clear();
  }
}

tonsk.register('SoundGenerator', SoundGenerator);
export default SoundGenerator;

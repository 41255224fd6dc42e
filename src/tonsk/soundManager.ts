// Decides what is heard of a simulation: it holds the user's two switches, and leads the sound generators through the
// `Mixer`. The frame initializes it if the simulation has sound. Until then the switches work, and all else is a
// console warning.
import Fennick from '#fennick/Fennick';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import platform from '#qorv-core/platform';
import Mixer from '#tonsk/Mixer';
import qorvAudioContext from '#tonsk/qorvAudioContext';
import rampTo from '#tonsk/rampTo';
import resumeAudio from '#tonsk/resumeAudio';
import SoundLevelEnum, { type SoundLevel } from '#tonsk/SoundLevelEnum';
import type SoundGenerator from '#tonsk/sound-generators/SoundGenerator';
import tonsk from '#tonsk/tonsk';
import popupHost from '#trell/popupHost';
import type Node from '#vellar/nodes/Node';
import DisplayedProperty from '#vellar/util/DisplayedProperty';

export interface AddSoundGeneratorOptions {
  sonificationLevel?: SoundLevel;
  /** The generator sounds only while this node is displayed: on the screen that is showing, for one. */
  associatedViewNode?: Node | null;
  /** One of the manager's classes, whose generators share an output level. */
  className?: string | null;
}

const DEFAULT_CLASSES = ['sim-specific', 'user-interface'];

const { queryParameters } = qorv.brolt;

class SoundManager {
  readonly enabledProperty = new BooleanProperty((queryParameters?.sound ?? 'enabled') === 'enabled', {
    fennick: Fennick.generalFennick.createFennick('soundEnabledProperty'),
  });

  readonly enhancedSoundEnabledProperty = new BooleanProperty(queryParameters?.enhancedSoundInitiallyEnabled ?? false);

  /** Null until `initialize`. */
  mixer: Mixer | null = null;

  /** Sound is on, the tab visible and the simulation active. */
  private audibleProperty: ReadOnlyProperty<boolean> | null = null;

  private _masterOutputLevel = 1;
  private _reverbLevel = 0.02;

  private readonly ids = new Map<SoundGenerator, string>();
  private nextIdNumber = 1;

  initialize(
    tabVisibleProperty: ReadOnlyProperty<boolean>,
    simActiveProperty: ReadOnlyProperty<boolean>,
    { classes = DEFAULT_CLASSES }: { classes?: readonly string[] } = {},
  ): void {
    const context = qorvAudioContext();
    const audibleProperty = new DerivedProperty(
      [this.enabledProperty, tabVisibleProperty, simActiveProperty],
      (enabled, visible, active) => enabled && visible && active,
    );
    this.audibleProperty = audibleProperty;
    const mixer = new Mixer(context, classes, this.masterGain, this._reverbLevel);
    this.mixer = mixer;
    audibleProperty.lazyLink(() => rampTo(mixer.masterGainNode, this.masterGain));

    // An iPhone interrupts the context of a hidden tab, and leaves it so.
    tabVisibleProperty.lazyLink((visible) => {
      if (visible && platform.mobileSafari && context.state === 'interrupted') {
        resumeAudio(context);
      }
    });
  }

  /** Returns the generator's id. A generator can be added once only: it keeps the controls that it gets here. */
  addSoundGenerator(
    generator: SoundGenerator,
    {
      sonificationLevel = SoundLevelEnum.BASIC,
      associatedViewNode = null,
      className = null,
    }: AddSoundGeneratorOptions = {},
  ): string | null {
    if (!this.mixer) {
      return refuse('add a sound generator to', 'ignoring (sound will not be produced)');
    }
    const inputs = this.mixer.inputsFor(className);

    generator.addEnableControlProperty(this.enabledProperty);
    if (sonificationLevel === SoundLevelEnum.ENHANCED) {
      generator.addEnableControlProperty(this.enhancedSoundEnabledProperty);
    }
    if (associatedViewNode) {
      generator.addEnableControlProperty(new DisplayedProperty(associatedViewNode, popupHost.current!.display));
    }
    for (const input of inputs) {
      generator.connect(input);
    }

    const id = `sg-${this.nextIdNumber++}`;
    this.ids.set(generator, id);
    return id;
  }

  removeSoundGenerator(generator: SoundGenerator): Refusable {
    if (!this.mixer) {
      return refuse('remove a sound generator from');
    }
    this.mixer.disconnect(generator);
    this.ids.delete(generator);
  }

  getSoundGeneratorId(generator: SoundGenerator): string | null {
    return this.ids.get(generator) ?? null;
  }

  setMasterOutputLevel(level: number): Refusable {
    if (!this.mixer) {
      return refuse('set the master output level on');
    }
    this._masterOutputLevel = level;
    rampTo(this.mixer.masterGainNode, this.masterGain);
  }

  getMasterOutputLevel(): number {
    return this._masterOutputLevel;
  }

  get masterOutputLevel(): number {
    return this.getMasterOutputLevel();
  }

  set masterOutputLevel(level: number) {
    this.setMasterOutputLevel(level);
  }

  /** At once, without a ramp. */
  setOutputLevelForClass(className: string, level: number): Refusable {
    if (!this.mixer) {
      return refuse('set the output level for a sound class on');
    }
    this.mixer.gainNodeOf(className).gain.value = level;
  }

  getOutputLevelForClass(className: string): number {
    if (!this.mixer) {
      refuse('get the output level for a sound class on', 'returning 0');
      return 0;
    }
    return this.mixer.gainNodeOf(className).gain.value;
  }

  /** The share of the sound that comes through the room, from 0 to 1. */
  setReverbLevel(level: number): Refusable {
    if (!this.mixer) {
      return refuse('set the reverb level on');
    }
    this._reverbLevel = level;
    this.mixer.setReverbLevel(level);
  }

  getReverbLevel(): number {
    return this._reverbLevel;
  }

  get reverbLevel(): number {
    return this.getReverbLevel();
  }

  set reverbLevel(level: number) {
    this.setReverbLevel(level);
  }

  get enabled(): boolean {
    return this.enabledProperty.value;
  }

  set enabled(enabled: boolean) {
    this.enabledProperty.value = enabled;
  }

  get sonificationLevel(): SoundLevel {
    return this.enhancedSoundEnabledProperty.value ? SoundLevelEnum.ENHANCED : SoundLevelEnum.BASIC;
  }

  set sonificationLevel(level: SoundLevel) {
    this.enhancedSoundEnabledProperty.value = level === SoundLevelEnum.ENHANCED;
  }

  /** With the query parameter `gainLoggingEnabled`, writes the gain to the console in each frame, for some seconds. */
  logGain(node: GainNode | undefined, duration = 1): void {
    if (!node || !queryParameters?.gainLoggingEnabled) {
      return;
    }
    const start = performance.now();
    const log = () => {
      const elapsed = performance.now() - start;
      console.log(`Time (ms): ${elapsed.toFixed(2)}, Gain Value: ${node.gain.value}`);
      if (elapsed < duration * 1000) {
        requestAnimationFrame(log);
      }
    };
    console.log('------- start of gain logging -----');
    log();
  }

  logMasterGain(duration?: number): void {
    this.logGain(this.mixer?.masterGainNode, duration);
  }

  logReverbGain(duration?: number): void {
    this.logGain(this.mixer?.reverbGainNode, duration);
  }

  private get masterGain(): number {
    return this.audibleProperty?.value ? this._masterOutputLevel : 0;
  }
}

/** Null where the manager was not initialized. */
type Refusable = null | undefined;

function refuse(attempt: string, outcome = 'ignoring'): null {
  console.warn(`an attempt was made to ${attempt} an uninitialized sound manager, ${outcome}`);
  return null;
}

const soundManager = new SoundManager();

// For the browser's console.
Object.assign(qorv, { soundDebug: { soundManager } });

tonsk.register('soundManager', soundManager);
export default soundManager;

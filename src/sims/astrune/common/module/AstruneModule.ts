// The model of a screen: its modes, of which only the chosen one runs, and the settings that they share.
import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import astrune from '#sims/astrune/astrune';
import AstruneConstants from '#sims/astrune/common/AstruneConstants';
import Mode from '#sims/astrune/common/model/Mode';
import type ModeList from '#sims/astrune/common/module/ModeList';
import type { SharedProperties } from '#sims/astrune/common/module/ModeListParameterList';

class AstruneModule {
  readonly playButtonPressedProperty = new BooleanProperty(true);
  readonly gravityEnabledProperty = new BooleanProperty(true);
  /** True during `stepOnce`. */
  readonly steppingProperty = new BooleanProperty(false);
  /** True while a mode goes back to its start. */
  readonly rewindingProperty = new BooleanProperty(false);
  /**
   * Mode divides this by the starting 0.525, at which its period takes 12 s of frame time; 0.91875
   * runs 1.75 times as fast.
   */
  readonly timeSpeedScaleProperty = new NumberProperty(AstruneConstants.STARTING_SPEED_SCALE);

  readonly showForcesProperty = new BooleanProperty(true);
  readonly showTapeProperty = new BooleanProperty(false);
  readonly offersTape: boolean;

  readonly modes: readonly Mode[];
  readonly modeProperty: Property<Mode>;

  constructor(
    offersTape: boolean,
    createModeList: (...properties: SharedProperties) => ModeList,
    modeIndex: number,
    showsKilograms: boolean,
  ) {
    // The order must match SharedProperties. The one parameterList goes to each mode, so they all
    // follow the same settings.
    const { configs, parameterList } = createModeList(
      this.playButtonPressedProperty,
      this.gravityEnabledProperty,
      this.steppingProperty,
      this.rewindingProperty,
      this.timeSpeedScaleProperty,
    );
    this.offersTape = offersTape;
    this.modes = configs.map((config) => new Mode(config, parameterList, showsKilograms));
    this.modeProperty = new Property(this.modes[modeIndex]);
  }

  step(dt: number): void {
    // The other modes stand still, each with its own clock and state.
    this.modeProperty.value.step(dt);
  }

  stepOnce(): void {
    // Mode runs while either play or this flag is on, so one step gets through a pause, though not
    // while a body is held. The 1/60 s is worth two of Mode's ticks. Left on, the flag would keep
    // a paused mode running.
    this.steppingProperty.value = true;
    this.step(1 / 60);
    this.steppingProperty.value = false;
  }

  reset(): void {
    // The stepping and rewinding flags are left out, as the calls that raise them also lower them.
    this.playButtonPressedProperty.reset();
    this.gravityEnabledProperty.reset();
    this.timeSpeedScaleProperty.reset();
    this.showForcesProperty.reset();
    this.showTapeProperty.reset();
    this.modeProperty.reset();
    // Masses, zoom and tape belong to each mode, so one that is not chosen now would otherwise
    // come back altered later.
    for (const mode of this.modes) {
      mode.reset();
    }
  }
}

astrune.register('AstruneModule', AstruneModule);
export default AstruneModule;

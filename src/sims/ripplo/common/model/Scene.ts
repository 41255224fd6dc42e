// One kind of wave: its settings, its sources on the left edge, and the lattice on which it spreads by
// u_tt = v²·(u_xx + u_yy), without loss and at one speed for all frequencies. Values are in SI units. The kinds differ
// only in scale: each has a time of its own, in which a wave moves 2/3 of a cell in a step.

import amplitudeString from 'string!RIPPLO/amplitude';
import frequencyString from 'string!RIPPLO/frequency';
import separationString from 'string!RIPPLO/separation';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type { NumberFormat } from '#sims/common/format';
import Quantity, { type QuantityOptions } from '#sims/common/Quantity';
import Lattice from '#sims/ripplo/common/model/Lattice';
import Oscillator, { type Disturbance } from '#sims/ripplo/common/model/Oscillator';
import TemporalMask from '#sims/ripplo/common/model/TemporalMask';
import WaveSpatialType from '#sims/ripplo/common/model/WaveSpatialType';
import RipploConstants from '#sims/ripplo/common/RipploConstants';
import ripplo from '#sims/ripplo/ripplo';

export interface Medium {
  /** Of the square. */
  side: number;
  waveSpeed: number;
  /** Its wavelengths are 16 to 40 cells: shorter ones would show the lattice's error. */
  frequency: { initial: number } & Omit<QuantityOptions, 'label'>;
  formats: Record<'length' | 'speed' | 'time', NumberFormat>;
}

export interface SceneOptions {
  numberOfSources: 1 | 2;
  initialAmplitude: number;
  waveSpatialType?: WaveSpatialType;
}

/** The upper source has the sign −1, the lower one 1, and a single one 0. */
export interface Source {
  readonly sign: number;
  readonly mask: TemporalMask;
  amplitude: number;
  separation: number;
}

const { AMPLITUDE_RANGE, CELLS_ACROSS } = RipploConstants;

// With it, a plane wave has the source's amplitude, and a circular one about that at one wavelength from its source.
const SOURCE_GAIN = 4 / 3;

// By then the last wave has left the square.
const STEPS_TO_REST = 360;

class Scene {
  /** The frame time of one step of the lattice. */
  static readonly STEP = 1 / 60;

  readonly medium: Medium;
  readonly cellWidth: number = 0;
  /** Scene time for each second of frame time. */
  readonly timeScaleFactor: number = 1;
  readonly waveSpatialType: WaveSpatialType;
  readonly lattice = new Lattice(CELLS_ACROSS + 1);
  readonly temporalMask1 = new TemporalMask();
  readonly temporalMask2 = new TemporalMask();
  readonly sources: readonly Source[];

  readonly frequencyProperty: Quantity;
  readonly amplitudeProperty: Quantity;
  readonly separationProperty: Quantity;
  readonly wavelengthProperty: ReadOnlyProperty<number>;
  readonly disturbanceProperty = new Property<Disturbance>('continuous');
  /** The devices' button. For a pulse it is pressed, and comes up by itself. */
  readonly isOnProperty = new BooleanProperty(true);
  readonly pulseFiringProperty = new BooleanProperty(false);
  /** How far the devices are from their rest, between −1 and 1. */
  readonly swingProperty = new NumberProperty(0);

  readonly timeProperty = new NumberProperty(0);
  /** Since the sources started. It stands while the scene rests. */
  readonly runTimeProperty = new NumberProperty(0);
  pulseStartTime = 0;
  stepIndex = 0;
  /** While it is true the field is frozen. */
  muted = true;

  /** What each source adds in the next step, for an amplitude of 1. Null while they do not emit. */
  private drive: number | null = null;
  private readonly oscillator = new Oscillator(() => this.nextPeriod());
  private isPulseWaiting = false;
  private lastEmissionStep = 0;

  constructor(medium: Medium, options: SceneOptions) {
    const { numberOfSources, initialAmplitude, waveSpatialType = WaveSpatialType.POINT } = options;
    const { initial, ...frequency } = medium.frequency;
    const cell = medium.side / CELLS_ACROSS;
    this.medium = medium;
    this.cellWidth = cell;
    this.timeScaleFactor = (Lattice.CELLS_PER_STEP * cell) / medium.waveSpeed / Scene.STEP;
    this.waveSpatialType = waveSpatialType;

    this.frequencyProperty = new Quantity(initial, { label: frequencyString, ...frequency });
    this.wavelengthProperty = new DerivedProperty([this.frequencyProperty], (value) => medium.waveSpeed / value);
    this.amplitudeProperty = new Quantity(initialAmplitude, {
      label: amplitudeString,
      unit: '%',
      scale: 100,
      range: AMPLITUDE_RANGE,
      step: 0.05,
    });
    this.separationProperty = new Quantity(60 * cell, {
      label: separationString,
      range: [20 * cell, 100 * cell],
      step: 10 * cell,
      ...medium.formats.length,
    });

    const masks = [this.temporalMask1, this.temporalMask2];
    const signs = numberOfSources === 1 ? [0] : [-1, 1];
    this.sources = signs.map((sign, index) => ({ sign, mask: masks[index], amplitude: 0, separation: 0 }));

    this.disturbanceProperty.lazyLink((disturbance) => {
      this.endPulse();
      this.isPulseWaiting = false;
      this.isOnProperty.value = disturbance === 'continuous';
    });
    this.isOnProperty.lazyLink((isOn) => {
      if (isOn && this.disturbanceProperty.value === 'pulse') {
        this.pulseStartTime = this.timeProperty.value;
        this.pulseFiringProperty.value = true;
        this.isPulseWaiting = true;
      }
    });
  }

  /** The lattice takes one step whatever `dt` is, so wavelengths are true only for `Scene.STEP`. */
  advanceTime(dt: number): void {
    const period = 1 / this.frequencyProperty.value;
    const sceneDt = dt * this.timeScaleFactor;
    this.timeProperty.value += sceneDt;
    if (this.pulseFiringProperty.value && this.timeProperty.value - this.pulseStartTime > period) {
      this.endPulse();
      this.isOnProperty.value = false;
    }

    if (!this.muted) {
      this.lattice.step();
      this.setSourceValues();
      this.runTimeProperty.value += sceneDt;
    }
    this.step(sceneDt);
    if (!this.muted) {
      if (this.waveSpatialType === WaveSpatialType.POINT) {
        this.applyTemporalMask();
      }
      this.lattice.changedEmitter.emit();
      this.stepIndex++;
    }
  }

  reset(): void {
    this.frequencyProperty.reset();
    this.amplitudeProperty.reset();
    this.separationProperty.reset();
    this.disturbanceProperty.reset();
    this.isOnProperty.reset();
    this.timeProperty.reset();
    this.stepIndex = 0;
    this.clear();
  }

  /** Takes all waves away. Devices that are on start afresh. */
  protected clear(): void {
    this.oscillator.stop();
    this.drive = null;
    this.swingProperty.reset();
    this.runTimeProperty.reset();
    this.rest();
  }

  /** The devices move on by `dt` of scene time, and a scene whose waves have left comes to rest. */
  protected step(dt: number): void {
    const { oscillator } = this;
    oscillator.advance(this.frequencyProperty.value * dt);
    this.swingProperty.value = oscillator.value * this.amplitudeProperty.value;

    // A point must give more for a longer wave, which spreads it over a wider circle.
    const reach = this.waveSpatialType === WaveSpatialType.POINT ? this.wavelengthProperty.value / this.cellWidth : 1;
    this.drive = this.passToSources(oscillator.disturbance ? SOURCE_GAIN * reach * oscillator.value : null);

    if (!this.muted && this.drive === null && this.stepIndex - this.lastEmissionStep >= STEPS_TO_REST) {
      this.rest();
    }
  }

  /** The devices begin a period: the first of a run or a pulse, or a further one. */
  protected beginPeriod(isFirst: boolean): void {
    if (isFirst) {
      this.startSources();
    }
  }

  /** Takes the devices' drive of this step, and returns that which reaches the lattice. Here they are the sources. */
  protected passToSources(drive: number | null): number | null {
    for (const source of this.sources) {
      source.amplitude = this.amplitudeProperty.value;
      source.separation = this.separationProperty.value;
    }
    return drive;
  }

  protected startSources(): void {
    this.muted = false;
    this.runTimeProperty.reset();
  }

  private nextPeriod(): Disturbance | null {
    const next = this.disturbanceProperty.value;
    if (!(next === 'pulse' ? this.isPulseWaiting : this.isOnProperty.value)) {
      return null;
    }
    this.isPulseWaiting = false;
    this.beginPeriod(next === 'pulse' || this.oscillator.disturbance !== next);
    return next;
  }

  private endPulse(): void {
    this.pulseFiringProperty.value = false;
    this.pulseStartTime = 0;
  }

  private setSourceValues(): void {
    const { drive, lattice } = this;
    if (drive === null) {
      return;
    }
    this.lastEmissionStep = this.stepIndex;
    for (const { sign, mask, amplitude, separation } of this.sources) {
      if (this.waveSpatialType === WaveSpatialType.PLANE) {
        lattice.addAlongColumn(0, amplitude * drive);
      } else {
        const row = Math.round((CELLS_ACROSS + (sign * separation) / this.cellWidth) / 2);
        lattice.addAtPoint(0, row, amplitude * drive);
        mask.recordEmission(row, this.stepIndex);
      }
    }
  }

  private applyTemporalMask(): void {
    const { lattice, temporalMask1, temporalMask2, stepIndex } = this;
    for (let x = 0; x < lattice.width; x++) {
      for (let y = 0; y < lattice.height; y++) {
        lattice.setAllowed(x, y, temporalMask1.matches(x, y, stepIndex) || temporalMask2.matches(x, y, stepIndex));
      }
    }
    const diagonal = Math.SQRT2 * lattice.width;
    temporalMask1.prune(diagonal, stepIndex);
    temporalMask2.prune(diagonal, stepIndex);
  }

  private rest(): void {
    this.muted = true;
    this.lattice.clear();
    this.temporalMask1.clear();
    this.temporalMask2.clear();
    this.lattice.changedEmitter.emit();
  }
}

ripplo.register('Scene', Scene);
export default Scene;

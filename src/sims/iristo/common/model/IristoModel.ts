// What both screens have: beams that end in an eye, and the color that it sees, which is the sum of the light that is
// arriving. Light is slowed down to be watched, and does not get fainter as it spreads.
import BooleanProperty from '#pulvo/BooleanProperty';
import Emitter from '#pulvo/Emitter';
import Property from '#pulvo/Property';
import FixedStepper from '#sims/common/FixedStepper';
import Beam from '#sims/iristo/common/model/Beam';
import Light from '#sims/iristo/common/model/Light';
import type Color from '#vellar/util/Color';

abstract class IristoModel {
  readonly beams: Beam[] = [];
  readonly seenColorProperty = new Property<Color>(Light.DARK.color);
  /** After the slices have moved on, or were filled anew. */
  readonly movedEmitter = new Emitter();

  readonly lightViewProperty = new Property<'beam' | 'photons'>('beam');
  readonly personViewProperty = new Property<'head' | 'silhouette'>('head');
  readonly isPlayingProperty = new BooleanProperty(true);

  private readonly stepper = new FixedStepper(Beam.STEP_SECONDS, () => this.advance());

  step(dt: number): void {
    if (this.isPlayingProperty.value && this.stepper.step(dt) > 0) {
      this.movedEmitter.emit();
    }
  }

  stepOnce(): void {
    this.stepper.step(1 / 60);
    this.movedEmitter.emit();
  }

  /** A subclass resets its flashlights first. */
  reset(): void {
    this.lightViewProperty.reset();
    this.personViewProperty.reset();
    this.isPlayingProperty.reset();
    this.stepper.reset();
    for (const beam of this.beams) {
      beam.fill();
    }
    this.movedEmitter.emit();
  }

  protected addBeam(beam: Beam): void {
    this.beams.push(beam);
    beam.arrivingProperty.lazyLink(() => {
      this.seenColorProperty.value = Light.mix(this.beams.map(({ arrivingProperty }) => arrivingProperty.value));
    });
    beam.fill();
  }

  protected advance(): void {
    for (const beam of this.beams) {
      beam.advance();
    }
  }
}

export default IristoModel;

// What both screens have: beams that end in an eye, and the color that it sees, which is the sum of the light that is
// arriving. Light is slowed down to be watched, and does not get fainter as it spreads.
import Emitter from '#pulvo/Emitter';
import Property from '#pulvo/Property';
import Clock from '#sims/common/Clock';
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

  readonly clock = new Clock(
    Beam.STEP_SECONDS,
    () => this.advance(),
    () => this.movedEmitter.emit(),
  );

  step(dt: number): void {
    this.clock.step(dt);
  }

  /** A subclass resets its flashlights first. */
  reset(): void {
    this.lightViewProperty.reset();
    this.personViewProperty.reset();
    this.clock.reset();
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

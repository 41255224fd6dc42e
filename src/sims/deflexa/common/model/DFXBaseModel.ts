// A gun that fires alpha particles from below through a window round one atom. Lengths are in femtometers. The atom
// stays where it is, its electrons deflect nothing, and the particles do not feel each other.
import protonsString from 'string!DEFLEXA/protons';
import garrow from '#garrow/garrow';
import Bounds2 from '#mox/Bounds2';
import type Random from '#mox/Random';
import BooleanProperty from '#pulvo/BooleanProperty';
import Emitter from '#pulvo/Emitter';
import Property from '#pulvo/Property';
import FixedStepper from '#sims/common/FixedStepper';
import Quantity from '#sims/common/Quantity';
import DFXConstants from '#sims/deflexa/common/DFXConstants';
import AlphaParticle from '#sims/deflexa/common/model/AlphaParticle';
import type AtomSpace from '#sims/deflexa/common/model/AtomSpace';
import deflexa from '#sims/deflexa/deflexa';

// In seconds.
const STEP = 1 / 60;
const CROSSING_TIME = 1.5;
const FADE_TIME = 3;

// Twenty particles a second.
const STEPS_PER_SHOT = 3;

abstract class DFXBaseModel {
  readonly bounds: Bounds2;
  abstract readonly atomSpaces: readonly [AtomSpace];

  readonly isGunOnProperty = new BooleanProperty(false);
  readonly protonCountProperty = new Quantity(DFXConstants.GOLD_PROTON_COUNT, {
    label: protonsString,
    range: [20, 92],
    step: 1,
  });

  /** True for a moment when the student changes the atom. What was fired at the old one is then removed. */
  readonly userInteractionProperty = new BooleanProperty(false);

  /** Those in the window. */
  readonly particles = new Set<AlphaParticle>();
  /** Those that have left it, for as long as their traces show. */
  readonly fadingParticles = new Set<AlphaParticle>();
  /** Of all that have left. */
  readonly mostDeflectedProperty = new Property<AlphaParticle | null>(null);
  readonly particlesChangedEmitter = new Emitter();

  private readonly random: Random;
  private readonly stepper = new FixedStepper(STEP, () => this.advance());
  private stepsToShot = 0;

  constructor(windowWidth: number, random: Random = garrow.random) {
    this.bounds = Bounds2.point(0, 0).dilated(windowWidth / 2);
    this.random = random;

    this.userInteractionProperty.lazyLink((isInteracting) => isInteracting && this.removeAllParticles());
    this.protonCountProperty.lazyLink(() => {
      this.userInteractionProperty.value = true;
      this.userInteractionProperty.value = false;
    });
  }

  step(dt: number): void {
    const isAtRest = !this.isGunOnProperty.value && this.particles.size + this.fadingParticles.size === 0;
    if (!isAtRest && this.stepper.step(dt) > 0) {
      this.particlesChangedEmitter.emit();
    }
  }

  removeAllParticles(): void {
    this.particles.clear();
    this.fadingParticles.clear();
    this.mostDeflectedProperty.reset();
    this.particlesChangedEmitter.emit();
  }

  reset(): void {
    this.isGunOnProperty.reset();
    this.protonCountProperty.reset();
    this.userInteractionProperty.reset();
    this.removeAllParticles();
    this.stepper.reset();
    this.stepsToShot = 0;
  }

  private advance(): void {
    for (const particle of this.fadingParticles) {
      particle.traceStrength -= STEP / FADE_TIME;
      if (particle.traceStrength <= 0) {
        this.fadingParticles.delete(particle);
      }
    }
    for (const particle of this.particles) {
      particle.advance((this.bounds.height * STEP) / CROSSING_TIME);
      if (!this.bounds.containsPoint(particle.position)) {
        this.retire(particle);
      }
    }
    if (this.isGunOnProperty.value && --this.stepsToShot <= 0) {
      this.stepsToShot = STEPS_PER_SHOT;
      const offset = this.bounds.minX + this.random.nextDouble() * this.bounds.width;
      this.particles.add(new AlphaParticle(this.atomSpaces[0].createTrajectory(offset)));
    }
  }

  private retire(particle: AlphaParticle): void {
    this.particles.delete(particle);
    this.fadingParticles.add(particle);
    const record = this.mostDeflectedProperty.value;
    if (!record || particle.trajectory.deflection > record.trajectory.deflection) {
      this.mostDeflectedProperty.value = particle;
    }
  }
}

deflexa.register('DFXBaseModel', DFXBaseModel);
export default DFXBaseModel;

// A source, a generator and a bulb in a row, in watts and joules. Each takes what the one before passes on, at once:
// nothing has inertia or needs to warm up, and only the cyclist has a store that runs out.

import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import NumberProperty from '#pulvo/NumberProperty';
import FixedStepper from '#sims/common/FixedStepper';
import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import morphen from '#sims/morphen/morphen';
import Belt from '#sims/morphen/systems/model/Belt';
import Carousel from '#sims/morphen/systems/model/Carousel';
import Cyclist from '#sims/morphen/systems/model/Cyclist';
import FallingWater from '#sims/morphen/systems/model/FallingWater';
import FluorescentBulb from '#sims/morphen/systems/model/FluorescentBulb';
import Generator from '#sims/morphen/systems/model/Generator';
import IncandescentBulb from '#sims/morphen/systems/model/IncandescentBulb';
import type LightBulb from '#sims/morphen/systems/model/LightBulb';
import scene from '#sims/morphen/systems/model/scene';
import TeaKettle from '#sims/morphen/systems/model/TeaKettle';
import type WheelDriver from '#sims/morphen/systems/model/WheelDriver';

const SLIDE = 140;

class SystemsModel {
  /**
   * Field initializers run from top to bottom. This one has to come before the elements, which
   * take it in their constructors, and those before the carousels and the belt that use them.
   */
  readonly energyChunksVisibleProperty = new BooleanProperty(true);
  readonly timeProperty = new NumberProperty(0);

  readonly cyclist = new Cyclist(this.energyChunksVisibleProperty);
  readonly teaKettle = new TeaKettle(this.energyChunksVisibleProperty);
  readonly fallingWater = new FallingWater(this.energyChunksVisibleProperty);
  readonly generator = new Generator(this.energyChunksVisibleProperty);
  readonly incandescentBulb = new IncandescentBulb(this.energyChunksVisibleProperty);
  readonly fluorescentBulb = new FluorescentBulb(this.energyChunksVisibleProperty);

  readonly sources = new Carousel<WheelDriver>(
    [this.cyclist, this.teaKettle, this.fallingWater],
    new Vector2(-SLIDE, 0),
  );
  readonly bulbs = new Carousel<LightBulb>([this.incandescentBulb, this.fluorescentBulb], new Vector2(SLIDE, 0));

  /**
   * The belt shows at an opacity of exactly 1, so it vanishes at the first step of the cyclist's
   * fading and comes back when she is fully there.
   */
  readonly belt = new Belt(
    { center: scene.rearHub, radius: scene.rearPulleyRadius },
    { center: scene.hub, radius: scene.pulleyRadius },
    new DerivedProperty([this.cyclist.opacityProperty], (opacity) => opacity === 1),
  );

  /**
   * `advance` is called from here alone, with the time step that the stepper hands it.
   */
  private readonly stepper = new FixedStepper(MRPHConstants.SIM_TIME_PER_TICK_NORMAL, (dt) => this.advance(dt));

  step(dt: number): void {
    this.stepper.step(dt);
  }

  reset(): void {
    this.energyChunksVisibleProperty.reset();
    this.sources.reset();
    // The generator is in no carousel, so it needs a reset of its own.
    this.generator.reset();
    this.bulbs.reset();
    this.stepper.reset();
    this.timeProperty.reset();
  }

  /**
   * One tick, from source to bulb. Each element is stepped after the one that feeds it, so a
   * change of power reaches the bulb within the same tick; the reverse order would delay it by a
   * tick at each stage.
   */
  private advance(dt: number): void {
    const { generator } = this;
    const source = this.sources.chosenProperty.value;
    const bulb = this.bulbs.chosenProperty.value;
    // Both carousels move on in each tick, but of their elements just the chosen source and bulb
    // are stepped below. A source that is not chosen draws no power and begins no chunks.
    this.sources.step(dt);
    this.bulbs.step(dt);

    source.step(dt);
    // Chunks change hands between the two steps, so that the generator has them before its own
    // step in this tick. The same goes for the bulb below.
    if (source.outgoingEnergyChunks.length > 0) {
      generator.injectEnergyChunks(source.extractOutgoingEnergyChunks());
    }
    // The direction goes along with the power because the watts do not tell which way the wheel
    // turns.
    generator.step(dt, source.usefulPower, source.turnDirection);
    if (generator.outgoingEnergyChunks.length > 0) {
      bulb.injectEnergyChunks(generator.extractOutgoingEnergyChunks());
    }
    bulb.step(dt, generator.usefulPower);
    // Time moves last, so that what listens to it, such as the repainting of the chunks, finds the
    // tick complete.
    this.timeProperty.value += dt;
  }
}

morphen.register('SystemsModel', SystemsModel);
export default SystemsModel;

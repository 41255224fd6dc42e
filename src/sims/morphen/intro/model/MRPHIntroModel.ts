// Two blocks, two beakers and two burners on a table, in SI units, with y up from the table and x = 0 in its middle.
//
// Each thing has one temperature, and the energy m·c·T. Two that touch exchange heat at the rate G·ΔT, where G is the
// factor of their materials times the outline that they share; the air has all outline that touches nothing else.
// Table and stands insulate. There is no radiation, no freezing, and boiling takes energy away but no mass.

import garrow from '#garrow/garrow';
import type Random from '#mox/Random';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import Clock from '#sims/common/Clock';
import FixedStepper from '#sims/common/FixedStepper';
import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import Beaker from '#sims/morphen/common/model/Beaker';
import HeatTransferConstants from '#sims/morphen/common/model/HeatTransferConstants';
import type ThermalBody from '#sims/morphen/common/model/ThermalBody';
import Air from '#sims/morphen/intro/model/Air';
import Block from '#sims/morphen/intro/model/Block';
import Burner from '#sims/morphen/intro/model/Burner';
import type ChunkSurroundings from '#sims/morphen/intro/model/ChunkSurroundings';
import type { PartyID } from '#sims/morphen/intro/model/EnergyBalanceRecord';
import EnergyBalanceTracker from '#sims/morphen/intro/model/EnergyBalanceTracker';
import type Thing from '#sims/morphen/intro/model/RectangularThermalMovableModelElement';
import type { Support } from '#sims/morphen/intro/model/RectangularThermalMovableModelElement';
import rectangles from '#sims/morphen/intro/model/rectangles';
import Tabletop from '#sims/morphen/intro/model/Tabletop';
import TemperatureAndColorSensor, { type Touchable } from '#sims/morphen/intro/model/TemperatureAndColorSensor';
import morphen from '#sims/morphen/morphen';

const { SIM_TIME_PER_TICK_NORMAL: TICK, ZERO_CELSIUS } = MRPHConstants;

const SENSOR_COUNT = 4;
const FAST_SPEED = 4;

class MRPHIntroModel {
  static readonly FAST_SPEED = FAST_SPEED;
  /** Of the tips of the thermometers in the rack, where they hang behind each other. */
  static readonly STORAGE_POSITION = new Vector2(-0.277, 0.161);

  readonly energyChunksVisibleProperty = new BooleanProperty(true);
  readonly linkedHeatersProperty = new BooleanProperty(false);
  readonly clock = new Clock(TICK, (dt) => this.advance(dt), undefined, { maxSteps: 6 * FAST_SPEED });
  readonly isPlayingProperty = this.clock.isPlayingProperty;
  readonly simSpeedProperty = this.clock.paceProperty;
  /** In seconds; it stands still in a pause. */
  readonly timeProperty = new NumberProperty(0);

  readonly air: Air;
  readonly leftBurner = new Burner('leftBurner', -0.07, this.energyChunksVisibleProperty);
  readonly rightBurner = new Burner('rightBurner', 0.04, this.energyChunksVisibleProperty);
  readonly ironBlock: Block;
  readonly brick: Block;
  readonly waterBeaker: Beaker;
  readonly oliveOilBeaker: Beaker;
  readonly temperatureAndColorSensors = Array.from(
    { length: SENSOR_COUNT },
    () => new TemperatureAndColorSensor(MRPHIntroModel.STORAGE_POSITION),
  );

  readonly burners = [this.leftBurner, this.rightBurner];
  readonly blocks: readonly Block[];
  readonly beakers: readonly Beaker[];
  /** Blocks first. */
  readonly things: readonly Thing[];

  readonly chunksMovedEmitter = new Emitter();

  /** The joules that the burners have given, less what ice, steam and the room have taken. */
  energyFromOutside = 0;

  private readonly tabletop: Tabletop;
  private readonly energyBalanceTracker = new EnergyBalanceTracker();
  private readonly chunkHolders = new Map<PartyID, Thing | ChunkSurroundings>();
  private readonly random: Random;

  private readonly fallStepper = new FixedStepper(TICK, (dt) => this.dropLooseThings(dt));

  constructor(random: Random = garrow.random) {
    const shared = { energyChunksVisibleProperty: this.energyChunksVisibleProperty, random };
    const boilingPoint = ZERO_CELSIUS + 100;
    this.random = random;
    this.air = new Air(this.energyChunksVisibleProperty, random);
    this.ironBlock = new Block({ ...shared, id: 'iron', x: -0.25, mass: 1, specificHeat: 450 });
    this.brick = new Block({ ...shared, id: 'brick', x: -0.17, mass: 0.25, specificHeat: 840 });
    this.waterBeaker = new Beaker({ ...shared, id: 'water', x: 0.148, mass: 0.3, specificHeat: 4186, boilingPoint });
    this.oliveOilBeaker = new Beaker({ ...shared, id: 'oliveOil', x: 0.244, mass: 0.275, specificHeat: 1970 });
    this.blocks = [this.ironBlock, this.brick];
    this.beakers = [this.waterBeaker, this.oliveOilBeaker];
    this.things = [...this.blocks, ...this.beakers];

    const { things, burners, temperatureAndColorSensors: sensors } = this;
    this.tabletop = new Tabletop({ room: this.air.bounds, things, burners, sensors });
    for (const { id, chunks } of [this.air, ...burners]) {
      this.chunkHolders.set(id, chunks);
    }
    for (const thing of things) {
      this.chunkHolders.set(thing.id, thing);
      thing.userControlledProperty.lazyLink((isHeld) => isHeld && this.pickUp(thing));
    }
    for (const sensor of sensors) {
      sensor.userControlledProperty.lazyLink(() => this.attach(sensor));
      sensor.activeProperty.lazyLink(() => this.attach(sensor));
    }
    this.linkBurners();
  }

  constrainPosition(thing: Thing, proposal: Vector2): Vector2 {
    return this.tabletop.constrainPosition(thing, proposal);
  }

  /** Puts a thing, with all that it carries, at a position that `constrainPosition` gave. */
  moveThing(thing: Thing, position: Vector2): void {
    this.tabletop.move(thing, position);
    this.followMove();
  }

  /** What a thing that is held hangs over. */
  findSupportUnder(thing: Thing): Support {
    return this.tabletop.findSupport(thing, thing.position.x).support;
  }

  /** Things fall and thermometers read also in a pause. */
  step(dt: number): void {
    this.fallStepper.step(dt);
    this.clock.step(dt);
    for (const sensor of this.temperatureAndColorSensors) {
      sensor.read(sensor.activeProperty.value ? this.findTouchableAt(sensor.positionProperty.value) : this.air);
    }
  }

  reset(): void {
    this.energyChunksVisibleProperty.reset();
    this.linkedHeatersProperty.reset();
    this.clock.reset();
    for (const part of [this.air, ...this.burners, ...this.things, ...this.temperatureAndColorSensors]) {
      part.reset();
    }
    this.energyBalanceTracker.clearAllBalances();

    this.timeProperty.reset();
    this.energyFromOutside = 0;
    this.fallStepper.reset();
    this.chunksMovedEmitter.emit();
  }

  private linkBurners(): void {
    const follow = (power: number) => {
      for (const { powerProperty } of this.linkedHeatersProperty.value ? this.burners : []) {
        powerProperty.value = power;
      }
    };
    for (const { powerProperty } of this.burners) {
      powerProperty.lazyLink(follow);
    }
    this.linkedHeatersProperty.lazyLink(() => follow(this.leftBurner.powerProperty.value));
  }

  private pickUp(thing: Thing): void {
    thing.supportProperty.value = null;
    thing.fallSpeed = 0;
    for (const sensor of this.temperatureAndColorSensors) {
      this.attach(sensor);
    }
  }

  /** Not at every move: a thing would sweep up each thermometer that it passes. */
  private attach(sensor: TemperatureAndColorSensor): void {
    const isLoose = sensor.activeProperty.value && !sensor.userControlledProperty.value;
    sensor.carrier = (isLoose && this.findThingAt(sensor.positionProperty.value)) || null;
  }

  private findThingAt(point: Vector2): Thing | undefined {
    // Of two stacked blocks, the upper one covers the top of the lower.
    let found: Thing | undefined;
    for (const thing of this.things) {
      const isInFront = !found || (thing instanceof Block && thing.position.y > found.position.y);
      if (isInFront && thing.getProjectedShape().containsPoint(point)) {
        found = thing;
      }
    }
    return found;
  }

  private findTouchableAt(point: Vector2): Touchable {
    const thing = this.findThingAt(point);
    if (thing && !(thing instanceof Beaker && point.y > thing.thermalContactArea.maxY)) {
      return thing;
    }
    return this.leftBurner.findAt(point) ?? this.rightBurner.findAt(point) ?? this.air;
  }

  private dropLooseThings(dt: number): void {
    for (const thing of this.things) {
      if (thing.isLoose) {
        this.tabletop.drop(thing, dt);
        this.followMove();
      }
    }
  }

  private followMove(): void {
    for (const beaker of this.beakers) {
      beaker.updateFluidLevel(this.blocks);
    }
    this.chunksMovedEmitter.emit();
  }

  private advance(dt: number): void {
    for (const thing of this.things) {
      this.exchangeAround(thing, dt);
    }
    for (const burner of this.burners) {
      const load = this.findLoad(burner);
      const heat = burner.heat(load, dt);
      this.energyFromOutside += heat;
      this.energyBalanceTracker.logEnergyExchange(burner.id, load.id, heat);
    }
    for (const beaker of this.beakers) {
      const steam = beaker.boil();
      this.energyFromOutside -= steam;
      this.energyBalanceTracker.logEnergyExchange(beaker.id, 'air', steam);
    }
    this.energyFromOutside -= this.air.exchangeWithRoom(dt);

    this.energyBalanceTracker.settle(this.moveChunk);
    let hasMoved = false;
    for (const holder of this.chunkHolders.values()) {
      hasMoved = holder.stepEnergyChunks(dt) || hasMoved;
    }
    if (hasMoved) {
      this.chunksMovedEmitter.emit();
    }
    this.timeProperty.value += dt;
  }

  private findLoad(burner: Burner): ThermalBody {
    for (const thing of this.things) {
      if (standsOn(thing, burner)) {
        return thing;
      }
    }
    return this.air;
  }

  /** With the things after it in the list, so that each pair has its turn once, and with the air. */
  private exchangeAround(thing: Thing, dt: number): void {
    const { things } = this;
    const area = thing.thermalContactArea;
    let freeOutline = 2 * (area.width + area.height);
    if (area.minY < rectangles.EPSILON || standsOn(thing, this.leftBurner) || standsOn(thing, this.rightBurner)) {
      freeOutline -= area.width;
    }
    for (const other of things) {
      const outline = other === thing ? 0 : rectangles.sharedOutline(area, other.thermalContactArea);
      freeOutline -= outline;
      if (things.indexOf(other) > things.indexOf(thing)) {
        this.exchange(thing, other, outline, dt);
      }
    }
    if (thing instanceof Block) {
      for (const beaker of this.beakers) {
        const wetOutline = freeOutline * beaker.getImmersion(area);
        freeOutline -= wetOutline;
        this.exchange(thing, beaker, wetOutline, dt);
      }
    }
    this.exchange(thing, this.air, freeOutline, dt);
  }

  private exchange(from: ThermalBody, to: ThermalBody, outline: number, dt: number): void {
    if (outline > rectangles.EPSILON) {
      const conductance = outline * HeatTransferConstants.getHeatTransferFactor(from.id, to.id);
      this.energyBalanceTracker.logEnergyExchange(from.id, to.id, from.exchangeWith(to, conductance, dt));
    }
  }

  private readonly moveChunk = (fromID: PartyID, toID: PartyID): boolean => {
    const point = this.findCrossing(toID, fromID);
    const chunk = this.chunkHolders.get(fromID)!.extractEnergyChunkClosestToPoint(point);
    if (chunk) {
      this.chunkHolders.get(toID)!.receiveEnergyChunk(chunk);
    }
    return chunk !== null;
  };

  /** The middle of the receiver; or, with the air, some point of the other's top. */
  private findCrossing(toID: PartyID, fromID: PartyID): Vector2 {
    const id = toID === 'air' ? fromID : toID;
    const area =
      this.things.find((thing) => thing.id === id)?.thermalContactArea ??
      this.burners.find((burner) => burner.id === id)!.bounds;
    const isWithAir = toID === 'air' || fromID === 'air';
    return isWithAir ? new Vector2(area.minX + area.width * this.random.nextDouble(), area.maxY) : area.center;
  }
}

/** Also if a hand still holds it there. */
function standsOn({ position }: Thing, { bounds }: Burner): boolean {
  return (
    Math.abs(position.y - bounds.maxY) < rectangles.EPSILON && position.x >= bounds.minX && position.x <= bounds.maxX
  );
}

morphen.register('MRPHIntroModel', MRPHIntroModel);
export default MRPHIntroModel;

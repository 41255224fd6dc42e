// Moves the charges at speeds in proportion to the currents, hands them on at the vertices and keeps them evenly
// spaced. It only shows what the solver found: no current depends on where the charges are.
import Range from '#mox/Range';
import RunningAverage from '#mox/RunningAverage';
import { clamp } from '#mox/scalars';
import NumberProperty from '#pulvo/NumberProperty';
import type ObservableArray from '#pulvo/ObservableArray';
import type Charge from '#zappel-common/model/Charge';
import type Circuit from '#zappel-common/model/Circuit';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import pageRandom from '#zappel-common/model/pageRandom';
import type Vertex from '#zappel-common/model/Vertex';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

/** Where a charge can go on from a vertex. */
export interface ChargeLocation {
  circuitElement: CircuitElement;
  distance: number;
  /** The room on that way: from the vertex to the next charge. */
  distanceToClosestElectron: number;
}

// Circuit units a second, for each ampere.
const SPEED = 25;

const MAX_DT = 1 / 30;

// The farthest that a charge moves in a step; faster currents slow all charges. From half the separation on, a row of
// charges would seem to run backwards.
const MAX_MOVE = 0.43 * ZAPKCConstants.CHARGE_SEPARATION;

// Fewer amperes are the solver's rounding.
const MIN_CURRENT = 1e-10;

// Circuit units a second, in each pass. Faster: charges are seen to hurry. Slower: they stay bunched behind a junction.
const EQUALIZING_SPEED = 68.75;
const EQUALIZING_PASSES = 2;

// How many elements without charges are looked through for the next one.
const MAX_LOOK_AHEAD = 20;

// The steps over which the slowing is averaged, so that its readout does not flicker.
const AVERAGED_STEPS = 30;

class ChargeAnimator {
  readonly circuit: Circuit;
  readonly charges: ObservableArray<Charge>;

  /** The fraction of their proper speed at which the charges move. */
  scale = 1;
  readonly timeScaleRunningAverage = new RunningAverage(AVERAGED_STEPS);
  /** The average of `scale`, for display. */
  readonly timeScaleProperty = new NumberProperty(1, { range: new Range(0, 1) });

  constructor(circuit: Circuit) {
    this.circuit = circuit;
    this.charges = circuit.charges;
  }

  reset(): void {
    this.timeScaleProperty.reset();
    this.timeScaleRunningAverage.clear();
  }

  step(dt: number): void {
    if (this.charges.length === 0 || this.circuit.circuitElements.length === 0) {
      return;
    }
    const time = Math.min(dt, MAX_DT);
    this.updateScale();
    for (const charge of this.charges.getArray()) {
      if (!charge.circuitElement.chargeLayoutDirty) {
        this.propagate(charge, time);
      }
    }
    for (let pass = 0; pass < EQUALIZING_PASSES; pass++) {
      this.equalizeAll(time);
    }
    // Also those that stood still: their element may have been dragged.
    for (const charge of this.charges.getArray()) {
      charge.updatePositionAndAngle();
    }
  }

  /** A charge that runs past a vertex takes the way out with the most room, and waits if there is none. */
  propagate(charge: Charge, dt: number): void {
    const element = charge.circuitElement;
    const flow = flowOf(charge, element);
    if (Math.abs(flow) <= MIN_CURRENT) {
      return;
    }
    const distance = charge.distance + SPEED * flow * dt * this.scale;
    if (element.containsScalarLocation(distance)) {
      charge.distance = distance;
      return;
    }
    const locations =
      distance < 0
        ? this.getLocations(charge, -distance, element.startVertexProperty.value, 0)
        : this.getLocations(charge, distance - element.chargePathLength, element.endVertexProperty.value, 0);
    if (locations.length > 0) {
      const best = locations.reduce((a, b) => (b.distanceToClosestElectron > a.distanceToClosestElectron ? b : a));
      this.circuit.moveCharge(charge, best.circuitElement, best.distance);
    }
  }

  /** The places `overshoot` beyond the vertex, on each element whose current carries the charge away from it. */
  getLocations(charge: Charge, overshoot: number, vertex: Vertex, depth: number): ChargeLocation[] {
    const locations: ChargeLocation[] = [];
    for (const element of this.circuit.getNeighborCircuitElements(vertex)) {
      const flow = flowOf(charge, element);
      const entrance = flow > 0 ? element.startVertexProperty.value : element.endVertexProperty.value;
      if (Math.abs(flow) <= MIN_CURRENT || entrance !== vertex) {
        continue;
      }
      const length = element.chargePathLength;
      const fromEntrance = (distance: number) => (flow > 0 ? distance : length - distance);

      const rooms = this.circuit.getChargesInCircuitElement(element).map(({ distance }) => fromEntrance(distance));
      if (rooms.length === 0 && depth < MAX_LOOK_AHEAD) {
        for (const beyond of this.getLocations(charge, 0, element.getOppositeVertex(vertex), depth + 1)) {
          rooms.push(length + beyond.distanceToClosestElectron);
        }
      }
      if (rooms.length > 0) {
        locations.push({
          circuitElement: element,
          distance: clamp(fromEntrance(overshoot), 0, length),
          distanceToClosestElectron: Math.min(...rooms),
        });
      }
    }
    return locations;
  }

  /** In a random order, since a fixed one would herd the charges to one end. */
  equalizeAll(dt: number): void {
    for (const charge of pageRandom().shuffle(this.charges.getArray())) {
      const element = charge.circuitElement;
      if (!element.chargeLayoutDirty && Math.abs(element.currentProperty.value) >= MIN_CURRENT) {
        this.equalizeCharge(charge, dt);
      }
    }
  }

  /** Moves a charge toward the middle between its neighbors on its element, but never against its flow. */
  equalizeCharge(charge: Charge, dt: number): void {
    const { circuitElement: element, distance } = charge;
    let before = -Infinity;
    let after = Infinity;
    for (const other of this.circuit.getChargesInCircuitElement(element)) {
      if (other.distance < distance || (other.distance === distance && other.id < charge.id)) {
        before = Math.max(before, other.distance);
      } else if (other !== charge) {
        after = Math.min(after, other.distance);
      }
    }
    const shift = (before + after) / 2 - distance;
    if (Number.isFinite(shift) && shift * flowOf(charge, element) > 0) {
      const target = distance + clamp(shift, -EQUALIZING_SPEED * dt, EQUALIZING_SPEED * dt);
      if (element.containsScalarLocation(target)) {
        charge.distance = target;
      }
    }
  }

  private updateScale(): void {
    let maxCurrent = 0;
    for (const element of this.circuit.circuitElements.getArray()) {
      maxCurrent = Math.max(maxCurrent, Math.abs(element.currentProperty.value));
    }
    this.scale = Math.min(1, MAX_MOVE / (SPEED * maxCurrent * MAX_DT));
    this.timeScaleProperty.set(clamp(this.timeScaleRunningAverage.updateRunningAverage(this.scale), 0, 1));
  }
}

/** In amperes, positive where the charge is driven from the element's start to its end. */
function flowOf(charge: Charge, element: CircuitElement): number {
  return element.currentProperty.value * charge.charge;
}

zappelCommon.register('ChargeAnimator', ChargeAnimator);
export default ChargeAnimator;

// One of the electrons or arrows that show a current. It sits at a distance along the charge path of an element.
import Matrix3 from '#mox/Matrix3';
import Emitter from '#pulvo/Emitter';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import zappelCommon from '#zappel-common/zappelCommon';

let nextId = 0;

class Charge {
  /** Rises with each charge, and so along a circuit's list of them. */
  readonly id = nextId++;
  /** −1 for an electron, 1 for conventional current. */
  readonly charge: number = 0;
  readonly visibleProperty: ReadOnlyProperty<boolean>;
  /** To its point, turned along the path. It is changed in place, and then `changedEmitter` tells. */
  readonly matrix = Matrix3.identity();
  readonly changedEmitter = new Emitter();
  readonly disposeEmitter = new Emitter();

  /** Changed by the circuit's `moveCharge`. */
  circuitElement: CircuitElement;
  /** From the element's start. */
  distance = 0;

  constructor(
    circuitElement: CircuitElement,
    distance: number,
    visibleProperty: ReadOnlyProperty<boolean>,
    charge: number,
  ) {
    this.circuitElement = circuitElement;
    this.distance = distance;
    this.visibleProperty = visibleProperty;
    this.charge = charge;
    this.updatePositionAndAngle();
  }

  updatePositionAndAngle(): void {
    this.circuitElement.updateMatrixForPoint(this.distance, this.matrix);
    this.changedEmitter.emit();
  }

  dispose(): void {
    this.disposeEmitter.emit();
    this.disposeEmitter.removeAllListeners();
    this.changedEmitter.dispose();
  }
}

zappelCommon.register('Charge', Charge);
export default Charge;

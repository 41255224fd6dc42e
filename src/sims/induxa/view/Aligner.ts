// The places at which the parts of the circuit stand, and between which its wires run.
import Vector2 from '#mox/Vector2';
import type InduxaModel from '#sims/induxa/model/InduxaModel';

export interface CoilEnds {
  readonly topEnd: Vector2;
  readonly bottomEnd: Vector2;
}

class Aligner {
  readonly bulbPosition = new Vector2(190, 244);
  readonly voltmeterPosition = this.bulbPosition.plusXY(0, -165);
  readonly bottomCoilPosition: Vector2;
  readonly topCoilPosition: Vector2;
  readonly bottomCoilEndPositions: CoilEnds;
  readonly topCoilEndPositions: CoilEnds;

  /** The ends are given from their coil's center. */
  constructor({ bottomCoil, topCoil }: InduxaModel, bottomCoilEnds: CoilEnds, topCoilEnds: CoilEnds) {
    this.bottomCoilPosition = bottomCoil.position;
    this.topCoilPosition = topCoil.position;
    this.bottomCoilEndPositions = shift(bottomCoilEnds, bottomCoil.position);
    this.topCoilEndPositions = shift(topCoilEnds, topCoil.position);
  }
}

function shift({ topEnd, bottomEnd }: CoilEnds, offset: Vector2): CoilEnds {
  return { topEnd: topEnd.plus(offset), bottomEnd: bottomEnd.plus(offset) };
}

export default Aligner;

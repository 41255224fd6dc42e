// Three thousand balls, with n rows and a chance p to the right that the student sets. The share expected in bin k is
// the binomial C(n, k)·pᵏ·(1 − p)ⁿ⁻ᵏ, whose mean is np and whose standard deviation is √(np(1 − p)).
import chanceString from 'string!BINCAST/chance';
import rowsString from 'string!BINCAST/rows';
import garrow from '#garrow/garrow';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import Emitter from '#pulvo/Emitter';
import Property from '#pulvo/Property';
import type { RandomSource } from '#sims/bincast/common/model/Ball';
import BincastModel from '#sims/bincast/common/model/BincastModel';
import Board from '#sims/bincast/common/model/Board';
import LabBall from '#sims/bincast/lab/model/LabBall';
import Quantity from '#sims/common/Quantity';

const CAPACITY = 3000;
const STARTING_ROWS = 12;
const POURING_RATES = { balls: 15, paths: 100 };

class LabModel extends BincastModel {
  readonly rowsProperty = new Quantity(STARTING_ROWS, { label: rowsString, range: [1, 16], step: 1 });
  readonly chanceProperty = new Quantity(0.5, { label: chanceString, range: [0, 1], step: 0.05 });
  /** A ball that is shown as a path is counted at once. */
  readonly displayProperty = new Property<keyof typeof POURING_RATES>('balls');
  readonly showExpectedProperty = new BooleanProperty(false);

  readonly expectedMeanProperty = new DerivedProperty([this.rowsProperty, this.chanceProperty], (n, p) => n * p);
  readonly expectedDeviationProperty = new DerivedProperty([this.rowsProperty, this.chanceProperty], (n, p) =>
    Math.sqrt(n * p * (1 - p)),
  );
  readonly expectedSharesProperty = new DerivedProperty([this.rowsProperty, this.chanceProperty], (n, p) =>
    findBinomial(n, p),
  );

  /** True when the last ball has been counted. */
  readonly isOutOfBallsProperty = new DerivedProperty([this.histogram.totalProperty], (total) => total === CAPACITY);
  readonly tracedEmitter = new Emitter<[ball: LabBall]>();

  private readonly random: RandomSource;

  constructor(random: RandomSource = garrow.random) {
    super(CAPACITY, STARTING_ROWS);
    this.random = random;
    this.chanceProperty.lazyLink(() => this.erase());
    this.rowsProperty.lazyLink((rows) => {
      this.boardProperty.value = new Board(rows);
      this.erase();
    });
  }

  override reset(): void {
    this.rowsProperty.reset();
    this.chanceProperty.reset();
    this.displayProperty.reset();
    this.showExpectedProperty.reset();
    super.reset();
  }

  protected get pouringRate(): number {
    return POURING_RATES[this.displayProperty.value];
  }

  protected release(age: number): void {
    const ball = new LabBall(this.chanceProperty.value, this.rowsProperty.value, this.random);
    if (this.displayProperty.value === 'balls') {
      this.startFall(ball, age);
    } else {
      this.land(ball);
      this.tracedEmitter.emit(ball);
    }
  }
}

/** Row by row, as the board itself deals the shares out. */
function findBinomial(rows: number, chance: number): number[] {
  let shares = [1];
  for (let row = 0; row < rows; row++) {
    shares = [...shares, 0].map((share, bin, above) => (1 - chance) * share + chance * (above[bin - 1] ?? 0));
  }
  return shares;
}

export default LabModel;

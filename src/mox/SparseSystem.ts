// A square system of linear equations in which most coefficients are 0, as in those of a circuit. It is solved like
// one of `Matrix`, by elimination with partial pivoting, but does no work for a zero. One object serves system after
// system with the same storage.
import mox from '#mox/mox';

class SparseSystem {
  private size = 0;
  /** Row by row, each with its right side as a last column. */
  private entries = new Float64Array(0);
  /** Where each row begins in `entries`. Rows change places by changing these. */
  private rowStarts = new Int32Array(0);
  /** For the pivot in hand: the rows below it that are not 0 in its column, and the columns that are not 0 in its row. */
  private rows = new Int32Array(0);
  private columns = new Int32Array(0);

  /** Begins a system of that many equations, with nothing but zeros. */
  clear(size: number): void {
    this.size = size;
    if (size > this.rowStarts.length) {
      this.entries = new Float64Array(size * (size + 1));
      this.rowStarts = new Int32Array(size);
      this.rows = new Int32Array(size);
      this.columns = new Int32Array(size);
    }
    this.entries.fill(0, 0, size * (size + 1));
    for (let row = 0; row < size; row++) {
      this.rowStarts[row] = row * (size + 1);
    }
  }

  addCoefficient(row: number, column: number, value: number): void {
    this.entries[this.rowStarts[row] + column] += value;
  }

  setRightSide(row: number, value: number): void {
    this.entries[this.rowStarts[row] + this.size] = value;
  }

  /** Uses the system up. Null if it is singular, which as in `Matrix` takes a pivot of exactly 0. */
  solve(): Float64Array | null {
    for (let column = 0; column < this.size; column++) {
      if (!this.eliminate(column)) {
        return null;
      }
    }
    return this.substituteBack();
  }

  /** Brings the column's largest entry up to the diagonal and clears those below. False if there is none. */
  private eliminate(column: number): boolean {
    const { size, entries, rowStarts, rows, columns } = this;

    let rowCount = 0;
    let pivotRow = -1;
    let largest = 0;
    for (let row = column; row < size; row++) {
      const entry = entries[rowStarts[row] + column];
      if (entry !== 0) {
        rows[rowCount++] = rowStarts[row];
        if (Math.abs(entry) > largest) {
          largest = Math.abs(entry);
          pivotRow = row;
        }
      }
    }
    if (pivotRow < 0) {
      return false;
    }
    const pivotStart = rowStarts[pivotRow];
    rowStarts[pivotRow] = rowStarts[column];
    rowStarts[column] = pivotStart;

    let columnCount = 0;
    for (let later = column + 1; later <= size; later++) {
      if (entries[pivotStart + later] !== 0) {
        columns[columnCount++] = later;
      }
    }
    for (let i = 0; i < rowCount; i++) {
      const rowStart = rows[i];
      if (rowStart !== pivotStart) {
        const factor = entries[rowStart + column] / entries[pivotStart + column];
        for (let j = 0; j < columnCount; j++) {
          entries[rowStart + columns[j]] -= factor * entries[pivotStart + columns[j]];
        }
      }
    }
    return true;
  }

  private substituteBack(): Float64Array {
    const { size, entries, rowStarts } = this;
    const solution = new Float64Array(size);
    for (let row = size - 1; row >= 0; row--) {
      const rowStart = rowStarts[row];
      let rest = entries[rowStart + size];
      for (let column = row + 1; column < size; column++) {
        if (entries[rowStart + column] !== 0) {
          rest -= entries[rowStart + column] * solution[column];
        }
      }
      // Adding 0 turns −0 into 0.
      solution[row] = rest / entries[rowStart + row] + 0;
    }
    return solution;
  }
}

mox.register('SparseSystem', SparseSystem);
export default SparseSystem;

// The mathematical signs of labels and readouts. Those that look like a sign of the keyboard are written by number.
import ohmsString from 'string!VELLAR_QORV/symbol.ohms';
import resistivityString from 'string!VELLAR_QORV/symbol.resistivity';
import vellarQorv from '#vellar-qorv/vellarQorv';

const MathSymbols = {
  PLUS: '+',
  MINUS: '\u2212',
  TIMES: '\u00d7',
  DIVIDE: '÷',
  DOT: '\u22c5',
  UNARY_PLUS: '+',
  UNARY_MINUS: '-',
  EQUAL_TO: '=',
  NOT_EQUAL_TO: '≠',
  GREATER_THAN: '>',
  LESS_THAN: '<',
  PERCENT: '%',
  INFINITY: '∞',
  PI: 'π',
  PLUS_MINUS: '±',
  THETA: 'θ',
  /** A long dash, for a readout that has no value. */
  NO_VALUE: '\u2014',
  OHMS: ohmsString,
  RESISTIVITY: resistivityString,
} as const;

vellarQorv.register('MathSymbols', MathSymbols);
export default MathSymbols;

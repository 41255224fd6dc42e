// Vectors and 2D matrices against gl-matrix, in place on both sides, and the solve of the largest circuit against
// ml-matrix. The work goes over many objects, as a frame does, so that the engine cannot keep one in registers.
import { mat2d, vec2 } from 'gl-matrix';
import { Matrix as MlMatrix, solve } from 'ml-matrix';
import Matrix from '#mox/Matrix';
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import seededRandom from '#tests/support/seededRandom';
import { race, report } from './race.ts';

const COUNT = 1000;
const PASSES = 1000;
const LARGEST_CIRCUIT = 139;

const random = seededRandom(1);

const vectors = Array.from({ length: COUNT }, () => new Vector2(random.number(1, 2), random.number(1, 2)));
const glVectors = vectors.map(({ x, y }) => vec2.fromValues(x, y));
const step = new Vector2(0.25, -0.125);
const glStep = vec2.fromValues(step.x, step.y);

// Rigid motions, so that the entries stay of ordinary size however often they are multiplied.
const randomMotion = () => Matrix3.translationRotation(random.number(), random.number(), random.number(1, 3));
const toGl = (m: Matrix3) => mat2d.fromValues(m.m00, m.m10, m.m01, m.m11, m.m02, m.m12);
const matrices = Array.from({ length: COUNT }, randomMotion);
const glMatrices = matrices.map(toGl);
const stretched = matrices.map((matrix) => matrix.timesMatrix(Matrix3.scaling(1.25, 0.75)));
const glStretched = stretched.map(toGl);
const motion = randomMotion();
const glMotion = toGl(motion);

// Each side writes out its own loop: through one shared loop the engine would inline none of the operations.
function compare(title: string, ours: () => void, theirs: () => void): void {
  const repeated = (pass: () => void) => () => {
    for (let i = 0; i < PASSES; i++) {
      pass();
    }
  };
  report(title, race({ ours: repeated(ours), 'gl-matrix': repeated(theirs) }));
}

compare(
  'add vectors',
  () => {
    for (let i = 0; i < COUNT; i++) vectors[i].add(step);
  },
  () => {
    for (let i = 0; i < COUNT; i++) vec2.add(glVectors[i], glVectors[i], glStep);
  },
);
compare(
  'normalize vectors',
  () => {
    for (let i = 0; i < COUNT; i++) vectors[i].normalize();
  },
  () => {
    for (let i = 0; i < COUNT; i++) vec2.normalize(glVectors[i], glVectors[i]);
  },
);
compare(
  'transform vectors',
  () => {
    for (let i = 0; i < COUNT; i++) motion.multiplyVector2(vectors[i]);
  },
  () => {
    for (let i = 0; i < COUNT; i++) vec2.transformMat2d(glVectors[i], glVectors[i], glMotion);
  },
);
compare(
  'multiply 2D matrices',
  () => {
    for (let i = 0; i < COUNT; i++) matrices[i].multiplyMatrix(motion);
  },
  () => {
    for (let i = 0; i < COUNT; i++) mat2d.multiply(glMatrices[i], glMatrices[i], glMotion);
  },
);
compare(
  'invert 2D matrices',
  () => {
    for (let i = 0; i < COUNT; i++) matrices[i].invert();
  },
  () => {
    for (let i = 0; i < COUNT; i++) mat2d.invert(glMatrices[i], glMatrices[i]);
  },
);
// These repeat no quotient: six exact divisions, against one reciprocal on the other side.
compare(
  'invert stretched 2D matrices',
  () => {
    for (let i = 0; i < COUNT; i++) stretched[i].invert();
  },
  () => {
    for (let i = 0; i < COUNT; i++) mat2d.invert(glStretched[i], glStretched[i]);
  },
);
compare(
  'make 2D matrices',
  () => {
    for (let i = 0; i < COUNT; i++) matrices[i] = Matrix3.affine(0.5, 0.25, i, 0.75, 1.5, 2.5);
  },
  () => {
    for (let i = 0; i < COUNT; i++) glMatrices[i] = mat2d.fromValues(0.5, 0.75, 0.25, 1.5, i, 2.5);
  },
);

const system = Matrix.tabulate(LARGEST_CIRCUIT, LARGEST_CIRCUIT, () => random.number(-1, 1));
const rightSide = Matrix.tabulate(LARGEST_CIRCUIT, 1, () => random.number(-1, 1));
const [mlSystem, mlRightSide] = [system, rightSide].map(({ m, n, entries }) => MlMatrix.from1DArray(m, n, entries));
report(
  `solve ${LARGEST_CIRCUIT} equations`,
  race({ ours: () => system.solve(rightSide), 'ml-matrix': () => solve(mlSystem, mlRightSide) }, { rounds: 61 }),
);

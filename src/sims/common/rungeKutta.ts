// One step of the classical fourth-order Runge–Kutta method. It moves the numbers of a state on by `h`, under a law that
// says how fast each of them changes. For a mass on a spring:
//
//   rungeKutta(state, h, ([x, v], slopes) => {
//     slopes[0] = v;
//     slopes[1] = -(k / m) * x;
//   });

/** Writes the slopes that a state has. It must not keep either list. */
export type Law = (state: readonly number[], slopes: number[]) => void;

// All steps share them: a model takes many in a frame.
const [a, b, c, d, middle]: number[][] = [[], [], [], [], []];

/** Returns the state that it is given, changed. */
function rungeKutta(state: number[], h: number, slopesAt: Law): number[] {
  slopesAt(state, a);
  slopesAt(follow(state, a, h / 2), b);
  slopesAt(follow(state, b, h / 2), c);
  slopesAt(follow(state, c, h), d);
  for (let i = 0; i < state.length; i++) {
    state[i] += (h / 6) * (a[i] + 2 * b[i] + 2 * c[i] + d[i]);
  }
  return state;
}

function follow(state: number[], slopes: number[], time: number): number[] {
  middle.length = state.length;
  for (let i = 0; i < state.length; i++) {
    middle[i] = state[i] + time * slopes[i];
  }
  return middle;
}

export default rungeKutta;

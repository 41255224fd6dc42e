// The control points of the tracks that come ready made, in meters. Each of the three to ride begins above 5 m.
type Points = readonly (readonly [x: number, y: number])[];

// biome-ignore format: a track a line
const trackShapes = {
  valley: [[-5, 6], [0, 0], [5, 6]],
  jump: [[-6.5, 6], [-5.5, 2.5], [-4, 0.6], [-2.5, 1.5]],
  loop: [
    [-6, 6.5], [-4.6, 3.2], [-2.6, 0.9], [0, 0.2], [1.7, 1.7], [0.4, 3.2],
    [-0.9, 1.7], [0.8, 0.2], [3.2, 0.9], [4.9, 3.2], [6, 6.5],
  ],
  /** What the toolbox gives. */
  piece: [[-1.3, 5], [0, 4.6], [1.3, 5]],
} satisfies Record<string, Points>;

export type TrackShape = keyof typeof trackShapes;

export default trackShapes;

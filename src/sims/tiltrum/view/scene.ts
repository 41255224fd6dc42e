// The scale of the scene, and the paints that its parts and their icons share.
import LinearGradient from '#vellar/util/LinearGradient';

const scene = {
  /** View units a meter. Places are then 45 apart: room for a finger, and for "80 kg". */
  SCALE: 180,

  wood: '#c9823f',
  slate: '#434c85',
  stone: '#aab6cb',
  /** What is burnt into or painted on wood. */
  ink: '#40220a',

  /** From one color at the first point to another at the second. */
  gradient(x0: number, y0: number, x1: number, y1: number, from: string, to: string): LinearGradient {
    return new LinearGradient(x0, y0, x1, y1).addColorStop(0, from).addColorStop(1, to);
  },
};

export default scene;

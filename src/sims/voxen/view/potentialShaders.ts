// The shaders of the potential map. All draw the map's rectangle, and a pixel's potential is the red of its texel.
import VoxenConstants from '#sims/voxen/VoxenConstants';

const { K, MIN_POTENTIAL_DISTANCE, HALF_COLOR_POTENTIAL } = VoxenConstants;

const READS_POTENTIAL = `
  precision highp float;
  uniform highp sampler2D uPotential;
  uniform vec2 uTextureSize;
  float storedPotential() {
    return texture2D(uPotential, gl_FragCoord.xy / uTextureSize).r;
  }`;

const potentialShaders = {
  vertex: `
    attribute vec2 aCorner;
    uniform mat3 uCornerToClip;
    void main() {
      gl_Position = vec4((uCornerToClip * vec3(aCorner, 1.0)).xy, 0.0, 1.0);
    }`,

  clear: `
    precision highp float;
    void main() {
      gl_FragColor = vec4(0.0, 0.0, 0.0, 1.0);
    }`,

  /** Takes one charge away and adds another. Each is x, y and nanocoulombs. */
  compute: `${READS_POTENTIAL}
    uniform mat3 uPixelToModel;
    uniform vec3 uOld;
    uniform vec3 uNew;
    float potentialOf(vec3 charge) {
      vec2 point = (uPixelToModel * vec3(gl_FragCoord.xy, 1.0)).xy;
      return float(${K}) * charge.z / max(distance(point, charge.xy), float(${MIN_POTENTIAL_DISTANCE}));
    }
    void main() {
      gl_FragColor = vec4(storedPotential() + (potentialOf(uNew) - potentialOf(uOld)), 0.0, 0.0, 1.0);
    }`,

  display: `${READS_POTENTIAL}
    uniform vec3 uPositive;
    uniform vec3 uNegative;
    void main() {
      float volts = storedPotential();
      float opacity = abs(volts) / (abs(volts) + float(${HALF_COLOR_POTENTIAL}));
      gl_FragColor = vec4(volts > 0.0 ? uPositive : uNegative, 1.0) * opacity;
    }`,
};

export default potentialShaders;

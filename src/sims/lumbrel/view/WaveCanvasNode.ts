// The beams as waves, where there is no WebGL: each is a row of particles, one a wavelength, cut to its outline.
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type LightRay from '#sims/lumbrel/model/LightRay';
import WaveParticle from '#sims/lumbrel/model/WaveParticle';
import lightColor from '#sims/lumbrel/view/lightColor';
import CanvasNode, { type CanvasNodeOptions } from '#vellar/nodes/CanvasNode';
import Color from '#vellar/util/Color';

/**
 * Paints waves as rectangles that share one gradient per ray. The first paint lays a row of
 * particles for each ray, long enough for the part in view; later paints only shift these
 * particles to the phase of the moment and fill them through the ray's outline. Rows stay until
 * the rays or the node's bounds change, while a change of time merely asks for a new paint.
 * Positions and sizes are in model units, because the transform is appended to the canvas before
 * the rows are painted.
 */
interface Row {
  ray: LightRay;
  /** How many wavelengths from the origin its first crest is at the phase 0. */
  firstCrest: number;
  particles: WaveParticle[];
  gradient?: CanvasGradient;
}

// Straight pieces of the cosine from trough to trough.
const GRADIENT_STEPS = 12;

class WaveCanvasNode extends CanvasNode {
  private readonly modelViewTransform: ModelViewTransform2;
  private readonly timeProperty: ReadOnlyProperty<number>;
  private readonly raysProperty: ReadOnlyProperty<readonly LightRay[]>;
  /** Laid when they are first painted. */
  private rows: Row[] | null = null;

  constructor(
    raysProperty: ReadOnlyProperty<readonly LightRay[]>,
    modelViewTransform: ModelViewTransform2,
    timeProperty: ReadOnlyProperty<number>,
    options?: CanvasNodeOptions,
  ) {
    super(options);
    this.raysProperty = raysProperty;
    this.modelViewTransform = modelViewTransform;
    this.timeProperty = timeProperty;

    // A row depends on its ray and on the area in view, so both discard it here. Laying waits for
    // the next paint, so several changes in between cost one laying.
    const dropRows = () => {
      this.rows = null;
      this.invalidatePaint();
    };
    raysProperty.lazyLink(dropRows);
    this.on('selfBounds', dropRows);
    timeProperty.lazyLink(() => this.invalidatePaint());
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    this.rows ??= this.raysProperty.value.map((ray) => this.layRow(ray));
    this.modelViewTransform.getMatrix().canvasAppendTransform(context);
    for (const row of this.rows) {
      moveParticles(row, this.timeProperty.value);
      context.save();
      paintRow(context, row);
      context.restore();
    }
  }

  /** Enough particles to fill the beam as far as it can be seen, at every phase. */
  private layRow(ray: LightRay): Row {
    const { direction, crestSpacing, width, outline } = ray;
    const { leftTop, rightTop, leftBottom, rightBottom } = this.modelViewTransform.viewToModelBounds(this.canvasBounds);
    const crestsTo = (point: Vector2) => point.dot(direction) / crestSpacing;
    const inBeam = outline.map(crestsTo);
    const inSight = [leftTop, rightTop, leftBottom, rightBottom].map(crestsTo);
    // A beam from crest 0 to 40, seen from -10 to 25.3, gets the crests -2 to 27, which makes 30
    // particles. The margins keep the part in view covered while the row shifts by up to one
    // wavelength either way, so a phase beyond one turn would need wider ones.
    const firstCrest = Math.floor(Math.max(Math.min(...inBeam), Math.min(...inSight))) - 2;
    const lastCrest = Math.ceil(Math.min(Math.max(...inBeam), Math.max(...inSight))) + 1;

    const color = lightColor(ray.wavelength);
    const crest = color.withAlpha(Math.sqrt(ray.power)).toCSS();
    const trough = color.withAlpha(0).toCSS();
    // Out of view, the last crest can come before the first. One particle is laid even then,
    // because paintRow reads the first one for its gradient.
    const particles = Array.from(
      { length: Math.max(1, lastCrest - firstCrest + 1) },
      () => new WaveParticle(new Vector2(), width, crest, trough, direction.angle(), crestSpacing),
    );
    return { ray, firstCrest, particles };
  }
}

/**
 * Crests lie where the wave's phase is a whole number of turns, so a growing phase moves them
 * toward the origin. With firstCrest -2 and a phase of π/2, the row starts at -2.25 wavelengths.
 * The direction must have length 1 for these distances to hold.
 */
function moveParticles({ ray, firstCrest, particles }: Row, time: number): void {
  const first = firstCrest - ray.getPhase(time) / (2 * Math.PI);
  for (let index = 0; index < particles.length; index++) {
    const distance = (first + index) * ray.crestSpacing;
    particles[index].setX(distance * ray.direction.x).setY(distance * ray.direction.y);
  }
}

/**
 * The clip stays on the context, so the caller has to save before and restore after, or the next
 * ray would be cut to this outline too.
 */
function paintRow(context: CanvasRenderingContext2D, row: Row): void {
  context.beginPath();
  for (const { x, y } of row.ray.outline) {
    context.lineTo(x, y);
  }
  context.clip();

  row.gradient ??= createGradient(context, row.particles[0]);
  context.fillStyle = row.gradient;
  for (const particle of row.particles) {
    const { width, height, angle } = particle;
    context.save();
    context.translate(particle.getX(), particle.getY());
    context.rotate(angle);
    // Wider than the beam: the outline alone makes its edge.
    context.fillRect(-height / 2, -width, height, 2 * width);
    context.restore();
  }
}

function createGradient(context: CanvasRenderingContext2D, particle: WaveParticle): CanvasGradient {
  const gradient = context.createLinearGradient(-particle.height / 2, 0, particle.height / 2, 0);
  const trough = new Color(particle.particleGradientColor);
  const crest = new Color(particle.color);
  for (let step = 0; step <= GRADIENT_STEPS; step++) {
    const along = step / GRADIENT_STEPS;
    // The squared sine is the same curve as the WebGL shader's 0.5 + 0.5 cos: step 0 gives 0, step
    // 3 gives 0.5, step 6 the full crest and step 12 again 0, so neighbors meet where both are
    // transparent.
    gradient.addColorStop(along, Color.interpolateRGBA(trough, crest, Math.sin(Math.PI * along) ** 2).toCSS());
  }
  return gradient;
}

export default WaveCanvasNode;

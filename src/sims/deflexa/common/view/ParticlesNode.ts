// All alpha particles and their traces, on one canvas. The origin is the middle of the window.
import alphaImage from 'image!DEFLEXA/alphaParticle.png';
import Bounds2 from '#mox/Bounds2';
import DFXConstants from '#sims/deflexa/common/DFXConstants';
import type AlphaParticle from '#sims/deflexa/common/model/AlphaParticle';
import type DFXBaseModel from '#sims/deflexa/common/model/DFXBaseModel';
import colors from '#sims/deflexa/common/view/colors';
import CanvasNode from '#vellar/nodes/CanvasNode';

const { WINDOW_SIZE } = DFXConstants;
const PARTICLE_SIZE = 20;
const TRACE_OPACITY = 0.55;

class ParticlesNode extends CanvasNode {
  private readonly model: DFXBaseModel;
  private readonly unitsPerLength: number = 0;

  constructor(model: DFXBaseModel) {
    super({ canvasBounds: Bounds2.point(0, 0).dilated(WINDOW_SIZE / 2) });
    this.model = model;
    // View units per femtometer. One factor serves both directions, because the model's bounds are
    // as high as they are wide.
    this.unitsPerLength = WINDOW_SIZE / model.bounds.width;
    model.particlesChangedEmitter.addListener(() => this.invalidatePaint());
    // A model at rest emits nothing, so a change of these colors has to ask for the repaint
    // itself.
    colors.traceProperty.lazyLink(() => this.invalidatePaint());
    colors.litTraceProperty.lazyLink(() => this.invalidatePaint());
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    const { particles, fadingParticles, mostDeflectedProperty } = this.model;
    context.beginPath();
    // A particle leaves the set only once its center is outside, so its trace runs past the edge,
    // and its picture overlaps the edge even earlier. The clip cuts both off.
    context.rect(-WINDOW_SIZE / 2, -WINDOW_SIZE / 2, WINDOW_SIZE, WINDOW_SIZE);
    context.clip();
    context.lineJoin = 'bevel';

    context.strokeStyle = colors.traceProperty.value.toCSS();
    context.lineWidth = 1.5;
    for (const group of [fadingParticles, particles]) {
      for (const particle of group) {
        // A trace at half strength is drawn at 0.55 · 0.5 = 0.275. In the fading group the
        // strength drops by 1/180 with each step of the model.
        context.globalAlpha = TRACE_OPACITY * particle.traceStrength;
        this.strokeTrace(context, particle);
      }
    }

    // Otherwise the record and the pictures would be as faint as the last trace drawn. The record
    // is drawn from its property, so it stays after it has faded out of the set.
    context.globalAlpha = 1;
    if (mostDeflectedProperty.value) {
      // The rim keeps it clear of the pudding, which is as dark as the line is for a projector.
      context.strokeStyle = colors.windowProperty.value.toCSS();
      // Leaves (7.5 − 3.5) / 2 = 2 of the rim on either side of the line.
      context.lineWidth = 7.5;
      this.strokeTrace(context, mostDeflectedProperty.value);
      context.strokeStyle = colors.litTraceProperty.value.toCSS();
      context.lineWidth = 3.5;
      this.strokeTrace(context, mostDeflectedProperty.value);
    }

    for (const { position } of particles) {
      const left = position.x * this.unitsPerLength - PARTICLE_SIZE / 2;
      // The model's y grows upward and the canvas's downward, hence the sign. Half the size is
      // taken off to center the picture.
      const top = -position.y * this.unitsPerLength - PARTICLE_SIZE / 2;
      context.drawImage(alphaImage, left, top, PARTICLE_SIZE, PARTICLE_SIZE);
    }
  }

  private strokeTrace(context: CanvasRenderingContext2D, { trace, position }: AlphaParticle): void {
    const scale = this.unitsPerLength;
    // Each trace needs a path of its own, as the opacity differs. The first `lineTo` of an empty
    // path only sets its start, so no `moveTo` is needed, and the last one joins the trace to
    // where the particle is now.
    context.beginPath();
    for (const { x, y } of trace) {
      context.lineTo(x * scale, -y * scale);
    }
    context.lineTo(position.x * scale, -position.y * scale);
    context.stroke();
  }
}

export default ParticlesNode;

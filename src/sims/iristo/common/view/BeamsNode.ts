// All light of a screen on one canvas, as beams or as photons. The origin is the eye.
import Bounds2 from '#mox/Bounds2';
import IristoConstants from '#sims/iristo/common/IristoConstants';
import Beam from '#sims/iristo/common/model/Beam';
import type IristoModel from '#sims/iristo/common/model/IristoModel';
import Light, { type LightKind } from '#sims/iristo/common/model/Light';
import FlashlightNode from '#sims/iristo/common/view/FlashlightNode';
import CanvasNode from '#vellar/nodes/CanvasNode';

const { BEAM_HEIGHT, FAN_FACTOR } = IristoConstants;
const { LENS_RADIUS } = FlashlightNode;
const { SLICE_LENGTH } = Beam;

const PHOTON_RADIUS = 2.6;

// A beam is drawn this far past the eye, behind the head. Else a corner of a slanted one shows before the face.
const OVERSHOOT = 60;

class BeamsNode extends CanvasNode {
  private readonly model: IristoModel;
  /** For each beam, the light of each slice as it is on the canvas. */
  private readonly shown: Light[][];
  private readonly photonStyles = new Map<LightKind, string>();

  constructor(model: IristoModel) {
    const reach = Math.max(...model.beams.map(({ length, direction }) => length * Math.cos(direction)));
    const rise = Math.max(...model.beams.map(({ length, direction }) => length * Math.sin(direction)));
    const canvasBounds = new Bounds2(0, -rise, reach, rise).dilated(BEAM_HEIGHT * 0.6);
    super({ canvasBounds, pickable: false });
    this.model = model;
    this.shown = model.beams.map(({ slices }) => slices.map(({ light }) => light));
    model.lightViewProperty.lazyLink(() => this.invalidatePaint());
    model.movedEmitter.addListener(() => this.update());
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    for (const beam of this.model.beams) {
      context.save();
      context.rotate(beam.direction);
      if (this.model.lightViewProperty.value === 'beam') {
        paintBeam(context, beam);
      } else {
        this.paintPhotons(context, beam);
      }
      context.restore();
    }
  }

  /** A steady beam looks the same in every frame, and so do the photons of a dark one. */
  private update(): void {
    const { beams, lightViewProperty } = this.model;
    const showsPhotons = lightViewProperty.value === 'photons';
    let hasChanged = false;
    for (let beam = 0; beam < beams.length; beam++) {
      const shown = this.shown[beam];
      for (let index = 0; index < shown.length; index++) {
        const { light } = beams[beam].slices[index];
        hasChanged ||= light !== shown[index] || (showsPhotons && light.strength > 0);
        shown[index] = light;
      }
    }
    if (hasChanged) {
      this.invalidatePaint();
    }
  }

  private paintPhotons(context: CanvasRenderingContext2D, { slices, length }: Beam): void {
    let styled: LightKind | null = null;
    for (let index = 0; index < slices.length; index++) {
      for (const { kind, across, along } of slices[index].photons) {
        if (kind === null) {
          continue;
        }
        if (kind !== styled) {
          styled = kind;
          context.fillStyle = this.getPhotonStyle(kind);
        }
        const x = length - (index + along) * SLICE_LENGTH;
        context.beginPath();
        context.arc(x, across * FAN_FACTOR * halfWidthAt(x, length), PHOTON_RADIUS, 0, 2 * Math.PI);
        context.fill();
      }
    }
  }

  private getPhotonStyle(kind: LightKind): string {
    if (!this.photonStyles.has(kind)) {
      this.photonStyles.set(kind, new Light(kind).color.toCSS());
    }
    return this.photonStyles.get(kind)!;
  }
}

/** Slices of the same light are one trapezoid. */
function paintBeam(context: CanvasRenderingContext2D, { slices, length }: Beam): void {
  // Beams that overlap are of different primaries, so adding the screen's bytes adds their light.
  context.globalCompositeOperation = 'lighter';
  let from = length;
  slices.forEach(({ light }, index) => {
    const next = slices[index + 1];
    if (light === next?.light) {
      return;
    }
    const to = next ? length - (index + 1) * SLICE_LENGTH : -OVERSHOOT;
    // Black would hide the filter behind it.
    context.fillStyle = light.strength > 0 ? light.color.toCSS() : 'transparent';
    context.beginPath();
    context.moveTo(from, -halfWidthAt(from, length));
    context.lineTo(from, halfWidthAt(from, length));
    context.lineTo(to, halfWidthAt(to, length));
    context.lineTo(to, -halfWidthAt(to, length));
    context.fill();
    from = to;
  });
}

/** At a distance from the eye. */
function halfWidthAt(x: number, length: number): number {
  return BEAM_HEIGHT / 2 + (LENS_RADIUS - BEAM_HEIGHT / 2) * (x / length);
}

export default BeamsNode;

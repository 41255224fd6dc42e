// The paths of a mode's bodies on one canvas, each fading toward its old end.
import AstruneColorProfile from '#sims/astrune/common/AstruneColorProfile';
import type Body from '#sims/astrune/common/model/Body';
import type Mode from '#sims/astrune/common/model/Mode';
import CanvasNode from '#vellar/nodes/CanvasNode';

// A path is stroked in pieces of so many points, each paler than the one before by this share.
const PIECE = 50;
const FADE = 0.04;
const NEWEST_ALPHA = 0.8;

class PathsNode extends CanvasNode {
  private readonly mode: Mode;

  constructor(mode: Mode) {
    super({ pickable: false });
    this.mode = mode;
    mode.changedEmitter.addListener(() => this.invalidatePaint());
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    context.lineJoin = 'bevel';
    for (const body of this.mode.bodies) {
      this.paintPath(context, body);
    }
  }

  private paintPath(context: CanvasRenderingContext2D, { kind, path, state }: Body): void {
    const { origin, scale } = this.mode;
    context.strokeStyle = AstruneColorProfile[`${kind}Property`].value.toCSS();
    context.lineWidth = kind === 'moon' ? 2 : 3;

    // From the body itself, which is a little ahead of its newest point.
    let x = (state.position.x - origin.x) * scale;
    let y = (origin.y - state.position.y) * scale;
    let alpha = NEWEST_ALPHA;
    for (let index = path.length - 1; index >= 0; alpha -= FADE) {
      context.globalAlpha = alpha;
      context.beginPath();
      context.moveTo(x, y);
      for (const last = Math.max(-1, index - PIECE); index > last; index--) {
        x = path.getX(index) * scale;
        y = -path.getY(index) * scale;
        context.lineTo(x, y);
      }
      context.stroke();
    }
  }
}

export default PathsNode;

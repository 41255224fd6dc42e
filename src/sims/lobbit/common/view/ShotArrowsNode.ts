// The arrows on an object in flight: its velocity with the two components, its weight and the drag.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import palette from '#sims/common/palette';
import LobbitConstants from '#sims/lobbit/common/LobbitConstants';
import type Shot from '#sims/lobbit/common/model/Shot';
import field from '#sims/lobbit/common/view/field';
import Node from '#vellar/nodes/Node';
import RichText from '#vellar/nodes/RichText';
import ArrowNode, { type ArrowNodeOptions } from '#vellar-qorv/ArrowNode';

/** A kind of arrow without its property is never shown. */
export interface ArrowChoices {
  showVelocityProperty?: ReadOnlyProperty<boolean>;
  showForcesProperty?: ReadOnlyProperty<boolean>;
}

// View units for a metre a second, and for a newton.
const VELOCITY_SCALE = 5;
const FORCE_SCALE = 1.2;

const SHAPE = { headWidth: 14, headHeight: 13, isHeadDynamic: true, stroke: null, boundsMethod: 'unstroked' } as const;
const VELOCITY = { ...SHAPE, fill: palette.velocity, tailWidth: 5 };
const COMPONENT = { ...SHAPE, fill: palette.velocity, tailWidth: 2, headWidth: 10, headHeight: 10 };
const FORCE = { ...SHAPE, fill: palette.force, tailWidth: 5 };

// From an arrow's tip to the middle of its symbol.
const SYMBOL_DISTANCE = 14;

// The symbol of an arrow that is shorter still stands clear of the ball.
const BALL_RADIUS = 11;

// A component that is shorter than this hides its symbol, and so does the other one, which then lies on the velocity.
const LEAST_NAMED_LENGTH = 14;

class ShotArrowsNode extends Node {
  private readonly arrows: NamedArrow[];

  constructor(shot: Shot, { showVelocityProperty, showForcesProperty }: ArrowChoices) {
    super();
    const velocity = new NamedArrow('<i>v</i>', VELOCITY);
    const level = new NamedArrow('<i>v</i><sub>x</sub>', COMPONENT);
    // It stands aside, for the weight points the same way.
    const upright = new NamedArrow('<i>v</i><sub>y</sub>', COMPONENT, -16);
    const weight = new NamedArrow('<i>W</i>', FORCE, 8);
    const drag = new NamedArrow('<i>D</i>', FORCE);
    const forces = new Node({ children: shot.launch.hasAir ? [weight, drag] : [weight], visible: false });
    const velocities = new Node({ children: [level, upright, velocity], visible: false });
    this.children = [forces, velocities];
    this.arrows = [velocity, level, upright, weight, drag];
    weight.pointTo(0, FORCE_SCALE * shot.launch.mass * LobbitConstants.GRAVITY);

    const update = () => {
      const { x, y, vx, vy } = shot.state;
      this.visible = shot.isFlying;
      this.translation = field.transform.modelToViewXY(x, y);
      velocities.visible = showVelocityProperty?.value ?? false;
      forces.visible = showForcesProperty?.value ?? false;
      if (velocities.visible) {
        const [right, down] = [VELOCITY_SCALE * vx, -VELOCITY_SCALE * vy];
        const areApart = Math.min(right, Math.abs(down)) >= LEAST_NAMED_LENGTH;
        velocity.pointTo(right, down);
        level.pointTo(right, 0, areApart);
        upright.pointTo(0, down, areApart);
      }
      if (forces.visible) {
        const scale = FORCE_SCALE * shot.dragFactor * Math.hypot(vx, vy);
        drag.pointTo(-scale * vx, scale * vy);
      }
    };
    for (const property of [showVelocityProperty, showForcesProperty]) {
      if (property) {
        this.cleanup.lazyLink(property, update);
      }
    }
    this.cleanup.link(shot.stateProperty, update);
  }

  /** For a check box. */
  static createIcon(kind: 'velocity' | 'force'): Node {
    return new ArrowNode(0, 0, 28, 0, kind === 'velocity' ? VELOCITY : FORCE);
  }

  /** Only the newest shot keeps its symbols: those of several would pile up. */
  dropSymbols(): void {
    for (const arrow of this.arrows) {
      arrow.dropSymbol();
    }
  }
}

/** An arrow from the origin, with a symbol beyond its tip. */
class NamedArrow extends Node {
  private readonly arrow: ArrowNode;
  private readonly symbol: Node;

  constructor(symbol: string, style: ArrowNodeOptions, symbolShift = 0) {
    super();
    const text = new RichText(symbol, { font: palette.boldFont, fill: palette.light.text });
    this.arrow = new ArrowNode(0, 0, 0, 0, style);
    this.symbol = new Node({ children: [text.mutate({ centerX: symbolShift, centerY: 0 })] });
    this.children = [this.arrow, this.symbol];
  }

  dropSymbol(): void {
    this.symbol.detach();
  }

  pointTo(x: number, y: number, isNamed = true): void {
    const length = Math.hypot(x, y);
    this.arrow.setTailAndTip(0, 0, x, y);
    this.symbol.visible = isNamed && length > 1;
    if (this.symbol.visible) {
      const reach = (Math.max(length, BALL_RADIUS) + SYMBOL_DISTANCE) / length;
      this.symbol.setTranslation(reach * x, reach * y);
    }
  }
}

export default ShotArrowsNode;

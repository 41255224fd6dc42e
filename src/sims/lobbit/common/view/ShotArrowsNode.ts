// The arrows on an object in flight: its velocity with the two components, its weight and the drag.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import palette from '#sims/common/palette';
import withBacking from '#sims/common/withBacking';
import LobbitConstants from '#sims/lobbit/common/LobbitConstants';
import type Shot from '#sims/lobbit/common/model/Shot';
import field from '#sims/lobbit/common/view/field';
import isBehindCannon from '#sims/lobbit/common/view/isBehindCannon';
import ShotNode from '#sims/lobbit/common/view/ShotNode';
import Node from '#vellar/nodes/Node';
import RichText from '#vellar/nodes/RichText';
import ArrowNode, { type ArrowNodeOptions } from '#vellar-qorv/ArrowNode';

/** A kind of arrow without its property is never shown. */
export interface ArrowChoices {
  showVelocityProperty?: ReadOnlyProperty<boolean>;
  showForcesProperty?: ReadOnlyProperty<boolean>;
}

// View units for a meter a second, and for a newton.
const VELOCITY_SCALE = 5;
const FORCE_SCALE = 1.2;

const SHAPE = {
  headWidth: 14,
  headHeight: 13,
  isHeadDynamic: true,
  stroke: 'white',
  boundsMethod: 'unstroked',
} as const;
const VELOCITY = { ...SHAPE, fill: palette.velocity, tailWidth: 6 };
const COMPONENT = { ...SHAPE, fill: palette.velocity, tailWidth: 3.5, headWidth: 12, headHeight: 11 };
const FORCE = { ...SHAPE, fill: palette.force, tailWidth: 6 };

// From an arrow's tip to the middle of its symbol, which leaves 10 between the two.
const SYMBOL_DISTANCE = 18;

// From the weight, which points straight down, to the middle of another symbol down there.
const WEIGHT_CLEARANCE = 27;
const SYMBOL_BACKING = 'rgba(255, 255, 255, 0.75)';

// A component that is shorter than this hides its symbol, and so does the other one, which then lies on the velocity.
const LEAST_NAMED_LENGTH = 18;

class ShotArrowsNode extends Node {
  private readonly arrows: NamedArrow[];

  constructor(shot: Shot, { showVelocityProperty, showForcesProperty }: ArrowChoices) {
    super();
    const radius = ShotNode.findBallWidth(shot.launch.diameter) / 2;
    const velocity = new NamedArrow('<i>v</i>', radius, VELOCITY, 1);
    const level = new NamedArrow('<i>v</i><sub>x</sub>', radius, COMPONENT, 1);
    const upright = new NamedArrow('<i>v</i><sub>y</sub>', radius, COMPONENT, -1);
    const weight = new NamedArrow('<i>W</i>', radius, FORCE);
    const drag = new NamedArrow('<i>D</i>', radius, FORCE, -1);
    const forces = new Node({ children: shot.launch.hasAir ? [weight, drag] : [weight], visible: false });
    const velocities = new Node({ children: [level, upright, velocity], visible: false });
    this.children = [forces, velocities];
    this.arrows = [velocity, level, upright, weight, drag];
    weight.pointTo(0, FORCE_SCALE * shot.launch.mass * LobbitConstants.GRAVITY);

    const update = () => {
      const { x, y, vx, vy } = shot.state;
      this.visible = shot.isFlying && !isBehindCannon(shot.state, shot.launch, radius / field.SCALE);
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

/**
 * An arrow from the rim of a ball at the origin, with a symbol beyond its tip. Where it points down, the symbol keeps to
 * one side of the weight: −1 is left, 1 is right, and 0 is for the weight itself.
 */
class NamedArrow extends Node {
  private readonly radius: number = 0;
  private readonly side: number = 0;
  private readonly arrow: ArrowNode;
  private readonly symbol: Node;

  constructor(symbol: string, radius: number, style: ArrowNodeOptions, side = 0) {
    super();
    this.radius = radius;
    this.side = side;
    const text = new RichText(symbol, { font: palette.boldFont, fill: palette.light.text });
    this.arrow = new ArrowNode(0, 0, 0, 0, style);
    this.symbol = new Node({ children: [withBacking(text, SYMBOL_BACKING).mutate({ centerX: 0, centerY: 0 })] });
    this.children = [this.arrow, this.symbol];
  }

  dropSymbol(): void {
    this.symbol.detach();
  }

  pointTo(x: number, y: number, isNamed = true): void {
    const length = Math.hypot(x, y);
    const [cos, sin] = length > 0 ? [x / length, y / length] : [0, 0];
    const tip = this.radius + length;
    this.arrow.setTailAndTip(this.radius * cos, this.radius * sin, tip * cos, tip * sin);
    this.symbol.visible = isNamed && length > 1;
    if (this.symbol.visible) {
      const away = tip + SYMBOL_DISTANCE;
      const aside = this.side * Math.max(WEIGHT_CLEARANCE, this.side * away * cos);
      this.symbol.setTranslation(y > 0 ? aside : away * cos, away * sin);
    }
  }
}

export default ShotArrowsNode;

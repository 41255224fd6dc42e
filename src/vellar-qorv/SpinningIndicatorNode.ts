// The busy ring: spokes that fade behind a bright head, which runs clockwise while the owner calls `step`.
import Circle from '#vellar/nodes/Circle';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import type Paintable from '#vellar/nodes/Paintable';
import Rectangle from '#vellar/nodes/Rectangle';
import Color from '#vellar/util/Color';
import PaintColorProperty from '#vellar/util/PaintColorProperty';
import type { ColorValue } from '#vellar/util/PaintDef';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface RingOptions {
  /** The ring's outer diameter. */
  indicatorSize: number;
  indicatorSpeed: number;
  /** Makes one element, as it stands at 3 o'clock. */
  elementFactory: (options: RingOptions) => Paintable;
  elementQuantity: number;
  /** Of the head. */
  activeColor: ColorValue;
  /** Of the elements far behind it. */
  inactiveColor: ColorValue;
}

export interface SpinningIndicatorNodeOptions extends Partial<RingOptions>, NodeOptions {}

const TURN = 2 * Math.PI;
const RADIANS_PER_SECOND = 10;

// On a clock that runs as the square root of the cycle, an element lights up for this share and fades for the rest.
const LIGHTING_UP = 0.2;

class SpinningIndicatorNode extends Node {
  readonly options: RingOptions & NodeOptions;
  readonly activeColorProperty: PaintColorProperty;
  readonly inactiveColorProperty: PaintColorProperty;
  readonly angleDelta: number = 0;
  readonly elements: Paintable[];

  /** Starts a turn ahead, so that the phase of the last element is positive too. */
  indicatorRotation = TURN;

  constructor(options?: SpinningIndicatorNodeOptions) {
    super();
    this.options = {
      indicatorSize: 15,
      indicatorSpeed: 1,
      elementFactory: SpinningIndicatorNode.rectangleFactory,
      elementQuantity: 16,
      activeColor: 'rgba(0,0,0,1)',
      inactiveColor: 'rgba(0,0,0,0.15)',
      ...options,
    };
    const { indicatorSize, elementFactory, elementQuantity, activeColor, inactiveColor } = this.options;
    this.activeColorProperty = this.cleanup.own(new PaintColorProperty(activeColor));
    this.inactiveColorProperty = this.cleanup.own(new PaintColorProperty(inactiveColor));
    this.angleDelta = TURN / elementQuantity;
    this.elements = Array.from({ length: elementQuantity }, (_, index) =>
      elementFactory(this.options)
        .mutate({ right: indicatorSize / 2, centerY: 0 })
        .rotate(index * this.angleDelta, true),
    );
    this.setChildren(this.elements);
    this.mutate(this.options);
    this.step(0);
  }

  static rectangleFactory({ indicatorSize, elementQuantity }: RingOptions): Paintable {
    return new Rectangle(0, 0, 0.175 * indicatorSize, (1.2 * indicatorSize) / elementQuantity);
  }

  static circleFactory({ indicatorSize, elementQuantity }: RingOptions): Paintable {
    return new Circle((0.8 * indicatorSize) / elementQuantity);
  }

  /** `dt` is in seconds. A change of the colors shows from the next step on. */
  step(dt: number): void {
    this.indicatorRotation += RADIANS_PER_SECOND * dt * this.options.indicatorSpeed;
    const active = this.activeColorProperty.value;
    const inactive = this.inactiveColorProperty.value;
    this.elements.forEach((element, index) => {
      const fade = fadeAt(((this.indicatorRotation - index * this.angleDelta) / TURN) % 1);
      const mix = (channel: 'r' | 'g' | 'b' | 'a') => fade * inactive[channel] + (1 - fade) * active[channel];
      element.setFill(new Color(mix('r'), mix('g'), mix('b'), mix('a')));
    });
  }
}

/** From 0 (active) to 1 (inactive), for a phase from 0 to 1. */
function fadeAt(phase: number): number {
  const time = Math.sqrt(phase);
  return time < LIGHTING_UP ? 1 - time / LIGHTING_UP : (time - LIGHTING_UP) / (1 - LIGHTING_UP);
}

vellarQorv.register('SpinningIndicatorNode', SpinningIndicatorNode);
export default SpinningIndicatorNode;

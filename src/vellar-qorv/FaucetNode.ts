// A water tap, with its origin where the fluid leaves the spout. Pulling its knob out opens it, a tap on the knob lets
// a fixed amount out, and to the keyboard it is a slider on which Enter or Space is a tap. It only sets a flow rate:
// what flows is the simulation's.

import Fennick from '#fennick/Fennick';
import LinearFunction from '#mox/LinearFunction';
import Range from '#mox/Range';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import timer, { type StepListener } from '#qorv-core/timer';
import AccessibleSlider, { type AccessibleSliderOptions } from '#trell/accessibility/AccessibleSlider';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import type Event from '#vellar/input/Event';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import type Trail from '#vellar/util/Trail';
import faucetPicture from '#vellar-qorv/faucetPicture';
import ShooterNode from '#vellar-qorv/ShooterNode';
import vellarQorv from '#vellar-qorv/vellarQorv';
import { FaucetNodeIO } from '#vellar-qorv/wrapperTypes';

export interface FaucetNodeOptions extends Omit<NodeOptions, 'children'>, AccessibleSliderOptions {
  knobScale?: number;
  /** From the origin to the left end of the input pipe. It is at least the default. */
  horizontalPipeLength?: number;
  verticalPipeLength?: number;
  tapToDispenseEnabled?: boolean;
  /** What one tap lets out; by default, as much as the open faucet does in a quarter of a second. */
  tapToDispenseAmount?: number;
  /** How long that takes, in milliseconds. */
  tapToDispenseInterval?: number;
  closeOnRelease?: boolean;
  /** While it is false the faucet is a mere picture, without a knob. */
  interactiveProperty?: ReadOnlyProperty<boolean>;
  /** Draws the input pipe from a bitmap. */
  rasterizeHorizontalPipeNode?: boolean;
}

// From the origin to the body's left edge.
const BODY_REACH = 112;

// How far neighboring pictures overlap, so that no seam shows between them.
const OVERLAP = 1;

// From the body's left edge to that of the shooter.
const CLOSED_OFFSET = 4;
const OPEN_OFFSET = 66;

// Seconds. A sum of steps misses the time of a tap by its rounding.
const TIME_TOLERANCE = 1e-9;

const DEFAULTS = {
  knobScale: 0.6,
  horizontalPipeLength: BODY_REACH,
  verticalPipeLength: 43,
  tapToDispenseEnabled: true,
  tapToDispenseInterval: 500,
  closeOnRelease: true,
  rasterizeHorizontalPipeNode: false,
  constrainValue: (flowRate: number) => flowRate,
  fennick: Fennick.required,
} satisfies FaucetNodeOptions;

// biome-ignore lint/correctness/noUnusedVariables: it merges with the class.
interface FaucetNode extends AccessibleSlider {}

// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: these members are mixed in below the class.
class FaucetNode extends Node {
  protected static override readonly qorvioDefaults = { qorvioType: FaucetNodeIO, qorvioEventType: 'user' };

  private readonly flowRateProperty: Property<number>;

  /** Set while a tap's amount runs out. */
  private dispenser: StepListener | null = null;

  constructor(
    maxFlowRate: number,
    flowRateProperty: Property<number>,
    enabledProperty: ReadOnlyProperty<boolean>,
    providedOptions?: FaucetNodeOptions,
  ) {
    super();
    const options = { ...DEFAULTS, tapToDispenseAmount: 0.25 * maxFlowRate, ...providedOptions };
    const { interactiveProperty = new Property(true), constrainValue, tapToDispenseInterval } = options;
    const { cleanup } = this;
    this.flowRateProperty = flowRateProperty;

    const { filler, horizontalPipe, verticalPipe, spout, body, track } = createFixedParts(options);
    const shooter = cleanup.own(new ShooterNode(enabledProperty, options));
    shooter.centerY = track.top + 16;
    const flowRateAt = new LinearFunction(body.left + CLOSED_OFFSET, body.left + OPEN_OFFSET, 0, maxFlowRate, true);
    cleanup.link(flowRateProperty, () => shooter.setLeft(flowRateAt.inverse(flowRateProperty.value)));

    let isTap = false;
    let grabOffset = 0;
    const pointerX = ({ pointer }: Event, trail: Trail) => trail.globalToLocalPoint(pointer.point!).x;
    const release = (wasTap: boolean) => {
      if (wasTap && !this.dispenser && flowRateProperty.value === 0) {
        this.dispense(
          constrainValue((1000 * options.tapToDispenseAmount) / tapToDispenseInterval),
          tapToDispenseInterval,
        );
      } else if (wasTap || options.closeOnRelease) {
        this.close();
      }
    };
    const dragHandler: SimpleDragHandler = new SimpleDragHandler({
      allowTouchSnag: true,
      fennick: options.fennick.createFennick('inputListener'),
      start: (event, trail) => {
        isTap = options.tapToDispenseEnabled;
        grabOffset = pointerX(event, trail) - shooter.left;
        options.startDrag?.(event);
      },
      drag: (event, trail) => {
        isTap = false;
        this.stopDispensing();
        if (enabledProperty.value) {
          flowRateProperty.value = constrainValue(flowRateAt(pointerX(event, trail) - grabOffset));
        }
      },
      end: (event) => {
        if (enabledProperty.value) {
          release(isTap && !dragHandler.interrupted);
        }
        options.endDrag?.(event);
      },
    });
    shooter.addInputListener(cleanup.own(dragHandler));
    this.addInputListener({
      keydown: ({ domEvent: { keyCode, repeat } }) => {
        const isPress = !repeat && (keyCode === KeyboardUtil.KEY_ENTER || keyCode === KeyboardUtil.KEY_SPACE);
        if (isPress && options.tapToDispenseEnabled && enabledProperty.value) {
          release(true);
        }
      },
    });

    // Nothing is left running that only this faucet could stop.
    const letGo = () => {
      dragHandler.interrupt();
      this.stopDispensing();
    };
    cleanup.add(letGo);
    cleanup.link(enabledProperty, () => {
      shooter.inputEnabled = enabledProperty.value;
      this.setAccessibleAttribute('aria-disabled', !enabledProperty.value);
      if (!enabledProperty.value) {
        letGo();
      }
    });
    cleanup.link(interactiveProperty, () => {
      shooter.visible = track.visible = this.accessibleVisible = interactiveProperty.value;
    });

    this.initializeAccessibleSlider(
      flowRateProperty,
      new Property(new Range(0, maxFlowRate)),
      enabledProperty,
      options,
    );
    cleanup.add(() => this.disposeAccessibleSlider());
    this.mutate({ ...options, children: [filler, shooter, horizontalPipe, verticalPipe, spout, body, track] });
  }

  /**
   * The timer is stepped before the model, which lets each step's rate flow for the whole of that step. So the rate of
   * the last one is cut to what is left, and a tap gives the same amount at any frame rate.
   */
  private dispense(flowRate: number, milliseconds: number): void {
    let secondsLeft = milliseconds / 1000;
    this.dispenser = (dt) => {
      if (secondsLeft < TIME_TOLERANCE) {
        this.close();
      } else if (dt > secondsLeft + TIME_TOLERANCE) {
        this.flowRateProperty.value *= secondsLeft / dt;
      }
      secondsLeft -= dt;
    };
    timer.addListener(this.dispenser);
    this.flowRateProperty.value = flowRate;
  }

  private stopDispensing(): void {
    if (this.dispenser) {
      this.close();
    }
  }

  private close(): void {
    if (this.dispenser) {
      timer.removeListener(this.dispenser);
      this.dispenser = null;
    }
    this.flowRateProperty.value = 0;
  }
}

/** Each is placed by the one before, from the spout upward. */
function createFixedParts(options: Required<Pick<FaucetNodeOptions, keyof typeof DEFAULTS>>) {
  const spout = faucetPicture('spout', { centerX: 0, bottom: 0 });
  const verticalPipe = faucetPicture('verticalPipe');
  verticalPipe.scale(1, (options.verticalPipeLength + 2 * OVERLAP) / verticalPipe.height);
  verticalPipe.mutate({ centerX: 0, bottom: spout.top + OVERLAP });
  const body = faucetPicture('body', { right: verticalPipe.right, bottom: verticalPipe.top + OVERLAP });
  const filler = new Rectangle(10, 10, 80, 15, { fill: 'rgb(107,107,107)', translation: body.translation });
  const track = faucetPicture('track', { left: body.left, bottom: body.top + 15 });

  const pipeWidth = Math.max(options.horizontalPipeLength - BODY_REACH, 0) + OVERLAP;
  const pipe = faucetPicture('horizontalPipe');
  pipe.scale(pipeWidth / pipe.width, 1);
  const horizontalPipe: Node = options.rasterizeHorizontalPipeNode ? pipe.rasterized() : pipe;
  horizontalPipe.mutate({ right: body.left + OVERLAP, top: body.top });
  return { filler, horizontalPipe, verticalPipe, spout, body, track };
}

AccessibleSlider.mixInto(FaucetNode);

vellarQorv.register('FaucetNode', FaucetNode);
vellarQorv.register('FaucetNode.ShooterNode', ShooterNode);
export default FaucetNode;

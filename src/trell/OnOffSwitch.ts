// A slide switch for a boolean property, on to the right. A tap flips it; after a drag it takes the side on which the
// thumb was let go. It answers pointers only.
import Dimension2 from '#mox/Dimension2';
import { clamp } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import type Property from '#pulvo/Property';
import extendDefined from '#qorv-core/extendDefined';
import Shape from '#quask/Shape';
import trell from '#trell/trell';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import type { PaintValue } from '#vellar/util/PaintDef';

interface Settings {
  size: Dimension2;
  thumbFill: PaintValue;
  thumbStroke: PaintValue;
  trackOffFill: PaintValue;
  trackOnFill: PaintValue;
  trackStroke: PaintValue;
  /** Whether the property follows the thumb before the release. Null: only beyond the `toggleThreshold`. */
  toggleWhileDragging: boolean | null;
  /** A press that strays farther than this is a drag. */
  dragThreshold: number;
  /** How far the pointer must pull beyond the thumb's end stop, in thumb widths. */
  toggleThreshold: number;
}

export interface OnOffSwitchOptions extends NodeOptions, Partial<Settings> {}

const DEFAULTS: Settings = {
  size: new Dimension2(60, 30),
  thumbFill: 'white',
  thumbStroke: 'black',
  trackOffFill: 'white',
  trackOnFill: 'rgb(0,200,0)',
  trackStroke: 'black',
  toggleWhileDragging: null,
  dragThreshold: 3,
  toggleThreshold: 1,
};

/**
 * The thumb's position is the working state of a drag: `dragTo` moves it, and both the track's
 * fill and the value at release are read from it. When the gesture ends, the property rules again,
 * and `showValue` puts the thumb at the end that stands for its value.
 */
class OnOffSwitch extends Node {
  readonly trackNode: Rectangle;
  readonly thumbNode: Rectangle;

  private readonly property: Property<boolean>;
  private readonly settings: Settings;

  constructor(property: Property<boolean>, options?: OnOffSwitchOptions) {
    super();
    this.property = property;
    this.settings = extendDefined({ ...DEFAULTS }, options);
    const { size, thumbFill, thumbStroke, trackOffFill, trackOnFill, trackStroke } = this.settings;
    const { width, height } = size;
    const cornerRadius = height / 2;
    // At the default 60 by 30 the reach is 7.5, which gives a touch area of 45 by 45 around a
    // thumb of 30 by 30.
    const reach = height / 4;

    this.trackNode = new Rectangle(0, 0, width, height, {
      cornerRadius,
      stroke: trackStroke,
      cachedPaints: [trackOffFill, trackOnFill],
    });
    this.thumbNode = new Rectangle(0, 0, width / 2, height, {
      cornerRadius,
      fill: thumbFill,
      stroke: thumbStroke,
      touchArea: Shape.roundRect(-reach, -reach, width / 2 + 2 * reach, height + 2 * reach, cornerRadius, cornerRadius),
    });

    this.cleanup.link(property, () => this.showValue());
    this.addInputListener(this.cleanup.own(this.createDragHandler()));
    this.mutate({ cursor: 'pointer', ...options, children: [this.trackNode, this.thumbNode] });
  }

  /**
   * Strictly right of the middle is on: on a track 60 wide, a thumb centred at 30 still gives
   * false.
   */
  thumbPositionToValue(): boolean {
    return this.thumbNode.centerX > this.trackNode.centerX;
  }

  private createDragHandler(): SimpleDragHandler {
    // Adds up the deltas to the net displacement since the press, not to the length of the path: 2
    // right and 2 back make 0, still a tap. Once past the threshold, `isDrag` stays true even if
    // the pointer comes back. Both outlive a gesture, so `start` must reset them, or a tap after a
    // drag would count as a drag.
    const motion = new Vector2(0, 0);
    let isDrag = false;
    const handler: SimpleDragHandler = new SimpleDragHandler({
      allowTouchSnag: ({ trail }) => trail.containsNode(this.thumbNode),
      start: () => {
        motion.setXY(0, 0);
        isDrag = false;
      },
      translate: ({ delta }) => {
        isDrag ||= motion.add(delta).magnitude() > this.settings.dragThreshold;
      },
      drag: ({ pointer }, trail) => this.dragTo(this.parentToLocalPoint(trail.globalToLocalPoint(pointer.point!)).x),
      end: () => {
        // An interrupted gesture sets nothing here, but a value that `dragTo` has already set
        // stays.
        if (!handler.interrupted) {
          this.property.value = isDrag ? this.thumbPositionToValue() : !this.property.value;
        }
        // Needed even when the value stays the same: a thumb let go at 25 on a switch that is off
        // must still return to its left end.
        this.showValue();
      },
    });
    return handler;
  }

  private dragTo(x: number): void {
    const { size, toggleWhileDragging, toggleThreshold } = this.settings;
    const halfThumb = this.thumbNode.width / 2;
    const stopX = clamp(x, halfThumb, size.width - halfThumb);
    this.showThumbAt(stopX);
    // True sets the value at each move and false at none. Null goes by the pull: with a thumb 30
    // wide on a track of 60, a pointer at 80 is 35 beyond the stop at 45 and sets the value, while
    // one at 70 is 25 beyond and does not. The thumb must be moved first, as the value is read
    // from it.
    if (toggleWhileDragging ?? Math.abs(x - stopX) > toggleThreshold * this.thumbNode.width) {
      this.property.value = this.thumbPositionToValue();
    }
  }

  private showValue(): void {
    const halfThumb = this.thumbNode.width / 2;
    this.showThumbAt(this.property.value ? this.settings.size.width - halfThumb : halfThumb);
  }

  /**
   * The fill goes by the thumb, not by the property, so during a drag the track can change colour
   * before the value does.
   */
  private showThumbAt(x: number): void {
    this.thumbNode.centerX = x;
    this.trackNode.fill = this.thumbPositionToValue() ? this.settings.trackOnFill : this.settings.trackOffFill;
  }
}

trell.register('OnOffSwitch', OnOffSwitch);
export default OnOffSwitch;

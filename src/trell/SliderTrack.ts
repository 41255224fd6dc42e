// The bar of a slider: a gray rectangle of full length, and on it a bright one over the values that can be reached.
// A press on the bright one sets the value under the pointer, and a drag goes on from there.
import Fennick from '#fennick/Fennick';
import Dimension2 from '#mox/Dimension2';
import type LinearFunction from '#mox/LinearFunction';
import type Property from '#pulvo/Property';
import type { ValueCallbacks } from '#trell/accessibility/AccessibleSlider';
import Control from '#trell/Control';
import trell from '#trell/trell';
import { SliderTrackIO } from '#trell/wrapperTypes';
import type Event from '#vellar/input/Event';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';
import type { NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import type { PaintValue } from '#vellar/util/PaintDef';
import type Trail from '#vellar/util/Trail';

export interface SliderTrackOptions extends NodeOptions, ValueCallbacks {
  size?: Dimension2;
  fillEnabled?: PaintValue;
  fillDisabled?: PaintValue;
  stroke?: PaintValue;
  lineWidth?: number;
  cornerRadius?: number;
  enabledProperty?: Property<boolean>;
}

class SliderTrack extends Control {
  protected static override readonly qorvioDefaults = { qorvioType: SliderTrackIO };

  readonly size: Dimension2;
  readonly disabledTrack: Rectangle;
  readonly enabledTrack: Rectangle;

  /** The slider replaces it when its enabled range changes. */
  valueToPosition: LinearFunction;

  constructor(valueProperty: Property<number>, valueToPosition: LinearFunction, options: SliderTrackOptions = {}) {
    const {
      size = new Dimension2(100, 5),
      fillEnabled = 'white',
      fillDisabled = 'gray',
      stroke = 'black',
      lineWidth = 1,
      cornerRadius = 0,
      constrainValue = (value) => value,
      fennick = Fennick.required,
    } = options;
    super(options.enabledProperty, fennick);
    this.size = size;
    this.valueToPosition = valueToPosition;

    // Both rectangles take the same size, stroke and corners, so the bright one covers the gray
    // one exactly until `updateEnabledTrackWidth` narrows it.
    const outline = { rectSize: size, stroke, lineWidth, cornerRadius };
    this.disabledTrack = new Rectangle({ ...outline, fill: fillDisabled, cursor: 'default' });
    this.enabledTrack = new Rectangle({ ...outline, fill: fillEnabled });

    // The pointer's x is taken in the track's own coordinates and turned into a value by the
    // inverse function. If 0 to 10 is drawn over 0 to 100, a press at x = 35 gives 3.5, which
    // `constrainValue` may still change. The function is read from the field on each event, so a
    // replacement counts even in the middle of a drag.
    const followPointer = ({ pointer }: Event, trail: Trail) => {
      if (this.enabled) {
        valueProperty.value = constrainValue(this.valueToPosition.inverse(trail.globalToLocalPoint(pointer.point!).x));
      }
    };
    const dragHandler = new SimpleDragHandler({
      fennick: fennick.createFennick('trackInputListener'),
      // `startDrag` comes before the first change, so a client can still read the old value in it.
      start: (event, trail) => {
        options.startDrag?.(event);
        followPointer(event, trail);
      },
      drag: followPointer,
      end: (event) => this.enabled && options.endDrag?.(event),
    });
    this.enabledTrack.addInputListener(this.cleanup.own(dragHandler));

    // Hiding the bright bar leaves the gray one in view, and the interruption stops a drag that is
    // under way. The callback uses the handler, so the link has to come after it.
    this.cleanup.link(this.enabledProperty, () => {
      this.enabledTrack.visible = this.enabled;
      if (!this.enabled) {
        dragHandler.interrupt();
      }
    });

    // The later child is drawn on top, so the bright bar must come second. `children` follows the
    // spread, so none from the options can displace the two bars.
    this.mutate({ ...options, children: [this.disabledTrack, this.enabledTrack] });
  }

  /**
   * Takes positions along the track, not values: 20 and 80 give a bar that starts at x = 20 and is
   * 60 wide. `valueToPosition` is left as it is.
   */
  updateEnabledTrackWidth(minX: number, maxX: number): void {
    this.enabledTrack.setRect(minX, 0, maxX - minX, this.size.height);
  }
}

trell.register('SliderTrack', SliderTrack);
export default SliderTrack;

// The bare slider of a `Quantity`, level or upright: it keeps to the steps, spans the present range, and speaks the
// value with its unit. The origin is the end of the track at which the minimum lies. `QuantityControl` adds the title,
// the value and the arrows.
import Dimension2 from '#mox/Dimension2';
import { numberOfDecimalPlaces, roundSymmetric } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import format from '#sims/common/format';
import live, { type Live } from '#sims/common/live';
import palette, { type Look } from '#sims/common/palette';
import type Quantity from '#sims/common/Quantity';
import fadeWhenDisabled from '#trell/fadeWhenDisabled';
import Slider, { type SliderOptions } from '#trell/Slider';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';
import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import RichText from '#vellar/nodes/RichText';
import type { PaintValue } from '#vellar/util/PaintDef';

export interface SliderMark {
  value: number;
  /** Rich text. It is also spoken when the slider stands on the mark. */
  label?: string;
  /**
   * For a value that a finger should hit: how far beside it a drag still gives it. On a level slider a press on the
   * label brings the thumb there, too. Keys and arrows reach every value.
   */
  reach?: number;
}

/** What a slider takes, alone or in a control. */
export interface SliderSettings extends Pick<SliderOptions, 'startDrag' | 'endDrag' | 'enabledProperty'> {
  /** Under a level track, left of an upright one. Those outside the range are left out. */
  marks?: Live<readonly SliderMark[]>;
  look?: Look;
  /** Of the thumb and the track up to it, in place of the look's accent. */
  color?: PaintValue;
  /** Of the whole track, such as a gradient from x = 0 to the track's length. */
  trackFill?: PaintValue;
  /** Around the track, for one whose fill would vanish on the panel. */
  trackStroke?: PaintValue;
  /** Of an arrow key. By default the quantity's step, or ten of them if there are very many. Shift gives one. */
  keyboardStep?: number;
  /** In place of the quantity's label. */
  spokenLabel?: string;
}

export interface QuantitySliderOptions extends SliderSettings, Omit<NodeOptions, 'children'> {
  /** Of the track. */
  length?: number;
  orientation?: SliderOptions['orientation'];
  /** Called when the keyboard focus leaves it. */
  blur?: () => void;
}

const THUMB_RADIUS = 13;
const TRACK_THICKNESS = 8;

// From the middle of the track: a mark's line, and the near edge of its label.
const MARK_START = 7;
const MARK_END = 14;
const MARK_LABEL_OFFSET = 17;

// With more steps than these, a held key takes too long from end to end.
const MOST_KEY_PRESSES = 150;

class QuantitySlider extends Slider {
  static readonly THUMB_RADIUS = THUMB_RADIUS;

  constructor(quantity: Quantity, options: QuantitySliderOptions = {}) {
    const { marks = [], length = 160, orientation = 'horizontal', look = palette.light } = options;
    const { color = look.accent, trackFill } = options;
    const { rangeProperty, step } = quantity;
    const marksProperty = live.toProperty<readonly SliderMark[]>(marks);
    const markAt = () => marksProperty.value.find(({ value }) => value === quantity.value)?.label;
    let isPointerAtWork = false;
    super(quantity, rangeProperty, {
      orientation,
      enabledProperty: options.enabledProperty,
      startDrag: (event) => {
        isPointerAtWork = event !== undefined && event.type !== 'keydown';
        options.startDrag?.(event);
      },
      endDrag: options.endDrag,
      constrainValue(value) {
        const exact = quantity.constrain(value);
        const near = marksProperty.value.find((mark) => Math.abs(exact - mark.value) <= (mark.reach ?? 0));
        return isPointerAtWork && near ? near.value : exact;
      },

      trackSize: new Dimension2(length, TRACK_THICKNESS),
      trackCornerRadius: TRACK_THICKNESS / 2,
      trackFillEnabled: trackFill ?? look.track,
      trackFillDisabled: look.track,
      trackStroke: options.trackStroke ?? null,
      thumbNode: createThumb(color, look),
      thumbYOffset: -TRACK_THICKNESS / 2,

      shiftKeyboardStep: step,
      accessibleName: options.spokenLabel ?? format.plain(quantity.label),
      accessibleDecimalPlaces: numberOfDecimalPlaces(step),
      createAriaValueText: () => [quantity.spokenText, format.plain(markAt() ?? '')].filter(Boolean).join(', '),
    });
    const { cleanup, track } = this;
    const { enabledTrack } = track;
    track.y = -TRACK_THICKNESS / 2;
    enabledTrack.touchArea = enabledTrack.localBounds.dilatedY((palette.touchSize - TRACK_THICKNESS) / 2);
    enabledTrack.mouseArea = enabledTrack.localBounds.dilatedY(THUMB_RADIUS - TRACK_THICKNESS / 2);

    cleanup.link(rangeProperty, (range) => {
      const stepCount = range.getLength() / step;
      this.keyboardStep = options.keyboardStep ?? (stepCount > MOST_KEY_PRESSES ? 10 * step : step);
      this.pageKeyboardStep = Math.max(1, roundSymmetric(stepCount / 10)) * step;
    });

    if (!trackFill) {
      // It grows from zero, so that a negative value is seen as one.
      const bar = new Rectangle({ fill: color, cornerRadius: TRACK_THICKNESS / 2, pickable: false });
      track.addChild(bar);
      cleanup.own(
        Property.multilink([quantity, rangeProperty], () => {
          const [start, end] = [0, quantity.value].map(this.valueToPosition);
          bar.setRect(Math.min(start, end), 0, Math.abs(end - start), TRACK_THICKNESS);
        }),
      );
    }

    const marksLayer = new Node({ pickable: false });
    // In front, because the touch areas of the track and the thumb reach over the labels.
    const labelAreas = new Node();
    this.insertChild(0, marksLayer).addChild(labelAreas);
    cleanup.own(
      Property.multilink([marksProperty, rangeProperty], (allMarks, range) => {
        const isUpright = orientation === 'vertical';
        marksLayer.children = [];
        labelAreas.children = [];
        for (const { value, label, reach } of allMarks.filter((mark) => range.contains(mark.value))) {
          const mark = createMark(this.valueToPosition(value), label, isUpright, look);
          marksLayer.addChild(mark);
          if (reach && !isUpright) {
            const area = mark.bounds.withMinY(MARK_LABEL_OFFSET).withOffsets(4, 0, 4, 8);
            const moveThumb = SimpleDragHandler.createForwardingListener((event) => {
              quantity.value = value;
              this.thumbDragHandler.startDrag(event);
            });
            labelAreas.addChild(new Node({ mouseArea: area, touchArea: area, inputListeners: [moveThumb] }));
          }
        }
      }),
    );

    cleanup.link(this.enabledProperty, (enabled) => fadeWhenDisabled(this, enabled));
    this.addInputListener({ blur: () => options.blur?.() });
    this.mutate(options);
  }
}

function createThumb(color: PaintValue, look: Look): Node {
  return new Node({
    children: [
      new Circle(THUMB_RADIUS + 1, { fill: palette.shadow }),
      new Circle(THUMB_RADIUS - 1, { fill: color, stroke: look.panel, lineWidth: 2 }),
      new Circle(4, { fill: look.panel }),
    ],
    touchArea: Shape.rect(-palette.touchSize / 2, -palette.touchSize / 2, palette.touchSize, palette.touchSize),
  });
}

function createMark(position: number, label: string | undefined, isUpright: boolean, look: Look): Node {
  const at = (offset: number) => (isUpright ? new Vector2(-offset, -position) : new Vector2(position, offset));
  const mark = new Line(at(MARK_START), at(MARK_END), { stroke: look.mutedText, lineWidth: 1.5, lineCap: 'round' });
  if (label) {
    const anchor = { [isUpright ? 'rightCenter' : 'centerTop']: at(MARK_LABEL_OFFSET) };
    mark.addChild(new RichText(label, { font: palette.tickFont, fill: look.mutedText, ...anchor }));
  }
  return mark;
}

export default QuantitySlider;

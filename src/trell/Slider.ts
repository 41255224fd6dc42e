// Sets a number by a thumb that is dragged along a track, by a press on the track, or by keys. The thumb never moves by
// itself: it shows the property's value, so a model that corrects a value keeps the thumb where the value is.
//
// All parts are laid out as if the slider were horizontal. A vertical one is turned as a whole, its minimum downward.
import Fennick from '#fennick/Fennick';
import Dimension2 from '#mox/Dimension2';
import LinearFunction from '#mox/LinearFunction';
import Range from '#mox/Range';
import { clamp } from '#mox/scalars';
import Property, { type PropertyOptions } from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import AccessibleSlider, {
  type AccessibleSliderOptions,
  type SliderOrientation,
} from '#trell/accessibility/AccessibleSlider';
import Control from '#trell/Control';
import SliderThumb from '#trell/SliderThumb';
import SliderTrack from '#trell/SliderTrack';
import trell from '#trell/trell';
import { SliderIO } from '#trell/wrapperTypes';
import FocusHighlightFromNode from '#vellar/accessibility/FocusHighlightFromNode';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';
import Line from '#vellar/nodes/Line';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import type { PaintValue } from '#vellar/util/PaintDef';

interface TrackOptions {
  /** Its width is the way that the thumb travels, in either orientation. */
  trackSize?: Dimension2;
  trackFillEnabled?: PaintValue;
  /** Outside the enabled range, and everywhere while the slider is disabled. */
  trackFillDisabled?: PaintValue;
  trackStroke?: PaintValue;
  trackLineWidth?: number;
  trackCornerRadius?: number;
}

interface ThumbOptions {
  /** A thumb to use as it is. The slider disposes it; of the keys below only the offset applies. */
  thumbNode?: Node | null;
  /** From the middle of the track, across it. */
  thumbYOffset?: number;
  thumbSize?: Dimension2;
  thumbFillEnabled?: PaintValue;
  thumbFillHighlighted?: PaintValue;
  thumbFillDisabled?: PaintValue;
  thumbStroke?: PaintValue;
  thumbLineWidth?: number;
  thumbCenterLineStroke?: PaintValue;
  thumbTouchAreaXDilation?: number;
  thumbTouchAreaYDilation?: number;
  thumbMouseAreaXDilation?: number;
  thumbMouseAreaYDilation?: number;
}

interface TickOptions {
  /** From the end of a tick to its label. */
  tickLabelSpacing: number;
  majorTickLength: number;
  majorTickStroke: PaintValue;
  majorTickLineWidth: number;
  minorTickLength: number;
  minorTickStroke: PaintValue;
  minorTickLineWidth: number;
}

export interface SliderOptions
  extends NodeOptions,
    TrackOptions,
    ThumbOptions,
    Partial<TickOptions>,
    Omit<AccessibleSliderOptions, 'ariaOrientation'> {
  orientation?: SliderOrientation;
  enabledProperty?: Property<boolean> | null;
  /** For the property that the slider makes if it is given none. */
  enabledPropertyOptions?: PropertyOptions<boolean> | null;
  /** The values that the user can reach, within the range. Each change brings the value into it. */
  enabledRangeProperty?: Property<Range> | null;
  /** False: no element in the parallel document, and no keys. */
  isAccessible?: boolean;
}

const QUARTER_TURN = Math.PI / 2;

// biome-ignore lint/correctness/noUnusedVariables: it merges with the class.
interface Slider extends AccessibleSlider {}

// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: these members are mixed in below the class.
class Slider extends Control {
  protected static override readonly qorvioDefaults = { qorvioType: SliderIO };

  readonly orientation: SliderOrientation;
  readonly enabledRangeProperty: Property<Range>;
  readonly tickOptions: TickOptions;
  readonly majorTicksParent = this.cleanup.own(new Node());
  readonly minorTicksParent = this.cleanup.own(new Node());
  readonly track: SliderTrack;

  protected readonly thumbDragHandler: SimpleDragHandler;

  /** Like `valueToPosition`, over the whole range. */
  private rangeToPosition: LinearFunction;

  /** A range that is a property is followed, but ticks stay where they were put. */
  constructor(valueProperty: Property<number>, range: Range | ReadOnlyProperty<Range>, options: SliderOptions = {}) {
    const {
      orientation = 'horizontal',
      trackSize = new Dimension2(100, 5),
      thumbYOffset = 0,
      cursor = 'pointer',
      isAccessible = true,
      fennick = Fennick.required,
    } = options;
    super(options.enabledProperty, fennick, options.enabledPropertyOptions);
    const { cleanup } = this;

    this.orientation = orientation;
    this.tickOptions = tickOptionsOf(options);
    const rangeProperty = range instanceof Range ? new Property(range) : range;
    this.enabledRangeProperty =
      options.enabledRangeProperty ??
      cleanup.own(new Property(rangeProperty.value, { fennick: fennick.createFennick('enabledRangeProperty') }));
    this.rangeToPosition = mapOnto(rangeProperty.value, 0, trackSize.width);

    this.track = cleanup.own(
      new SliderTrack(valueProperty, this.rangeToPosition, {
        size: trackSize,
        fillEnabled: options.trackFillEnabled,
        fillDisabled: options.trackFillDisabled,
        stroke: options.trackStroke,
        lineWidth: options.trackLineWidth,
        cornerRadius: options.trackCornerRadius,
        enabledProperty: this.enabledProperty,
        startDrag: options.startDrag,
        endDrag: options.endDrag,
        constrainValue: options.constrainValue,
        fennick: fennick.createFennick('track'),
      }),
    );

    const thumb = cleanup.own(options.thumbNode ?? createThumb(this.enabledProperty, options, fennick));
    thumb.centerY = this.track.centerY + thumbYOffset;
    this.thumbDragHandler = cleanup.own(this.createThumbDragHandler(valueProperty, thumb, options, fennick));
    thumb.addInputListener(this.thumbDragHandler);

    // Room for the thumb at both ends, so that the slider's bounds are the same at every value.
    this.track.localBounds = this.track.localBounds.dilatedX(thumb.width / 2);
    this.addChild(
      new Node({
        children: [this.majorTicksParent, this.minorTicksParent, this.track, thumb],
        rotation: orientation === 'vertical' ? -QUARTER_TURN : 0,
      }),
    );

    const placeThumb = () => {
      thumb.centerX = this.valueToPosition(valueProperty.value);
    };
    cleanup.link(valueProperty, placeThumb);
    if (!options.enabledRangeProperty) {
      cleanup.lazyLink(rangeProperty, (newRange) => this.setEnabledRange(newRange));
    }
    cleanup.own(
      Property.multilink([rangeProperty, this.enabledRangeProperty], (wholeRange, enabledRange) => {
        const { min, max } = enabledRange;
        this.rangeToPosition = mapOnto(wholeRange, 0, trackSize.width);
        const [minX, maxX] = [min, max].map(this.rangeToPosition);
        this.track.updateEnabledTrackWidth(minX, maxX);
        this.track.valueToPosition = mapOnto(enabledRange, minX, maxX);
        valueProperty.value = clamp(valueProperty.value, min, max);
        placeThumb();
      }),
    );

    this.mutate({ focusHighlight: cleanup.own(new FocusHighlightFromNode(thumb)), ...options });

    cleanup.link(this.enabledProperty, () => {
      this.cursor = this.enabled ? cursor : 'default';
      this.pickable = this.enabled && options.pickable !== false;
      if (!this.enabled) {
        this.thumbDragHandler.interrupt();
      }
    });

    if (isAccessible) {
      this.initializeAccessibleSlider(valueProperty, this.enabledRangeProperty, this.enabledProperty, {
        ...options,
        ariaOrientation: orientation,
      });
      cleanup.add(() => this.disposeAccessibleSlider());
    }
  }

  /** From a value to its x along the track. Both directions stop at the ends of the enabled range. */
  get valueToPosition(): LinearFunction {
    return this.track.valueToPosition;
  }

  addMajorTick(value: number, label?: Node | null): void {
    const { majorTickLength, majorTickStroke, majorTickLineWidth } = this.tickOptions;
    this.addTick(this.majorTicksParent, value, label, majorTickLength, majorTickStroke, majorTickLineWidth);
  }

  addMinorTick(value: number, label?: Node | null): void {
    const { minorTickLength, minorTickStroke, minorTickLineWidth } = this.tickOptions;
    this.addTick(this.minorTicksParent, value, label, minorTickLength, minorTickStroke, minorTickLineWidth);
  }

  /** Above the track, or to the left of a vertical one. The label is placed once. */
  addTick(
    parent: Node,
    value: number,
    label: Node | null | undefined,
    length: number,
    stroke: PaintValue,
    lineWidth: number,
  ): void {
    const x = this.rangeToPosition(value);
    const top = this.track.top - length;
    parent.addChild(new Line(x, this.track.top, x, top, { stroke, lineWidth }));
    if (label) {
      if (this.orientation === 'vertical') {
        label.rotate(QUARTER_TURN);
      }
      parent.addChild(label.mutate({ centerX: x, bottom: top - this.tickOptions.tickLabelSpacing, pickable: false }));
    }
  }

  setEnabledRange(range: Range): this {
    this.enabledRangeProperty.value = range;
    return this;
  }

  getEnabledRange(): Range {
    return this.enabledRangeProperty.value;
  }

  get enabledRange(): Range {
    return this.getEnabledRange();
  }

  set enabledRange(range: Range) {
    this.setEnabledRange(range);
  }

  setMajorTicksVisible(visible: boolean): this {
    this.majorTicksParent.visible = visible;
    return this;
  }

  getMajorTicksVisible(): boolean {
    return this.majorTicksParent.visible;
  }

  get majorTicksVisible(): boolean {
    return this.getMajorTicksVisible();
  }

  set majorTicksVisible(visible: boolean) {
    this.setMajorTicksVisible(visible);
  }

  setMinorTicksVisible(visible: boolean): this {
    this.minorTicksParent.visible = visible;
    return this;
  }

  getMinorTicksVisible(): boolean {
    return this.minorTicksParent.visible;
  }

  get minorTicksVisible(): boolean {
    return this.getMinorTicksVisible();
  }

  set minorTicksVisible(visible: boolean) {
    this.setMinorTicksVisible(visible);
  }

  /** The point at which the thumb was grabbed stays under the pointer. */
  private createThumbDragHandler(
    valueProperty: Property<number>,
    thumb: Node,
    { startDrag, endDrag, constrainValue = (value) => value }: SliderOptions,
    fennick: Fennick,
  ): SimpleDragHandler {
    let grabOffset = 0;
    return new SimpleDragHandler({
      fennick: fennick.createFennick('thumbInputListener'),
      allowTouchSnag: true,
      attach: true,
      start: (event, trail) => {
        startDrag?.(event);
        grabOffset = trail.globalToLocalPoint(event.pointer.point!).x - thumb.centerX;
      },
      drag: ({ pointer }, trail) => {
        const x = trail.globalToLocalPoint(pointer.point!).x - grabOffset;
        valueProperty.value = constrainValue(this.valueToPosition.inverse(x));
      },
      end: (event) => this.enabled && endDrag?.(event),
    });
  }
}

AccessibleSlider.mixInto(Slider);

function tickOptionsOf({
  tickLabelSpacing = 6,
  majorTickLength = 25,
  majorTickStroke = 'black',
  majorTickLineWidth = 1,
  minorTickLength = 10,
  minorTickStroke = 'black',
  minorTickLineWidth = 1,
}: Partial<TickOptions>): TickOptions {
  const major = { majorTickLength, majorTickStroke, majorTickLineWidth };
  return { tickLabelSpacing, ...major, minorTickLength, minorTickStroke, minorTickLineWidth };
}

function createThumb(enabledProperty: Property<boolean>, options: ThumbOptions, fennick: Fennick): SliderThumb {
  const thumb = new SliderThumb(enabledProperty, {
    size: options.thumbSize ?? new Dimension2(17, 34),
    fillEnabled: options.thumbFillEnabled,
    fillHighlighted: options.thumbFillHighlighted,
    fillDisabled: options.thumbFillDisabled,
    stroke: options.thumbStroke,
    lineWidth: options.thumbLineWidth,
    centerLineStroke: options.thumbCenterLineStroke,
    fennick: fennick.createFennick('thumb'),
  });
  const area = (x: number, y: number) => (x || y ? thumb.localBounds.dilatedXY(x, y) : null);
  thumb.touchArea = area(options.thumbTouchAreaXDilation ?? 11, options.thumbTouchAreaYDilation ?? 11);
  thumb.mouseArea = area(options.thumbMouseAreaXDilation ?? 0, options.thumbMouseAreaYDilation ?? 0);
  return thumb;
}

/** A range without width has its one value at `minX`, where a line through its ends would give no number. */
function mapOnto({ min, max }: Range, minX: number, maxX: number): LinearFunction {
  return min === max
    ? Object.assign(() => minX, { inverse: () => min })
    : new LinearFunction(min, max, minX, maxX, true);
}

trell.register('Slider', Slider);
export default Slider;

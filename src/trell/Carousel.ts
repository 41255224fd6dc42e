// Shows a long row or column of items a page at a time. The items stand on a strip that scrolls behind a window, between
// a previous and a next button. They stay their maker's.
import Animation from '#glidra/Animation';
import Bounds2 from '#mox/Bounds2';
import Dimension2 from '#mox/Dimension2';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import CarouselButton from '#trell/buttons/CarouselButton';
import HSeparator from '#trell/HSeparator';
import trell from '#trell/trell';
import VSeparator from '#trell/VSeparator';
import type { LayoutOrientation } from '#vellar/nodes/LayoutBox';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import type { ColorValue, PaintValue } from '#vellar/util/PaintDef';

const SCROLL_SECONDS = 0.4;

const DEFAULTS = {
  orientation: 'horizontal' as LayoutOrientation,
  /** Also of a disabled button, which so blends in. */
  fill: 'white' as ColorValue,
  stroke: 'black' as PaintValue,
  lineWidth: 1,
  cornerRadius: 4,

  defaultPageNumber: 0,
  itemsPerPage: 4,
  /** Between items, and on each side of a separator. */
  spacing: 10,
  /** Beside the items, across the direction of scrolling. */
  margin: 10,

  buttonColor: 'rgba( 200, 200, 200, 0.5 )' as ColorValue,
  /** By default a darker `buttonColor`. */
  buttonStroke: undefined as ColorValue | undefined,
  buttonLineWidth: 1,
  arrowSize: new Dimension2(20, 7),
  arrowStroke: 'black' as PaintValue,
  arrowLineWidth: 3,
  hideDisabledButtons: false,
  buttonTouchAreaXDilation: 0,
  buttonTouchAreaYDilation: 0,
  buttonMouseAreaXDilation: 0,
  buttonMouseAreaYDilation: 0,

  separatorsVisible: false,
  separatorColor: 'rgb( 180, 180, 180 )' as PaintValue,
  separatorLineWidth: 0.5,

  animationEnabled: true,
};

type Settings = typeof DEFAULTS;

export interface CarouselOptions extends Omit<NodeOptions, 'children'>, Partial<Settings> {}

class Carousel extends Node {
  static override readonly DEFAULT_OPTIONS: Settings & NodeOptions = DEFAULTS;

  readonly items: readonly Node[];
  readonly itemsPerPage: number = 0;
  readonly numberOfPages: number = 0;
  readonly pageNumberProperty: Property<number>;

  /** They show only chevrons: it is for the carousel's maker to name them for screen readers. */
  readonly previousButton: CarouselButton;
  readonly nextButton: CarouselButton;

  private _animationEnabled: boolean;

  /** How far the strip has scrolled. */
  private readonly offsetProperty = new Property(0);
  private scrolling: Animation<number> | null = null;

  /** There is at least one item. Each gets as much room as the largest. */
  constructor(items: readonly Node[], providedOptions?: CarouselOptions) {
    super();
    assert?.(items.length > 0, 'a Carousel needs at least one item');
    const options = { ...DEFAULTS, ...providedOptions };
    const { cleanup } = this;
    this.items = items;
    this.itemsPerPage = options.itemsPerPage;
    this.numberOfPages = Math.ceil(items.length / options.itemsPerPage);
    this.pageNumberProperty = cleanup.own(new Property(options.defaultPageNumber));
    this._animationEnabled = options.animationEnabled;

    const track = new Track(items, options);
    const strip = cleanup.own(track.createStrip());
    const previousButton = cleanup.own(this.createButton(track, -1, options));
    const nextButton = cleanup.own(this.createButton(track, 1, options));
    this.previousButton = previousButton;
    this.nextButton = nextButton;

    const { x: width, y: height } = track.point(
      track.lengthOf(previousButton) + track.windowLength + track.lengthOf(nextButton),
      track.thickness,
    );
    const { fill, stroke, lineWidth, cornerRadius } = options;
    const background = new Rectangle(0, 0, width, height, { fill, cornerRadius });
    const border = new Rectangle(0, 0, width, height, { stroke, lineWidth, cornerRadius });
    const viewport = new Node({ children: [strip], clipArea: track.createClip() });
    viewport.center = background.center;
    const [start, end] = track.isHorizontal
      ? (['leftCenter', 'rightCenter'] as const)
      : (['centerTop', 'centerBottom'] as const);
    previousButton[start] = background[start];
    nextButton[end] = background[end];

    this.offsetProperty.link((offset) => strip.setTranslation(track.point(-offset, 0)));
    cleanup.add(() => this.scrolling?.stop());
    cleanup.link(this.pageNumberProperty, () => {
      const page = this.pageNumberProperty.value;
      previousButton.enabled = page > 0;
      nextButton.enabled = page < this.numberOfPages - 1;
      for (const button of [previousButton, nextButton]) {
        button.visible = button.enabled || !options.hideDisabledButtons;
      }
      this.scrollTo(page * track.pageLength);
    });
    this.mutate({ ...options, children: [background, viewport, nextButton, previousButton, border] });
  }

  /** Returns to the default page. The option holds for this one change. */
  reset({ animationEnabled = this._animationEnabled } = {}): void {
    const wasEnabled = this._animationEnabled;
    this._animationEnabled = animationEnabled;
    this.pageNumberProperty.reset();
    this._animationEnabled = wasEnabled;
  }

  /** A scroll in progress goes on. */
  setAnimationEnabled(animationEnabled: boolean): this {
    this._animationEnabled = animationEnabled;
    return this;
  }

  getAnimationEnabled(): boolean {
    return this._animationEnabled;
  }

  get animationEnabled(): boolean {
    return this.getAnimationEnabled();
  }

  set animationEnabled(animationEnabled: boolean) {
    this.setAnimationEnabled(animationEnabled);
  }

  scrollToItemIndex(index: number): void {
    this.pageNumberProperty.value = this.itemIndexToPageNumber(index);
  }

  /** Does nothing for a node that is none of the items. */
  scrollToItem(item: Node): void {
    if (this.items.includes(item)) {
      this.scrollToItemIndex(this.items.indexOf(item));
    }
  }

  /** Whether it is on the current page, although that may still be scrolling into view. */
  isItemVisible(item: Node): boolean {
    return this.pageNumberProperty.value === this.itemIndexToPageNumber(this.items.indexOf(item));
  }

  itemIndexToPageNumber(index: number): number {
    return Math.floor(index / this.itemsPerPage);
  }

  private scrollTo(offset: number): void {
    this.scrolling?.stop();
    if (this._animationEnabled && offset !== this.offsetProperty.value) {
      this.scrolling = new Animation({ property: this.offsetProperty, to: offset, duration: SCROLL_SECONDS }).start();
    } else {
      this.offsetProperty.value = offset;
    }
  }

  private createButton(track: Track, pageStep: -1 | 1, options: Settings): CarouselButton {
    const [backward, forward] = track.isHorizontal ? (['left', 'right'] as const) : (['up', 'down'] as const);
    const { x: minWidth, y: minHeight } = track.point(0, track.thickness);
    return new CarouselButton({
      listener: () => this.pageNumberProperty.set(this.pageNumberProperty.value + pageStep),
      arrowDirection: pageStep < 0 ? backward : forward,
      minWidth,
      minHeight,
      xMargin: 5,
      yMargin: 5,
      cornerRadius: options.cornerRadius,
      baseColor: options.buttonColor,
      disabledBaseColor: options.fill,
      stroke: options.buttonStroke,
      lineWidth: options.buttonLineWidth,
      arrowSize: options.arrowSize,
      arrowStroke: options.arrowStroke,
      arrowLineWidth: options.arrowLineWidth,
      touchAreaXDilation: options.buttonTouchAreaXDilation,
      touchAreaYDilation: options.buttonTouchAreaYDilation,
      mouseAreaXDilation: options.buttonMouseAreaXDilation,
      mouseAreaYDilation: options.buttonMouseAreaYDilation,
    });
  }
}

/** The strip's measures: lengths along the direction of scrolling, and the thickness across it. */
class Track {
  readonly isHorizontal: boolean;
  readonly thickness: number = 0;
  readonly pageLength: number = 0;
  readonly windowLength: number = 0;

  private readonly items: readonly Node[];
  private readonly options: Settings;
  private readonly itemLength: number = 0;

  /** From one item's center to the next. */
  private readonly pitch: number = 0;

  constructor(items: readonly Node[], options: Settings) {
    const { spacing, margin, itemsPerPage, separatorsVisible } = options;
    this.items = items;
    this.options = options;
    this.isHorizontal = options.orientation === 'horizontal';
    this.itemLength = Math.max(...items.map((item) => this.lengthOf(item)));
    this.thickness = Math.max(...items.map((item) => (this.isHorizontal ? item.height : item.width))) + 2 * margin;
    this.pitch = this.itemLength + (separatorsVisible ? 2 : 1) * spacing;
    this.pageLength = itemsPerPage * this.pitch;
    this.windowLength = this.lengthFor(itemsPerPage);
  }

  point(along: number, across: number): Vector2 {
    return this.isHorizontal ? new Vector2(along, across) : new Vector2(across, along);
  }

  lengthOf(node: Node): number {
    return this.isHorizontal ? node.width : node.height;
  }

  createStrip(): Node {
    const { spacing, separatorsVisible, separatorColor: stroke, separatorLineWidth: lineWidth } = this.options;
    const Separator = this.isHorizontal ? VSeparator : HSeparator;
    const strip = new Rectangle(this.stretch(0, this.lengthFor(this.items.length)));
    this.items.forEach((item, index) => {
      const start = index * this.pitch;
      if (separatorsVisible && index > 0) {
        strip.addChild(new Separator(this.thickness, { stroke, lineWidth, translation: this.point(start, 0) }));
      }
      item.center = this.point(start + spacing + this.itemLength / 2, this.thickness / 2);
      strip.addChild(item);
    });
    return strip;
  }

  /** It stops short of the window's ends, where a separator or the next page's first item begins. */
  createClip(): Shape {
    const inset = this.options.spacing / 2;
    return Shape.bounds(this.stretch(inset, this.windowLength - inset));
  }

  /** Of that many items, with a spacing at each end. */
  private lengthFor(itemCount: number): number {
    return (itemCount - 1) * this.pitch + this.itemLength + 2 * this.options.spacing;
  }

  private stretch(from: number, to: number): Bounds2 {
    return Bounds2.point(this.point(from, 0)).addPoint(this.point(to, this.thickness));
  }
}

trell.register('Carousel', Carousel);
export default Carousel;

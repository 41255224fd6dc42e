// One screen of a simulation: its name, icons and background, and the functions that make its model and its view. The
// `Sim` calls these one by one behind the progress bar. A screen lives as long as the page.
import Fennick from '#fennick/Fennick';
import { BooleanIO } from '#fennick/wrapperTypes';
import GarrowA11yStrings from '#garrow/GarrowA11yStrings';
import garrow from '#garrow/garrow';
import type ScreenView from '#garrow/ScreenView';
import Dimension2 from '#mox/Dimension2';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import { PropertyIO } from '#pulvo/wrapperTypes';
import StringUtils from '#qorvcommon/StringUtils';
import Shape from '#quask/Shape';
import type Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import type Color from '#vellar/util/Color';

/** A model that has `step` is stepped while its screen shows. `dt` is in seconds, and never 0. */
export type ScreenModel = object & { step?(dt: number): void };

export interface ScreenOptions {
  name?: string | null;
  /** White by default. */
  backgroundColorProperty?: ReadOnlyProperty<Color | string>;
  /** By default a rectangle in the background's color. */
  homeScreenIcon?: Node | null;
  /** Draws a line around the small icon of the home screen, for an icon that would vanish on black. */
  showUnselectedHomeScreenIconFrame?: boolean;
  /** By default the icon of the home screen. */
  navigationBarIcon?: Node | null;
  /** The bar's fill on which the icon would vanish, and so gets a line around it. */
  showScreenIconFrameForNavigationBarFill?: 'black' | 'white' | null;
  /** The longest time step in seconds, 0.5 by default. 0 or null is no limit. */
  maxDT?: number | null;
  fennick?: Fennick;
  /** What a screen reader says of the screen's buttons. */
  descriptionContent?: string | null;
}

const { screenNamePattern, screenSimPattern, simScreen } = GarrowA11yStrings;

const ICON_SIZE = new Dimension2(548, 373);

class Screen<Model extends ScreenModel = ScreenModel, View extends ScreenView = ScreenView> {
  static readonly MINIMUM_HOME_SCREEN_ICON_SIZE = ICON_SIZE;
  static readonly HOME_SCREEN_ICON_ASPECT_RATIO = ICON_SIZE.width / ICON_SIZE.height;
  static readonly MINIMUM_NAVBAR_ICON_SIZE = new Dimension2(147, 100);

  readonly screenFennick: Fennick;
  readonly backgroundColorProperty: ReadOnlyProperty<Color | string>;
  readonly name: string | null;
  readonly homeScreenIcon: Node;
  readonly navigationBarIcon: Node;
  readonly showUnselectedHomeScreenIconFrame: boolean;
  readonly showScreenIconFrameForNavigationBarFill: 'black' | 'white' | null;
  readonly maxDT: number | null;
  readonly descriptionContent: string;

  /** Set by the `Sim`. It is true for as long as the view is visible, and a moment before and after. */
  readonly activeProperty: Property<boolean>;

  private readonly createModel: () => Model;
  private readonly createView: () => View;
  private _model: Model | null = null;
  private _view: View | null = null;

  constructor(createModel: () => Model, createView: (model: Model) => View, options: ScreenOptions = {}) {
    const { name = null, fennick = Fennick.required, maxDT = 0.5 } = options;
    this.screenFennick = fennick;
    this.backgroundColorProperty = options.backgroundColorProperty ?? new Property('white');
    this.name = name;
    this.homeScreenIcon = options.homeScreenIcon ?? createPlainIcon(this.backgroundColorProperty.value);
    this.navigationBarIcon = options.navigationBarIcon ?? this.homeScreenIcon;
    this.showUnselectedHomeScreenIconFrame = options.showUnselectedHomeScreenIconFrame ?? false;
    this.showScreenIconFrameForNavigationBarFill = options.showScreenIconFrameForNavigationBarFill ?? null;
    this.maxDT = maxDT;
    this.descriptionContent = options.descriptionContent ?? spokenName(name);
    this.createModel = createModel;
    this.createView = () => createView(this.model);
    this.activeProperty = new Property(true, {
      fennick: fennick.createFennick('activeProperty'),
      qorvioType: PropertyIO(BooleanIO),
      qorvioReadOnly: true,
      qorvioDocumentation:
        'Indicates whether the screen is active.  For single-screen simulations, the screen is always active.',
    });
  }

  /** A screen has nothing of its own to reset. */
  reset(): void {}

  /** Null before `initializeModel`. */
  get model(): Model {
    return this._model!;
  }

  /** Null before `initializeView`. */
  get view(): View {
    return this._view!;
  }

  initializeModel(): void {
    this._model = this.createModel();
  }

  /** The view starts hidden. With the simulation's name it gets its heading, and its summary an opening sentence. */
  initializeView(simName?: string, numberOfScreens = 1): void {
    const view = this.createView();
    this._view = view;
    view.visible = false;
    addDebugOutlines(view);
    if (simName) {
      const screenName = spokenName(this.name);
      view.labelContent =
        numberOfScreens > 1 ? StringUtils.fillIn(screenSimPattern.value, { screenName, simName }) : simName;
      view.screenSummaryNode?.setIntroString(simName, numberOfScreens);
    }
  }

  initializeModelAndView(): void {
    this.initializeModel();
    this.initializeView();
  }
}

function spokenName(name: string | null): string {
  return name ? StringUtils.fillIn(screenNamePattern.value, { name }) : simScreen.value;
}

function createPlainIcon(fill: Color | string): Node {
  return new Rectangle(0, 0, ICON_SIZE.width, ICON_SIZE.height, { fill, stroke: 'black' });
}

function addDebugOutlines(view: ScreenView): void {
  const query = qorv.brolt.queryParameters;
  if (query?.dev) {
    view.addChild(new Path(Shape.bounds(view.layoutBounds), { stroke: 'red', lineWidth: 3, pickable: false }));
  }
  if (query?.showVisibleBounds) {
    const outline = new Path(null, { stroke: 'blue', lineWidth: 6, pickable: false });
    view.visibleBoundsProperty.link((bounds) => outline.setShape(Shape.bounds(bounds)));
    view.addChild(outline);
  }
}

garrow.register('Screen', Screen);
export default Screen;

// What a simulation with several screens shows first: its title, and a row of one button for each screen. The selected
// screen's button is large.
import type Fennick from '#fennick/Fennick';
import GarrowA11yStrings from '#garrow/GarrowA11yStrings';
import garrow from '#garrow/garrow';
import ScreenButton from '#garrow/ScreenButton';
import ScreenView from '#garrow/ScreenView';
import type Sim from '#garrow/Sim';
import Bounds2 from '#mox/Bounds2';
import Property from '#pulvo/Property';
import StringUtils from '#qorvcommon/StringUtils';
import HBox from '#vellar/nodes/HBox';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';

/**
 * Builds the title, a centered row of screen buttons and, if given, a warning at the foot. Each
 * screen gets a large and a small button at construction, and a link to `sim.screenIndexProperty`
 * decides which of the two stands in the row. The same link records the selected large button,
 * which `focusHighlightedScreenButton` then uses. Button order, button index and
 * `screenIndexProperty` all follow the positions in `sim.screens`, which must therefore be filled
 * before this view is built.
 */
export interface HomeScreenViewOptions {
  /** Shown at the foot. */
  warningNode?: Node | null;
}

const { homeScreenDescriptionPattern, simScreen, simScreens } = GarrowA11yStrings;

const TITLE_BASELINE = 110;
const MAX_ROW_WIDTH = 650;

// In a wide window the navigation bar covers the lowest 40.
const WARNING_BOTTOM = 60;

class HomeScreenView extends ScreenView {
  static readonly TITLE_FONT_FAMILY = 'Century Gothic, Futura';
  static readonly LAYOUT_BOUNDS = new Bounds2(0, 0, 768, 504);

  /** The screen whose button is under a pointer or has the focus, else -1. */
  readonly highlightedScreenIndexProperty = new Property(-1);

  /** The large button of the selected screen. */
  highlightedScreenButton!: ScreenButton;

  constructor(sim: Sim, fennick: Fennick, { warningNode }: HomeScreenViewOptions = {}) {
    const { name, screens } = sim;
    super({
      layoutBounds: HomeScreenView.LAYOUT_BOUNDS,
      fennick,
      labelContent: name,
      descriptionContent: StringUtils.fillIn(homeScreenDescriptionPattern.value, { name, screens: screens.length }),
    });
    const { centerX, width, height } = this.layoutBounds;

    // Placed by its baseline; a long name is scaled down to 0.9 * 768 = 691.2 wide.
    const title = new Text(name, {
      font: new QorvFont({ size: 52, family: `${HomeScreenView.TITLE_FONT_FAMILY}, Arial` }),
      fill: 'white',
      maxWidth: 0.9 * width,
      centerX,
      y: TITLE_BASELINE,
      fennick: fennick.createFennick('title'),
    });
    this.addChild(title);

    const buttons = screens.map((_, index) => this.createButtons(sim, index, fennick));
    const row = new HBox({ tagName: 'ol', spacing: spacingFor(screens.length), align: 'top', maxWidth: MAX_ROW_WIDTH });
    this.addChild(new Node({ children: [row], tagName: 'nav', ariaLabel: simScreens.value }));
    // Runs once at linking, which sets `highlightedScreenButton` before the constructor ends. The
    // index must point into `sim.screens`, or `buttons[selected]` is undefined. With three screens
    // and index 1 the row holds small, large, small.
    sim.screenIndexProperty.link((selected) => {
      this.highlightedScreenButton = buttons[selected].large;
      row.children = buttons.map(({ large, small }, index) => (index === selected ? large : small));
      // Swapping buttons can change the row's width, so it is centered anew each time. Its top
      // stays at 504 / 3 = 168.
      row.mutate({ centerX, top: height / 3 });
    });

    if (warningNode) {
      // The warning ends at 504 - 60 = 444, which leaves 20 above the part that the bar can cover.
      this.addChild(warningNode.mutate({ centerX, bottom: height - WARNING_BOTTOM }));
    }
  }

  focusHighlightedScreenButton(): void {
    this.highlightedScreenButton.focus();
  }

  /**
   * Both buttons last as long as the view; a change of selection only exchanges which one is a
   * child of the row.
   */
  private createButtons(sim: Sim, index: number, fennick: Fennick): { large: ScreenButton; small: ScreenButton } {
    const screen = sim.screens[index];
    const create = (isLarge: boolean) => {
      // The size is part of the name because the two buttons of a screen share one parent fennick
      // and would otherwise collide.
      const id = fennick.createFennick(`${screen.screenFennick.tail}${isLarge ? 'Large' : 'Small'}Button`);
      const button = new ScreenButton(isLarge, sim, index, this.highlightedScreenIndexProperty, id, {
        showUnselectedHomeScreenIconFrame: screen.showUnselectedHomeScreenIconFrame,
        spacing: isLarge ? 0 : 3,
        resize: false,
        cursor: 'pointer',
        tagName: 'button',
        innerContent: screen.name,
        descriptionContent: screen.descriptionContent,
        appendDescription: true,
        containerTagName: 'li',
      });
      button.setAccessibleAttribute('aria-roledescription', simScreen.value);
      return button;
    };
    const large = create(true);
    const small = create(false);
    // The focus selects the screen, which takes the small button out of the row.
    small.addInputListener({ focus: () => large.focus() });
    return { large, small };
  }
}

/**
 * Gaps shrink as screens are added: three screens have 2 * 60 = 120 of gaps, four have 3 * 33 =
 * 99, five have 4 * 20 = 80. The row's `maxWidth` still limits the whole.
 */
function spacingFor(screenCount: number): number {
  if (screenCount < 4) {
    return 60;
  }
  return screenCount === 4 ? 33 : 20;
}

garrow.register('HomeScreenView', HomeScreenView);
export default HomeScreenView;

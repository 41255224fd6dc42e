// The strip along the bottom of the page:
//
//   title        home  screen screen screen        sound keys logo
//
// The screens' buttons stand in the middle of the window, and are sized once, to fit the narrowest bar. Lengths are in
// the bar's own units, of which it is 40 high. Nothing in it may be higher.
import titleWithScreenPattern from 'string!GARROW/simTitleWithScreenNamePattern';
import type Fennick from '#fennick/Fennick';
import A11yButtonsHBox from '#garrow/A11yButtonsHBox';
import GarrowA11yStrings from '#garrow/GarrowA11yStrings';
import garrow from '#garrow/garrow';
import HomeButton from '#garrow/HomeButton';
import HomeScreen from '#garrow/HomeScreen';
import HomeScreenView from '#garrow/HomeScreenView';
import NavigationBarScreenButton from '#garrow/NavigationBarScreenButton';
import QorvButton from '#garrow/QorvButton';
import type Screen from '#garrow/Screen';
import type Sim from '#garrow/Sim';
import Dimension2 from '#mox/Dimension2';
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import StringUtils from '#qorvcommon/StringUtils';
import AccessiblePeer from '#vellar/accessibility/AccessiblePeer';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';

const { simResourcesAndTools, simScreensResourcesAndTools, simScreens } = GarrowA11yStrings;

const WIDTH = HomeScreenView.LAYOUT_BOUNDS.width;
const HEIGHT = 40;

// At both ends of the bar; after the title; on both sides of the home button; on both sides of sound and keys.
const END_MARGIN = 10;
const TITLE_GAP = 25;
const HOME_GAP = 5;
const TOOLS_GAP = 6;

// A longer title shrinks, and takes no more room from the screens' buttons.
const MAX_TITLE_ROOM = 0.2 * WIDTH;
const MIN_BUTTON_PITCH = 60;

class NavigationBar extends Node {
  static readonly NAVIGATION_BAR_SIZE = new Dimension2(WIDTH, HEIGHT);

  readonly screens: readonly Screen[];

  /** That of the look and feel, but on the home screen the bar vanishes in the background. */
  readonly navigationBarFillProperty: ReadOnlyProperty<string>;

  readonly background: Rectangle;
  readonly barContents = new Node();
  readonly titleTextNode: Text;
  readonly qorvButton: QorvButton;
  readonly a11yButtonsHBox: A11yButtonsHBox;

  /** Both only with several screens. The container's origin is the middle of its row. */
  readonly homeButton?: HomeButton;
  readonly screenButtonsContainer?: Node;

  constructor(
    sim: Sim,
    screens: readonly Screen[],
    showHomeScreenProperty: ReadOnlyProperty<boolean>,
    fennick: Fennick,
  ) {
    super({
      // Holds the heading too, so that every text is in some landmark.
      containerTagName: 'footer',
      tagName: 'div',
      ariaRole: 'region',
      labelTagName: 'h2',
      labelContent: (screens.length > 1 ? simScreensResourcesAndTools : simResourcesAndTools).value,
    });
    this.addAriaLabelledbyAssociation({
      thisElementName: AccessiblePeer.PRIMARY_SIBLING,
      otherNode: this,
      otherElementName: AccessiblePeer.LABEL_SIBLING,
    });

    this.screens = screens;
    this.navigationBarFillProperty = new DerivedProperty(
      [showHomeScreenProperty, sim.lookAndFeel.navigationBarFillProperty],
      (isHome, fill) => (isHome ? HomeScreen.BACKGROUND_COLOR : fill),
    );
    // Pickable, so that no press reaches what a screen draws behind it.
    this.background = new Rectangle(0, 0, WIDTH, HEIGHT, { fill: this.navigationBarFillProperty, pickable: true });
    this.titleTextNode = new Text(titleOf(sim), {
      font: new QorvFont(16),
      fill: sim.lookAndFeel.navigationBarTextFillProperty,
      fennick: fennick.createFennick('titleTextNode'),
      qorvioDocumentation: 'The title of the simulation in the navigation bar',
    });
    this.qorvButton = new QorvButton(sim, this.navigationBarFillProperty, fennick.createFennick('qorvButton'));
    this.a11yButtonsHBox = new A11yButtonsHBox(
      sim,
      this.navigationBarFillProperty,
      fennick.createFennick('a11yButtonsHBox'),
    );

    const navigation = new Node();
    if (screens.length > 1) {
      this.homeButton = createHomeButton(sim, fennick.createFennick('homeButton'));
      const titleRoom = Math.min(this.titleTextNode.width, MAX_TITLE_ROOM);
      const leftRoom = END_MARGIN + titleRoom + TITLE_GAP + this.homeButton.width + 2 * HOME_GAP;
      this.screenButtonsContainer = createScreenRow(sim, WIDTH - 2 * Math.max(leftRoom, this.toolsRoom), fennick);

      // A home button that is not shown keeps its room.
      const home = qorv.brolt.queryParameters!.homeScreen ? [this.homeButton] : [];
      const list = new Node({ tagName: 'ol', children: [...home, this.screenButtonsContainer] });
      navigation.mutate({ tagName: 'nav', ariaLabel: simScreens.value, children: [list] });
    } else {
      this.titleTextNode.maxWidth = WIDTH - END_MARGIN - TITLE_GAP - this.toolsRoom;
    }

    this.barContents.children = [this.titleTextNode, navigation, this.a11yButtonsHBox, this.qorvButton];
    this.children = [this.background, this.barContents];
    this.layout(1, WIDTH, HEIGHT);
    showHomeScreenProperty.link((isHome) => {
      this.titleTextNode.visible = navigation.visible = !isHome;
    });
  }

  /** `width` and `height` are in pixels, and `scale` in pixels to a unit. */
  layout(scale: number, width: number, height: number): void {
    const { titleTextNode, qorvButton, homeButton, screenButtonsContainer: row } = this;
    const localWidth = Math.max(WIDTH, width / scale);
    this.background.setRect(0, 0, width, height);
    this.barContents.setScaleMagnitude(scale);

    qorvButton.mutate({ right: localWidth - END_MARGIN, bottom: HEIGHT });
    this.a11yButtonsHBox.mutate({ right: qorvButton.left - TOOLS_GAP, centerY: qorvButton.centerY });
    if (homeButton && row) {
      row.x = localWidth / 2;
      homeButton.right = row.left - HOME_GAP;
      titleTextNode.maxWidth = homeButton.left - END_MARGIN - TITLE_GAP;
    }
    titleTextNode.mutate({ left: END_MARGIN, centerY: HEIGHT / 2 });
  }

  /** What the buttons at the right end take, with their gaps. */
  private get toolsRoom(): number {
    // An empty node has no width.
    return Math.max(0, this.a11yButtonsHBox.width) + 2 * TOOLS_GAP + this.qorvButton.width + END_MARGIN;
  }
}

/** Where the page's address has picked one screen of several, the title names it. */
function titleOf({ name: simName, screens }: Sim): string {
  const screenName = qorv.brolt.queryParameters!.screens && screens.length === 1 && screens[0].name;
  return screenName ? StringUtils.fillIn(titleWithScreenPattern, { simName, screenName }) : simName;
}

function createHomeButton(sim: Sim, fennick: Fennick): HomeButton {
  const button = new HomeButton(HEIGHT, sim.lookAndFeel.navigationBarFillProperty, fennick, {
    listener: () => {
      // Asked first: hiding the button ends its click.
      const isByKeyboard = button.buttonModel.isA11yClicking();
      sim.showHomeScreenProperty.value = true;
      if (isByKeyboard) {
        sim.homeScreen!.view.focusHighlightedScreenButton();
      }
    },
  });
  return button;
}

/** The buttons at an even pitch, on both sides of the origin. */
function createScreenRow({ screens, screenIndexProperty, lookAndFeel }: Sim, maxWidth: number, fennick: Fennick): Node {
  const buttons = screens.map(
    (screen) =>
      new NavigationBarScreenButton(
        lookAndFeel.navigationBarFillProperty,
        screenIndexProperty,
        screens,
        screen,
        HEIGHT,
        {
          maxButtonWidth: maxWidth / screens.length,
          fennick: fennick.createFennick(`${screen.screenFennick.tail}Button`),
        },
      ),
  );
  const pitch = Math.max(MIN_BUTTON_PITCH, ...buttons.map(({ width }) => width));
  buttons.forEach((button, index) => {
    button.centerX = pitch * (index - (buttons.length - 1) / 2);
  });
  return new Node({ children: buttons, maxWidth, centerY: HEIGHT / 2 });
}

garrow.register('NavigationBar', NavigationBar);
export default NavigationBar;

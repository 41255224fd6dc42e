// The house in the navigation bar, which leads to the home screen.
import type Fennick from '#fennick/Fennick';
import barLook from '#garrow/barLook';
import GarrowA11yStrings from '#garrow/GarrowA11yStrings';
import GarrowButton, { type GarrowButtonOptions } from '#garrow/GarrowButton';
import garrow from '#garrow/garrow';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import ButtonInteractionState from '#trell/buttons/ButtonInteractionState';
import FontAwesomeNode from '#trell/FontAwesomeNode';
import FocusHighlightPath from '#vellar/accessibility/FocusHighlightPath';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

/**
 * Centers a house icon in an unpainted rectangle as high as the bar and hands both to
 * GarrowButton, which adds the press model, the highlight and the pointer areas. GarrowButton
 * measures its content once, so the icon must have its size and place before `super`. Afterwards
 * the focus outline is replaced and the icon's color is tied to the press state and the bar's
 * fill.
 */
const { home, homeScreen, homeScreenDescription } = GarrowA11yStrings;

// Of the bar's height.
const ICON_SHARE = 0.48;
const ICON_X_MARGIN = 6;

class HomeButton extends GarrowButton {
  constructor(
    navBarHeight: number,
    navigationBarFillProperty: ReadOnlyProperty<string>,
    fennick: Fennick,
    options?: GarrowButtonOptions,
  ) {
    const icon = new FontAwesomeNode('home');
    // With a bar 40 high the icon comes out 0.48 * 40 = 19.2 high.
    icon.setScaleMagnitude((ICON_SHARE * navBarHeight) / icon.height);
    // Makes the pointer areas span the bar's full height and 6 beyond the icon on either side.
    const room = new Rectangle(0, 0, icon.width + 2 * ICON_X_MARGIN, navBarHeight);
    icon.center = room.center;

    super(new Node({ children: [room, icon] }), navigationBarFillProperty, fennick, {
      highlightExtensionWidth: 4,
      tagName: 'button',
      innerContent: home.value,
      containerTagName: 'li',
      descriptionContent: homeScreenDescription.value,
      appendDescription: true,
      ...options,
    });
    this.setAccessibleAttribute('aria-roledescription', homeScreen.value);

    const ringWidth = FocusHighlightPath.getOuterLineWidthFromNode(this);
    // Replaces the outline that GarrowButton set. There the whole box moves up; here the top stays
    // and the lower edge alone rises, by half the ring's width.
    this.focusHighlight = Shape.bounds(this.localBounds.withMaxY(this.localBounds.maxY - ringWidth / 2));

    Property.multilink([this.interactionStateProperty, navigationBarFillProperty], (state, fill) => {
      const look = barLook(fill);
      icon.fill = state === ButtonInteractionState.PRESSED ? look.pressedIcon : look.icon;
    });
  }
}

garrow.register('HomeButton', HomeButton);
export default HomeButton;

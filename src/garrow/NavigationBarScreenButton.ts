// A screen's icon above its name in the navigation bar. It selects the screen, and is dim while another is selected.
import Fennick from '#fennick/Fennick';
import BarHighlight from '#garrow/BarHighlight';
import barLook from '#garrow/barLook';
import GarrowA11yStrings from '#garrow/GarrowA11yStrings';
import garrow from '#garrow/garrow';
import type Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import StringUtils from '#qorvcommon/StringUtils';
import Shape from '#quask/Shape';
import PushButtonModel from '#trell/buttons/PushButtonModel';
import FocusHighlightPath from '#vellar/accessibility/FocusHighlightPath';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import QorvFont from '#vellar-qorv/QorvFont';

export interface NavigationBarScreenButtonOptions extends NodeOptions {
  /** With the highlight. Icon and name shrink to fit. */
  maxButtonWidth?: number | null;
}

const { screenNumberPattern, simScreen } = GarrowA11yStrings;

// Of the bar's height.
const ICON_SHARE = 0.625;

// A name that has shrunk still takes this height, so that all icons stand level.
const LABEL_HEIGHT = 12;

// Beside the content: the gap to each bar of the highlight, and what gaps and bars take together.
const HIGHLIGHT_GAP = 4;
/**
 * With a gap of 4 and a bar of 1 on either side this is 2 * (4 + 1) = 10.
 */
const OVERHANG = 2 * (HIGHLIGHT_GAP + 1);

class NavigationBarScreenButton extends Node {
  readonly buttonModel: PushButtonModel;

  constructor(
    navigationBarFillProperty: ReadOnlyProperty<string>,
    screenIndexProperty: Property<number>,
    screens: readonly Screen[],
    screen: Screen,
    navBarHeight: number,
    { maxButtonWidth, fennick = Fennick.required, ...options }: NavigationBarScreenButtonOptions = {},
  ) {
    // A press writes this index to `screenIndexProperty`, and the look is checked against it, so
    // `screen` must be in `screens`: otherwise it would be -1.
    const index = screens.indexOf(screen);
    // Null, undefined and 0 all mean no limit. A button of at most 70 leaves 70 - 10 = 60 for icon
    // and name, since the highlight lies outside them.
    const maxWidth = maxButtonWidth ? maxButtonWidth - OVERHANG : null;
    // The limits scale this wrapper, not the screen's own icon node. In a bar 40 high the icon
    // gets at most 0.625 * 40 = 25.
    const icon = new Node({
      children: [screen.navigationBarIcon],
      maxWidth,
      maxHeight: ICON_SHARE * navBarHeight,
      fennick: fennick.createFennick('icon'),
    });
    // Takes the bounds after the icon has shrunk, and shares its parent, so the frame fits the
    // icon as drawn.
    const iconFrame = new Rectangle(icon.bounds);
    const label = new Text(screen.name ?? '', {
      font: new QorvFont(10),
      maxWidth,
      fennick: fennick.createFennick('text'),
    });
    // The spacing makes up what a shrunk name lacks: a label 9 high gets 3 above it, one of 12 or
    // more gets none.
    const content = new VBox({
      children: [new Node({ children: [icon, iconFrame] }), label],
      spacing: Math.max(0, LABEL_HEIGHT - label.height),
      // The icon's frame comes and goes, and must move nothing.
      resize: false,
      maxHeight: navBarHeight,
      pickable: false,
      usesOpacity: true,
    });
    const highlight = new BarHighlight(content.bounds.dilatedX(HIGHLIGHT_GAP));
    // The content is not pickable, so the unpainted rectangle over its bounds takes the presses,
    // also between icon and name.
    super({ children: [content, new Rectangle(content.bounds), highlight] });

    this.buttonModel = new PushButtonModel({
      listener: () => screenIndexProperty.set(index),
      fennick: fennick.createFennick('buttonModel'),
    });
    this.addInputListener(this.buttonModel.createListener({ fennick: fennick.createFennick('pressListener') }));

    const { looksPressedProperty, overProperty } = this.buttonModel;
    Property.multilink(
      [screenIndexProperty, looksPressedProperty, overProperty, navigationBarFillProperty],
      (selectedIndex, looksPressed, isOver, fill) => {
        const look = barLook(fill);
        const isSelected = selectedIndex === index;
        const dimmed = looksPressed ? 0.65 : 0.5;
        // A press brightens only an unselected button, from 0.5 to 0.65. The selected one stays at
        // 1.
        content.opacity = isSelected ? 1 : dimmed;
        label.fill = isSelected ? look.selectedLabel : look.label;
        // The screen names the one fill on which its icon needs a frame. The strings are compared
        // as they are, so another spelling of the same color shows none.
        iconFrame.stroke = screen.showScreenIconFrameForNavigationBarFill === fill ? look.iconFrame : null;
        highlight.update(isOver || looksPressed, fill);
      },
    );

    // Half of this width raises the top edge of the focus ring. The other three edges stay on the
    // local bounds.
    const ringWidth = FocusHighlightPath.getOuterLineWidthFromNode(this);
    // The caller's options come last and win over these values, except `fennick`, which was taken
    // out of them above.
    this.mutate({
      cursor: 'pointer',
      fennick,
      qorvioDocumentation: `The button of the navigation bar that selects the screen "${screen.name}"`,
      tagName: 'button',
      containerTagName: 'li',
      innerContent: StringUtils.fillIn(screenNumberPattern.value, { number: index + 1 }),
      descriptionContent: screen.descriptionContent,
      appendDescription: true,
      focusHighlight: Shape.bounds(this.localBounds.withMinY(this.localBounds.minY - ringWidth / 2)),
      ...options,
    });
    this.setAccessibleAttribute('aria-roledescription', simScreen.value);
  }
}

garrow.register('NavigationBarScreenButton', NavigationBarScreenButton);
export default NavigationBarScreenButton;

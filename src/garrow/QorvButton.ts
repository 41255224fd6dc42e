// The maker's logo at the right end of the navigation bar, which opens the menu. Its dots turn green when the simulation
// has a newer version.
import logoOnBlack from 'image!BRAND/logo.png';
import logoOnWhite from 'image!BRAND/logo-on-white.png';
import type Fennick from '#fennick/Fennick';
import barLook from '#garrow/barLook';
import GarrowA11yStrings from '#garrow/GarrowA11yStrings';
import GarrowButton from '#garrow/GarrowButton';
import garrow from '#garrow/garrow';
import KebabMenuIcon from '#garrow/KebabMenuIcon';
import QorvMenu from '#garrow/QorvMenu';
import type Sim from '#garrow/Sim';
import UpdateCheck from '#garrow/UpdateCheck';
import { QorvButtonIO } from '#garrow/wrapperTypes';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

const LOGO_HEIGHT = 30.24;
const DOTS_GAP = 8;

// Pixels between the menu and the window's right edge.
const MENU_MARGIN = 2;

class QorvButton extends GarrowButton {
  /** The bar's fill is "black" while the home screen shows. */
  constructor(sim: Sim, navigationBarFillProperty: ReadOnlyProperty<string>, fennick: Fennick) {
    // Most visits never open it.
    let menu: QorvMenu | undefined;
    const logo = new Image(logoOnBlack, { scale: LOGO_HEIGHT / logoOnBlack.height, pickable: false });
    const dots = new KebabMenuIcon({ left: logo.width + DOTS_GAP, bottom: logo.bottom, pickable: false });
    super(new Node({ children: [logo, dots] }), navigationBarFillProperty, fennick, {
      highlightExtensionWidth: 6,
      highlightExtensionHeight: 5,
      highlightCenterOffsetY: 4,
      tagName: 'button',
      innerContent: GarrowA11yStrings.qorv.value,
      qorvioType: QorvButtonIO,
      qorvioDocumentation: 'The logo in the navigation bar, which opens the menu',
      listener: () => {
        // Asked first: showing the menu takes the focus from the button.
        const isByKeyboard = this.buttonModel.isA11yClicking();
        menu ??= createMenu(sim, fennick);
        menu.show();
        if (isByKeyboard) {
          menu.items[0].focus();
        }
      },
    });
    this.setAccessibleAttribute('aria-haspopup', true);

    Property.multilink([navigationBarFillProperty, UpdateCheck.stateProperty], (fill, updateState) => {
      const look = barLook(fill);
      logo.image = look.isBlack ? logoOnBlack : logoOnWhite;
      dots.fill = updateState === 'out-of-date' ? look.updateIcon : look.icon;
    });
    this.on('pickability', () => dots.setVisible(this.pickable !== false));
  }
}

function createMenu(sim: Sim, fennick: Fennick): QorvMenu {
  const menu: QorvMenu = new QorvMenu(sim, fennick.createFennick('qorvMenu'), {
    showSaveAndLoad: sim.options.showSaveAndLoad,
    closeCallback: () => menu.hide(),
  });
  placeMenu(menu, sim);
  sim.resizedEmitter.addListener(() => placeMenu(menu, sim));
  return menu;
}

/** Its tail ends at half the bar's height. The popups' layer has the simulation's scale. */
function placeMenu(menu: QorvMenu, sim: Sim): void {
  const { right, bottom } = sim.boundsProperty.value!;
  const barTop = sim.screenBoundsProperty.value!.bottom;
  const scale = sim.scaleProperty.value;
  menu.mutate({ right: (right - MENU_MARGIN) / scale, bottom: (barTop + bottom) / 2 / scale });
}

garrow.register('QorvButton', QorvButton);
export default QorvButton;

// The icon of the screen with a single bulb: one yellow flashlight.
import Screen from '#garrow/Screen';
import createIconFlashlight from '#sims/iristo/common/view/createIconFlashlight';
import iristo from '#sims/iristo/iristo';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';

class SingleBulbIconNode extends Rectangle {
  constructor(options?: RectangleOptions) {
    const { width, height } = Screen.MINIMUM_HOME_SCREEN_ICON_SIZE;
    super(0, 0, width, height, options);
    // The icon's bounds include the beam, 190 units or 285 after scaling, so beam and flashlight
    // are centered together and the flashlight itself sits right of the middle.
    this.addChild(createIconFlashlight(0, 'yellow').mutate({ scale: 1.5, centerX: width / 2, centerY: height / 2 }));
  }
}

iristo.register('SingleBulbIconNode', SingleBulbIconNode);
export default SingleBulbIconNode;

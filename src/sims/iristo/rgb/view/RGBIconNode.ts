// The icon of the RGB screen: three flashlights that point at one place.
import Screen from '#garrow/Screen';
import createIconFlashlight from '#sims/iristo/common/view/createIconFlashlight';
import iristo from '#sims/iristo/iristo';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';
import VBox from '#vellar/nodes/VBox';

const TILT = Math.PI / 12;

class RGBIconNode extends Rectangle {
  constructor(options?: RectangleOptions) {
    const { width, height } = Screen.MINIMUM_HOME_SCREEN_ICON_SIZE;
    super(0, 0, width, height, options);
    // Unturned they shine left, so the upper one, turned by -15°, points down and the lower one
    // points up. Over its length of 190 an outer beam moves about 49 units toward the middle one.
    const children = [
      createIconFlashlight(-TILT, '#ff0000'),
      createIconFlashlight(0, '#00ff00'),
      createIconFlashlight(TILT, '#0000ff'),
    ];
    this.addChild(new VBox({ children, spacing: -4 }).mutate({ scale: 1.35, centerX: width / 2, centerY: height / 2 }));
  }
}

iristo.register('RGBIconNode', RGBIconNode);
export default RGBIconNode;

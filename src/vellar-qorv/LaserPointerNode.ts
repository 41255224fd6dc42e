// A laser that points right, with the mouth of its nozzle at the origin. The beam is the simulation's to draw.
import Fennick from '#fennick/Fennick';
import Dimension2 from '#mox/Dimension2';
import type Property from '#pulvo/Property';
import BooleanRoundStickyToggleButton from '#trell/buttons/BooleanRoundStickyToggleButton';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import LinearGradient from '#vellar/util/LinearGradient';
import VellarQorvA11yStrings from '#vellar-qorv/VellarQorvA11yStrings';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface LaserPointerNodeOptions extends Omit<NodeOptions, 'children'> {
  bodySize?: Dimension2;
  nozzleSize?: Dimension2;
  /** False leaves the button out, for an icon or a laser that is switched elsewhere. */
  hasButton?: boolean;
  /** What a screen reader calls the button. */
  buttonName?: string;
}

/** The colors of a lying cylinder: its top, its highlight, its middle and its underside. */
type Material = [string, string, string, string];

const STEEL: Material = ['#aab5d6', '#ffffff', '#c9d1e8', '#6673a0'];
const SLATE: Material = ['#59629a', '#99a2cc', '#4d568c', '#232a58'];
const GOLD: Material = ['#f5b02e', '#fff0a8', '#ffc53d', '#c9720d'];
const MATERIAL_RATIOS = [0, 0.27, 0.55, 1];

// Half of what a finger needs.
const TOUCH_RADIUS = 22;

class LaserPointerNode extends Node {
  readonly button: Node | null = null;

  constructor(onProperty: Property<boolean>, options: LaserPointerNodeOptions = {}) {
    super();
    const {
      bodySize = new Dimension2(110, 52),
      nozzleSize = new Dimension2(18, 34),
      hasButton = true,
      buttonName = VellarQorvA11yStrings.laser.value,
      fennick = Fennick.optional,
    } = options;
    const { width, height } = bodySize;
    const front = -nozzleSize.width;
    const back = front - width;

    // The nozzle, the end cap, the barrel, a ring and the head. Each reaches under a later one.
    this.children = [
      createCylinder(front - 0.1 * width, 0, nozzleSize.height, SLATE),
      createCylinder(back, back + 0.25 * width, 0.84 * height, SLATE),
      createCylinder(back + 0.09 * width, front - 0.1 * width, 0.94 * height, STEEL),
      createCylinder(front - 0.25 * width, front - 0.1 * width, 0.97 * height, GOLD),
      createCylinder(front - 0.19 * width, front, height, SLATE),
    ];

    if (hasButton) {
      const radius = 0.32 * Math.min(height, 0.7 * width);
      const button = new BooleanRoundStickyToggleButton(onProperty, {
        radius,
        baseColor: '#f0323e',
        touchAreaDilation: Math.max(TOUCH_RADIUS - radius, radius / 2),
        innerContent: buttonName,
        x: back + 0.42 * width,
        fennick: fennick.createFennick('button'),
      });
      this.button = this.cleanup.own(button);
      this.addChild(button);
    }
    this.mutate(options);
  }
}

function createCylinder(left: number, right: number, diameter: number, material: Material): Rectangle {
  const fill = new LinearGradient(0, -diameter / 2, 0, diameter / 2);
  for (const [index, ratio] of MATERIAL_RATIOS.entries()) {
    fill.addColorStop(ratio, material[index]);
  }
  return new Rectangle(left, -diameter / 2, right - left, diameter, { fill, cornerRadius: diameter / 10 });
}

vellarQorv.register('LaserPointerNode', LaserPointerNode);
export default LaserPointerNode;

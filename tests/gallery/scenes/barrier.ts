// A popup above the dimmed scene.
import ObservableArray from '#pulvo/ObservableArray';
import type { Popup } from '#trell/popupHost';
import Circle from '#vellar/nodes/Circle';
import Rectangle from '#vellar/nodes/Rectangle';
import BarrierRectangle from '#vellar-qorv/BarrierRectangle';
import { BLUE, GRAY, RAINBOW } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'BarrierRectangle',
  description: 'Dims the simulation while a modal popup is open. A click on it closes that popup.',
  renderers: ['svg', 'canvas'],
  create() {
    // The popup is drawn at (60, 44) without being moved, so its children use the scene's
    // coordinates. The long line and the button both end at 166, 14 inside the popup's right edge
    // at 180.
    const children = [
      new Rectangle(74, 60, 92, 6, 3, 3, { fill: GRAY }),
      new Rectangle(74, 72, 60, 6, 3, 3, { fill: GRAY }),
      new Rectangle(126, 90, 40, 16, 4, 4, { fill: BLUE }),
    ];
    // The array below takes Popup items, so the rectangle is given a hide method, which does
    // nothing here.
    const popup = Object.assign(new Rectangle(60, 44, 120, 72, 8, 8, { fill: 'white', children }), { hide() {} });
    // The order makes the effect: the barrier dims the circles before it, and the popup after it
    // keeps its full colors.
    return [
      ...RAINBOW.map((fill, index) => new Circle(22, { fill, x: 32 + 44 * index, y: index % 2 ? 122 : 38 })),
      new BarrierRectangle(new ObservableArray<Popup>([popup]), { fill: 'rgba(0,0,0,0.3)' }),
      popup,
    ];
  },
} satisfies Scene;

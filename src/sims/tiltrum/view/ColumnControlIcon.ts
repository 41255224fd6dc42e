// The plank with or without its two columns, on each side of the column switch.
import tiltrum from '#sims/tiltrum/tiltrum';
import PlankIcon from '#sims/tiltrum/view/PlankIcon';
import Rectangle from '#vellar/nodes/Rectangle';

class ColumnControlIcon extends PlankIcon {
  constructor(width: number, hasColumns: boolean) {
    super({ tilt: hasColumns ? 0 : -0.5 });
    for (const x of hasColumns ? [-26, 19] : []) {
      this.addChild(new Rectangle(x, 4, 7, 13, { fill: '#7b879b' }));
    }
    this.scale(width / PlankIcon.WIDTH);
  }
}

tiltrum.register('ColumnControlIcon', ColumnControlIcon);
export default ColumnControlIcon;

// A device at each source of a scene, with the button that switches them all.
import numberedPattern from 'string!RIPPLO/numbered';
import StringUtils from '#qorvcommon/StringUtils';
import Hint from '#sims/common/Hint';
import type Scene from '#sims/ripplo/common/model/Scene';
import sourceY from '#sims/ripplo/common/view/sourceY';
import BooleanRoundStickyToggleButton from '#trell/buttons/BooleanRoundStickyToggleButton';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

/** Picture and button have the place over the source as their origin. */
export interface Device {
  name: string;
  createPicture(): Node;
  buttonPlace: { x: number; y: number };
  /** How far above the source that place is, for each separation of the sources. None by default. */
  heightAt?: (separation: number) => number;
}

const BUTTON_RADIUS = 19;
const COLLAR_RADIUS = 24;
const POWER_SIGN = 'M0 -9V-1M-5 -5.5A8 8 0 1 0 5 -5.5';

class DevicesNode extends Node {
  constructor(scene: Scene, { name, createPicture, buttonPlace, heightAt = () => 0 }: Device) {
    super();
    for (const [index, { sign }] of scene.sources.entries()) {
      const button = new BooleanRoundStickyToggleButton(scene.isOnProperty, {
        content: new Path(POWER_SIGN, { stroke: 'white', lineWidth: 2.5, lineCap: 'round' }),
        radius: BUTTON_RADIUS,
        baseColor: '#f0323e',
        touchAreaDilation: COLLAR_RADIUS - BUTTON_RADIUS,
        innerContent: sign === 0 ? name : StringUtils.fillIn(numberedPattern, { device: name, number: index + 1 }),
        ...buttonPlace,
      });

      const collar = new Circle(COLLAR_RADIUS, { fill: 'white', stroke: '#8793b8', lineWidth: 2, ...buttonPlace });
      const device = new Node({ children: [createPicture(), collar, button] });

      // One hint serves both buttons. Under the last device it covers no other.
      if (index === scene.sources.length - 1) {
        device.addChild(
          Hint.pressButton(scene.isOnProperty, { side: 'below', translation: collar.centerBottom.plusXY(0, 4) }),
        );
      }
      scene.separationProperty.link((separation) =>
        device.setY(sourceY(scene, sign, separation) - heightAt(separation)),
      );
      this.addChild(device);
    }
  }
}

export default DevicesNode;

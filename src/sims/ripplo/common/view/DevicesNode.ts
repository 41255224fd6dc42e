// A device at each source of a scene, with the button that switches them all.
import numberedPattern from 'string!RIPPLO/numbered';
import StringUtils from '#qorvcommon/StringUtils';
import palette from '#sims/common/palette';
import type Scene from '#sims/ripplo/common/model/Scene';
import sourceY from '#sims/ripplo/common/view/sourceY';
import BooleanRoundStickyToggleButton from '#trell/buttons/BooleanRoundStickyToggleButton';
import Node from '#vellar/nodes/Node';

/** Picture and button have the source as their origin. */
export interface Device {
  name: string;
  createPicture(): Node;
  buttonPlace: { x: number; y: number };
}

const BUTTON_RADIUS = 15;

class DevicesNode extends Node {
  constructor(scene: Scene, { name, createPicture, buttonPlace }: Device) {
    super();
    for (const [index, { sign }] of scene.sources.entries()) {
      const button = new BooleanRoundStickyToggleButton(scene.isOnProperty, {
        radius: BUTTON_RADIUS,
        baseColor: '#f0323e',
        touchAreaDilation: palette.touchSize / 2 - BUTTON_RADIUS,
        innerContent: sign === 0 ? name : StringUtils.fillIn(numberedPattern, { device: name, number: index + 1 }),
        ...buttonPlace,
      });
      scene.isOnProperty.link((isOn) => button.setAccessibleAttribute('aria-pressed', isOn));

      const device = new Node({ children: [createPicture(), button] });
      scene.separationProperty.link((separation) => device.setY(sourceY(scene, sign, separation)));
      this.addChild(device);
    }
  }
}

export default DevicesNode;

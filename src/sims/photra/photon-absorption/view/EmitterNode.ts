// The source of the chosen light, with its on and off button. The origin is the middle of its mouth.
import sourceString from 'string!PHOTRA/source';
import createGlow from '#sims/common/createGlow';
import Hint from '#sims/common/Hint';
import palette from '#sims/common/palette';
import showOnly from '#sims/common/showOnly';
import lights from '#sims/photra/photon-absorption/model/lights';
import type PhotraModel from '#sims/photra/photon-absorption/model/PhotraModel';
import lightLooks from '#sims/photra/photon-absorption/view/lightLooks';
import BooleanRoundStickyToggleButton from '#trell/buttons/BooleanRoundStickyToggleButton';
import Image from '#vellar/nodes/Image';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

// Every picture leaves room for the button here.
const BUTTON_X = -138;

class EmitterNode extends Node {
  readonly button: Node;

  constructor({ lightProperty, isOnProperty }: PhotraModel, options?: NodeOptions) {
    super();
    // The four sources are built once and stay children; a change of light just changes which of
    // them is shown.
    for (const light of lights.all) {
      const { sourceImage, sourceName, color } = lightLooks[light];
      // Its center lies 8 units behind the mouth, and it comes before the picture in the children,
      // so the picture covers its back part.
      const glow = createGlow(85, color, 0.9).setX(-8);
      const picture = new Image(sourceImage, { right: 0, centerY: 0 });
      const name = new Text(sourceName, { font: palette.font, fill: palette.dark.text, maxWidth: 150 });
      const source = new Node({ children: [glow, picture, name.setCenterTop(picture.leftBottom.plusXY(78, 6))] });
      // The two conditions sit on different nodes, the glow inside the source. A glow is therefore
      // seen only if the source is on and its light is the chosen one.
      showOnly(isOnProperty, true, glow);
      showOnly(lightProperty, light, source);
      this.addChild(source);
    }

    this.button = new BooleanRoundStickyToggleButton(isOnProperty, {
      radius: 24,
      baseColor: '#f0323e',
      touchAreaDilation: 16,
      innerContent: sourceString,
      x: BUTTON_X,
    });
    // Added after the sources, so that it lies on top of whichever picture is shown.
    this.addChild(this.button);
    this.addChild(Hint.pressButton(isOnProperty, { x: BUTTON_X, y: -46 }));
    // Applied last, when the children are in place, so that options which depend on the bounds see
    // the whole node.
    this.mutate(options);
  }
}

export default EmitterNode;

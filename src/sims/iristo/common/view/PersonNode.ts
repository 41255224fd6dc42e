// The girl in profile, and over her the color that she sees and its name. The origin is her eye.
import headImage from 'image!IRISTO/head.svg';
import silhouetteImage from 'image!IRISTO/silhouette.svg';
import seesPattern from 'string!IRISTO/seesPattern';
import DerivedProperty from '#pulvo/DerivedProperty';
import StringUtils from '#qorvcommon/StringUtils';
import palette from '#sims/common/palette';
import SpokenText from '#sims/common/SpokenText';
import showOnly from '#sims/common/showOnly';
import type IristoModel from '#sims/iristo/common/model/IristoModel';
import nameColor from '#sims/iristo/common/model/nameColor';
import ThoughtBubble from '#sims/iristo/common/view/ThoughtBubble';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';

// Of both pictures.
const CORNER = { x: -305, y: -170 };

const BUBBLES = [
  { radius: 50, x: -186, y: -226 },
  { radius: 11, x: -238, y: -159 },
  { radius: 6, x: -217, y: -133 },
];
const NAME = { x: -70, y: -216 };

// Around each bubble, or a black or dim one is lost on the black page.
const HALO = { stroke: 'rgba(255, 255, 255, 0.28)', lineWidth: 7 };

class PersonNode extends Node {
  constructor({ seenColorProperty, personViewProperty }: IristoModel) {
    const head = new Image(headImage, CORNER);
    const silhouette = new Image(silhouetteImage, CORNER);
    const bubbles = BUBBLES.map(({ radius, x, y }) => new ThoughtBubble(seenColorProperty, radius, { x, y }));
    const halos = bubbles.map(({ shape, translation }) => new Path(shape, { ...HALO, translation }));
    const nameProperty = new DerivedProperty([seenColorProperty], nameColor);
    const name = new Text('', { font: palette.largeFont.copy({ size: 30 }), fill: palette.dark.text, ...NAME });
    const spoken = new SpokenText([nameProperty], () => StringUtils.fillIn(seesPattern, { color: nameProperty.value }));
    super({ children: [head, silhouette, ...halos, ...bubbles, name, spoken], pickable: false });

    // The color changes a moment after the control that changed it, so it has to announce itself.
    spoken.setAccessibleAttribute('aria-live', 'polite');
    nameProperty.link((word) => name.setText(word));
    showOnly(personViewProperty, 'head', head);
    showOnly(personViewProperty, 'silhouette', silhouette);
  }
}

export default PersonNode;

// The whole atom: a cloud of electrons, and a dot where the nucleus is.
import cloudImage from 'image!DEFLEXA/electronCloud.svg';
import electronCloudString from 'string!DEFLEXA/electronCloud';
import nucleusString from 'string!DEFLEXA/nucleus';
import tooSmallString from 'string!DEFLEXA/nucleusTooSmall';
import summaryString from 'string!DEFLEXA/summary.nuclearAtom';
import Vector2 from '#mox/Vector2';
import palette from '#sims/common/palette';
import SimPanel from '#sims/common/SimPanel';
import DFXConstants from '#sims/deflexa/common/DFXConstants';
import DFXScreenView from '#sims/deflexa/common/view/DFXScreenView';
import look from '#sims/deflexa/common/view/look';
import deflexa from '#sims/deflexa/deflexa';
import type NuclearAtomModel from '#sims/deflexa/nuclearatom/model/NuclearAtomModel';
import Circle from '#vellar/nodes/Circle';
import Image from '#vellar/nodes/Image';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

/**
 * A function, because the window and the legend each need a dot of their own: the legend moves its
 * icon into the row.
 */
const createDot = () => new Circle(4, { fill: palette.positiveCharge, stroke: 'white' });

class NuclearAtomScreenView extends DFXScreenView {
  constructor(model: NuclearAtomModel) {
    // Of the atom, in view units. The cloud's picture is scaled until its width equals this.
    const diameter = (2 * DFXConstants.ATOM_RADIUS * DFXConstants.WINDOW_SIZE) / model.bounds.width;
    const text = new Text(tooSmallString, { font: palette.font, fill: look.text, maxWidth: 210 });
    const tag = new SimPanel(text, { look, xMargin: 8, yMargin: 4, cornerRadius: 8, top: 44 });
    const pointer = new Line({ stroke: look.text, lineWidth: 1.5 });
    // Below the nucleus, and on the side that the lit path does not take.
    model.mostDeflectedProperty.link((most) => {
      // A particle becomes the record when it has left the window and is not moved after that, so
      // its x tells on which side it went out. With x = 30 the tag goes to the left; without a
      // record, or at x = 0, it is on the right.
      const side = most && most.position.x > 0 ? -1 : 1;
      pointer.setLine(5 * side, 6, 42 * side, 44);
      // Puts the tag's inner edge 32 from the middle, whatever the width of the translated text.
      // The pointer, which ends at 42, thus meets the top of the tag 10 in from that edge.
      tag.centerX = (32 + tag.width / 2) * side;
    });

    super(model, {
      summary: summaryString,
      atom: new Image(cloudImage, { scale: diameter / cloudImage.width, center: Vector2.ZERO }),
      label: new Node({ children: [pointer, tag, createDot()] }),
      legend: [
        [createDot(), nucleusString],
        [new Image(cloudImage, { maxWidth: 28 }), electronCloudString],
      ],
      unit: 'pm',
    });
  }
}

deflexa.register('NuclearAtomScreenView', NuclearAtomScreenView);
export default NuclearAtomScreenView;

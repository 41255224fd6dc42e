// The meter and the bulb on a board at the left, the coils and the magnet to its right, and the controls below.
import boardImage from 'image!INDUXA/board.svg';
import flipImage from 'image!INDUXA/flip.svg';
import coilsString from 'string!INDUXA/coils';
import flipString from 'string!INDUXA/flip';
import fieldLinesString from 'string!INDUXA/induxa.showFieldLines';
import oneCoilString from 'string!INDUXA/oneCoil';
import summaryString from 'string!INDUXA/summary';
import twoCoilsString from 'string!INDUXA/twoCoils';
import type Fennick from '#fennick/Fennick';
import ChoiceControl from '#sims/common/ChoiceControl';
import FlagControl from '#sims/common/FlagControl';
import SimButton from '#sims/common/SimButton';
import SimPanel from '#sims/common/SimPanel';
import SimScreenView from '#sims/common/SimScreenView';
import SpokenText from '#sims/common/SpokenText';
import verticalFade from '#sims/common/verticalFade';
import InduxaConstants from '#sims/induxa/InduxaConstants';
import type InduxaModel from '#sims/induxa/model/InduxaModel';
import Aligner from '#sims/induxa/view/Aligner';
import BulbNode from '#sims/induxa/view/BulbNode';
import CoilPictures from '#sims/induxa/view/CoilPictures';
import CoilTypeEnum, { type CoilType } from '#sims/induxa/view/CoilTypeEnum';
import describeMagnet from '#sims/induxa/view/describeMagnet';
import FieldLinesNode from '#sims/induxa/view/FieldLinesNode';
import MagnetAnnouncer from '#sims/induxa/view/MagnetAnnouncer';
import MagnetNode from '#sims/induxa/view/MagnetNode';
import VoltmeterNode from '#sims/induxa/view/VoltmeterNode';
import WiresNode from '#sims/induxa/view/WiresNode';
import HBox from '#vellar/nodes/HBox';
import Image from '#vellar/nodes/Image';
import type Node from '#vellar/nodes/Node';

const { TWO_COIL, FOUR_COIL } = CoilTypeEnum;

// The edge of the bench, under the wall on which the circuit is mounted.
const EDGE = { top: 418, bottom: 432 };

/**
 * Builds the scene and gives each part the model or the properties it needs; the parts then follow
 * these by themselves. The two fields are kept only because `resetView` has to reach them.
 */
class InduxaView extends SimScreenView {
  private readonly announcer: MagnetAnnouncer;
  private readonly magnetNode: MagnetNode;

  constructor(model: InduxaModel, fennick: Fennick) {
    super(model, { summary: summaryString, layoutBounds: InduxaConstants.LAYOUT_BOUNDS, fennick });
    const { magnet, voltageProperty, showTopCoilProperty } = model;
    // The pictures come first, since the aligner needs their wire ends to work out where the
    // circuit's wires run. It then gives back the coil centers, and both halves of a coil must get
    // the same one to fit together.
    const bottomCoil = new CoilPictures(FOUR_COIL);
    const topCoil = new CoilPictures(TWO_COIL);
    const aligner = new Aligner(model, bottomCoil.ends, topCoil.ends);
    bottomCoil.back.translation = bottomCoil.front.translation = aligner.bottomCoilPosition;
    topCoil.back.translation = topCoil.front.translation = aligner.topCoilPosition;
    // The link also runs at once, so the top coil is hidden from the start. Both halves must
    // change together.
    showTopCoilProperty.link((isShown) => {
      topCoil.back.visible = topCoil.front.visible = isShown;
    });
    this.announcer = new MagnetAnnouncer(model);
    this.magnetNode = new MagnetNode(model, this.announcer);

    this.addBench();
    // Later children are painted over earlier ones. The field lines come first, so the board
    // covers them at the left, and the magnet stands after both back halves and before both front
    // ones, which makes it pass through the loops.
    this.playArea.children = [
      new FieldLinesNode(model),
      new Image(boardImage, { x: 10, y: 10 }),
      new WiresNode(aligner, showTopCoilProperty),
      new BulbNode(voltageProperty, { translation: aligner.bulbPosition }),
      new VoltmeterNode(voltageProperty, { translation: aligner.voltmeterPosition }),
      bottomCoil.back,
      topCoil.back,
      this.magnetNode,
      bottomCoil.front,
      topCoil.front,
      new SpokenText([magnet.positionProperty, magnet.flippedProperty, showTopCoilProperty], () =>
        describeMagnet(model),
      ),
    ];
    this.addPanels('rightBottom', createControls(model));
  }

  /**
   * Covers what the view's parts remember for themselves: the state of the drag and what the
   * announcer has last spoken.
   */
  protected override resetView(): void {
    this.magnetNode.draggable.reset();
    this.announcer.reset();
  }

  /**
   * Three bands that share their borders: the wall down to 418, the edge from 418 to 432, and the
   * front from there on, whose fade ends at 482. The wall is translucent white, so the color
   * behind it shows through.
   */
  private addBench(): void {
    const { top, bottom } = EDGE;
    const wall = verticalFade(0, top, 'rgba(255, 255, 255, 0.75)', 'rgba(255, 255, 255, 0.45)');
    this.addBackground(wall, { bottom: top });
    this.addBackground(verticalFade(top, bottom, '#dcae72', '#c48f52'), { top, bottom });
    this.addBackground(verticalFade(bottom, bottom + 50, '#4a6a9c', '#7ba3d4'), { top: bottom });
  }
}

function createControls({ magnet, showTopCoilProperty }: InduxaModel): Node {
  // Makes new nodes at each call, as the four-loop icon is needed in both items.
  const picture = (...types: CoilType[]) => new HBox({ children: types.map(CoilPictures.createIcon) });
  const controls = [
    new ChoiceControl(showTopCoilProperty, {
      label: coilsString,
      rowWidth: 200,
      items: [
        { value: false, label: oneCoilString, picture: picture(FOUR_COIL) },
        { value: true, label: twoCoilsString, picture: picture(FOUR_COIL, TWO_COIL) },
      ],
    }),
    new SimButton(flipString, {
      icon: new Image(flipImage),
      // Sets only the flag, read anew at each press. The model then takes the polarity gradually
      // from one sign to the other, and that change of flux is what gives the pulse of voltage.
      listener: () => magnet.flippedProperty.set(!magnet.flipped),
    }),
    new FlagControl(magnet.showFieldLinesProperty, { label: fieldLinesString }),
  ];
  return new SimPanel(new HBox({ spacing: 24, children: controls }));
}

export default InduxaView;

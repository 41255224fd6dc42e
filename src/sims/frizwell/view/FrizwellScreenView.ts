// The room, with the sweater at the left and the wall at the right, and one row of controls on its floor.
import windowImage from 'image!COMMON/window.svg';
import greenBalloonImage from 'image!FRIZWELL/greenBalloon.svg';
import yellowBalloonImage from 'image!FRIZWELL/yellowBalloon.svg';
import chargesString from 'string!FRIZWELL/charges';
import allString from 'string!FRIZWELL/charges.all';
import netString from 'string!FRIZWELL/charges.net';
import noneString from 'string!FRIZWELL/charges.none';
import resetBalloonsString from 'string!FRIZWELL/resetBalloons';
import secondBalloonString from 'string!FRIZWELL/secondBalloon';
import summaryString from 'string!FRIZWELL/summary';
import wallString from 'string!FRIZWELL/wall';
import addRoom from '#sims/common/addRoom';
import ChoiceControl from '#sims/common/ChoiceControl';
import FlagControl from '#sims/common/FlagControl';
import palette from '#sims/common/palette';
import SimButton from '#sims/common/SimButton';
import SimPanel from '#sims/common/SimPanel';
import SimScreenView from '#sims/common/SimScreenView';
import strings from '#sims/frizwell/FRZWA11yStrings';
import FRZWQueryParameters from '#sims/frizwell/FRZWQueryParameters';
import type FrizwellModel from '#sims/frizwell/model/FrizwellModel';
import addDeveloperAids from '#sims/frizwell/view/addDeveloperAids';
import BalloonNode from '#sims/frizwell/view/BalloonNode';
import SweaterNode from '#sims/frizwell/view/SweaterNode';
import WallNode from '#sims/frizwell/view/WallNode';
import HBox from '#vellar/nodes/HBox';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import utteranceQueue from '#vellar-qorv/accessibility/utteranceQueue';

/**
 * The balloons' weights and shadows stand at about y 532, a little below this line, and so on the
 * floor and not at its back edge.
 */
const FLOOR_TOP = 508;

/**
 * Puts the nodes together and passes the frame's step and the reset on to them. The wall and the
 * balloons need a step of their own, so they are kept in fields; the sweater follows its
 * properties and is not kept.
 */
class FrizwellScreenView extends SimScreenView {
  private readonly balloonNodes: BalloonNode[];
  private readonly wallNode: WallNode;

  constructor(model: FrizwellModel) {
    super(model, { summary: summaryString });
    addRoom(this, FLOOR_TOP);

    // Made before the wall, which needs their describers to tell which balloon acts on it.
    this.balloonNodes = [
      new BalloonNode(model.yellowBalloon, { name: strings.yellowBalloon, picture: yellowBalloonImage, hasCue: true }),
      new BalloonNode(model.greenBalloon, { name: strings.greenBalloon, picture: greenBalloonImage }),
    ];
    const describers = this.balloonNodes.map(({ describer }) => describer);
    this.wallNode = new WallNode(model, describers, this.visibleBoundsProperty);
    // Painted from first to last: the balloons pass in front of the sweater and the wall, and the
    // window stays behind them all.
    this.playArea.children = [
      new Image(windowImage, { centerX: 596, y: 56, pickable: false }),
      new SweaterNode(model),
      this.wallNode,
      // The one that is held comes to the front.
      new Node({ children: this.balloonNodes, accessibleOrder: this.balloonNodes }),
    ];

    const panels = [createChargePanel(model), this.createRoomPanel(model)];
    // The charge panel must stay first in the list, as `slice(1)` drops whatever stands there.
    // With the flag unset, `slice(0)` keeps both.
    this.addPanels('rightBottom', ...panels.slice(FRZWQueryParameters.hideChargeControls ? 1 : 0));
    addDeveloperAids(this);
  }

  /**
   * Runs after the model's step, as the announcers expect: they compare where a balloon has come
   * to with what they have told so far.
   */
  override step(dt: number): void {
    this.wallNode.step();
    for (const node of this.balloonNodes) {
      node.step(dt);
    }
  }

  /**
   * Only what the nodes hold themselves. The model is not touched here.
   */
  protected override resetView(): void {
    for (const node of this.balloonNodes) {
      node.reset();
    }
  }

  private createRoomPanel(model: FrizwellModel): Node {
    const listener = () => {
      // Before the model's reset, so that no drag still under way moves a balloon away from the
      // place where the reset puts it.
      this.playArea.interruptSubtreeInput();
      model.resetBalloons();
      // At the back of the queue, and in no group of the announcers, so a later text about
      // movement does not replace it.
      utteranceQueue.addToBack(strings.balloonsReset);
    };
    return createRow(32, [
      new FlagControl(model.greenBalloon.isVisibleProperty, { label: secondBalloonString }),
      new FlagControl(model.wall.isVisibleProperty, { label: wallString }),
      new SimButton(resetBalloonsString, { listener }),
    ]);
  }
}

/**
 * The same words stand before the choices and serve as the control's label. Three columns put the
 * three choices in one row.
 */
function createChargePanel({ showChargesProperty }: FrizwellModel): Node {
  return createRow(20, [
    new Text(chargesString, { font: palette.boldFont, fill: palette.light.text }),
    new ChoiceControl(showChargesProperty, {
      label: chargesString,
      columns: 3,
      rowWidth: 336,
      items: [
        { value: 'all', label: allString },
        { value: 'none', label: noneString },
        { value: 'net', label: netString },
      ],
    }),
  ]);
}

function createRow(spacing: number, children: Node[]): Node {
  return new SimPanel(new HBox({ spacing, children }));
}

export default FrizwellScreenView;

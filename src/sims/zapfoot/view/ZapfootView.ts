// The room: the girl on her rug in the middle, the door at the right. Her leg and her arm are the only controls.
import windowImage from 'image!COMMON/window.svg';
import doorImage from 'image!ZAPFOOT/door.svg';
import knobImage from 'image!ZAPFOOT/knob.svg';
import plantImage from 'image!ZAPFOOT/plant.svg';
import manyString from 'string!ZAPFOOT/count.many';
import noneString from 'string!ZAPFOOT/count.none';
import oneString from 'string!ZAPFOOT/count.one';
import sparkString from 'string!ZAPFOOT/spark';
import summaryString from 'string!ZAPFOOT/summary';
import type Fennick from '#fennick/Fennick';
import StringUtils from '#qorvcommon/StringUtils';
import addRoom from '#sims/common/addRoom';
import SimScreenView from '#sims/common/SimScreenView';
import SpokenText from '#sims/common/SpokenText';
import type ZapfootModel from '#sims/zapfoot/model/ZapfootModel';
import ElectronsNode from '#sims/zapfoot/view/ElectronsNode';
import PersonNode from '#sims/zapfoot/view/PersonNode';
import RugNode from '#sims/zapfoot/view/RugNode';
import SparkNode from '#sims/zapfoot/view/SparkNode';
import zapfoot from '#sims/zapfoot/zapfoot';
import Image from '#vellar/nodes/Image';
import Utterance from '#vellar-qorv/accessibility/Utterance';
import utteranceQueue from '#vellar-qorv/accessibility/utteranceQueue';

/**
 * The y at which the door stands. The plant's bottom is 26 lower, at 518, so it stands nearer to
 * the viewer.
 */
const FLOOR_TOP = 492;

class ZapfootView extends SimScreenView {
  private readonly person: PersonNode;
  private readonly electrons: ElectronsNode;
  private readonly spark: SparkNode;

  constructor(model: ZapfootModel, fennick: Fennick) {
    super(model, { summary: summaryString, fennick });
    const { knobCenter, electronCountProperty } = model;
    addRoom(this, FLOOR_TOP);

    // The spark comes first because the person needs its `isShowingProperty`.
    this.spark = new SparkNode(model);
    this.person = new PersonNode(model, this.spark.isShowingProperty);
    this.electrons = new ElectronsNode(model);
    // From back to front: the rug lies under the person, the electrons show on top of her body,
    // and the spark covers them all. The door and its knob are both placed from the model's
    // `knobCenter`, so they move together if that changes.
    this.playArea.children = [
      new Image(windowImage, { x: 30, y: 40 }),
      new Image(plantImage, { x: 10, bottom: FLOOR_TOP + 26 }),
      new Image(doorImage, { x: knobCenter.x - 48, bottom: FLOOR_TOP }),
      new Image(knobImage, { center: knobCenter }),
      new RugNode(model),
      this.person,
      this.electrons,
      this.spark,
    ];

    // The count is read inside the function, so each call describes the present number of
    // electrons.
    this.screenSummaryNode!.addChild(
      new SpokenText([electronCountProperty], () => describeCount(electronCountProperty.value)),
    );
    // The alert uses the count that comes with the emission, not the present value of
    // `electronCountProperty`. `SparkNode` listens to the same emitter for the picture.
    model.sparkEmitter.addListener((count) => {
      const alert = StringUtils.fillIn(sparkString, { count });
      utteranceQueue.addToBack(new Utterance({ alert, uniqueGroupId: 'spark' }));
    });
  }

  /**
   * Only the electrons and the spark are driven by time from here. A new child that moves by
   * itself needs its own call.
   */
  override step(dt: number): void {
    this.electrons.step(dt);
    this.spark.step(dt);
  }

  /**
   * The rug is left out because its signs follow `electronCountProperty` and so need no reset of
   * their own.
   */
  protected override resetView(): void {
    this.person.reset();
    this.electrons.reset();
    this.spark.reset();
  }
}

/**
 * None and one have sentences of their own, and only the third pattern gets a number filled in: 0
 * gives `noneString`, 1 gives `oneString`, and 2 fills `manyString` with 2.
 */
function describeCount(count: number): string {
  return count === 0 ? noneString : count === 1 ? oneString : StringUtils.fillIn(manyString, { count });
}

zapfoot.register('ZapfootView', ZapfootView);
export default ZapfootView;

// The wall with its charges. Its bricks go on to the window's edges.
import wallImage from 'image!FRIZWELL/wall.svg';
import type Bounds2 from '#mox/Bounds2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import SpokenText from '#sims/common/SpokenText';
import showOnly from '#sims/common/showOnly';
import strings from '#sims/frizwell/FRZWA11yStrings';
import type FrizwellModel from '#sims/frizwell/model/FrizwellModel';
import PlayAreaMap from '#sims/frizwell/model/PlayAreaMap';
import type BalloonDescriber from '#sims/frizwell/view/describers/BalloonDescriber';
import WallDescriber from '#sims/frizwell/view/describers/WallDescriber';
import PairNode from '#sims/frizwell/view/PairNode';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import LinearGradient from '#vellar/util/LinearGradient';

const MORTAR = '#fbf3e6';
const SHADOW_WIDTH = 36;

class WallNode extends Node {
  private readonly model: FrizwellModel;
  private readonly pairs: PairNode[];
  /**
   * Set by whatever may move the electrons and cleared by `step`. It starts false because
   * `PairNode` already puts each electron at its resting place.
   */
  private isStale = false;

  constructor(
    model: FrizwellModel,
    describers: readonly BalloonDescriber[],
    visibleBoundsProperty: ReadOnlyProperty<Bounds2>,
  ) {
    super({ pickable: false });
    const { wall, balloons, showChargesProperty } = model;
    this.model = model;
    // In the order of `pairLocations`: `step` finds a pair's location by its index.
    this.pairs = wall.pairLocations.map((location) => new PairNode(location));

    const masonry = new Node();
    // Made anew whenever the window's bounds change, since both the size of the mortar and the
    // number of bricks depend on them.
    visibleBoundsProperty.link((bounds) => masonry.setChildren(createMasonry(wall.x, bounds)));
    const charges = new Node({ children: this.pairs });
    const told = balloons.flatMap((balloon) => [balloon.inducingChargeProperty, balloon.playAreaRowProperty]);
    const words = new SpokenText([...told, showChargesProperty], () => describe(model, describers));
    this.children = [masonry, charges, words];

    showOnly(wall.isVisibleProperty, true, this);
    // The wall is neutral as a whole, so 'net' has nothing to show here, unlike on the sweater.
    showOnly(showChargesProperty, 'all', charges);
    const causes = balloons.flatMap((each) => [each.locationProperty, each.chargeProperty, each.isVisibleProperty]);
    for (const property of [...causes, wall.isVisibleProperty]) {
      property.lazyLink(() => {
        this.isStale = true;
      });
    }
  }

  /** Shifts the electrons once a frame, however many steps the balloons have taken. */
  step(): void {
    const { wall, balloons } = this.model;
    // While the wall is hidden the flag stays set, so the electrons are brought up to date at the
    // first step after it returns. An acting charge of −10 at a distance of 100 shifts an electron
    // by 6000 · 10 / 100² = 6 units.
    if (this.isStale && this.visible) {
      this.isStale = false;
      this.pairs.forEach((pair, index) => {
        pair.shiftElectron(wall.getElectronShift(wall.pairLocations[index], balloons));
      });
    }
  }
}

function createMasonry(face: number, { minY, maxX }: Bounds2): Node[] {
  const foot = PlayAreaMap.BOUNDS.maxY;
  // From clear, 36 units before the face, to its darkest at the face itself.
  const shade = new LinearGradient(face - SHADOW_WIDTH, 0, face, 0)
    .addColorStop(0, 'rgba(53, 24, 110, 0)')
    .addColorStop(1, 'rgba(53, 24, 110, 0.22)');
  const nodes: Node[] = [
    new Rectangle(face - SHADOW_WIDTH, minY, SHADOW_WIDTH, foot - minY, { fill: shade }),
    new Rectangle(face, minY, maxX - face, foot - minY, { fill: MORTAR }),
  ];
  // Laid from the face to the right and from the foot upward, so that whole bricks meet the face
  // and the floor, and those that are cut lie at the window's edges. With a picture 100 wide, a
  // face at 904 and an edge at 1024, columns start at 904 and 1004. The picture must have its size
  // by now: a width or height of 0 would keep the loops from ending.
  for (let x = face; x < maxX; x += wallImage.width) {
    for (let bottom = foot; bottom > minY; bottom -= wallImage.height) {
      nodes.push(new Image(wallImage, { x, bottom }));
    }
  }
  return nodes;
}

function describe({ showChargesProperty }: FrizwellModel, describers: readonly BalloonDescriber[]): string {
  const display = showChargesProperty.value;
  // Only 'all' shows the electrons move, so only then is it told, with one text for each balloon
  // that induces a charge. 'net' leaves the name and "neutral", and 'none' the name alone.
  const induced = describers
    .filter(({ balloonModel }) => display === 'all' && balloonModel.inducingChargeProperty.value)
    .map((each) => WallDescriber.getInducedChargeDescription(each.balloonModel, each.accessibleName, true));
  return [strings.wall, ...(display === 'none' ? [] : [strings.wallNeutral]), ...induced].join(' ');
}

export default WallNode;

// The cannon on its tower. Dragging the barrel aims it, and dragging the tower or the carriage raises it.
import barrelImage from 'image!LOBBIT/barrel.png';
import carriageImage from 'image!LOBBIT/carriage.png';
import puffImage from 'image!LOBBIT/puff.png';
import barrelString from 'string!LOBBIT/barrel';
import standString from 'string!LOBBIT/stand';
import Bounds2 from '#mox/Bounds2';
import { toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import BurstNode from '#sims/common/BurstNode';
import createSharpImage from '#sims/common/createSharpImage';
import DragCue from '#sims/common/DragCue';
import type Draggable from '#sims/common/drag/Draggable';
import makeDraggable from '#sims/common/makeDraggable';
import type LobbitModel from '#sims/lobbit/common/model/LobbitModel';
import field from '#sims/lobbit/common/view/field';
import isBehindCannon from '#sims/lobbit/common/view/isBehindCannon';
import TowerNode from '#sims/lobbit/common/view/TowerNode';
import forwardingListener from '#vellar/input/forwardingListener';
import Node from '#vellar/nodes/Node';

// From the pivot down to the underside of the carriage, where the tower begins.
const CARRIAGE_DEPTH = 20;

const MUZZLE_X = 46;
const PUFF_SECONDS = 0.7;

// A slow shot may never leave the barrel, so the cannon turns pale to show it. Sooner, and it flickers at those that are
// about to drop out of its underside. Later, and a slow one has landed unseen.
const SECONDS_IN_BARREL = 0.7;
const SEE_THROUGH_OPACITY = 0.4;

class CannonNode extends Node {
  private readonly draggables: Draggable<number>[];
  private readonly puff = new BurstNode(createSharpImage(puffImage, { x: -6, centerY: 0 }), PUFF_SECONDS, {
    x: MUZZLE_X,
  });

  /** The shots come out from behind the barrel, and fall in front of the tower. */
  constructor(model: LobbitModel, shotLayer: Node) {
    super();
    const { heightProperty, angleProperty } = model;
    const { ORIGIN, SCALE, transform } = field;

    const barrelCue = new DragCue({ along: 'y', gap: 42, x: 42 });
    const barrel = new Node({
      children: [createSharpImage(barrelImage, { x: -25, centerY: 0 }), this.puff, barrelCue],
      x: ORIGIN.x,
    });
    barrel.touchArea = barrel.mouseArea = new Bounds2(14, -30, 66, 30);

    const tower = new TowerNode({ x: ORIGIN.x, y: ORIGIN.y + CARRIAGE_DEPTH - 3, cursor: 'grab' });
    const standCue = new DragCue({ along: 'y', length: 18, x: -41, y: -12 });
    const carriage = new Node({
      children: [createSharpImage(carriageImage, { centerX: 0, bottom: CARRIAGE_DEPTH, pickable: false }), standCue],
      x: ORIGIN.x,
    });
    carriage.touchArea = carriage.mouseArea = new Bounds2(-50, -18, 14, 34);
    this.children = [tower, shotLayer, barrel, carriage];

    angleProperty.link((angle) => barrel.setRotation(-toRadians(angle)));
    heightProperty.link((height) => {
      const rise = height * SCALE;
      barrel.y = carriage.y = ORIGIN.y - rise;
      tower.setHeight(rise);
      tower.touchArea = tower.mouseArea = new Bounds2(-28, -rise, 28, 14);
    });

    model.shots.addItemAddedListener(() => this.puff.start());
    const showHiddenShot = () => {
      barrel.opacity = carriage.opacity = hidesNewestShot(model) ? SEE_THROUGH_OPACITY : 1;
    };
    for (const property of [model.flightTimeProperty, heightProperty, angleProperty]) {
      property.lazyLink(showHiddenShot);
    }

    const pivotProperty = new DerivedProperty([heightProperty], (height) => new Vector2(0, height));
    const aim = makeDraggable(barrel, {
      name: barrelString,
      transform,
      around: pivotProperty,
      degrees: true,
      positionProperty: angleProperty,
      keyStep: angleProperty.step,
      cue: barrelCue,
    });
    const lift = makeDraggable(carriage, {
      name: standString,
      transform,
      along: 'y',
      positionProperty: heightProperty,
      keyStep: heightProperty.step,
      cue: standCue,
    });
    this.draggables = [aim, lift];
    tower.addInputListener(forwardingListener((event) => lift.press(event)));
  }

  step(dt: number): void {
    this.puff.step(dt);
  }

  reset(): void {
    this.puff.visible = false;
    for (const draggable of this.draggables) {
      draggable.reset();
    }
  }
}

function hidesNewestShot({ newestShot: shot, heightProperty, angleProperty }: LobbitModel): boolean {
  if (!shot || (shot.isFlying && shot.state.time < SECONDS_IN_BARREL)) {
    return false;
  }
  return isBehindCannon(shot.state, { height: heightProperty.value, angle: angleProperty.value });
}

export default CannonNode;

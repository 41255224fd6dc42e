// The cannon on its stand. Dragging the barrel aims it, and dragging the stand raises it.
import barrelImage from 'image!LOBBIT/barrel.png';
import carriageImage from 'image!LOBBIT/carriage.png';
import footImage from 'image!LOBBIT/foot.png';
import barrelString from 'string!LOBBIT/barrel';
import standString from 'string!LOBBIT/stand';
import Bounds2 from '#mox/Bounds2';
import { toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import createSharpImage from '#sims/common/createSharpImage';
import cylinderFade from '#sims/common/cylinderFade';
import DragCue from '#sims/common/DragCue';
import type Draggable from '#sims/common/drag/Draggable';
import makeDraggable from '#sims/common/makeDraggable';
import type LobbitModel from '#sims/lobbit/common/model/LobbitModel';
import field from '#sims/lobbit/common/view/field';
import forwardingListener from '#vellar/input/forwardingListener';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

// From the pivot down to the underside of the carriage, where the column begins.
const CARRIAGE_DEPTH = 22;
const COLUMN_RADIUS = 16;

// In metres. A slow shot never leaves this space, so the cannon turns pale to show it.
const BARREL_REACH = 7;
const BARREL_RADIUS = 2;
// Shorter, and the cannon flickers at every ordinary shot. Longer, and a slow one has landed unseen.
const SECONDS_IN_BARREL = 0.5;
const SEE_THROUGH_OPACITY = 0.4;

class CannonNode extends Node {
  private readonly draggables: Draggable<number>[];

  /** The shots come out from behind the barrel, and fall in front of the column. */
  constructor(model: LobbitModel, shotLayer: Node) {
    super();
    const { heightProperty, angleProperty } = model;
    const { ORIGIN, SCALE, transform } = field;

    const barrelCue = new DragCue({ along: 'y', gap: 46, x: 82 });
    const barrel = new Node({
      children: [createSharpImage(barrelImage, { x: -30, centerY: 0 }), barrelCue],
      x: ORIGIN.x,
    });
    barrel.touchArea = new Bounds2(22, -32, 110, 32);

    const steel = cylinderFade(COLUMN_RADIUS, '#8492b3', '#eef2fa', '#66739a');
    const column = new Rectangle({ fill: steel });
    const foot = createSharpImage(footImage, { centerX: 0, y: 12 });
    const tower = new Node({ children: [column, foot], translation: ORIGIN, cursor: 'grab' });
    const standCue = new DragCue({ along: 'y', length: 18, x: -41, y: -12 });
    const carriage = new Node({
      children: [createSharpImage(carriageImage, { centerX: 0, bottom: CARRIAGE_DEPTH, pickable: false }), standCue],
      x: ORIGIN.x,
    });
    carriage.touchArea = carriage.mouseArea = new Bounds2(-50, -34, 22, 30);
    this.children = [tower, shotLayer, barrel, carriage];

    angleProperty.link((angle) => barrel.setRotation(-toRadians(angle)));
    heightProperty.link((height) => {
      const rise = height * SCALE;
      barrel.y = carriage.y = ORIGIN.y - rise;
      column.setRect(-COLUMN_RADIUS, CARRIAGE_DEPTH - rise - 1, 2 * COLUMN_RADIUS, rise);
      tower.touchArea = new Bounds2(-28, -rise, 28, 30);
    });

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

  reset(): void {
    for (const draggable of this.draggables) {
      draggable.reset();
    }
  }
}

function hidesNewestShot({ newestShot: shot, heightProperty, angleProperty }: LobbitModel): boolean {
  if (!shot || (shot.isFlying && shot.state.time < SECONDS_IN_BARREL)) {
    return false;
  }
  // The barrel and the carriage, as a bar from the pivot to the muzzle.
  const offset = new Vector2(shot.state.x, shot.state.y - heightProperty.value);
  const { x: along, y: across } = offset.rotated(-toRadians(angleProperty.value));
  return along > -BARREL_RADIUS && along < BARREL_REACH && Math.abs(across) < BARREL_RADIUS;
}

export default CannonNode;

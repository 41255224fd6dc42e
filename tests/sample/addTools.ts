// The kit's tools: a stopwatch and a ruler, and a toolbox with one tape and a supply of pennants.
import pennantString from 'string!SAMPLE/pennant';
import tapeString from 'string!SAMPLE/tape';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type { AnyDraggable } from '#sims/common/drag/Draggable';
import describePlace from '#sims/common/drag/describePlace';
import makeDraggable from '#sims/common/makeDraggable';
import type { Look } from '#sims/common/palette';
import type SimScreenView from '#sims/common/SimScreenView';
import Toolbox from '#sims/common/Toolbox';
import MeasuringTapeNode from '#sims/common/tools/MeasuringTapeNode';
import MovableRulerNode from '#sims/common/tools/MovableRulerNode';
import StopwatchNode from '#sims/common/tools/StopwatchNode';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import type BallModel from './BallModel.ts';

/**
 * The model measures in meters: 1.5 of them are shown as 150 cm.
 */
const CENTIMETERS = { unit: 'cm', scale: 100 };
const PENNANT_COUNT = 3;

/** Adds the tools to the view's tool layer, and returns the toolbox. */
export default function addTools(view: SimScreenView, model: BallModel, transform: ModelViewTransform2, look: Look) {
  const { toolLayer, visibleBoundsProperty: area } = view;
  const tape = new MeasuringTapeNode(model.tape, { transform, area, format: CENTIMETERS, look });
  const rulerScale = { transform, length: 3, tickSpacing: 0.5, format: CENTIMETERS, isUpright: true };
  // Replaces whatever the layer held, so this comes before any pennant, which `addPennant` appends
  // to the same layer.
  toolLayer.children = [
    new MovableRulerNode(model.ruler, { ...rulerScale, area, location: new Vector2(200, 192) }),
    new StopwatchNode(model.stopwatch, { area, location: new Vector2(24, 130) }),
    tape,
  ];

  // Finds the view side of a pennant from its position property, which is all the model keeps of
  // it. The key is the property object itself, so two pennants at the same place stay apart.
  const draggables = new Map<Property<Vector2>, AnyDraggable>();
  // In meters, since the limits apply to the position property and not to the node.
  const bounds = transform.viewToModelBounds(view.layoutBounds);
  const addPennant = () => {
    const positionProperty = new Property(Vector2.ZERO);
    const node = createPennant();
    positionProperty.link((position) => node.setTranslation(transform.modelToViewPosition(position)));
    toolLayer.addChild(node);
    model.pennants.push(positionProperty);

    const spokenPlace = () => describePlace(node.translation, view.layoutBounds);
    const draggable = makeDraggable(node, { name: pennantString, transform, positionProperty, bounds, spokenPlace });
    draggables.set(positionProperty, draggable);
    // `toolbox` is declared further down, so `addPennant` must not run before that declaration is
    // done. Putting a pennant back only takes it off the model's list; the listener below does the
    // rest.
    toolbox.accept(draggable, () => model.pennants.remove(positionProperty));
    return draggable;
  };
  // Cleaning up hangs on the list, so it doesn't matter who removes a pennant. Each one listed
  // must have come through `addPennant`: any other has no entry in the map, and `dispose` would
  // throw on undefined.
  model.pennants.addItemRemovedListener((pennant) => {
    const draggable = draggables.get(pennant)!;
    draggable.dispose();
    draggable.node.dispose();
    draggables.delete(pennant);
  });

  const toolbox: Toolbox = new Toolbox(
    [
      {
        name: tapeString,
        icon: MeasuringTapeNode.createIcon(),
        isOutProperty: model.tape.isActiveProperty,
        parts: [tape.draggable],
        // There is one tape, used again and again, so its old place and length must be cleared; a
        // pennant is made anew instead.
        prepare: () => model.tape.reset(),
      },
      {
        name: pennantString,
        icon: createPennant(),
        create: addPennant,
        isEmptyProperty: new DerivedProperty([model.pennants.lengthProperty], (count) => count === PENNANT_COUNT),
      },
    ],
    { look, captions: true, cellWidth: 72, cellHeight: 72 },
  );
  return toolbox;
}

/** The origin is its foot. */
function createPennant(): Node {
  return new Node({
    children: [
      new Path('M0 0V-54', { stroke: '#8e9ac2', lineWidth: 4, lineCap: 'round' }),
      new Path('M2 -54L34 -42L2 -30Z', { fill: '#f0323e' }),
    ],
  });
}

// Two springs between wall and arm: side by side behind a bar, or in a row. Their force is shown as a total, or as one
// arrow for each.
import forceOfSpringString from 'string!SPRUNGL/forceOfSpring';
import Dimension2 from '#mox/Dimension2';
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import StringUtils from '#qorvcommon/StringUtils';
import ParallelSystem from '#sims/sprungl/model/ParallelSystem';
import type SeriesSystem from '#sims/sprungl/model/SeriesSystem';
import type { Spring } from '#sims/sprungl/model/SpringSystem';
import SprunglColors from '#sims/sprungl/SprunglColors';
import SprunglConstants from '#sims/sprungl/SprunglConstants';
import sprungl from '#sims/sprungl/sprungl';
import SystemNode, { type ForcePlace } from '#sims/sprungl/view/SystemNode';
import type SystemsViewProperties from '#sims/sprungl/view/SystemsViewProperties';
import WallNode from '#sims/sprungl/view/WallNode';
import type { NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

/**
 * Adds two coils and their force arrows to the picture that `SystemNode` has already built. The
 * class of the system decides between two layouts: parallel coils lie above and below the axis and
 * end at a bar, series coils meet at a joint on the axis. The total force and the components get
 * separate arrows, and two derived flags let at most one of these kinds be seen. The flag for the
 * components must exist before the springs are added.
 */
const { FIRST_SPRING, SECOND_SPRING, WALL_FILL } = SprunglColors;

const PARALLEL_SPREAD = 66;
/**
 * Reaches 14 beyond the axis of each coil: 2 · 66 + 28 = 160.
 */
const BAR_SIZE = new Dimension2(12, 2 * PARALLEL_SPREAD + 28);

class TwoSpringSystemNode extends SystemNode {
  private readonly componentsVisibleProperty: ReadOnlyProperty<boolean>;

  constructor(system: ParallelSystem | SeriesSystem, properties: SystemsViewProperties, options?: NodeOptions) {
    // The check also tells TypeScript which system it has in the branches below. That holds only
    // as long as `system` is not reassigned.
    const isParallel = system instanceof ParallelSystem;
    super(system, properties, { bulk: SprunglConstants.BULK, spread: isParallel ? PARALLEL_SPREAD : 0, ...options });

    // With the box checked and 'total' chosen, the flags are true for the total and false for the
    // components. Unchecked, both are false.
    const isShownAs = (wanted: 'total' | 'components') =>
      new DerivedProperty(
        [properties.springForceVectorVisibleProperty, properties.springForceRepresentationProperty],
        (isVisible, representation) => isVisible && representation === wanted,
      );
    this.componentsVisibleProperty = isShownAs('components');
    this.addSpringForce(system.springForceProperty, { visibleProperty: isShownAs('total') });

    if (isParallel) {
      this.addParallelSprings(system);
    } else {
      this.addSeriesSprings(system);
    }
  }

  private addParallelSprings({ topSpring, bottomSpring }: ParallelSystem): void {
    this.addCoil(topSpring.springConstantProperty, { color: FIRST_SPRING, y: -PARALLEL_SPREAD });
    this.addCoil(bottomSpring.springConstantProperty, { color: SECOND_SPRING, y: PARALLEL_SPREAD });
    // A child of `endNode`, so it moves with the free end without a link of its own. Its x runs
    // from -8.5 to 3.5 around that end.
    this.endNode.addChild(new WallNode(BAR_SIZE, { cornerRadius: 4, right: 3.5, centerY: 0 }));
    // Both arrows start at the free end, so one is raised to keep them apart.
    this.addComponent(topSpring, { fill: FIRST_SPRING, isRaised: true });
    this.addComponent(bottomSpring, { fill: SECOND_SPRING });
  }

  private addSeriesSprings({ leftSpring, rightSpring, jointProperty }: SeriesSystem): void {
    // Four turns for each coil make eight in the row, as many as a single coil has by default. The
    // joint is the right end of this coil and the left end of the next, so no gap can open.
    this.addCoil(leftSpring.springConstantProperty, { color: FIRST_SPRING, to: jointProperty, turns: 4 });
    this.addCoil(rightSpring.springConstantProperty, { color: SECOND_SPRING, from: jointProperty, turns: 4 });
    // Drawn around its own origin, so that `follow` puts its middle on the joint.
    const joint = new Rectangle(-7, -11, 14, 22, 3, 3, { fill: WALL_FILL });
    this.follow(joint, jointProperty);
    this.addChild(joint);
    // The tail is at the joint, where this spring ends; that of the right spring is at the free
    // end.
    this.addComponent(leftSpring, { fill: FIRST_SPRING, at: jointProperty, isRaised: true });
    this.addComponent(rightSpring, { fill: SECOND_SPRING });
  }

  private addComponent(spring: Spring, place: Omit<ForcePlace, 'visibleProperty'>): void {
    // `place` comes last, but its type leaves out `visibleProperty`, so both components appear and
    // vanish together.
    this.addSpringForce(spring.springForceProperty, {
      visibleProperty: this.componentsVisibleProperty,
      spokenLabel: StringUtils.fillIn(forceOfSpringString, { spring: spring.springConstantProperty.label }),
      ...place,
    });
  }
}

sprungl.register('TwoSpringSystemNode', TwoSpringSystemNode);
export default TwoSpringSystemNode;
